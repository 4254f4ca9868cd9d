/*
 * Sends up a rocket every 0.6 seconds, on alternate sides, for as long as the component runs. Each
 * Launch is a coroutine of about 1.5 seconds, so two or three overlap; what belongs to one rocket
 * stays in its locals, while the launch count and the one particle system are shared. Trail and
 * bursts all go through Throw, which fills in one spark at a time.
 */
using System.Collections;
using System.Numerics;
using Engine;

namespace Lobby.Scratch;

/// <summary>Rockets that rise left and right of a page's middle and burst into balls of coloured rays.</summary>
internal sealed class Fireworks : Component
{
    private const int Rays = 36;

    /// <summary>A ray is a row of sparks, each slower and darker than the one before it.</summary>
    private const int SparksInRay = 7;

    private static readonly (string Shell, string Heart)[] Colors =
    [
        ("#ff2840", "#ffd060"),
        ("#3080ff", "#ffffff"),
        ("#ffb020", "#ff3060"),
        ("#20e090", "#ffe080"),
        ("#d040ff", "#40c0ff"),
    ];

    private Particles sparks = null!;
    private int launched;

    protected override void OnStart()
    {
        sparks = Node.Add<Particles>(thrown =>
        {
            (thrown.Atlas, thrown.SpriteNames, thrown.Material) = (Atlas.Find("ui"), ["glow"], Material.Additive);
            (thrown.Drag, thrown.Gravity, thrown.Limit) = (2.4f, 60, 2000);
            // Opacity holds until 60% of a spark's life and then falls to nothing, so sparks fade
            // out before they vanish.
            thrown.AlphaOverLife = new Curve(new(0, 1), new(0.6f, 1), new(1, 0));
            thrown.SizeOverLife = new Curve(new(0, 0.3f), new(0.2f, 1), new(1, 0.5f));
        });
        Later(0, () => Run(Launch()), every: 0.6f);
    }

    private IEnumerator Launch()
    {
        // Odd counts give 1 (right) and even ones -1 (left), so the first rocket goes up on the
        // right.
        var side = ++launched % 2 * 2 - 1;
        var top = new Vector2(side * Maths.RandomFloat(270, 580), Maths.RandomFloat(170, 260));
        var ground = new Vector2(top.X + Maths.RandomFloat(-70, 70), -130);
        var (shell, heart) = Colors[launched % Colors.Length];
        // t * (2 - t) slows the climb towards the top: at half time the rocket has covered 0.75 of
        // its way.
        yield return Motions.Over(
            0.8f,
            t => Throw(Vector2.Lerp(ground, top, t * (2 - t)), new(0, -20), 0.3f, Color.FromHex("#ffc070"))
        );
        var speed = Maths.RandomFloat(280, 380);
        Burst(top, Rays, speed, Color.FromHex(shell));
        Burst(top, Rays / 2, speed * 0.45f, Color.FromHex(heart));
        var flash = Node.AddLight("glow", top.X, top.Y, 460, shell);
        yield return Motions.Over(0.7f, t => flash.Alpha = (1 - t) * (1 - t));
        flash.Node.Destroy();
    }

    private void Burst(Vector2 middle, int rays, float speed, Color color)
    {
        for (var ray = 0; ray < rays; ray++)
        {
            // With 36 rays the step is 10 degrees and the random shift at most 6, so rays look
            // uneven but never swap places.
            var (sin, cos) = MathF.SinCos((ray + Maths.RandomFloat(0, 0.6f)) * MathF.Tau / rays);
            var velocity = new Vector2(cos, sin) * speed * Maths.RandomFloat(0.72f, 1);
            var life = Maths.RandomFloat(1.5f, 2);
            Throw(middle, velocity, life, Color.Lerp(color, Color.White, 0.6f));
            for (var place = 0; place < SparksInRay; place++)
            {
                // Runs from 1 down to 0.58 for the seventh spark, and scales speed, life and
                // opacity alike.
                var share = 1 - place * 0.07f;
                Throw(middle, velocity * share, life * share, color.WithAlpha(share));
            }
        }
    }

    /// <summary>A spark is drawn out along its way.</summary>
    private void Throw(Vector2 from, Vector2 velocity, float life, Color color)
    {
        sparks.Emit(1);
        // The spark just emitted is taken to be the last live one; the ref makes the writes land
        // in the system's own entry.
        ref var spark = ref sparks.Live[^1];
        (spark.Position, spark.Velocity, spark.Color) = (from, velocity, color);
        (spark.Life, spark.StartLife, spark.Size) = (life, life, new(0.16f, 0.055f));
        // The spark is wider than high, so turning it to its velocity lays the long side along its
        // path; straight down gives -90 degrees.
        spark.Rotation = float.RadiansToDegrees(MathF.Atan2(velocity.Y, velocity.X));
    }
}
