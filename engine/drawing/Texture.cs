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
    private Func<SKData>? source;
    private Action onDamage = () => { };
    private Task? decoding;
    private volatile bool isDamaged;

    /// <param name="pixels">Four bytes each, red first, premultiplied, from the top left.</param>
    public Texture(int width, int height, byte[] pixels)
    {
        (Width, Height) = (width, height);
        Update(SKData.CreateCopy(pixels));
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

    /// <summary>The number of the frame that it was last drawn in.</summary>
    internal long LastSeen { get; set; }

    /// <summary>The card forgets it when nobody has looked at it for a while: it is read again when it is seen again.</summary>
    internal bool IsSeldomSeen { get; private init; }

    internal bool HasPending => !pending.IsEmpty;

    /// <summary>Decodes a PNG, JPEG or WebP picture. Throws <see cref="InvalidDataException"/> if it is none.</summary>
    public static Texture FromPng(ReadOnlySpan<byte> bytes, bool repeats = false)
    {
        using var data = SKData.CreateCopy(bytes);
        using var codec = Read(data);
        var texture = new Texture(codec.Info.Width, codec.Info.Height) { Repeats = repeats };
        texture.Update(Decode(codec));
        return texture;
    }

    /// <summary>Like <see cref="FromPng"/>, but nothing is read before it is expected or seen.</summary>
    /// <param name="onDamage">Called by whoever draws, once it has turned out that this is no such picture.</param>
    internal static Texture WhenSeen(int width, int height, Func<SKData> read, Action onDamage, bool isSeldomSeen) =>
        new(width, height)
        {
            source = read,
            onDamage = onDamage,
            IsSeldomSeen = isSeldomSeen,
        };

    public void Dispose()
    {
        if (this == White)
            return;
        Disposed = true;
        source = null;
        Forget();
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
        if (!isDamaged)
            return;
        isDamaged = false;
        onDamage();
    }

    /// <summary>The card has given its memory back.</summary>
    internal void Leave() => (Handle, decoding) = (0, null);

    // apart from Expect, which each draw call makes: the closure would be allocated there whether it is used or not
    private Task Begin() => source is { } read ? Task.Run(() => Fetch(read)) : Task.CompletedTask;

    /// <summary>A picture that can't be read any more stays clear: the program goes on without it.</summary>
    private void Fetch(Func<SKData> read)
    {
        try
        {
            using var data = read();
            using var codec = Read(data);
            if (codec.Info.Width != Width || codec.Info.Height != Height)
                throw new InvalidDataException($"It has {codec.Info.Width} x {codec.Info.Height} pixels.");
            Update(Decode(codec));
        }
        catch (Exception error) when (error is IOException or InvalidDataException or ObjectDisposedException)
        {
            // its bundle may be freed while it is being read
            if (Disposed)
                return;
            Log.Error($"A picture of {Width} x {Height} can't be read: {error.Message}");
            Update(SKData.CreateCopy(new byte[Width * Height * 4]));
            isDamaged = true;
        }
    }

    /// <summary>Takes the place of the whole picture.</summary>
    private void Update(SKData pixels)
    {
        if (pixels.Size != Width * Height * 4)
            throw new ArgumentException($"{Width} x {Height} pixels take {Width * Height * 4} bytes");
        Forget();
        pending.Enqueue(new(0, 0, Width, Height, pixels));
        // it may have been freed while it was being decoded
        if (Disposed)
            Forget();
    }

    private void Forget()
    {
        while (pending.TryDequeue(out var part))
            part.Pixels.Dispose();
    }

    private static SKCodec Read(SKData data) =>
        SKCodec.Create(data) ?? throw new InvalidDataException("This is no picture.");

    private static SKData Decode(SKCodec codec)
    {
        var info = codec.Info.WithColorType(SKColorType.Rgba8888).WithAlphaType(SKAlphaType.Premul);
        var pixels = SKData.Create(info.BytesSize);
        if (codec.GetPixels(info, pixels.Data) is SKCodecResult.Success or SKCodecResult.IncompleteInput)
            return pixels;
        pixels.Dispose();
        throw new InvalidDataException("This is no picture.");
    }
}

/// <param name="Pixels">
/// Outside the managed heap, where a game's pictures, once handed to the graphics card, would stay for minutes.
/// </param>
internal readonly record struct TexturePart(int X, int Y, int Width, int Height, SKData Pixels)
{
    public TexturePart(int x, int y, int width, int height, ReadOnlySpan<byte> pixels)
        : this(x, y, width, height, SKData.CreateCopy(pixels)) { }
}
