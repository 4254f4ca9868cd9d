using SkiaSharp;

namespace Baker.Art;

/// <summary>What several layers draw with.</summary>
internal static class Drawing
{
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
