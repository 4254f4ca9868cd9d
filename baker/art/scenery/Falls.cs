using System.Numerics;
using SkiaSharp;

namespace Baker.Art;

/// <summary>Water that falls over mossy cliffs into a pool, which runs towards the viewer.</summary>
internal sealed class Falls(Stage stage)
{
    /// <summary>Where the cliffs stand in the pool.</summary>
    private const float Shore = -128;

    /// <summary>The middle and half the width of each stream, and the ledge on which it breaks.</summary>
    private static readonly (float X, float Half, float Ledge)[] Usual =
    [
        (-720, 60, -230),
        (-500, 70, -205),
        (-330, 46, -240),
        (-90, 120, -225),
        (150, 70, -240),
        (350, 60, -215),
        (515, 92, -200),
        (745, 70, -225),
    ];

    /// <summary>No two sceneries have the same.</summary>
    private readonly (float X, float Half, float Ledge)[] streams =
    [
        .. Usual.Select(it =>
            (it.X + stage.Roll(-45, 45), it.Half * stage.Roll(0.7f, 1.3f), it.Ledge + stage.Roll(-25, 25))
        ),
    ];

    private readonly Ramp rock = (stage.Scenery.Walls ?? "moss").Ramp;

    public void Draw()
    {
        new Heavens(stage).Draw();
        stage.Shade((x, y) => y < Shore ? Cliff(x, y) : new(Pool(x, y), 1));
        stage.Shade(Boulder);
        stage.Shade(Mist, SKBlendMode.Screen, step: 3);
    }

    private Vector4 Cliff(float x, float y)
    {
        var top = -262 - 130 * Noise.Rough(x / 150 + 3, 1, 4);
        if (y < top)
            return default;
        var (crack, shifted) = (Noise.Rough(x / 42, y / 74, 5), Noise.Rough((x - 4) / 42, (y - 7) / 74, 5));
        var ledges = MathF.Pow(1 - MathF.Abs(MathF.Sin(y / 30 + 5 * Noise.At(x / 120, y / 90))), 4);
        var light = 0.2f + 2.6f * (crack - shifted) + 0.16f * ledges + 0.34f * MathF.Exp(-(y - top) / 26);
        var near = MathF.Exp(-Vector2.Distance(new(x, y), stage.Sun) / 330);
        var stone = Vector3.Lerp(
            rock[light + 0.25f * near],
            stage.Sky[0.75f],
            0.2f + 0.25f * Noise.Step(-160, Shore, y)
        );
        var (water, foam) = Stream(x, y);
        var strand = Noise.Rough((x + 5 * Noise.At(x / 9, y / 60)) / 5.5f, y / 150, 4);
        var white = Vector3.Lerp(stage.Sky[0.55f], Vector3.One, Math.Clamp(strand * 1.5f - 0.34f + 0.6f * foam, 0, 1));
        return new(Vector3.Lerp(stone, white, water), Noise.Step(0, 3, y - top));
    }

    /// <summary>Wet rocks along the shore; the streams leave none.</summary>
    private Vector4 Boulder(float x, float y)
    {
        var (stone, bulge) = (MathF.Sin(x / 19 + 6 * Noise.At(x / 70, 2)), Noise.Rough(x / 50, 9, 2));
        var height = (16 + 44 * bulge) * MathF.Sqrt(MathF.Abs(stone)) * (1 - Stream(x, Shore - 12).Water);
        var (top, foot) = (Shore + 12 - height, Shore + 12 + 0.25f * height);
        if (y < top || y > foot || height < 9)
            return default;
        var light =
            0.62f
            - 0.5f * (y - top) / height
            + 0.9f * (Noise.Rough(x / 9, y / 7) - 0.5f)
            - 0.12f * MathF.Sign(MathF.Cos(x / 19));
        return new(
            Vector3.Lerp(rock[light], stage.Sky[0.5f], 0.2f),
            Noise.Step(0, 2, y - top) * Noise.Step(0, 5, foot - y)
        );
    }

    private (float Water, float Foam) Stream(float x, float y)
    {
        var (water, foam) = (0f, 0f);
        foreach (var (middle, half, ledge) in streams)
        {
            // it spreads where it breaks on its ledge
            var spread =
                half * (0.6f + 0.3f * Noise.Step(ledge - 12, ledge + 20, y) + 0.16f * Noise.Step(Shore - 50, Shore, y));
            var inside = spread - MathF.Abs(x - middle + 16 * (Noise.Rough(x / 40, y / 110, 2) - 0.5f));
            water = Math.Max(water, Noise.Step(-5, 12, inside));
            foam = Math.Max(foam, Noise.Step(0, 14, inside) * MathF.Exp(-MathF.Abs(y - ledge - 8) / 16));
        }
        return (water, foam);
    }

    private Vector3 Pool(float x, float y)
    {
        var below = y - Shore;
        var far = 1 / (below + 190);
        var (u, v) = (x * far * 4.6f, 1500 * far);
        var swell = Noise.Rough(u, v * 1.2f, 3);
        var net = 1 - MathF.Abs(2 * Noise.Rough(u * 1.9f + swell, v * 2.4f + swell, 2) - 1);
        var depth = Noise.Step(-20, 380, below);
        var tone = Vector3.Lerp(stage.Sky[0.62f], stage.Sky[1], depth) * (0.8f + 0.5f * swell);
        var surf = MathF.Exp(-below / 16) * 0.7f + 0.2f * Noise.Step(0.6f, 0.85f, swell) * (1 - depth);
        return Vector3.Lerp(tone + stage.Light * MathF.Pow(net, 12) * 0.2f, Vector3.One, surf * 0.8f);
    }

    private Vector4 Mist(float x, float y)
    {
        var bank = MathF.Exp(-MathF.Abs(y - Shore + 8) / 42) * Noise.Rough(x / 110, y / 50, 3);
        return new(Vector3.Lerp(stage.Light, stage.Sky[0.3f], 0.25f), Math.Clamp(bank * 1.1f, 0, 0.8f));
    }
}
