using System.Runtime.InteropServices;
using SkiaSharp;

namespace Baker.Art;

/// <summary>What can be seen of a picture, in parts of its side.</summary>
/// <param name="Lines">How wide its lines are on average.</param>
internal sealed record Extent(SKRect Bounds, float Area, float Lines)
{
    /// <summary>The sides measured; more would tell nothing new.</summary>
    private const int Pixels = 128;

    /// <summary>Fainter ones belong to a shadow or a glow.</summary>
    private const float Faintest = 0.4f;

    public static Extent Of(SKImage picture)
    {
        using var small = Drawing.Blank(Pixels, Pixels);
        using (var canvas = new SKCanvas(small))
        {
            var all = SKRect.Create(Pixels, Pixels);
            canvas.DrawImage(picture, all, new SKSamplingOptions(SKFilterMode.Linear, SKMipmapMode.Linear));
        }
        var colours = MemoryMarshal.Cast<byte, uint>(small.GetPixelSpan());
        float Cover(int x, int y, ReadOnlySpan<uint> pixels) => (pixels[y * Pixels + x] >> 24) / 255f;
        var (bounds, area, edge) = (SKRect.Empty, 0f, 1e-6f);
        for (var y = 0; y < Pixels - 1; y++)
        for (var x = 0; x < Pixels - 1; x++)
        {
            var cover = Cover(x, y, colours);
            area += cover;
            // the edge is as long as all steps of the cover together
            edge += MathF.Sqrt(
                MathF.Pow(Cover(x + 1, y, colours) - cover, 2) + MathF.Pow(Cover(x, y + 1, colours) - cover, 2)
            );
            if (cover < Faintest)
                continue;
            var pixel = SKRect.Create(x, y, 1, 1);
            bounds = bounds.IsEmpty ? pixel : SKRect.Union(bounds, pixel);
        }
        const float side = Pixels;
        return new(
            new(bounds.Left / side, bounds.Top / side, bounds.Right / side, bounds.Bottom / side),
            area / (side * side),
            2 * area / edge / side
        );
    }

    /// <summary>Of a figure that moves: no pose may leave its place.</summary>
    public static Extent Of(IReadOnlyCollection<SKImage> poses)
    {
        var all = poses.AsParallel().Select(Of).ToArray();
        return new(
            all.Select(it => it.Bounds).Aggregate(SKRect.Union),
            all.Average(it => it.Area),
            all.Average(it => it.Lines)
        );
    }

    /// <summary>
    /// Where to draw the whole picture so that what can be seen fills the box. What is lengthy may be a little longer
    /// than the box, and what is bulky stays inside: so they look equally large.
    /// </summary>
    public SKRect Fill(SKRect box)
    {
        var length = Math.Max(Bounds.Width, Bounds.Height);
        var size = 0.65f * length + 0.35f * MathF.Sqrt(Area);
        var side = box.Width * Math.Min(Math.Min(1 / size, 1.1f / length), 1.3f);
        return SKRect.Create(box.MidX - Bounds.MidX * side, box.MidY - Bounds.MidY * side, side, side);
    }
}
