using SkiaSharp;

namespace Baker.Art;

/// <summary>Layers of which only what lies inside a rounded box is seen.</summary>
internal sealed class ClipLayer : Layer
{
    public required Layer[] Layers { get; init; }

    public Contour Contour { get; init; }

    public float Radius { get; init; }

    /// <summary>Smears the layers up and down, as of something that falls fast.</summary>
    public float BlurDown { get; init; }

    protected override void Draw(SKCanvas canvas, SKRect box, Easel easel)
    {
        using var shape = Contour.Round(box, Radius);
        canvas.ClipPath(shape, antialias: true);
        using var smear = BlurDown > 0 ? SKImageFilter.CreateBlur(0, BlurDown) : null;
        using var paint = new SKPaint { ImageFilter = smear };
        canvas.SaveLayer(paint);
        foreach (var layer in Layers)
            layer.Paint(canvas, box, easel);
    }
}
