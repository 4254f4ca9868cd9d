using System.Numerics;
using System.Runtime.InteropServices;
using SkiaSharp;

namespace Baker.Art;

/// <summary>A band of material round a shape.</summary>
/// <param name="Light">Where in the material's ramp it lies, if not where the material usually does.</param>
internal sealed record Rim(Material Material, float Width = 3, float? Light = null);

/// <summary>
/// Makes an object of a flat shape: the distance from its edge is a height, the slope is lit from the upper left, and
/// the light picks a colour from the material's ramp.
/// </summary>
internal sealed class Relief : IDisposable
{
    /// <summary>Halfway between the lamp and the eye: a surface that faces this way mirrors the lamp.</summary>
    private static readonly Vector3 Mirror = Vector3.Normalize(
        Vector3.Normalize(new(-0.45f, -0.75f, 0.5f)) + Vector3.UnitZ
    );

    /// <summary>So far inside, no edge is dark any more.</summary>
    private const float Flat = 1.1f;

    private readonly SKBitmap flat;
    private readonly SKRectI place;
    private readonly float scale;
    private readonly Field cover;

    private Relief(SKBitmap flat, SKRectI place, float scale)
    {
        (this.flat, this.place, this.scale) = (flat, place, scale);
        cover = new(place.Width, place.Height);
        var bytes = flat.GetPixelSpan();
        var covers = cover.Values;
        for (var i = 0; i < covers.Length; i++)
            covers[i] = bytes[4 * i + 3] / 255f;
    }

    /// <summary>Draws a shape in the layer's material, with its rims, halo and shadow.</summary>
    /// <param name="shaded">The shape is a picture, whose own light and dark are to be kept in the material.</param>
    public static void Draw(SKCanvas canvas, Layer layer, float bevel, bool shaded, Action<SKCanvas> shape)
    {
        var rims = layer.Rims.Sum(rim => rim.Width);
        using var relief = Trace(canvas, shape, rims, bevel);
        if (relief == null)
            return;
        // all that lies deeper is flat, and all that lies farther out is bare
        var edge = Math.Max(Math.Max(bevel, layer.Polish), Math.Max(rims, Flat)) * relief.scale + 1;
        using var depths = relief.cover.Depths(outside: rims > 0, edge);
        using var whole = Drawing.Blank(relief.place.Width, relief.place.Height);
        using (var parts = new SKCanvas(whole))
        {
            // the outermost first: each covers the inner part of the one before it
            foreach (var rim in layer.Rims.Reverse())
            {
                var reach = rims * relief.scale;
                rims -= rim.Width;
                using var band = depths.Map(depth => depth + reach);
                using var seen = relief.Beside(band);
                var cut = new Cut(rim.Material, rim.Width * 0.7f, rim.Light, Chisel: false, layer.Grain);
                relief.Carve(parts, seen, band, cut, null);
            }
            if (layer.Material is { } material)
            {
                var cut = new Cut(material, bevel, layer.Light, layer.Chisel, layer.Grain);
                using var brightness = shaded ? relief.Brightness() : null;
                relief.Carve(parts, relief.cover, depths, cut, brightness);
            }
            else
            {
                if (layer.Polish > 0)
                    relief.Polish(depths, layer.Polish);
                parts.DrawBitmap(relief.flat, 0, 0, SKSamplingOptions.Default);
            }
        }
        relief.Stamp(canvas, whole, layer);
    }

    public void Dispose()
    {
        flat.Dispose();
        cover.Dispose();
    }

    /// <returns>Null if nothing of the shape can be seen.</returns>
    private static Relief? Trace(SKCanvas canvas, Action<SKCanvas> shape, float rims, float bevel)
    {
        var matrix = canvas.TotalMatrix;
        var scale = matrix.MapRadius(1);
        // a shape that runs out of the sprite has no edge there
        var seen = canvas.DeviceClipBounds;
        var beyond = (int)((rims + bevel) * scale) + 4;
        seen.Inflate(beyond, beyond);

        using var recorder = new SKPictureRecorder();
        var recording = recorder.BeginRecording(seen, useRTree: true);
        recording.SetMatrix(matrix);
        shape(recording);
        using var picture = recorder.EndRecording();
        if (picture.CullRect.IsEmpty)
            return null;

        var place = SKRectI.Ceiling(picture.CullRect.Shrink(-rims * scale - 3), outwards: true);
        var flat = Drawing.Blank(place.Width, place.Height);
        using var pixels = new SKCanvas(flat);
        pixels.DrawPicture(picture, -place.Left, -place.Top);
        return new(flat, place, scale);
    }

    /// <summary>How much a rim covers, but for what nobody sees of it: the shape itself lies there.</summary>
    private Field Beside(Field band)
    {
        var edge = band.Map(depth => Math.Clamp(depth + 0.5f, 0, 1));
        var seen = edge.Values;
        var covers = cover.Values;
        for (var i = 0; i < seen.Length; i++)
        {
            if (covers[i] == 1)
                seen[i] = 0;
        }
        return edge;
    }

    /// <summary>The picture's own shading, stretched to run from 0 to 1.</summary>
    private Field Brightness()
    {
        using var brightness = new Field(place.Width, place.Height);
        var bytes = flat.GetPixelSpan();
        var covers = cover.Values;
        var values = brightness.Values;
        var (sum, squares, count) = (0.0, 0.0, 1e-6);
        for (var i = 0; i < covers.Length; i++)
        {
            var covered = covers[i];
            var value = (0.35f * bytes[4 * i] + 0.55f * bytes[4 * i + 1] + 0.1f * bytes[4 * i + 2]) / 255;
            values[i] = value /= Math.Max(covered, 0.01f);
            (sum, squares, count) = (sum + value * covered, squares + value * value * covered, count + covered);
        }
        var mean = (float)(sum / count);
        var spread = MathF.Sqrt(Math.Max((float)(squares / count) - mean * mean, 0.004f));
        return brightness.Map(value => Math.Clamp(0.5f + (value - mean) / (4.4f * spread), 0, 1));
    }

    /// <summary>Lights a picture's edge like that of polished metal; its colours stay.</summary>
    private void Polish(Field depths, float bevel)
    {
        using var raised = Raise(depths, bevel, chisel: false, brightness: null);
        var width = place.Width;
        var heights = raised.Values;
        var pixels = MemoryMarshal.Cast<byte, uint>(flat.GetPixelSpan());
        var seams = Seams(pixels, width);
        for (var y = 1; y < place.Height - 1; y++)
        for (var x = 1; x < width - 1; x++)
        {
            var i = y * width + x;
            var (own, alpha) = Ramp.FromPixel(pixels[i]);
            if (alpha == 0)
                continue;
            var normal = Normal(heights, width, i);
            var facing = Facing(normal);
            var light = facing + 0.9f * Noise.Step(0.55f, 0.85f, -facing);
            own =
                light > 0
                    ? Vector3.Lerp(own, Vector3.One, 0.5f * light)
                    : Vector3.Lerp(own, Ramp.Shade(own) * 0.5f, -light);
            own = Vector3.Lerp(own, Ramp.Shade(own) * 0.3f, seams[i]);
            pixels[i] = Ramp.ToPixel(own + new Vector3(Glint(normal, 0.75f)), alpha);
        }
    }

    /// <summary>Where two colours of a picture meet, from 0 to 1: a dark line there parts them, as in a composed figure.</summary>
    private static float[] Seams(ReadOnlySpan<uint> pixels, int width)
    {
        var seams = new float[pixels.Length];
        for (var i = width + 1; i < pixels.Length - width - 1; i++)
        {
            if (pixels[i - width - 1] >> 24 < 250 || pixels[i + width + 1] >> 24 < 250)
                continue;
            var across = Ramp.FromPixel(pixels[i + 1]).Tone - Ramp.FromPixel(pixels[i - 1]).Tone;
            var down = Ramp.FromPixel(pixels[i + width]).Tone - Ramp.FromPixel(pixels[i - width]).Tone;
            var step = MathF.Sqrt(across.LengthSquared() + down.LengthSquared());
            seams[i] = 0.8f * Noise.Step(0.12f, 0.4f, step);
        }
        return seams;
    }

    private static Vector3 Normal(ReadOnlySpan<float> heights, int width, int i) =>
        Vector3.Normalize(new((heights[i - 1] - heights[i + 1]) / 2, (heights[i - width] - heights[i + width]) / 2, 1));

    /// <summary>How much a slope looks at the lamp, from -1 to 1.</summary>
    private static float Facing(Vector3 normal) => -normal.X * 0.35f - normal.Y * 0.8f;

    private static float Glint(Vector3 normal, float shine)
    {
        var mirrored = Vector3.Dot(normal, Mirror);
        return mirrored > 0.9f ? shine * MathF.Pow(mirrored, 70) : 0;
    }

    private void Carve(SKCanvas canvas, Field edge, Field depths, Cut cut, Field? brightness)
    {
        using var raised = Raise(depths, cut.Bevel, cut.Chisel, brightness);
        var heights = raised.Values;
        var covers = edge.Values;
        var ways = depths.Values;
        var lights = brightness == null ? default : brightness.Values;
        var (width, material) = (place.Width, cut.Material);
        var shine = material.Shine;
        var flatLight = cut.Light ?? material.Light;
        // a cut stone lives by the contrast of its sides
        var deep = cut.Chisel ? 1 : material.Depth;
        // the grain runs along a post
        var upright = place.Height > 2 * width;
        using var carved = Drawing.Blank(width, place.Height);
        var pixels = MemoryMarshal.Cast<byte, uint>(carved.GetPixelSpan());
        for (var y = 1; y < place.Height - 1; y++)
        for (var x = 1; x < width - 1; x++)
        {
            var i = y * width + x;
            if (covers[i] == 0)
                continue;
            var normal = Normal(heights, width, i);
            var facing = Facing(normal);
            var light = flatLight + deep * (facing * 0.5f + (0.5f - (float)y / place.Height) * 0.28f);
            var (across, down) = ((x + place.Left) / scale / cut.Grain, (y + place.Top) / scale / cut.Grain);
            light += upright ? material.Grain(down, across) : material.Grain(across, down);
            // what is polished catches light from the ground on its lower edge
            light += 0.42f * deep * shine * Noise.Step(0.55f, 0.85f, -facing);
            light -= 0.3f * deep * (1 - Noise.Step(-0.2f, Flat, ways[i] / scale));
            if (!lights.IsEmpty)
                light += 0.7f * (lights[i] - 0.6f);
            var glint = new Vector3(cut.IsNarrow ? 0 : Glint(normal, shine));
            pixels[i] = Ramp.ToPixel(material.Ramp[light] + glint, covers[i]);
        }
        canvas.DrawBitmap(carved, 0, 0, SKSamplingOptions.Default);
    }

    private Field Raise(Field depths, float slope, bool chisel, Field? brightness)
    {
        var bevel = Math.Max(slope * scale, 0.5f);
        var heights = depths.Map(depth =>
        {
            var part = Math.Clamp(depth / bevel, 0, 1);
            return bevel * (chisel ? part * 0.7f : 0.75f * part * (2 - part));
        });
        heights.Soften(chisel ? 1 : Math.Max(1, (int)MathF.Sqrt(bevel * 0.7f)));
        if (brightness == null)
            return heights;
        // what is bright in the picture stands out
        var values = heights.Values;
        var lights = brightness.Values;
        var covers = cover.Values;
        for (var i = 0; i < values.Length; i++)
            values[i] += lights[i] * covers[i] * bevel * 0.7f;
        heights.Soften(1);
        return heights;
    }

    private void Stamp(SKCanvas canvas, SKBitmap whole, Layer layer)
    {
        var (fall, glow) = (layer.Shadow * 0.7f * scale, layer.HaloWidth * 0.5f * scale);
        using var halo =
            layer.Halo == null ? null : SKImageFilter.CreateDropShadow(0, 0, glow, glow, layer.Halo.Middle);
        using var shadow =
            fall > 0
                ? SKImageFilter.CreateDropShadow(0, fall, fall, fall, SKColors.Black.WithAlpha(0.75f), halo)
                : null;
        using var paint = new SKPaint { ImageFilter = shadow ?? halo };
        canvas.ResetMatrix();
        canvas.DrawBitmap(whole, place.Left, place.Top, SKSamplingOptions.Default, paint);
    }

    private readonly record struct Cut(Material Material, float Bevel, float? Light, bool Chisel, float Grain)
    {
        /// <summary>The lamp's reflection would be a row of single pixels.</summary>
        public bool IsNarrow => Bevel < 2;
    }
}
