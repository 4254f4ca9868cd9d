using System.Numerics;
using System.Runtime.InteropServices;
using SkiaSharp;

namespace Baker.Art;

/// <summary>Gives all that has one hue in a picture another colour, and keeps its light and dark: another coat for a figure.</summary>
/// <param name="Hue">In degrees.</param>
internal sealed record Dye(float Hue, Material Cloth)
{
    /// <summary>Between red and yellow lies skin: there the hue must fit more closely.</summary>
    private (float Full, float None) Window => Hue is < 60 or > 330 ? (9, 17) : (26, 40);

    public static Dye Of(string from, string to)
    {
        var colour = ((Colours)from).Middle;
        colour.ToHsv(out var hue, out var saturation, out _);
        return saturation > 10 ? new(hue, to) : throw new BakeException($"\"{from}\" has no hue that could be dyed.");
    }

    public SKImage Apply(SKImage picture)
    {
        using var bitmap = Drawing.Blank(picture.Width, picture.Height);
        picture.ReadPixels(bitmap.Info, bitmap.GetPixels(), bitmap.RowBytes, 0, 0);
        var pixels = MemoryMarshal.Cast<byte, uint>(bitmap.GetPixelSpan());
        var (sum, total) = (0f, 1e-6f);
        foreach (var pixel in pixels)
        {
            var (colour, alpha) = Ramp.FromPixel(pixel);
            var share = Share(colour) * alpha;
            (sum, total) = (sum + share * Lightness(colour), total + share);
        }
        for (var i = 0; i < pixels.Length; i++)
        {
            var (colour, alpha) = Ramp.FromPixel(pixels[i]);
            if (Share(colour) is > 0 and var share)
            {
                var light = Cloth.Light + 0.9f * (Lightness(colour) - sum / total);
                pixels[i] = Ramp.ToPixel(Vector3.Lerp(colour, Cloth.Ramp[light], share), alpha);
            }
        }
        return SKImage.FromBitmap(bitmap);
    }

    private static float Lightness(Vector3 colour) =>
        (Math.Max(colour.X, Math.Max(colour.Y, colour.Z)) + Math.Min(colour.X, Math.Min(colour.Y, colour.Z))) / 2;

    /// <summary>How much of the dye a colour takes, from 0 to 1.</summary>
    private float Share(Vector3 colour)
    {
        var (most, least) = (
            Math.Max(colour.X, Math.Max(colour.Y, colour.Z)),
            Math.Min(colour.X, Math.Min(colour.Y, colour.Z))
        );
        var range = most - least;
        if (range < 0.04f)
            return 0;
        var hue =
            60
            * (
                most == colour.X ? (colour.Y - colour.Z) / range
                : most == colour.Y ? 2 + (colour.Z - colour.X) / range
                : 4 + (colour.X - colour.Y) / range
            );
        var away = MathF.Abs((hue - Hue + 540) % 360 - 180);
        return Noise.Step(Window.None, Window.Full, away) * Noise.Step(0.12f, 0.3f, range / most);
    }
}
