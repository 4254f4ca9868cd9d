using System.Numerics;
using Engine;

/// <summary>Balls of coloured rays that burst, sink and fade: a rocket, a blow, a prize that springs open.</summary>
public sealed class Firework : Component
{
    /// <summary>A ray is a row of sparks, each slower and darker than the one before it.</summary>
    private const int SparksInRay = 7;

    private Particles sparks = null!;

    /// <param name="speed">Units a second; it bursts to about a third of that.</param>
    public void Burst(Vector2 middle, Color color, float speed = 330, int rays = 30)
    {
        for (var ray = 0; ray < rays; ray++)
        {
            var (sin, cos) = MathF.SinCos((ray + Maths.RandomFloat(0, 0.6f)) * MathF.Tau / rays);
            var velocity = new Vector2(cos, sin) * speed * Maths.RandomFloat(0.72f, 1);
            var life = Maths.RandomFloat(1.5f, 2);
            Throw(middle, velocity, life, Color.Lerp(color, Color.White, 0.6f));
            for (var place = 0; place < SparksInRay; place++)
            {
                var share = 1 - place * 0.07f;
                Throw(middle, velocity * share, life * share, color.WithAlpha(share));
            }
        }
    }

    /// <summary>Lights up what lies round a burst.</summary>
    public void Flash(Vector2 middle, Color color)
    {
        Throw(middle, Vector2.Zero, 0.7f, color);
        sparks.Live[^1].Size = new(1.8f);
    }

    /// <summary>A spark is drawn out along its way.</summary>
    public void Throw(Vector2 from, Vector2 velocity, float life, Color color)
    {
        sparks.Emit(1);
        ref var spark = ref sparks.Live[^1];
        (spark.Position, spark.Velocity, spark.Color) = (from, velocity, color);
        (spark.Life, spark.StartLife, spark.Size) = (life, life, new(0.16f, 0.055f));
        spark.Rotation = float.RadiansToDegrees(MathF.Atan2(velocity.Y, velocity.X));
    }

    protected override void OnCreated() =>
        sparks = Node.Add<Particles>(thrown =>
        {
            (thrown.Atlas, thrown.SpriteNames, thrown.Material) = (Atlas.Find("ui"), ["glow"], Material.Additive);
            (thrown.Drag, thrown.Gravity, thrown.Limit) = (2.4f, 60, 2000);
            thrown.AlphaOverLife = new Curve(new(0, 1), new(0.6f, 1), new(1, 0));
            thrown.SizeOverLife = new Curve(new(0, 0.3f), new(0.2f, 1), new(1, 0.5f));
        });
}
