using SkiaSharp;

namespace Baker.Art;

/// <summary>A shape of path commands (as in SVG) that are written for a square of 100 by 100.</summary>
internal sealed class ShapeLayer : Layer
{
    public required string Path { get; init; }

    public Colours Fill { get; init; } = "white";

    /// <summary>Draws the path as a line this wide instead of filling it; in the square's units.</summary>
    public float Stroke { get; init; }

    public Colours? Outline { get; init; }

    public float OutlineWidth { get; init; } = 8;

    protected override void Draw(SKCanvas canvas, SKRect box, Easel easel)
    {
        using var path = Drawing.ReadPath(Path);
        canvas.Translate(box.Left, box.Top);
        canvas.Scale(box.Width / 100, box.Height / 100);
        if (Outline != null)
        {
            using var rim = Pen(Stroke + OutlineWidth, filled: Stroke == 0);
            rim.Color = Outline.Middle;
            canvas.DrawPath(path, rim);
        }
        using var shader = Fill.Over(new SKRect(0, 0, 100, 100));
        using var paint = Pen(Stroke, filled: false);
        paint.Shader = shader;
        canvas.DrawPath(path, paint);
    }

    private static SKPaint Pen(float width, bool filled) =>
        new()
        {
            IsAntialias = true,
            Style =
                width == 0 ? SKPaintStyle.Fill
                : filled ? SKPaintStyle.StrokeAndFill
                : SKPaintStyle.Stroke,
            StrokeWidth = width,
            StrokeCap = SKStrokeCap.Round,
            StrokeJoin = SKStrokeJoin.Round,
        };
}
