/*
 * Draws glowing nodes inward to rings round the given cells. doFireflyEffect fills flies and
 * restarts the clock, OnUpdate works out each place from the start values and the time, and
 * closeFireflyEffect hides the nodes but keeps them for the next call.
 */
using System.Numerics;
using Engine;

namespace Game243;

/// <summary>Fireflies that come from all over the grove and circle ever closer round the cash cells.</summary>
public sealed class Fireflies : Component
{
    private const int PerCell = 22;

    private readonly List<(Node Fly, Vector3 Cell, float Angle, float Distance)> flies = [];
    private float seconds;

    public void doFireflyEffect(IEnumerable<Vector3> cells)
    {
        seconds = 0;
        foreach (var cell in cells)
            for (var i = 0; i < PerCell; i++)
            {
                // The fly at index i uses child i, so a node is made only when the children run
                // out. The dot hangs under the glow, which keeps it at one child for each fly.
                if (flies.Count == Node.Children.Count)
                    Node.AddLight("glow", 0, 0, 76, "#c8ff40").Node.AddLight("dot", 0, 0, 22, "#ffffff");
                flies.Add(
                    (Node.Children[flies.Count], cell, Maths.RandomFloat(0, MathF.Tau), Maths.RandomFloat(200, 800))
                );
            }
        flies.ForEach(it => it.Fly.Active = true);
        OnUpdate();
    }

    public void closeFireflyEffect()
    {
        flies.ForEach(it => it.Fly.Active = false);
        flies.Clear();
    }

    protected override void OnUpdate()
    {
        seconds += Time.Delta;
        foreach (var (fly, cell, angle, distance) in flies)
        {
            var (sin, cos) = MathF.SinCos(angle + seconds * seconds * 2000 / distance);
            // The radius shrinks towards 62: a fly that starts 800 outside that ring is only about
            // 15 outside it after one second, as e^-4 is about 0.018.
            fly.LocalPosition = cell + new Vector3(cos, sin, 0) * (62 + distance * MathF.Exp(-4 * seconds));
        }
    }
}
