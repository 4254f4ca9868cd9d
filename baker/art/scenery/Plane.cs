/*
 * Gives one plane of a landscape its outline, both as a height that can be asked for at any x and
 * as a filled shape on a canvas. Rise computes the ground from noise, Top caches it, and DrawShape
 * fills it down to the bottom of the picture before adding the trees, towers, reeds, puffs or cave
 * roof of its terrain. Things on the ground are placed through Top or Foot, so they stay attached
 * to it. The random seed is rolled once per plane, and sizes and spacings come from further rolls
 * on the shared stage.
 */
using SkiaSharp;
using static Baker.Art.Terrain;

namespace Baker.Art;

/// <summary>The outline of one plane of a landscape, and of what grows or is built on it.</summary>
/// <param name="nearness">0 is the farthest, 1 the nearest.</param>
internal sealed class Plane(Stage stage, Terrain terrain, float nearness)
{
    /// <summary>How far beside the picture something may stand and still reach into it.</summary>
    private const int Beyond = 400;

    /// <summary>
    /// Shifts the noise so that planes of the same terrain differ. It must stay fixed for the
    /// plane's life, as the cached tops and the later drawing both rely on it; DrawShapes also
    /// takes its first shape from it.
    /// </summary>
    private readonly float seed = stage.Roll(0, 500);
    private float[]? tops;

    public Terrain Terrain => terrain;

    public float Nearness => nearness;

    /// <summary>The height of its level ground.</summary>
    public float Foot =>
        terrain switch
        {
            Lake => 45 + 90 * nearness,
            Lawn => 110 * nearness,
            _ => 30 + 205 * nearness,
        };

    /// <summary>The height of its upper edge.</summary>
    public float Top(float x)
    {
        // asked for every pixel, so worked out once for each unit of the width
        tops ??=
        [
            .. Enumerable.Range(0, (int)stage.Area.Width + 2 * Beyond).Select(i => Rise(stage.Area.Left - Beyond + i)),
        ];
        // Entry 0 stands for 400 units left of the picture: with a left edge of -500, x = 0 is
        // entry 900. Stopping at the last entry but one leaves a neighbour to blend with, and
        // places further out get the height at the end.
        var place = Math.Clamp(x - stage.Area.Left + Beyond, 0, tops.Length - 2);
        return float.Lerp(tops[(int)place], tops[(int)place + 1], place % 1);
    }

    private float Rise(float x)
    {
        // higher at the sides, where no board hides it; lower when near, where things must stand before it
        var tall = (0.55f + 0.6f * Math.Min(MathF.Abs(x) / 640, 1)) * (1 - 0.5f * nearness);
        var along = x / 240 + seed;
        // Subtracted because y grows downwards, so a larger result stands higher. City stays flat
        // since DrawTower measures from Foot. The last arm gives gentle ground to the terrains
        // whose height comes from what DrawShape puts on them.
        return Foot
            - terrain switch
            {
                Ridges => tall * 190 * Crags(along),
                Cave => tall * 170 * Crags(along * 2.4f) - 40,
                Peaks => tall * (330 * MathF.Pow(Noise.At(along * 3.2f, 3), 1.5f) + 26 * Noise.Rough(along * 14, 8)),
                Mesas => tall
                    * (
                        150 * Noise.Step(0.5f, 0.55f, Noise.Rough(along * 1.7f, 3, 3))
                        + 70 * Noise.Step(0.3f, 0.55f, Noise.Rough(along * 1.7f, 3, 3))
                    ),
                Dunes => 85 * (1 - MathF.Abs(MathF.Sin(along * 1.3f + 2 * Noise.At(along, 3)))) * (1 - 0.4f * nearness),
                Waves => (22 + 26 * nearness)
                    * (1 - MathF.Abs(MathF.Sin(along * (6 - 3.4f * nearness) + 2 * Noise.At(along * 2, 3))))
                    - 10,
                Lake or City or Lawn => 0,
                Stands => 190 + 0.00012f * x * x,
                Hills => tall * (200 * Noise.Rough(along * 1.1f, 3, 2) - 30),
                _ => 44 * Noise.Rough(along, 3, 2),
            };
    }

    public void DrawShape(SKCanvas canvas, Easel easel)
    {
        // The ink keeps its default colour: this drawing only says where the plane is, and
        // Landscape chooses the colours.
        using var ink = new SKPaint { IsAntialias = true };
        var area = stage.Area;
        // Sampled every 2 units from just outside the picture, then closed through its bottom
        // corners.
        Polygon(
            canvas,
            ink,
            [
                new(area.Left, area.Bottom),
                .. Every(2, 2).Select(x => new SKPoint(x, Top(x))),
                new(area.Right, area.Bottom),
            ]
        );
        // From 0.55 on the farthest plane to 1.15 on the nearest.
        var size = 0.55f + 0.6f * nearness;
        switch (terrain)
        {
            case Skyline:
                DrawShapes(canvas, easel, size * 270, apart: 0.8f);
                break;
            // Must come before the plain Forest case, which draws firs when there are no shapes.
            // Near shapes stand further apart, 0.8 of their height against 0.3 far away.
            case Forest when stage.Scenery.Shapes.Length > 0:
                DrawShapes(canvas, easel, size * 230, apart: 0.3f + 0.5f * nearness);
                break;
            case Forest:
                foreach (var x in Every(size * 24, size * (50 + 110 * nearness)))
                    DrawFir(canvas, ink, x, size * stage.Roll(150, 270));
                break;
            case City:
                // Near towers are kept lower, at most 170 against 300 on the farthest plane, so
                // that the ones behind still show.
                foreach (var x in Every(size * 50, size * 100))
                    DrawTower(canvas, ink, x, size * stage.Roll(44, 84), stage.Roll(70, 300 - 130 * nearness));
                break;
            case Trunks:
                foreach (var x in Every(90, 230))
                    DrawTree(canvas, ink, x, size * stage.Roll(9, 24));
                break;
            case Reeds:
                foreach (var x in Every(4, 26))
                    DrawBlade(
                        canvas,
                        ink,
                        x,
                        (330 - 170 * nearness) * MathF.Pow(Noise.At(x / 70 + seed, 1), 2) * stage.Roll(0.5f, 1.2f)
                    );
                break;
            case Clouds:
                foreach (var x in Every(14, 44))
                    canvas.DrawCircle(
                        x,
                        Top(x) + 40 - 80 * Noise.At(x / 130 + seed, 1),
                        size * stage.Roll(34, 70),
                        ink
                    );
                break;
            case Cave:
                Polygon(
                    canvas,
                    ink,
                    [
                        new(area.Left, area.Top),
                        .. Every(2, 2).Select(x => new SKPoint(x, Roof(x))),
                        new(area.Right, area.Top),
                    ]
                );
                break;
        }
    }

    /// <summary>From 0 to about 1, with sharp tops.</summary>
    private static float Crags(float along) =>
        0.75f * (1 - MathF.Abs(MathF.Sin(along * 2.3f + 4 * Noise.At(along, 7)))) * (0.4f + Noise.At(along * 1.3f, 2))
        + 0.5f * Noise.Rough(along * 4, 3, 4);

    private static void Polygon(SKCanvas canvas, SKPaint ink, SKPoint[] points)
    {
        using var outline = new SKPathBuilder();
        outline.AddPoly(points);
        using var path = outline.Detach();
        canvas.DrawPath(path, ink);
    }

    /// <summary>
    /// Adding moves the roof down. One minus the absolute sine, raised to 1.6, gives narrow spikes
    /// of up to 230, and the slower noise decides which grow long. The base rises from -290 to -400
    /// as the plane comes nearer.
    /// </summary>
    private float Roof(float x) =>
        -290
        - 110 * nearness
        + 70 * Noise.Rough(x / 200 + seed, 9)
        + 230
            * MathF.Pow(1 - MathF.Abs(MathF.Sin(x / 26 + 5 * Noise.At(x / 90, seed))), 1.6f)
            * MathF.Pow(Noise.At(x / 70, seed), 1.5f);

    private IEnumerable<float> Every(float least, float most)
    {
        // Starts and ends one largest step outside the picture, so that things rooted beside it
        // still reach in. The least step must be above zero or the loop may not end. Values are
        // made on demand, so these rolls alternate with those in the caller's loop.
        for (var x = stage.Area.Left - most; x < stage.Area.Right + most; x += stage.Roll(least, most))
            yield return x;
    }

    private void DrawShapes(SKCanvas canvas, Easel easel, float height, float apart)
    {
        var shapes = stage.Scenery.Shapes;
        // Checked before the loop, where the modulo would otherwise divide by zero.
        if (shapes.Length == 0)
            throw new BakeException("A skyline needs \"shapes\".");
        // The increment happens before Mirrored is read. With a seed of 7.4 and four shapes, the
        // first is shape 3 and the count becomes 8, so it is not mirrored; the next is shape 0 and
        // the count 9 mirrors it.
        var count = (int)seed;
        foreach (var x in Every(height * apart * 0.7f, height * apart * 1.3f))
        {
            // few sizes, so that one drawing of a shape serves many
            var size = height * MathF.Round(stage.Roll(3, 5)) / 5;
            new IconLayer
            {
                Icon = Icons.Silhouette(shapes[count++ % shapes.Length]),
                Shadow = 0,
                Mirrored = count % 3 == 0,
                // sunk to the lower of its two ends, so that no foot is in the air
                At = [x, Math.Max(Top(x - size / 3), Top(x + size / 3)) - size * 0.42f],
                Size = [size, size],
            }.Paint(canvas, stage.Area, easel);
        }
    }

    private void DrawFir(SKCanvas canvas, SKPaint ink, float x, float height)
    {
        const int boughs = 11;
        // The lowest bough ends 10 units under the ground line, so the fir has no gap beneath it.
        var tip = Top(x) + 10 - height;
        for (var i = 1; i <= boughs; i++)
        {
            // For a height of 220 the reach grows from about 8 at the first bough to 48 at the
            // last.
            var (y, reach) = (tip + height * i / boughs, height * (0.02f + 0.2f * i / boughs));
            SKPoint Bough(int side) => new(x + side * reach * stage.Roll(0.75f, 1.15f), y + stage.Roll(-3, 3));
            // A bough is taller than the spacing, 0.24 of the height against 0.09, so they overlap
            // into one body. The limit at the tip stops the upper ones from poking out above it,
            // and the raised middle point notches the underside.
            Polygon(
                canvas,
                ink,
                [new(x, Math.Max(tip, y - height * 0.24f)), Bough(1), new(x, y - height * 0.03f), Bough(-1)]
            );
        }
    }

    private void DrawTower(SKCanvas canvas, SKPaint ink, float x, float width, float height)
    {
        var top = Foot - height;
        // Two units extra overlap the ground and avoid a seam.
        canvas.DrawRect(x - width / 2, top, width, height + 2, ink);
        // Raised by at most 24 but 26 high, so the upper storey always reaches into the tower.
        canvas.DrawRect(x - width / 3, top - stage.Roll(0, 24), width * 2 / 3, 26, ink);
        // A mast. A roll of zero or less starts it at or below the roof, where the tower hides it;
        // at 60 it still dips 2 units into the roof.
        canvas.DrawRect(x - 1, top - stage.Roll(-60, 60), 2.5f, 62, ink);
    }

    private void DrawTree(SKCanvas canvas, SKPaint ink, float x, float girth)
    {
        var (foot, top, lean) = (Top(x) + 12, stage.Area.Top, stage.Roll(-50, 50));
        Polygon(
            canvas,
            ink,
            [
                new(x - girth * 2, foot),
                new(x - girth, foot - 50),
                new(x + lean - girth * 0.6f, top),
                new(x + lean + girth * 0.6f, top),
                new(x + girth, foot - 50),
                new(x + girth * 2, foot),
            ]
        );
        for (var leaf = 0; leaf < 260; leaf++)
        {
            var aside = stage.Roll(-150, 150);
            // The crown's underside is at -215 in the middle and rises to -275 at 150 units aside,
            // with leaves scattered up to 270 higher.
            var y = -215 - MathF.Abs(aside) * 0.4f - 270 * MathF.Pow(stage.Roll(0, 1), 0.8f);
            canvas.DrawOval(x + lean + aside, y, stage.Roll(9, 22), stage.Roll(5, 11), ink);
        }
    }

    private void DrawBlade(SKCanvas canvas, SKPaint ink, float x, float height)
    {
        const int steps = 12;
        var (foot, bend, wide) = (Top(x) + 6, stage.Roll(-0.35f, 0.35f), stage.Roll(3, 7));
        SKPoint Edge(float part, int side) =>
            new(
                x + height * (bend * part * part + 0.04f * MathF.Sin(part * 7 + x)) + side * wide * (1 - part * part),
                foot - height * part
            );
        var parts = Enumerable.Range(0, steps + 1).Select(i => (float)i / steps).ToArray();
        // Up one side and back down the other, so that the outline does not cross itself.
        Polygon(
            canvas,
            ink,
            [.. parts.Select(part => Edge(part, -1)), .. parts.Reverse().Select(part => Edge(part, 1))]
        );
    }
}
