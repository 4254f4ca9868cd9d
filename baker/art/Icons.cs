using System.Collections.Concurrent;
using System.Globalization;
using System.Text.RegularExpressions;
using SkiaSharp;
using Svg.Skia;

namespace Baker.Art;

/// <summary>
/// Icons by name: shaded colour pictures, or after "g:" silhouettes that take a tint. A name may be followed by a
/// <see cref="Costume"/>.
/// </summary>
internal sealed partial class Icons(Pantry pantry)
{
    private const string SilhouettePrefix = "g:";

    /// <summary>
    /// Icons are drawn larger than they are shown, since the filters that shade them work in whole pixels. Few sizes let
    /// one drawing serve many sprites.
    /// </summary>
    private static readonly int[] DrawnSizes = [256, 512, 768];

    private readonly Lazy<IconSet> pictures = new(() => new(pantry.Find("@iconify-json/fluent-emoji/icons.json")));
    private readonly Lazy<IconSet> silhouettes = new(() => new(pantry.Find("@iconify-json/game-icons/icons.json")));
    private readonly ConcurrentDictionary<(string Name, bool Sturdy), Lazy<Vectors>> drawings = new();
    private readonly ConcurrentDictionary<(string Name, int Pixels), Lazy<SKImage>> masters = new();
    private readonly ConcurrentDictionary<(string Name, int Pixels, bool Sturdy), Lazy<SKImage>> images = new();
    private readonly ConcurrentDictionary<string, Lazy<Extent>> extents = new();

    public static bool IsSilhouette(string name) => name.StartsWith(SilhouettePrefix);

    public static string Silhouette(string name) => IsSilhouette(name) ? name : SilhouettePrefix + name;

    /// <summary>Safe from any thread.</summary>
    /// <param name="sturdy">A silhouette's thin lines are drawn wider.</param>
    public SKImage Draw(string name, int pixels, bool sturdy = false) =>
        images.Once(
            (name, pixels, sturdy),
            () =>
            {
                var drawing = drawings.Once((name, sturdy), () => Load(name, sturdy ? Thicken(name) : 0));
                if (IsSilhouette(name))
                    return drawing.At(pixels);
                var costume = Costume.Read(name);
                var size = DrawnSizes.FirstOrDefault(size => size >= pixels * 1.5f, Math.Max(pixels, DrawnSizes[^1]));
                return Shrink(masters.Once((name, size), () => costume.Put(drawing.At(size))), pixels);
            }
        );

    /// <summary>The icon's SVG, and the side of its square.</summary>
    public (string Body, int Units) Find(string name)
    {
        var costume = Costume.Read(name);
        var (set, plainName) = IsSilhouette(name)
            ? (silhouettes.Value, costume.Icon[SilhouettePrefix.Length..])
            : (pictures.Value, costume.Icon);
        var (body, units) = set.Find(plainName) ?? throw new BakeException($"There is no icon \"{name}\".");
        return (costume.Cut(body), units);
    }

    /// <summary>What can be seen of a sturdy icon.</summary>
    public Extent Measure(string name) => extents.Once(name, () => Extent.Of(Draw(name, DrawnSizes[0], sturdy: true)));

    /// <returns>How much wider a silhouette's lines must be, in parts of its side.</returns>
    private float Thicken(string name)
    {
        const float wide = 0.085f;
        const float most = 0.03f;
        return IsSilhouette(name) ? Math.Clamp(wide - Extent.Of(Draw(name, DrawnSizes[0])).Lines, 0, most) : 0;
    }

    /// <param name="growth">Of its lines, in parts of its side.</param>
    private Vectors Load(string name, float growth)
    {
        var (body, units) = Find(name);
        body = Mend(body);
        if (growth > 0)
            body = FormattableString.Invariant(
                $"""<g stroke="#000" stroke-linejoin="round" stroke-width="{growth * units}">{body}</g>"""
            );
        var svg = new SKSvg();
        svg.FromSvg(
            $"""<svg xmlns="http://www.w3.org/2000/svg" xmlns:xlink="http://www.w3.org/1999/xlink" width="{units}" height="{units}" viewBox="0 0 {units} {units}">{body}</svg>"""
        );
        return new Vectors(svg.Picture!, units);
    }

    private static SKImage Shrink(SKImage image, int pixels)
    {
        using var surface = SKSurface.Create(new SKImageInfo(pixels, pixels));
        using var paint = new SKPaint();
        surface.Canvas.DrawImage(
            image,
            new SKRect(0, 0, pixels, pixels),
            new SKSamplingOptions(SKFilterMode.Linear, SKMipmapMode.Linear),
            paint
        );
        return surface.Snapshot();
    }

    /// <summary>The drawing library takes the fifth value of each row for one of 0 to 255: inner shadows would turn white.</summary>
    private static string Mend(string body) =>
        ColourMatrix()
            .Replace(
                body,
                match =>
                {
                    var values = match.Groups[1].Value.Split(' ', StringSplitOptions.RemoveEmptyEntries);
                    for (var i = 4; i < values.Length; i += 5)
                        values[i] = (float.Parse(values[i], CultureInfo.InvariantCulture) / 255).ToString(
                            CultureInfo.InvariantCulture
                        );
                    return $"values=\"{string.Join(' ', values)}\"";
                }
            );

    [GeneratedRegex("values=\"([-0-9. ]+)\"")]
    private static partial Regex ColourMatrix();

    private sealed record Vectors(SKPicture Picture, int Units)
    {
        public SKImage At(int pixels)
        {
            using var surface = SKSurface.Create(new SKImageInfo(pixels, pixels));
            surface.Canvas.Scale((float)pixels / Units);
            surface.Canvas.DrawPicture(Picture);
            return surface.Snapshot();
        }
    }
}
