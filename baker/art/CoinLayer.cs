using SkiaSharp;

namespace Baker.Art;

/// <summary>A coin that turns about its upright axis: one frame of the turn.</summary>
internal sealed class CoinLayer : Layer
{
    private const string Star =
        "M50 18 L59.5 38.5 L82 41 L65.4 56.2 L70 78.3 L50 67.2 L30 78.3 L34.6 56.2 L18 41 L40.5 38.5 Z";

    /// <summary>Degrees; 0 shows the face.</summary>
    public float Angle { get; init; }

    public Colours Metal { get; init; } = Colours.Parse("#fff0a0", "#ffc52e", "#e8820a");

    protected override void Draw(SKCanvas canvas, SKRect box, Easel easel)
    {
        var (sin, cos) = MathF.SinCos(Angle * MathF.PI / 180);
        var radius = Math.Min(box.Width, box.Height) / 2 * 0.94f;
        var edge = radius * 0.2f * sin;
        var width = Math.Max(MathF.Abs(cos), 0.02f);
        canvas.Translate(box.MidX, box.MidY);

        DrawEdge(canvas, radius, width, edge);

        canvas.Translate(edge / 2 * MathF.Sign(cos), 0);
        canvas.Scale(width, 1);
        DrawFace(canvas, radius, light: 0.5f + 0.5f * MathF.Cos((Angle - 25) * 2 * MathF.PI / 180));
    }

    private static void DrawEdge(SKCanvas canvas, float radius, float width, float edge)
    {
        using var shader = Colours.Parse("#c46a08", "#ffd45a", "#a84e06", "#7a3604").Over(new(0, -radius, 0, radius));
        using var paint = new SKPaint { IsAntialias = true, Shader = shader };
        var half = MathF.Abs(edge) / 2;
        canvas.DrawOval(-half, 0, radius * width, radius, paint);
        canvas.DrawOval(half, 0, radius * width, radius, paint);
        canvas.DrawRect(new SKRect(-half, -radius, half, radius), paint);
    }

    private void DrawFace(SKCanvas canvas, float radius, float light)
    {
        Disc(canvas, radius, Metal, upsideDown: false);
        Disc(canvas, radius * 0.82f, Metal, upsideDown: true);
        Disc(canvas, radius * 0.77f, Colours.Parse("#ffcf4a", "#ffac18", "#f08c0c"), upsideDown: false);

        using var star = SKPath.ParseSvgPathData(Star);
        canvas.Save();
        canvas.Scale(radius / 62);
        canvas.Translate(-50, -50);
        using var dark = new SKPaint { IsAntialias = true, Color = new SKColor(0xb8, 0x5c, 0x06) };
        using var bright = new SKPaint { IsAntialias = true, Color = new SKColor(0xff, 0xe9, 0x8a) };
        canvas.Translate(0, 2.2f);
        canvas.DrawPath(star, dark);
        canvas.Translate(0, -2.2f);
        canvas.DrawPath(star, bright);
        canvas.Restore();

        // a band of light wanders over the face while the coin turns
        canvas.Save();
        using var rim = new SKPathBuilder();
        rim.AddCircle(0, 0, radius);
        using var face = rim.Detach();
        canvas.ClipPath(face, antialias: true);
        canvas.RotateDegrees(28);
        using var shine = new SKPaint
        {
            IsAntialias = true,
            Color = SKColors.White.WithAlpha(0.3f),
            BlendMode = SKBlendMode.Plus,
        };
        canvas.DrawRect(SKRect.Create((light - 0.75f) * radius * 2, -radius, radius * 0.42f, radius * 2), shine);
        canvas.DrawRect(SKRect.Create((light - 0.45f) * radius * 2, -radius, radius * 0.12f, radius * 2), shine);
        canvas.Restore();
    }

    private static void Disc(SKCanvas canvas, float radius, Colours colours, bool upsideDown)
    {
        var area = upsideDown ? new SKRect(0, radius, 0, -radius) : new SKRect(0, -radius, 0, radius);
        using var shader = colours.Over(area);
        using var paint = new SKPaint { IsAntialias = true, Shader = shader };
        canvas.DrawCircle(0, 0, radius, paint);
    }
}
