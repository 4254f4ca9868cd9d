using System.Collections.Concurrent;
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

    private readonly ConcurrentQueue<TexturePart> pending = [];
    private Func<byte[]>? source;
    private Task? decoding;

    /// <param name="pixels">
    /// Four bytes each, red first, premultiplied, from the top left. The texture takes the array over.
    /// </param>
    public Texture(int width, int height, byte[] pixels)
    {
        (Width, Height) = (width, height);
        Update(pixels);
    }

    private Texture(int width, int height) => (Width, Height) = (width, height);

    public int Width { get; }

    public int Height { get; }

    public bool Disposed { get; private set; }

    /// <summary>Whether the picture repeats beyond its edges.</summary>
    public bool Repeats { get; init; }

    /// <summary>One byte a pixel, drawn as white of that alpha.</summary>
    internal bool IsMask { get; private init; }

    /// <summary>The graphics card's name for it; 0 while it waits.</summary>
    internal uint Handle { get; set; }

    /// <summary>The number of the picture that it was last drawn in.</summary>
    internal int LastSeen { get; set; }

    /// <summary>The card forgets it when nobody has looked at it for a while: it is read again when it is seen again.</summary>
    internal bool IsSeldomSeen { get; private init; }

    internal bool HasPending => !pending.IsEmpty;

    /// <summary>Decodes a PNG, JPEG or WebP picture. Throws <see cref="InvalidDataException"/> if it is none.</summary>
    public static Texture FromPng(ReadOnlySpan<byte> bytes, bool repeats = false)
    {
        using var codec = Read(bytes);
        return new(codec.Info.Width, codec.Info.Height, Decode(codec)) { Repeats = repeats };
    }

    /// <summary>Like <see cref="FromPng"/>, but nothing is read before it is expected or seen.</summary>
    internal static Texture WhenSeen(int width, int height, Func<byte[]> read, bool isSeldomSeen) =>
        new(width, height) { source = read, IsSeldomSeen = isSeldomSeen };

    /// <summary>Replaces the whole picture by another of the same size. The texture takes the array over.</summary>
    public void Update(byte[] pixels)
    {
        if (pixels.Length != Width * Height * 4)
            throw new ArgumentException($"{Width} x {Height} pixels take {Width * Height * 4} bytes");
        pending.Clear();
        pending.Enqueue(new(0, 0, Width, Height, pixels));
    }

    public void Dispose()
    {
        if (this == White)
            return;
        Disposed = true;
        source = null;
        pending.Clear();
    }

    internal static Texture Mask(int width, int height) => new(width, height) { IsMask = true };

    /// <summary>Fills a part of a mask; x and y count from the lower left, the rows from the top.</summary>
    internal void Update(TexturePart part) => pending.Enqueue(part);

    internal bool TryTake(out TexturePart part) => pending.TryDequeue(out part);

    /// <summary>Somebody will soon look at the picture: its pixels are fetched in the background.</summary>
    internal void Expect() => decoding ??= Begin();

    /// <summary>Somebody looks at the picture now.</summary>
    internal void Await()
    {
        Expect();
        decoding!.GetAwaiter().GetResult();
    }

    /// <summary>The card has given its memory back.</summary>
    internal void Leave() => (Handle, decoding) = (0, null);

    // apart from Expect, which each draw call makes: the closure would be allocated there whether it is used or not
    private Task Begin() => source is { } read ? Task.Run(() => Fetch(read)) : Task.CompletedTask;

    /// <summary>A picture that can't be read any more stays clear: the program goes on without it.</summary>
    private void Fetch(Func<byte[]> read)
    {
        try
        {
            using var codec = Read(read());
            Update(Decode(codec));
        }
        catch (Exception error) when (error is IOException or InvalidDataException or ObjectDisposedException)
        {
            // its bundle may be freed while it is being read
            if (Disposed)
                return;
            Log.Error($"A picture of {Width} x {Height} can't be read: {error.Message}");
            Update(new byte[Width * Height * 4]);
        }
    }

    private static SKCodec Read(ReadOnlySpan<byte> bytes) =>
        SKCodec.Create(new SKMemoryStream(bytes.ToArray())) ?? throw new InvalidDataException("This is no picture.");

    private static byte[] Decode(SKCodec codec)
    {
        var info = codec.Info.WithColorType(SKColorType.Rgba8888).WithAlphaType(SKAlphaType.Premul);
        var pixels = GC.AllocateUninitializedArray<byte>(info.BytesSize);
        return codec.GetPixels(info, pixels) is SKCodecResult.Success or SKCodecResult.IncompleteInput
            ? pixels
            : throw new InvalidDataException("This is no picture.");
    }
}

internal readonly record struct TexturePart(int X, int Y, int Width, int Height, byte[] Pixels);
