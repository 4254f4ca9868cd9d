using SkiaSharp;

namespace Baker.Art;

/// <summary>Layers of which only what lies inside a contour or a path is seen.</summary>
internal sealed class ClipLayer : Layer
{
    public required Layer[] Layers { get; init; }

    public Contour Contour { get; init; }

    public float Radius { get; init; }

    /// <summary>In place of the contour: commands as in SVG, in a square of 100 that fills the box.</summary>
    public string? Path { get; init; }

    /// <summary>Smears the layers up and down, as of something that falls fast.</summary>
    public float BlurDown { get; init; }

    protected override void Draw(SKCanvas canvas, SKRect box, Easel easel)
    {
        using var shape = Path == null ? Contour.Round(box, Radius) : Stretch(Path, box);
        canvas.ClipPath(shape, antialias: true);
        using var smear = BlurDown > 0 ? SKImageFilter.CreateBlur(0, BlurDown) : null;
        using var paint = new SKPaint { ImageFilter = smear };
        canvas.SaveLayer(paint);
        foreach (var layer in Layers)
            layer.Paint(canvas, box, easel);
    }

    private static SKPath Stretch(string commands, SKRect box)
    {
        var path = Drawing.ReadPath(commands);
        path.Transform(SKMatrix.CreateScaleTranslation(box.Width / 100, box.Height / 100, box.Left, box.Top));
        return path;
    }
}
