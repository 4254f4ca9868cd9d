using SkiaSharp;

namespace Baker.Art;

/// <summary>A glossy jewel in a metal ring that asks to be pressed.</summary>
internal sealed class ButtonLayer : Layer
{
    /// <summary>The jewel is of the middle one of these colours.</summary>
    public required Colours Fill { get; init; }

    /// <summary>Fully round ends if left out.</summary>
    public float Radius { get; init; } = 999;

    public Material Ring { get; init; } = "gold";

    public float RingWidth { get; init; } = 5;

    /// <summary>How far the jewel stands out; it slopes three times as wide.</summary>
    public float Height { get; init; } = 4;

    protected override void Draw(SKCanvas canvas, SKRect box, Easel easel)
    {
        var radius = Math.Min(Radius, Math.Min(box.Width, box.Height) / 2) - RingWidth;
        var jewel = box.Shrink(RingWidth);
        new BoxLayer
        {
            Radius = radius,
            Material = new(Finish.Gem, Ramp.Around(Fill.Middle)),
            Light = 0.48f,
            Bevel = Height * 3,
            Rims = [new(Ring, RingWidth, Light: 0.6f)],
            Shadow = 3,
        }.Paint(canvas, jewel, easel);
        Drawing.Gloss(canvas, jewel.Shrink(3), radius - 3, 0.26f);
    }
}
