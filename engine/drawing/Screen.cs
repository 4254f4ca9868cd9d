using System.Numerics;

namespace Engine;

/// <summary>
/// The picture's size. The canvas is always at least 1280 x 720 around its centre; a wider or taller window shows more
/// of the scenery, never stretched art.
/// </summary>
public static class Screen
{
    public const float DesignWidth = 1280;
    public const float DesignHeight = 720;
    public const int NoFrameLimit = -1;

    /// <summary>Whether a picture waits for the display's refresh.</summary>
    public static bool VerticalSync { get; set; } = true;

    /// <summary>The most pictures a second. It never slows the steps.</summary>
    public static int FrameLimit { get; set; } = NoFrameLimit;

    public static int PixelWidth { get; private set; } = (int)DesignWidth;

    public static int PixelHeight { get; private set; } = (int)DesignHeight;

    /// <summary>Pixels to a unit of the canvas.</summary>
    public static float Density { get; private set; } = 1;

    public static float CanvasWidth => PixelWidth / Density;

    public static float CanvasHeight => PixelHeight / Density;

    /// <summary>The visible part of the canvas.</summary>
    public static Rect Canvas => Rect.Around(Vector2.Zero, new(CanvasWidth, CanvasHeight));

    /// <summary>Called after the size has changed.</summary>
    public static Signal Resized { get; } = new();

    /// <summary>From a pixel, counted from the top left, to the canvas.</summary>
    public static Vector2 ToCanvas(Vector2 pixel) =>
        new((pixel.X - PixelWidth / 2f) / Density, (PixelHeight / 2f - pixel.Y) / Density);

    public static Vector2 ToPixel(Vector2 canvas) =>
        new(canvas.X * Density + PixelWidth / 2f, PixelHeight / 2f - canvas.Y * Density);

    /// <summary>Sets the size of the picture in pixels; the window calls this, and so may tests.</summary>
    public static void Resize(int pixelWidth, int pixelHeight)
    {
        if (pixelWidth <= 0 || pixelHeight <= 0 || (pixelWidth, pixelHeight) == (PixelWidth, PixelHeight))
            return;
        (PixelWidth, PixelHeight) = (pixelWidth, pixelHeight);
        Density = Math.Min(pixelWidth / DesignWidth, pixelHeight / DesignHeight);
        Resized.Call();
    }
}
