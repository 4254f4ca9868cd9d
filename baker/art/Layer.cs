using System.Text.Json.Serialization;
using SkiaSharp;

namespace Baker.Art;

/// <summary>
/// One thing that is drawn into a sprite, on top of the layers before it. All lengths are units of the canvas.
/// </summary>
[JsonPolymorphic(TypeDiscriminatorPropertyName = "draw")]
[JsonDerivedType(typeof(BoxLayer), "box")]
[JsonDerivedType(typeof(ButtonLayer), "button")]
[JsonDerivedType(typeof(RingLayer), "ring")]
[JsonDerivedType(typeof(IconLayer), "icon")]
[JsonDerivedType(typeof(TextLayer), "text")]
[JsonDerivedType(typeof(ShapeLayer), "shape")]
[JsonDerivedType(typeof(GlowLayer), "glow")]
[JsonDerivedType(typeof(RaysLayer), "rays")]
[JsonDerivedType(typeof(CoinLayer), "coin")]
[JsonDerivedType(typeof(ClipLayer), "clip")]
[JsonDerivedType(typeof(SkyLayer), "sky")]
[JsonDerivedType(typeof(SkylineLayer), "skyline")]
internal abstract class Layer
{
    /// <summary>Distance from the middle of the sprite to the middle of the layer: right, down.</summary>
    public float[] At { get; init; } = [0, 0];

    /// <summary>Width and height; the whole sprite if left out.</summary>
    public float[]? Size { get; init; }

    /// <summary>Taken off on each side.</summary>
    public float Inset { get; init; }

    /// <summary>Degrees, clockwise.</summary>
    public float Turn { get; init; }

    public float Alpha { get; init; } = 1;

    public float Blur { get; init; }

    public void Paint(SKCanvas canvas, SKRect area, Easel easel)
    {
        var (width, height) = Size is [var w, var h] ? (w, h) : (area.Width, area.Height);
        var box = SKRect.Create(area.MidX + At[0] - width / 2, area.MidY + At[1] - height / 2, width, height);
        box.Inflate(-Inset, -Inset);

        var before = canvas.Save();
        canvas.RotateDegrees(Turn, box.MidX, box.MidY);
        if (Alpha < 1 || Blur > 0)
        {
            using var blur = Blur > 0 ? SKImageFilter.CreateBlur(Blur, Blur) : null;
            using var paint = new SKPaint { Color = SKColors.White.WithAlpha(Alpha), ImageFilter = blur };
            canvas.SaveLayer(paint);
        }
        Draw(canvas, box, easel);
        canvas.RestoreToCount(before);
    }

    protected abstract void Draw(SKCanvas canvas, SKRect box, Easel easel);
}
