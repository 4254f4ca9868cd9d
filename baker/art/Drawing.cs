using SkiaSharp;

namespace Baker.Art;

/// <summary>Strokes that several layers share.</summary>
internal static class Drawing
{
    private static readonly SKColor Edge = new(0x2a, 0x0c, 0x10, 0xd0);

    /// <summary>A clear picture whose bytes are red, green, blue, alpha.</summary>
    public static SKBitmap Blank(int width, int height) =>
        new(new SKImageInfo(width, height, SKColorType.Rgba8888, SKAlphaType.Premul), SKBitmapAllocFlags.ZeroPixels);

    /// <summary>A file without loss. One a tenth smaller would take twice as long to write.</summary>
    public static byte[] ToPng(this SKBitmap bitmap)
    {
        using var pixels = bitmap.PeekPixels();
        using var file = pixels.Encode(new SKPngEncoderOptions(SKPngEncoderFilterFlags.Up, zLibLevel: 3));
        return file!.ToArray();
    }

    public static SKColor WithAlpha(this SKColor colour, float alpha) => colour.WithAlpha((byte)(alpha * 255 + 0.5f));

    /// <param name="commands">As in SVG.</param>
    public static SKPath ReadPath(string commands) =>
        SKPath.ParseSvgPathData(commands) ?? throw new BakeException($"\"{commands}\" is no path.");

    public static SKRoundRect Rounded(SKRect box, float radius) =>
        new(box, Math.Clamp(radius, 0, Math.Min(box.Width, box.Height) / 2));

    public static SKRect Shrink(this SKRect box, float by) =>
        new(box.Left + by, box.Top + by, box.Right - by, box.Bottom - by);

    /// <summary>A polished rim inside the box: metal, a bright line along its middle, and a thin dark line on both sides.</summary>
    public static void Rim(SKCanvas canvas, SKRect box, float radius, float width, Colours metal)
    {
        using var shader = metal.Over(box, slanted: true);
        using var paint = new SKPaint { IsAntialias = true, Shader = shader };
        using var outer = Rounded(box, radius);
        using var inner = Rounded(box.Shrink(width), radius - width);
        canvas.DrawRoundRectDifference(outer, inner, paint);
        if (width >= 4)
        {
            var line = width * 0.22f;
            Line(canvas, box.Shrink(width * 0.3f), radius - width * 0.3f, line, metal.Tones[0].WithAlpha(0.85f));
            Line(canvas, box.Shrink(width * 0.78f), radius - width * 0.78f, line, metal.Middle.WithAlpha(0.55f));
        }
        Line(canvas, box, radius, 1, Edge);
        Line(canvas, box.Shrink(width), radius - width, 1, Edge);
    }

    public static void Line(SKCanvas canvas, SKRect box, float radius, float width, SKColor colour)
    {
        using var paint = new SKPaint
        {
            IsAntialias = true,
            IsStroke = true,
            StrokeWidth = width,
            Color = colour,
        };
        canvas.DrawRoundRect(Rounded(box, radius), paint);
    }

    /// <summary>Light from above on a smooth surface: it ends in a soft curve a little above the middle.</summary>
    public static void Gloss(SKCanvas canvas, SKRect box, float radius, float strength)
    {
        canvas.Save();
        using var surface = Rounded(box, radius);
        canvas.ClipRoundRect(surface, antialias: true);
        var light = SKRect.Create(
            box.MidX - box.Width * 0.75f,
            box.Top - box.Height * 0.5f,
            box.Width * 1.5f,
            box.Height * 0.98f
        );
        using var shader = SKShader.CreateLinearGradient(
            new SKPoint(0, box.Top),
            new SKPoint(0, light.Bottom),
            [SKColors.White.WithAlpha(strength), SKColors.White.WithAlpha(strength * 0.18f)],
            SKShaderTileMode.Clamp
        );
        using var paint = new SKPaint { IsAntialias = true, Shader = shader };
        canvas.DrawOval(light, paint);
        canvas.Restore();
    }
}
