using Engine;
using Game.Tool;

namespace Games.CoinMeter;

/// <summary>Small motions that are played once.</summary>
public static class Motions
{
    public static void Play(this Node node, Clip clip) => node.GetOrAdd<ClipPlayer>().Play(clip);

    /// <summary>Sparks that fly out of one point when they are emitted.</summary>
    public static Particles AddBurst(this Node node, string color)
    {
        var sparks = node.AddSparks(Color.FromHex(color));
        (sparks.Node.LocalPosition, sparks.Spread, sparks.Speed, sparks.Size) = (
            default,
            default,
            (80, 420),
            (0.2f, 0.6f)
        );
        return sparks;
    }

    /// <summary>Springs from a size to its own.</summary>
    public static void Pop(this Node node, float from) =>
        node.Play(new Clip().Scale((0, from), (0.3f, 1, Ease.OutBack)));
}
