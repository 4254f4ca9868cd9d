/*
 * Lays three glows over one another: a round core and two thin streaks, one level and one upright,
 * which make the points.
 */
using SkiaSharp;

namespace Baker.Art;

/// <summary>A glint of four points.</summary>
internal sealed class SparkLayer : Layer
{
    protected override void Draw(SKCanvas canvas, SKRect box, Easel easel)
    {
        foreach (var (wide, high) in new[] { (0.4f, 0.4f), (1, 0.08f), (0.08f, 1) })
            new GlowLayer { Size = [box.Width * wide, box.Height * high], Focus = 1.4f }.Paint(canvas, box, easel);
    }
}
