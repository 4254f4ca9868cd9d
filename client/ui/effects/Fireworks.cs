/*
 * Launches a rocket every 0.6 seconds while the component runs. Each is a routine of its own that
 * trails sparks for 0.8 seconds and then bursts, so flights overlap and share only the counter and
 * the spark emitter.
 */
using System.Collections;
using System.Numerics;
using Engine;

/// <summary>Rockets that rise left and right of the middle, while this is enabled, and burst into balls of coloured rays.</summary>
public sealed class Fireworks : Component
{
    private const int Rays = 36;

    private static readonly (string Shell, string Heart)[] Colors =
    [
        ("#ff2840", "#ffd060"),
        ("#3080ff", "#ffffff"),
        ("#ffb020", "#ff3060"),
        ("#20e090", "#ffe080"),
        ("#d040ff", "#40c0ff"),
    ];

    private Firework sparks = null!;
    private int launched;

    protected override void OnStart()
    {
        sparks = Node.Add<Firework>();
        Later(0, LaunchIfEnabled, every: 0.6f);
    }

    private void LaunchIfEnabled()
    {
        if (Running)
            Run(Launch());
    }

    private IEnumerator Launch()
    {
        // 1 for odd launches (right), -1 for even ones (left). The counter also picks the colours,
        // before the first yield, because the next launch raises it during this flight.
        var side = ++launched % 2 * 2 - 1;
        var top = new Vector2(side * Maths.RandomFloat(270, 580), Maths.RandomFloat(170, 260));
        var ground = new Vector2(top.X + Maths.RandomFloat(-70, 70), -130);
        var (shell, heart) = Colors[launched % Colors.Length];
        // The rocket slows as it climbs: at half the time it has covered 0.5 * 1.5 = 0.75 of the
        // way.
        yield return Motions.Over(
            0.8f,
            t => sparks.Throw(Vector2.Lerp(ground, top, t * (2 - t)), new(0, -20), 0.3f, Color.FromHex("#ffc070"))
        );
        var speed = Maths.RandomFloat(280, 380);
        sparks.Flash(top, Color.FromHex(shell));
        sparks.Burst(top, Color.FromHex(shell), speed, Rays);
        // Slower rays stay inside the shell as its heart.
        sparks.Burst(top, Color.FromHex(heart), speed * 0.45f, Rays / 2);
    }
}
