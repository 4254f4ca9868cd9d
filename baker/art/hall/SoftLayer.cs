using SkiaSharp;

namespace Baker.Art;

/// <summary>
/// A costly layer that is painted once, small, and then fills boxes of any size: the scenery behind both cards of a game.
/// </summary>
internal sealed class SoftLayer(Layer layer, int width, int height) : Layer
{
    private readonly Lock painting = new();
    private SKImage? picture;

    protected override void Draw(SKCanvas canvas, SKRect box, Easel easel)
    {
        lock (painting)
            picture ??= Paint(easel);
        var tall = box.Width * height / width;
        var area = SKRect.Create(box.Left, box.MidY - tall / 2, box.Width, tall);
        canvas.DrawImage(picture, area, new SKSamplingOptions(SKFilterMode.Linear));
    }

    private SKImage Paint(Easel easel)
    {
        using var surface = SKSurface.Create(new SKImageInfo(width, height));
        layer.Paint(surface.Canvas, SKRect.Create(width, height), easel);
        return surface.Snapshot();
    }
}
