using System.Collections;
using Engine;
using Games.Kit;

namespace Game49;

/// <summary>
/// The pearls on the river. Each round new ones roll in, push those before them along and close the gaps that the talons have
/// left, and brake. Only the four under the talons count.
/// </summary>
public sealed class BallChain(SlotScene kit, SoundHolder sounds, Node river)
{
    /// <summary>Pearls on the river when it stops. A long chain creeps for a while before it does.</summary>
    private const int Shortest = 25;

    private const int Longest = 33;
    private const int FullSpeed = 20;
    private const int LeastSpeed = 2;

    /// <summary>What a speed of 1 covers each frame, in pearls.</summary>
    private const float Pace = 0.03f;

    private const int Size = 62;

    /// <summary>From the source on.</summary>
    private readonly List<Rolling> balls = [];

    /// <summary>Ends when the pearls rest, and these four lie under the talons.</summary>
    public IEnumerator Roll(Ball[] taken)
    {
        var length = Maths.RandomInt(Shortest, Longest + 1);
        var entered = 0;
        Rolling? first = null;
        var speed = FullSpeed;
        sounds.PlaySound("chain_rolls", loop: true);
        sounds.PlaySound("roll_fast");
        for (var frame = 1; first == null || first.Position < length; frame++)
        {
            if (frame >= 12 && frame % 3 == 0 && speed > LeastSpeed && --speed is 15 or 4)
                sounds.PlaySound(speed == 15 ? "roll_slow" : "roll_last");
            if (balls.Count == 0 || balls[0].Position >= 1)
            {
                Enter(length - 1 - entered++);
                first ??= balls[0];
            }
            Push(speed * Pace);
            yield return null;
        }
        sounds.StopSound("chain_rolls");
        sounds.PlaySound("chain_stops");
        sounds.PlaySound("gong");

        // a pearl comes to rest one place further than its number
        void Enter(int number)
        {
            var talon = Array.IndexOf(Track.Talons, number + 1);
            var ball = talon < 0 ? Ball.Draw(Maths.Dice, (BallType)Maths.RandomInt(0, 7)) : taken[talon];
            var sprite = river.AddSprite($"pearl_{(int)ball.Type}", 0, 0, Size, Size, kit.Bundle);
            var position = balls.Count == 0 ? 0 : balls[0].Position - 1;
            balls.Insert(0, new(sprite, position));
        }
    }

    /// <summary>The four pearls leave the river.</summary>
    public void TakeBalls()
    {
        foreach (var place in Track.Talons)
        {
            var ball = balls.MinBy(ball => Math.Abs(ball.Position - place))!;
            balls.Remove(ball);
            ball.Sprite.Node.Destroy();
        }
    }

    public void Clear()
    {
        foreach (var ball in balls)
            ball.Sprite.Node.Destroy();
        balls.Clear();
        sounds.StopSound("chain_rolls");
    }

    private void Push(float distance)
    {
        balls[0].Position += distance;
        for (var i = 1; i < balls.Count; i++)
            balls[i].Position = Math.Max(balls[i].Position, balls[i - 1].Position + 1);
        foreach (var ball in balls)
        {
            var place = Track.At(ball.Position);
            ball.Sprite.Node.LocalPosition = new(place, 0);
            // they well up out of the source
            ball.Sprite.Node.LocalScale = System.Numerics.Vector3.One * Math.Min(1, 0.2f + ball.Position);
        }
        foreach (var gone in balls.Where(ball => ball.Position > Track.End).ToArray())
        {
            balls.Remove(gone);
            gone.Sprite.Node.Destroy();
        }
    }

    private sealed class Rolling(Sprite sprite, float position)
    {
        public Sprite Sprite => sprite;

        public float Position { get; set; } = position;
    }
}
