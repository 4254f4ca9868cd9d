using SkiaSharp;

namespace Baker.Art;

/// <summary>A shape that code has worked out, in units from the middle of the box.</summary>
internal sealed class PathLayer(SKPath path) : Layer
{
    public SKColor Colour { get; init; } = SKColors.Black;

    protected override void Draw(SKCanvas canvas, SKRect box, Easel easel)
    {
        using var ink = new SKPaint { IsAntialias = true, Color = Colour };
        canvas.Translate(box.MidX, box.MidY);
        canvas.DrawPath(path, ink);
    }
}
