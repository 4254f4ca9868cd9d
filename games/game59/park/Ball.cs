using System.Collections;
using System.Numerics;
using Engine;
using Games.Kit;

namespace Game59;

/// <summary>A ball on its way: it spins, grows as it comes nearer, and draws a tail behind it.</summary>
public sealed class Ball
{
    /// <summary>Tails by their width, as a share of the ball's. Fire must cover a bright ground, so it doesn't only glow.</summary>
    private static readonly (string Color, float Width, bool Glows)[] Fire =
    [
        ("#f0400cd0", 1.2f, false),
        ("#ffa020ff", 0.75f, false),
        ("#fff4d0ff", 0.4f, true),
    ];

    private static readonly (string Color, float Width, bool Glows)[] Air = [("#fff4d0c0", 0.5f, true)];

    private readonly Sprite ball;
    private readonly (Trail Tail, float Width)[] tails;
    private readonly bool burns;

    /// <param name="size">When it is nearest.</param>
    public Ball(SlotScene kit, Node stage, int size, bool burns = false)
    {
        this.burns = burns;
        Node = new Node("Ball");
        tails = [.. (burns ? Fire : Air).Select(AddTail)];
        Node.Parent = stage;
        if (burns)
        {
            Node.AddLight("glow", 0, 0, size * 3, "#ffa040b0");
            Node.AddSprite("flame", 0, size * 0.32f, size * 8 / 5, size * 9 / 5, kit.Bundle);
        }
        ball = Node.AddSprite("ball", 0, 0, size, size, kit.Bundle);
        Node.Active = false;

        (Trail, float) AddTail((string Color, float Width, bool Glows) look)
        {
            var tail = Trail.Create(stage, Node, look.Glows);
            (tail.Color, tail.Seconds) = (Color.FromHex(look.Color), burns ? 0.4f : 0.16f);
            return (tail, size * look.Width);
        }
    }

    public Node Node { get; }

    /// <summary>Where it is on its stage.</summary>
    public Vector2 Place => new(Node.LocalPosition.X, Node.LocalPosition.Y);

    public void Hide() => Node.Active = false;

    /// <summary>Flies along an arc, and stays where it ends.</summary>
    /// <param name="near">Its size at the start and at the end, as a share of the full one.</param>
    public IEnumerator Fly(
        Vector2 from,
        Vector2 to,
        float seconds,
        float arc,
        (float From, float To) near,
        Ease ease = Ease.Linear
    )
    {
        Show(from, near.From);
        Node.Active = true;
        return Motions.Over(
            seconds,
            t =>
                Show(
                    Vector2.Lerp(from, to, t) + new Vector2(0, arc * 4 * t * (1 - t)),
                    float.Lerp(near.From, near.To, t)
                ),
            ease
        );
    }

    private void Show(Vector2 place, float size)
    {
        var way = place - Place;
        // the flame streams away behind it
        if (burns && way != Vector2.Zero)
            Node.LocalAngle = float.RadiansToDegrees(MathF.Atan2(way.Y, way.X)) + 90;
        (Node.LocalPosition, Node.LocalScale) = (new(place, 0), new(size, size, 1));
        ball.Node.LocalAngle -= 24;
        foreach (var (tail, width) in tails)
            tail.Width = width * size;
    }
}
