using SkiaSharp;

namespace Engine;

/// <summary>Draws the stage into pictures, with or without a display. Use it from one thread.</summary>
public static class Offscreen
{
    private static Graphics? graphics;
    private static (int Width, int Height) target;

    /// <summary>The stage as it stands now, as a PNG of the size of the <see cref="Screen"/>.</summary>
    /// <exception cref="GraphicsException">Nothing can be drawn on this machine.</exception>
    public static unsafe byte[] Capture()
    {
        var pixels = Draw().ReadPixels();
        var info = new SKImageInfo(Screen.PixelWidth, Screen.PixelHeight, SKColorType.Rgba8888, SKAlphaType.Opaque);
        fixed (byte* first = pixels)
        {
            using var picture = new SKPixmap(info, (nint)first);
            using var png = picture.Encode(new SKPngEncoderOptions(SKPngEncoderFilterFlags.Sub, 3))!;
            return png.ToArray();
        }
    }

    /// <summary>Draws the stage without reading it back.</summary>
    internal static Renderer Draw()
    {
        graphics ??= new Graphics("", 64, 64, offscreen: true);
        var size = (Screen.PixelWidth, Screen.PixelHeight);
        if (target != size)
            graphics.Renderer.BindTarget(Screen.PixelWidth, Screen.PixelHeight);
        target = size;
        graphics.Renderer.Draw();
        return graphics.Renderer;
    }
}
