using SkiaSharp;

namespace Engine;

/// <summary>
/// A picture that can be drawn. It may be made on any thread and without a display: its pixels wait here until they are
/// first drawn.
/// </summary>
public sealed class Texture : IDisposable
{
    /// <summary>A single white pixel, for everything that is only colour.</summary>
    public static readonly Texture White = new(1, 1, [255, 255, 255, 255]);

    private readonly Lock gate = new();
    private byte[]? pending;

    /// <param name="pixels">Four bytes each, red first, premultiplied, from the top left. The texture takes the array over.</param>
    public Texture(int width, int height, byte[] pixels)
    {
        (Width, Height) = (width, height);
        Update(pixels);
    }

    public int Width { get; }

    public int Height { get; }

    public bool Disposed { get; private set; }

    /// <summary>Whether the picture repeats beyond its edges.</summary>
    public bool Repeats { get; init; }

    /// <summary>The graphics card's name for it; 0 while it waits.</summary>
    internal uint Handle { get; set; }

    /// <summary>Decodes a PNG, JPEG or WebP picture. Throws <see cref="InvalidDataException"/> if it is none.</summary>
    public static Texture FromPng(ReadOnlySpan<byte> bytes, bool repeats = false)
    {
        using var bitmap =
            SKBitmap.Decode(bytes, new SKImageInfo(0, 0, SKColorType.Rgba8888, SKAlphaType.Premul))
            ?? throw new InvalidDataException("This is no picture.");
        return new(bitmap.Width, bitmap.Height, bitmap.Bytes) { Repeats = repeats };
    }

    /// <summary>Replaces the whole picture by another of the same size.</summary>
    public void Update(byte[] pixels)
    {
        if (pixels.Length != Width * Height * 4)
            throw new ArgumentException($"{Width} x {Height} pixels take {Width * Height * 4} bytes");
        lock (gate)
            pending = pixels;
    }

    public void Dispose()
    {
        if (Disposed || this == White)
            return;
        Disposed = true;
        pending = null;
    }

    internal byte[]? TakePending()
    {
        if (pending == null)
            return null;
        lock (gate)
            return Interlocked.Exchange(ref pending, null);
    }
}
