using System.Collections.Concurrent;
using System.Globalization;
using System.Text.Json;
using System.Text.RegularExpressions;
using SkiaSharp;
using Svg.Skia;

namespace Baker.Art;

/// <summary>
/// Icons by name: shaded colour pictures, or after "g:" silhouettes that take a tint.
/// </summary>
internal sealed partial class Icons(Pantry pantry)
{
    private const string SilhouettePrefix = "g:";

    /// <summary>Drawn this much larger and scaled down: the filters that shade the icons work in whole pixels.</summary>
    private const int Oversize = 4;
    private const int LargestDrawing = 1600;

    private readonly Lazy<IconSet> pictures = new(() => new(pantry.Find("@iconify-json/fluent-emoji/icons.json")));
    private readonly Lazy<IconSet> silhouettes = new(() => new(pantry.Find("@iconify-json/game-icons/icons.json")));
    private readonly ConcurrentDictionary<(string Name, int Pixels), Lazy<SKImage>> drawn = new();

    public static bool IsSilhouette(string name) => name.StartsWith(SilhouettePrefix);

    /// <summary>Safe from any thread: an icon that several sprites show is drawn once for each size.</summary>
    public SKImage Draw(string name, int pixels) =>
        drawn.GetOrAdd((name, pixels), key => new(() => DrawNow(key.Name, key.Pixels))).Value;

    private SKImage DrawNow(string name, int pixels)
    {
        var (set, plainName) = IsSilhouette(name)
            ? (silhouettes.Value, name[SilhouettePrefix.Length..])
            : (pictures.Value, name);
        var (body, units) = set.Find(plainName) ?? throw new BakeException($"There is no icon \"{name}\".");

        using var svg = new SKSvg();
        svg.FromSvg(
            $"""<svg xmlns="http://www.w3.org/2000/svg" xmlns:xlink="http://www.w3.org/1999/xlink" width="{units}" height="{units}" viewBox="0 0 {units} {units}">{Mend(body)}</svg>"""
        );
        var large = Math.Clamp(pixels * Oversize, pixels, Math.Max(pixels, LargestDrawing));
        using var surface = SKSurface.Create(new SKImageInfo(large, large));
        surface.Canvas.Scale((float)large / units);
        surface.Canvas.DrawPicture(svg.Picture);
        using var image = surface.Snapshot();
        return Shrink(image, pixels);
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

    private sealed class IconSet(string file)
    {
        private readonly JsonElement root = JsonDocument.Parse(File.ReadAllBytes(file)).RootElement;

        public (string Body, int Units)? Find(string name)
        {
            // some names stand for another icon of the set
            if (root.TryGetProperty("aliases", out var aliases) && aliases.TryGetProperty(name, out var alias))
                name = alias.GetProperty("parent").GetString()!;
            if (!root.GetProperty("icons").TryGetProperty(name, out var icon))
                return null;
            var units = root.TryGetProperty("height", out var height) ? height.GetInt32() : 16;
            return (icon.GetProperty("body").GetString()!, units);
        }
    }
}
