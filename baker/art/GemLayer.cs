using System.Numerics;
using System.Runtime.InteropServices;
using SkiaSharp;

namespace Baker.Art;

/// <summary>
/// A cut stone from above. Crown and pavilion are planes, of which the lowest is seen; each pair of facets that lie over
/// each other has a light of its own, which is what makes a stone glitter.
/// </summary>
internal sealed class GemLayer : Layer
{
    private const int Samples = 3;

    private static readonly Vector2 Lamp = Vector2.Normalize(new(-0.5f, -0.85f));

    public required Material Gem { get; init; }

    public GemCut Cut { get; init; }

    /// <summary>How much of the rainbow it throws back, as a diamond does.</summary>
    public float Fire { get; init; }

    protected override void Draw(SKCanvas canvas, SKRect box, Easel easel)
    {
        var side = Math.Min(box.Width, box.Height);
        var pixels = Math.Max(8, (int)MathF.Ceiling(canvas.TotalMatrix.MapRadius(side)));
        using var stone = Drawing.Blank(pixels, pixels);
        Cutting cutting = new(Cut);
        Parallel.For(0, pixels, y => FillRow(stone, cutting, y));
        var area = SKRect.Create(box.MidX - side / 2, box.MidY - side / 2, side, side);
        using var image = SKImage.FromBitmap(stone);
        canvas.DrawImage(image, area, new SKSamplingOptions(SKFilterMode.Linear));
    }

    private void FillRow(SKBitmap stone, Cutting cutting, int y)
    {
        var size = stone.Width;
        var row = MemoryMarshal.Cast<byte, uint>(stone.GetPixelSpan()).Slice(y * size, size);
        for (var x = 0; x < size; x++)
        {
            var (sum, covered) = (Vector3.Zero, 0);
            for (var i = 0; i < Samples * Samples; i++)
            {
                var place = new Vector2(x + (i % Samples + 0.5f) / Samples, y + (i / Samples + 0.5f) / Samples);
                if (Colour(place / size * 2 - Vector2.One, cutting) is not { } colour)
                    continue;
                (sum, covered) = (sum + colour, covered + 1);
            }
            if (covered > 0)
                row[x] = Ramp.ToPixel(sum / covered, (float)covered / (Samples * Samples));
        }
    }

    private Vector3? Colour(Vector2 place, Cutting cutting)
    {
        var (crown, height) = Cutting.Lowest(cutting.Crown, place);
        if (height <= 0)
            return null;
        var upper = crown < 0 ? Vector2.Zero : cutting.Crown[crown].Tilt;
        // the crown bends the view on what lies below it
        var (below, _) = Cutting.Lowest(cutting.Pavilion, place * 0.94f - upper * 0.2f);
        var lower = below < 0 ? Vector2.Zero : cutting.Pavilion[below].Tilt;
        var spark = Noise.Hash(below * 7 + 3, crown * 13 + 5);
        var light =
            0.46f
            + 0.3f * Vector2.Dot(upper, Lamp)
            - 0.24f * Vector2.Dot(lower, Lamp)
            + 0.46f * (spark - 0.5f)
            - 0.1f * place.Y;
        if (spark > 0.86f)
            light += 0.22f;
        // the lamp's own image on the table
        if (crown < 0)
            light += 0.16f * Noise.Step(0.02f, 0.05f, -place.X - place.Y * 1.2f - 0.1f);
        light -= 0.25f * Noise.Step(0.05f, 0, height);
        var colour = Gem.Ramp[Math.Clamp(light, 0.1f, 0.97f)];
        if (Fire > 0)
        {
            var hue = SKColor.FromHsv(360 * Noise.Hash(crown + 40, below + 9), 70, 100);
            var share = Fire * Noise.Step(0.45f, 0.75f, Noise.Hash(below, crown));
            colour = Vector3.Lerp(colour, Ramp.ToVector(hue), share);
        }
        return colour;
    }
}
