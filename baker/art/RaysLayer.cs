/*
 * Draws a fan of triangles in a circle of radius 1 that is scaled to the box, so one gradient fits
 * every size and an oblong box gives an oval fan.
 */
using SkiaSharp;

namespace Baker.Art;

/// <summary>Beams from the middle that fade towards the edge.</summary>
internal sealed class RaysLayer : Layer
{
    public int Count { get; init; } = 16;

    public Colours Fill { get; init; } = "white";

    protected override void Draw(SKCanvas canvas, SKRect box, Easel easel)
    {
        canvas.Translate(box.MidX, box.MidY);
        canvas.Scale(box.Width / 2, box.Height / 2);
        using var rays = new SKPathBuilder();
        var step = MathF.Tau / Count;
        for (var i = 0; i < Count; i++)
        {
            rays.MoveTo(0, 0);
            // A beam takes half of its step and the gap the other half: with 16 beams, 11.25 of
            // 22.5 degrees.
            rays.LineTo(MathF.Cos((i - 0.25f) * step), MathF.Sin((i - 0.25f) * step));
            rays.LineTo(MathF.Cos((i + 0.25f) * step), MathF.Sin((i + 0.25f) * step));
            rays.Close();
        }
        var colour = Fill.Middle;
        using var shader = SKShader.CreateRadialGradient(
            default,
            1,
            [colour.WithAlpha(0.95f), colour.WithAlpha(0.5f), colour.WithAlpha(0)],
            [0, 0.4f, 0.97f],
            SKShaderTileMode.Clamp
        );
        using var paint = new SKPaint { IsAntialias = true, Shader = shader };
        using var path = rays.Detach();
        canvas.DrawPath(path, paint);
    }
}
