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
[JsonDerivedType(typeof(LogoLayer), "logo")]
[JsonDerivedType(typeof(ShapeLayer), "shape")]
[JsonDerivedType(typeof(GlowLayer), "glow")]
[JsonDerivedType(typeof(RaysLayer), "rays")]
[JsonDerivedType(typeof(CoinLayer), "coin")]
[JsonDerivedType(typeof(ClipLayer), "clip")]
[JsonDerivedType(typeof(PartLayer), "part")]
[JsonDerivedType(typeof(SparkLayer), "spark")]
[JsonDerivedType(typeof(GemLayer), "gem")]
[JsonDerivedType(typeof(ChainLayer), "chain")]
[JsonDerivedType(typeof(GlassLayer), "glass")]
[JsonDerivedType(typeof(ColumnLayer), "column")]
[JsonDerivedType(typeof(SceneryLayer), "scenery")]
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

    /// <summary>How far its shadow falls.</summary>
    public float Shadow { get; init; }

    /// <summary>Makes a relief of the layer's shape, in place of its colours.</summary>
    public Material? Material { get; init; }

    /// <summary>How wide the relief's edge slopes; half the shape's width makes a dome.</summary>
    public float? Bevel { get; init; }

    /// <summary>Flat slopes with sharp ridges, as of a cut stone, in place of round ones.</summary>
    public bool Chisel { get; init; }

    /// <summary>Where in the material's ramp a flat part lies: 0.15 is dark, 0.7 bright.</summary>
    public float? Light { get; init; }

    /// <summary>Lights a picture that keeps its own colours as if its edge were polished and sloped this wide.</summary>
    public float Polish { get; init; }

    /// <summary>The size of the material's grain; large grounds and bodies look better with 0.5 or less.</summary>
    public float Grain { get; init; } = 1;

    /// <summary>Bands round the shape, from the inside out.</summary>
    public Rim[] Rims { get; init; } = [];

    /// <summary>Light that spills round the shape.</summary>
    public Colours? Halo { get; init; }

    public float HaloWidth { get; init; } = 8;

    /// <summary>Whether the shape has light and dark of its own, which a material keeps.</summary>
    protected virtual bool IsShaded => false;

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
        if (Material != null)
            Relief.Draw(canvas, this, Bevel ?? UsualBevel(box), IsShaded, flat => DrawShape(flat, box, easel));
        else if (Rims.Length > 0 || Halo != null || Polish > 0)
            Relief.Draw(canvas, this, bevel: 0, shaded: false, flat => Draw(flat, box, easel));
        else
            DrawWithShadow(canvas, box, easel);
        canvas.RestoreToCount(before);
    }

    protected abstract void Draw(SKCanvas canvas, SKRect box, Easel easel);

    /// <summary>What a material covers; its colour does not count.</summary>
    protected virtual void DrawShape(SKCanvas canvas, SKRect box, Easel easel) => Draw(canvas, box, easel);

    protected virtual float UsualBevel(SKRect box) => Math.Clamp(Math.Min(box.Width, box.Height) * 0.035f, 2, 6);

    private void DrawWithShadow(SKCanvas canvas, SKRect box, Easel easel)
    {
        if (Shadow > 0)
        {
            var (fall, dark) = (Shadow * 0.6f, SKColors.Black.WithAlpha(0.5f));
            using var shadow = SKImageFilter.CreateDropShadow(0, fall, fall, fall, dark);
            using var paint = new SKPaint { ImageFilter = shadow };
            // with room for what is drawn beyond the box; all of the canvas would take much longer
            canvas.SaveLayer(box.Shrink(-Math.Max(box.Height, 40) / 2), paint);
        }
        Draw(canvas, box, easel);
    }
}
