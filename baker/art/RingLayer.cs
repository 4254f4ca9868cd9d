using SkiaSharp;

namespace Baker.Art;

/// <summary>A metal frame with nothing inside.</summary>
internal sealed class RingLayer : Layer
{
    public Colours Metal { get; init; } = "gold";

    public float Width { get; init; } = 6;

    public float Radius { get; init; } = 16;

    public float Shadow { get; init; }

    protected override void Draw(SKCanvas canvas, SKRect box, Easel easel)
    {
        if (Shadow > 0)
        {
            // only what falls beside the metal: the middle stays clear
            canvas.Save();
            using var inside = Drawing.Rounded(box.Shrink(Width), Radius - Width);
            canvas.ClipRoundRect(inside, SKClipOperation.Difference, antialias: true);
            Drawing.Shadow(canvas, box, Radius, Shadow);
            canvas.Restore();
        }
        Drawing.Rim(canvas, box, Radius, Width, Metal);
    }
}
