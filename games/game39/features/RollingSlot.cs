using System.Collections;
using System.Numerics;
using Engine;

namespace Game39;

/// <summary>
/// One cell through which pictures roll: up to speed, slower and slower before the last one, and it trembles into place.
/// Speeds are units a frame.
/// </summary>
public sealed class RollingSlot : Component
{
    private const float StartSpeed = -15;
    private const float Accelerator = 40;
    private const float maxSpeed = 40;

    private readonly Queue<string> last = [];
    private Sprite frame0 = null!;
    private Sprite frame1 = null!;
    private Vector2 way;
    private float size;
    private State state;
    private float speed;
    private float place;
    private double degree;

    private enum State
    {
        Rest,
        Running,
        Stopping,
        Landing,
        Shaking,
    }

    /// <summary>Names the next picture that rolls by.</summary>
    public Func<string> Next { get; set; } = () => "";

    /// <summary>The last picture is in its place.</summary>
    public Signal Landed { get; } = new();

    /// <param name="way">In which the pictures roll, one unit long.</param>
    /// <param name="itemSize">From one picture to the next.</param>
    public static RollingSlot Create(Node window, string art, Vector2 way, float itemSize, int width, int height) =>
        window.Add<RollingSlot>(slot =>
        {
            (slot.way, slot.size) = (way, itemSize);
            slot.frame0 = window.AddSprite("", 0, 0, width, height, art);
            slot.frame1 = window.AddSprite("", 0, 0, width, height, art);
        });

    public void Show(string picture)
    {
        (state, place, frame0.SpriteName) = (State.Rest, 0, picture);
        Place();
    }

    public void Spin()
    {
        (state, speed) = (State.Running, StartSpeed);
        frame1.SpriteName = Next();
    }

    /// <summary>Lets these pictures pass, and rests on the last of them.</summary>
    public IEnumerator Stop(params string[] pictures)
    {
        foreach (var picture in pictures)
            last.Enqueue(picture);
        state = State.Stopping;
        return Wait.While(() => state != State.Rest);
    }

    protected override void OnUpdate()
    {
        if (state == State.Rest)
            return;
        speed = state switch
        {
            State.Running => Math.Min(maxSpeed, speed + Accelerator),
            State.Stopping => last.Count switch
            {
                > 3 => maxSpeed,
                > 1 => 30,
                _ => 15,
            },
            State.Landing => 13.5f,
            _ => speed * 0.65f,
        };
        if (state == State.Shaking)
            Shake();
        else
            Roll();
        Place();
    }

    private void Roll()
    {
        place += speed;
        if (place < size)
            return;
        place -= size;
        frame0.SpriteName = frame1.SpriteName;
        if (state == State.Landing)
        {
            (state, place, degree) = (State.Shaking, 0, 0);
            Landed.Call();
        }
        else if (state == State.Stopping)
        {
            frame1.SpriteName = last.Dequeue();
            if (last.Count == 0)
                state = State.Landing;
        }
        else
        {
            frame1.SpriteName = Next();
        }
    }

    private void Shake()
    {
        place = (float)Math.Sin(degree++) * speed;
        if (speed < 0.2f)
            (state, place) = (State.Rest, 0);
    }

    private void Place()
    {
        frame0.Node.LocalPosition = new(way * place, 0);
        frame1.Node.LocalPosition = new(way * (place - size), 0);
    }
}
