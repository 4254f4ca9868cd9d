using SkiaSharp;

namespace Baker.Art;

/// <summary>A raised, glossy surface in a metal ring that asks to be pressed.</summary>
internal sealed class ButtonLayer : Layer
{
    public required Colours Fill { get; init; }

    /// <summary>Fully round ends if left out.</summary>
    public float Radius { get; init; } = 999;

    public Colours Ring { get; init; } = "gold";

    public float RingWidth { get; init; } = 3.5f;

    /// <summary>How far the surface stands out, seen as a dark lower edge.</summary>
    public float Height { get; init; } = 4;

    protected override void Draw(SKCanvas canvas, SKRect box, Easel easel)
    {
        var radius = Math.Min(Radius, Math.Min(box.Width, box.Height) / 2);
        Drawing.Shadow(canvas, box, radius, 6);
        Drawing.Rim(canvas, box, radius, RingWidth, Ring);

        var side = box.Shrink(RingWidth);
        Cover(canvas, side, radius - RingWidth, [Darker(Fill.Tones[^1], 0.62f)]);
        var face = side with { Bottom = side.Bottom - Height };
        Cover(canvas, face, radius - RingWidth, Fill.Tones);
        Drawing.Line(canvas, face.Shrink(0.75f), radius - RingWidth - 0.75f, 1.5f, SKColors.White.WithAlpha(0.28f));
        Drawing.Gloss(canvas, face.Shrink(2.5f), radius - RingWidth - 2.5f, 0.5f);
    }

    private static void Cover(SKCanvas canvas, SKRect box, float radius, SKColor[] tones)
    {
        using var shader = new Colours(tones).Over(box);
        using var paint = new SKPaint { IsAntialias = true, Shader = shader };
        using var shape = Drawing.Rounded(box, radius);
        canvas.DrawRoundRect(shape, paint);
    }

    private static SKColor Darker(SKColor colour, float by) =>
        new((byte)(colour.Red * by), (byte)(colour.Green * by), (byte)(colour.Blue * by));
}
