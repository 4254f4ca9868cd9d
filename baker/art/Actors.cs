using System.Collections.Concurrent;
using System.Text;
using SkiaSharp;

namespace Baker.Art;

/// <summary>The icons that move, frame by frame, twelve to a second. acting.txt lists them with their code points.</summary>
internal sealed class Actors(Pantry pantry)
{
    /// <summary>The side of a frame.</summary>
    public const float Pixels = 256;

    /// <summary>The files have twice as many frames as the eye needs at the size of a symbol.</summary>
    private const int Every = 2;

    /// <summary>The files are spread over four packages; these code points begin the second, third and fourth.</summary>
    private static readonly string[] Splits = ["1f469", "1f620", "1f9a0"];

    /// <summary>Endings of an icon's name; the longer ones first.</summary>
    private static readonly (string Ending, string Code)[] Skins =
    [
        ("-medium-light", "1f3fc"),
        ("-medium-dark", "1f3fe"),
        ("-light", "1f3fb"),
        ("-medium", "1f3fd"),
        ("-dark", "1f3ff"),
    ];

    private static readonly Dictionary<string, string> Codes = Encoding
        .UTF8.GetString(Sources.Read("art/acting.txt"))
        .Split('\n', StringSplitOptions.RemoveEmptyEntries | StringSplitOptions.TrimEntries)
        .Select(line => line.Split(' '))
        .ToDictionary(line => line[0], line => line[1]);

    private readonly ConcurrentDictionary<string, Lazy<SKImage[]>> frames = new();
    private readonly ConcurrentDictionary<string, Lazy<Extent>> extents = new();

    /// <returns>0 for an icon that does not move, or whose package can't be had now.</returns>
    public int Count(string icon) => Frames(icon).Length;

    public SKImage? Frame(string icon, int frame) =>
        Frames(icon) is { Length: > 0 } all ? all[frame % all.Length] : null;

    /// <summary>What the whole act takes up.</summary>
    public Extent Measure(string icon) => extents.Once(icon, () => Extent.Of(Frames(icon)));

    private static string? CodeOf(string icon)
    {
        if (Codes.TryGetValue(icon, out var code))
            return code;
        foreach (var (ending, skin) in Skins)
        {
            if (!icon.EndsWith(ending) || !Codes.TryGetValue(icon[..^ending.Length], out code))
                continue;
            // the skin follows the first code point, in place of the mark that asks for colour
            var points = code.Split('-');
            return string.Join('-', [points[0], skin, .. points[(points is [_, "fe0f", ..] ? 2 : 1)..]]);
        }
        return null;
    }

    private SKImage[] Frames(string icon) => frames.Once(icon, () => [.. Read(icon)]);

    private IEnumerable<SKImage> Read(string icon)
    {
        var costume = Costume.Read(icon);
        // the frames are pictures, of which no part can be left out
        if (CodeOf(costume.Icon) is not { } code || costume.Missing.Length > 0)
            yield break;
        var package = 1 + Splits.Count(split => string.CompareOrdinal(code, split) >= 0);
        if (pantry.TryFind($"@lobehub/fluent-emoji-anim-{package}/assets/{code}.webp") is not { } file)
            yield break;
        using var codec = SKCodec.Create(file);
        using var pixels = Drawing.Blank(codec.Info.Width, codec.Info.Height);
        for (var i = 0; i < codec.FrameCount; i++)
        {
            // a frame holds only what has changed since the one before
            var changes = codec.GetFrameInfo(i, out var info) && info.RequiredFrame >= 0;
            codec.GetPixels(pixels.Info, pixels.GetPixels(), new SKCodecOptions(i, changes ? i - 1 : -1));
            if (i % Every == 0)
                yield return costume.Put(SKImage.FromPixelCopy(pixels.Info, pixels.GetPixels()));
        }
    }
}
