using System.Numerics;
using Engine;

namespace Game235;

/// <summary>Fireworks over the roofs: one now and then, and a whole volley for each win.</summary>
public sealed class Fireworks : Component
{
    private const int SparksOfOne = 72;
    private const int MostOfVolley = 5;

    private static readonly Color[] Colors =
    [
        Color.FromHex("#ff5a7a"),
        Color.FromHex("#ffd25a"),
        Color.FromHex("#7ae0ff"),
        Color.FromHex("#b48aff"),
        Color.FromHex("#8aff9a"),
    ];

    private Particles sparks = null!;
    private float next;

    // set by the scene

    /// <summary>Seconds from one to the next while nothing is won.</summary>
    public FloatRange Pause { get; set; } = (0.9f, 2.2f);

    /// <param name="win">The greater it is, the more of them.</param>
    public void Celebrate(long win)
    {
        var number = Math.Min(MostOfVolley, 2 + (int)Math.Log10(Math.Max(1, win)));
        for (var i = 0; i < number; i++)
            Later(i * 0.16f, Burst);
    }

    protected override void OnCreated() =>
        sparks = Node.AddNode("Sparks")
            .Add<Particles>(p =>
            {
                (p.Atlas, p.SpriteNames, p.Material) = (Atlas.Find("ui"), ["dot"], Material.Additive);
                (p.Life, p.Drag, p.Gravity) = ((1.1f, 1.6f), 2.2f, 50);
                (p.Size, p.Limit) = ((0.3f, 0.45f), 700);
                p.AlphaOverLife = new((0, 1), (0.55f, 0.9f), (1, 0));
            });

    protected override void OnUpdate()
    {
        next -= Time.Delta;
        if (next > 0)
            return;
        next = Pause.Draw();
        Burst();
    }

    /// <summary>Beside the board, where the sky can be seen.</summary>
    private void Burst()
    {
        var side = Maths.RandomInt(0, 2) * 2 - 1;
        var place = new Vector2(side * Maths.RandomFloat(440, 640), Maths.RandomFloat(60, 220));
        var color = Maths.RandomOf(Colors);
        var before = sparks.Live.Length;
        sparks.Emit(SparksOfOne);
        var ray = 0;
        foreach (ref var spark in sparks.Live[before..])
        {
            // three sparks behind each other on every ray
            var (sin, cos) = MathF.SinCos(MathF.Tau * (ray / 3) / (SparksOfOne / 3));
            spark.Velocity = new Vector2(cos, sin) * (240 - 50 * (ray++ % 3));
            spark.Position += place;
            spark.Color = color;
        }
    }
}
