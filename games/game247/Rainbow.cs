using System.Numerics;
using Engine;
using Games.Kit;

namespace Game247;

/// <summary>
/// The rainbow behind the board. Each column of values adds two colours, which run over the sky from the unicorn to the fairy.
/// It lasts through the free games, until the next spin.
/// </summary>
public sealed class Rainbow : Component
{
    private const float Seconds = 0.45f;
    private const float BandWidth = 26;
    private const int Points = 48;

    private static readonly Vector2 Middle = new(0, -270);
    private static readonly Color[] Colors =
    [
        .. new[] { "#ff4a6a", "#ffa03a", "#ffe45a", "#5aee8a", "#4ac8ff", "#b07aff" }.Select(Color.FromHex),
    ];

    private readonly Vector2[] way = new Vector2[Points];
    private MeshWidget bands = null!;
    private Firework sparks = null!;
    private int goal;

    /// <summary>In colours: the part of the last one is how far it has run.</summary>
    private float grown;

    public static Rainbow Create(SlotScene kit)
    {
        var sky = kit.Scenery.AddNode("Rainbow");
        sky.SiblingIndex = kit.Ground.SiblingIndex;
        return sky.Add<Rainbow>(rainbow =>
            (rainbow.bands, rainbow.sparks) = (sky.Add<MeshWidget>(), sky.AddNode("Sparks").Add<Firework>())
        );
    }

    /// <summary>By two colours.</summary>
    public void Grow() => goal = Math.Min(goal + 2, Colors.Length);

    public void Fade() => goal = 0;

    protected override void OnUpdate()
    {
        bands.Alpha = goal > 0 ? 1 : Math.Max(0, bands.Alpha - 3 * Time.Delta);
        if (bands.Alpha == 0)
            grown = 0;
        if (grown >= goal)
            return;
        var before = (int)grown;
        Draw(grown = Math.Min(goal, grown + Time.Delta / Seconds));
        // each colour lands with a burst of its own
        if ((int)grown > before)
            sparks.Burst(new(PlaceAt(1, before).X, -130), Colors[before]);
    }

    private static Vector2 PlaceAt(float share, int color)
    {
        var (sin, cos) = MathF.SinCos(share * MathF.PI);
        var inwards = color * BandWidth;
        return Middle + new Vector2(-cos * (610 - inwards), sin * (600 - inwards));
    }

    private void Draw(float colors)
    {
        bands.Clear();
        for (var color = 0; color < colors; color++)
        {
            for (var i = 0; i < Points; i++)
                way[i] = PlaceAt(Math.Min(1, colors - color) * i / (Points - 1), color);
            var clear = Colors[color].WithAlpha(0);
            var full = Colors[color].WithAlpha(0.8f);
            bands.AddBand(
                way,
                fades: false,
                (-BandWidth * 0.7f, clear),
                (-BandWidth / 3, full),
                (BandWidth / 3, full),
                (BandWidth * 0.7f, clear)
            );
        }
    }
}
