using SkiaSharp;

namespace Baker.Art;

/// <summary>A metal frame with nothing inside.</summary>
internal sealed class RingLayer : Layer
{
    public Colours Metal { get; init; } = "gold";

    public float Width { get; init; } = 6;

    public float Radius { get; init; } = 16;

    /// <summary>Only a ring in a material follows it.</summary>
    public Contour Contour { get; init; }

    protected override void Draw(SKCanvas canvas, SKRect box, Easel easel) =>
        Drawing.Rim(canvas, box, Radius, Width, Metal);

    protected override void DrawShape(SKCanvas canvas, SKRect box, Easel easel)
    {
        using var line = Contour.Round(box.Shrink(Width / 2), Radius - Width / 2);
        using var pen = new SKPaint
        {
            IsAntialias = true,
            IsStroke = true,
            StrokeWidth = Width,
        };
        canvas.DrawPath(line, pen);
    }

    protected override float UsualBevel(SKRect box) => Math.Min(Width / 2, 6);
}
