/*
 * Paints a scene's background from back to front: the gradient, a wide glow, faint rays, then the
 * specks on top. Glow and rays are layers of their own, painted straight onto the same canvas and
 * placed round one shared point, the sun. Glow colours all but the gradient.
 */
using SkiaSharp;

namespace Baker.Art;

/// <summary>The farthest part of a scene: a gradient, light that fans out from behind the horizon, and drifting specks.</summary>
internal sealed class SkyLayer : Layer
{
    public required Colours Fill { get; init; }

    public Colours Glow { get; init; } = "white";

    public int Specks { get; init; } = 34;

    protected override void Draw(SKCanvas canvas, SKRect box, Easel easel)
    {
        using (var shader = Fill.Over(box))
        using (var paint = new SKPaint { Shader = shader, IsDither = true })
            canvas.DrawRect(box, paint);

        // At counts from the box's middle, hence the subtraction below: in a box 720 high the sun
        // is at 446.4, which is 86.4 under the middle.
        var sun = new SKPoint(box.MidX, box.Top + box.Height * 0.62f);
        new GlowLayer
        {
            Fill = Glow,
            Alpha = 0.4f,
            Focus = 1.6f,
            At = [0, sun.Y - box.MidY],
            Size = [box.Width * 0.9f, box.Height * 1.1f],
        }.Paint(canvas, box, easel);
        new RaysLayer
        {
            Fill = Glow,
            Alpha = 0.1f,
            Count = 18,
            Blur = 2,
            At = [0, sun.Y - box.MidY],
            Size = [box.Width * 1.5f, box.Width * 1.5f],
        }.Paint(canvas, box, easel);

        DrawSpecks(canvas, box);
    }

    private void DrawSpecks(SKCanvas canvas, SKRect box)
    {
        // always the same dice: a bundle that is baked again must not change
        var dice = new Random(7);
        using var paint = new SKPaint { IsAntialias = true };
        for (var i = 0; i < Specks; i++)
        {
            // Squaring makes small specks the more common: a throw of 0.5 gives a radius of 4.25,
            // between the limits 2 and 11. The throws go radius, alpha, x, y; another order or one
            // more throw changes the whole pattern.
            var radius = 2 + 9 * MathF.Pow(dice.NextSingle(), 2);
            paint.Color = Glow.Middle.WithAlpha(0.06f + 0.16f * dice.NextSingle());
            using var blur = SKMaskFilter.CreateBlur(SKBlurStyle.Normal, radius * 0.25f);
            paint.MaskFilter = blur;
            canvas.DrawCircle(
                box.Left + dice.NextSingle() * box.Width,
                box.Top + dice.NextSingle() * box.Height * 0.85f,
                radius,
                paint
            );
        }
    }
}
