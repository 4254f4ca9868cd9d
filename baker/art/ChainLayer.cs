using SkiaSharp;

namespace Baker.Art;

/// <summary>
/// Repeats layers in even steps along the edge of its box or along a path: teeth, bulbs, pearls, petals, the links of a
/// chain. Their upper side looks outwards.
/// </summary>
internal sealed class ChainLayer : Layer
{
    public required Layer[] Layers { get; init; }

    public int Count { get; init; } = 12;

    public Contour Contour { get; init; } = Contour.Oval;

    public float Radius { get; init; }

    /// <summary>In place of the contour: commands as in SVG, clockwise, in units from the middle.</summary>
    public string? Path { get; init; }

    /// <summary>
    /// Degrees clockwise from the top, or from a path's beginning, where 360 is the whole way. The last one stands at the
    /// end of a way that does not close.
    /// </summary>
    public float From { get; init; }

    public float To { get; init; } = 360;

    /// <summary>Each stands upright, as signs do.</summary>
    public bool Upright { get; init; }

    protected override void Draw(SKCanvas canvas, SKRect box, Easel easel)
    {
        canvas.Translate(box.MidX, box.MidY);
        using var path =
            Path == null
                ? Contour.Round(SKRect.Create(-box.Width / 2, -box.Height / 2, box.Width, box.Height), Radius)
                : Drawing.ReadPath(Path);
        using var way = new SKPathMeasure(path);
        var start = Path == null ? FindTop(way) : 0;
        var closes = To - From >= 360 && way.IsClosed;
        for (var i = 0; i < Count; i++)
        {
            var turn = From + (To - From) * i / Math.Max(1, closes ? Count : Count - 1);
            var place = start + way.Length * turn / 360;
            if (place != way.Length)
                place = (place % way.Length + way.Length) % way.Length;
            var before = canvas.Save();
            canvas.Concat(
                way.GetMatrix(
                    place,
                    Upright ? SKPathMeasureMatrixFlags.GetPosition : SKPathMeasureMatrixFlags.GetPositionAndTangent
                )
            );
            foreach (var layer in Layers)
                layer.Paint(canvas, SKRect.Create(-50, -50, 100, 100), easel);
            canvas.RestoreToCount(before);
        }
    }

    /// <summary>Outlines begin anywhere.</summary>
    private static float FindTop(SKPathMeasure way)
    {
        const int steps = 720;
        return Enumerable
            .Range(0, steps)
            .Select(i => way.Length * i / steps)
            .MinBy(place => way.GetPosition(place) is { Y: < 0 } point ? MathF.Abs(point.X) : float.MaxValue);
    }
}
