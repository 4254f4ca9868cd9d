/*
 * Strokes a rounded outline that is moved inwards, so that the whole line stays within the box.
 */
using SkiaSharp;

namespace Baker.Art;

/// <summary>A frame with nothing inside; black unless it has a material.</summary>
internal sealed class RingLayer : Layer
{
    public float Width { get; init; } = 6;

    public float Radius { get; init; } = 16;

    public Contour Contour { get; init; }

    protected override void Draw(SKCanvas canvas, SKRect box, Easel easel)
    {
        // The pen covers half its width on both sides: at width 6 and radius 16 the path is 3
        // further in with radius 13.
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
