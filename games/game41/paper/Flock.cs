using System.Collections;
using System.Numerics;
using Engine;
using Games.Kit;

namespace Game41;

/// <summary>Papers that fold themselves up where they lie, and fly off past the board.</summary>
public sealed class Flock : Component
{
    private const float FoldSeconds = 0.55f;
    private const float FlySeconds = 1.5f;

    /// <summary>From the middle of a paper of the board to its corners.</summary>
    private const float PaperSize = 59.5f;

    /// <summary>Where they leave the window, in turn.</summary>
    private static readonly Vector2[] exits =
    [
        new(-980, 120),
        new(980, 200),
        new(-960, 330),
        new(960, 20),
        new(-560, 560),
        new(980, 360),
        new(-980, -60),
        new(560, 560),
    ];

    private readonly Stack<Crane> resting = [];
    private Particles snippets = null!;
    private int sent;

    public static Flock Create(SlotScene kit)
    {
        // the last cranes may still fly when the board makes room for the bonus
        var layer = SlotScene.AddLayer(kit.Front, "Flock", 5);
        return layer.Add<Flock>(flock =>
            flock.snippets = layer
                .AddNode("Snippets")
                .Add<Particles>(bits =>
                {
                    (bits.Atlas, bits.SpriteNames, bits.Limit) = (Atlas.Find("ui"), ["confetti", "sparkle"], 240);
                    (bits.Life, bits.Speed, bits.Drag, bits.Gravity) = ((0.7f, 1.3f), (60, 260), 1.6f, 160);
                    (bits.Size, bits.Rotation, bits.Spin) = ((0.16f, 0.5f), (0, 360), (-300, 300));
                    bits.AlphaOverLife = new((0, 1), (0.6f, 1), (1, 0));
                })
        );
    }

    /// <summary>Ends when the paper has become a crane and leaves its place; the crane flies on by itself.</summary>
    public IEnumerator Send(Vector2 place, bool isReversed, int color)
    {
        var crane = Take();
        var exit = exits[sent++ % exits.Length];
        (crane.Paper, crane.IsReversed, crane.Size, crane.Folded) = (Papers.Of(color), isReversed, PaperSize, 0);
        crane.Turn = Crane.Heading(exit.X > 0 ? 0.45f : MathF.PI - 0.45f);
        // the middle of a triangle lies nearer to its base than that of its picture
        var middle = place + new Vector2(0, isReversed ? 14.9f : -14.9f);
        crane.Node.LocalPosition = new(middle, 0);
        yield return Motions.Over(
            FoldSeconds,
            share =>
            {
                (crane.Folded, crane.Flap) = (share, 0.2f + 0.8f * share);
                crane.Node.LocalPosition = new(middle + new Vector2(0, 26 * share * share), 0);
            }
        );
        snippets.Tints = [crane.Paper, Color.White];
        snippets.EmitAt(crane.Node.LocalPosition, 7);
        Run(Leave(crane, exit));
    }

    /// <summary>White cranes cross the window, as if those of the board had called them.</summary>
    public void Cross(int count)
    {
        for (var i = 0; i < count; i++)
            Run(Cross(i * 0.13f, new(-960 - i * 31 % 140, -260 + i * 173 % 480), 46 + i * 29 % 60));
    }

    private IEnumerator Cross(float delay, Vector2 from, float size)
    {
        yield return Wait.Seconds(delay);
        var crane = Take();
        (crane.Paper, crane.Size, crane.Folded, crane.Turn) = (Color.White, size, 1, Crane.Heading(0.5f));
        yield return Motions.Over(
            FlySeconds * 1.4f,
            share =>
            {
                crane.Node.LocalPosition = new(from.X + 2000 * share, from.Y + 240 * share, 0);
                crane.Flap = 0.35f + 0.65f * MathF.Cos(share * 24 + from.Y);
            }
        );
        PutBack(crane);
    }

    /// <summary>In an arc, faster and faster, and towards the viewer.</summary>
    private IEnumerator Leave(Crane crane, Vector2 exit)
    {
        var from = new Vector2(crane.Node.LocalPosition.X, crane.Node.LocalPosition.Y);
        var bend = new Vector2(from.X + 0.35f * exit.X, Math.Max(from.Y, exit.Y) + 90);
        var beat = sent * 1.9f;
        yield return Motions.Over(
            FlySeconds,
            share =>
            {
                var t = 0.35f * share + 0.65f * share * share;
                var place = Vector2.Lerp(Vector2.Lerp(from, bend, t), Vector2.Lerp(bend, exit, t), t);
                crane.Node.LocalPosition = new(place, 0);
                crane.Size = PaperSize + 80 * t;
                crane.Flap = 0.35f + 0.65f * MathF.Cos(share * FlySeconds * 15 + beat * Math.Min(1, 3 * share));
            }
        );
        PutBack(crane);
    }

    private Crane Take()
    {
        var crane = resting.TryPop(out var rested) ? rested : Node.AddNode("Crane").Add<Crane>();
        (crane.Node.Active, crane.Node.SiblingIndex) = (true, Node.Children.Count - 1);
        return crane;
    }

    private void PutBack(Crane crane)
    {
        crane.Node.Active = false;
        resting.Push(crane);
    }
}
