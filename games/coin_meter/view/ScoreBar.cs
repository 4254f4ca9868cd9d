/*
 * Lays out a sign with a score field and, to its right, a round medal that bears a multiplier. The
 * constructor hangs everything on the world's ceiling node. After that, callers set the two texts,
 * make either part spring up, or send another node flying into the medal.
 */
using Engine;
using Games.Kit;

namespace Games.CoinMeter;

/// <summary>The sign of a bonus, with the meter's award and its multiplier.</summary>
public sealed class ScoreBar
{
    private readonly AbstractSpriteNumber score;
    private readonly AbstractSpriteNumber multiplier;
    private readonly Node scorePlace;
    private readonly Particles sparks;

    public ScoreBar(SlotScene kit, World world)
    {
        // in front of all that the world has so far
        world.Ceiling.SiblingIndex = world.Node.Children.Count - 1;
        Node = world.Ceiling.AddNode(nameof(ScoreBar), 0, -80);
        Node.AddSprite("window", -50, 0, 560, 124, kit.Bundle);
        scorePlace = Node.AddNode("Score", -80, 0);
        // The number hangs on a Fit node of its own, below the node that Pop scales, so fitting
        // and popping work on different nodes.
        score = kit.AddNumber(scorePlace.AddNode("Fit").Add<NumberFit>(fit => fit.Width = 400).Node, 0, 2, 72);
        Medal = Node.AddNode("Multiplier", 246, 0);
        Medal.AddRays(0, 0, 300);
        Medal.AddSprite("round", 0, 0, 156, 156, kit.Bundle);
        multiplier = kit.AddNumber(Medal.AddNode("Fit").Add<NumberFit>(fit => fit.Width = 126).Node, 0, 2, 76);
        sparks = Medal.AddBurst("#ffd870");
    }

    public Node Node { get; }

    /// <summary>Bears the multiplier.</summary>
    public Node Medal { get; }

    public void SetScore(string text) => score.SetNumber(text);

    public void SetMultiplier(string text) => multiplier.SetNumber(text);

    public void CelebrateScore() => scorePlace.Pop(1.5f);

    public void CelebrateMultiplier()
    {
        Medal.Pop(1.7f);
        sparks.Emit(16);
    }

    /// <summary>Lets something fly into the medal, where it vanishes after so many seconds.</summary>
    public void Attract(Node flyer, float delay, float seconds)
    {
        // Both ends are in the space of the flyer's parent and are read once, so a medal that
        // moves later is not followed.
        var (from, to) = (flyer.LocalPosition, flyer.Parent!.ToLocal(Medal.Position));
        var end = delay + seconds;
        // With delay 0.4 and seconds 0.6, it rises 30 until 0.4, flies until 1.0, and shrinks from
        // 0.7 to nothing in the last 0.02. Seconds must exceed 0.02 to keep the scale's keys in
        // order.
        flyer.Play(
            new Clip()
                .X((delay, from.X), (end, to.X, Ease.InQuad))
                .Y((0, from.Y), (delay, from.Y + 30, Ease.OutQuad), (end, to.Y, Ease.InOutSine))
                .Scale((0, 1), (delay / 2, 1.6f, Ease.OutBack), (delay, 1.6f), (end - 0.02f, 0.7f), (end, 0))
        );
    }
}
