using SkiaSharp;

namespace Baker.Art;

/// <summary>Light that fades from the middle to the edge of an ellipse.</summary>
internal sealed class GlowLayer : Layer
{
    public Colours Fill { get; init; } = "white";

    /// <summary>Above 1 the light gathers in the middle.</summary>
    public float Focus { get; init; } = 2;

    protected override void Draw(SKCanvas canvas, SKRect box, Easel easel)
    {
        const int steps = 12;
        var colours = new SKColor[steps + 1];
        for (var i = 0; i <= steps; i++)
            colours[i] = Fill.Middle.WithAlpha(MathF.Pow(1 - (float)i / steps, Focus));
        canvas.Translate(box.MidX, box.MidY);
        canvas.Scale(box.Width / 2, box.Height / 2);
        using var shader = SKShader.CreateRadialGradient(default, 1, colours, SKShaderTileMode.Clamp);
        using var paint = new SKPaint { IsAntialias = true, Shader = shader };
        canvas.DrawCircle(0, 0, 1, paint);
    }
}
