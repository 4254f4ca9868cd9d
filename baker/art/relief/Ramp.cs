using System.Numerics;
using SkiaSharp;

namespace Baker.Art;

/// <summary>Colours in a row, from which a number between 0 and 1 picks.</summary>
internal sealed class Ramp(IEnumerable<SKColor> tones)
{
    private readonly Vector3[] tones = [.. tones.Select(ToVector)];

    public Vector3 this[float place]
    {
        get
        {
            place = Math.Clamp(place, 0, 1) * (tones.Length - 1);
            var below = (int)place;
            return Vector3.Lerp(tones[below], tones[Math.Min(below + 1, tones.Length - 1)], place - below);
        }
    }

    /// <summary>From deep shade to white, with the colour itself where a flat surface picks.</summary>
    public static Ramp Around(SKColor colour)
    {
        var own = ToVector(colour);
        var shade = Shade(own);
        Vector3[] tones =
        [
            shade * 0.24f,
            shade * 0.62f,
            Vector3.Lerp(shade, own, 0.6f) * 0.92f,
            Vector3.Lerp(own * 1.1f, Vector3.One, 0.12f),
            Vector3.Lerp(own * 1.15f, Vector3.One, 0.6f),
            Vector3.One,
        ];
        return new(tones.Select(tone => ToColour(tone)));
    }

    /// <summary>
    /// The colour's darker neighbour, as a painter takes it for what lies away from the lamp: yellow turns to orange, skin to
    /// rose, white to lilac. Mixed with black instead, all of them would look dirty.
    /// </summary>
    public static Vector3 Shade(Vector3 own)
    {
        var most = Math.Max(Math.Max(own.X, own.Y), Math.Max(own.Z, 0.01f));
        // the strongest part stays and the others fall
        var strong = own * own / most;
        var warmth = Noise.Step(0, 0.16f, (own.X - own.Z) / most);
        var pale = Math.Min(own.X, Math.Min(own.Y, own.Z)) / most;
        var tint = Vector3.Lerp(new(0.76f, 0.8f, 1), new(1, 0.76f, 0.74f), warmth);
        return strong * Vector3.Lerp(Vector3.One, tint, pale);
    }

    public static Vector3 ToVector(SKColor colour) => new Vector3(colour.Red, colour.Green, colour.Blue) / 255;

    public static SKColor ToColour(Vector3 tone, float alpha = 1)
    {
        tone = Vector3.Clamp(tone, Vector3.Zero, Vector3.One) * 255;
        return new((byte)tone.X, (byte)tone.Y, (byte)tone.Z, (byte)(alpha * 255));
    }

    /// <summary>Of a pixel of <see cref="Drawing.Blank"/>.</summary>
    public static (Vector3 Tone, float Alpha) FromPixel(uint pixel)
    {
        var alpha = pixel >> 24;
        return alpha == 0
            ? default
            : (new Vector3(pixel & 255, pixel >> 8 & 255, pixel >> 16 & 255) / alpha, alpha / 255f);
    }

    /// <summary>As the pixels of <see cref="Drawing.Blank"/> hold it.</summary>
    public static uint ToPixel(Vector3 tone, float alpha = 1)
    {
        tone = Vector3.Clamp(tone, Vector3.Zero, Vector3.One) * (255 * alpha);
        return (uint)tone.X | (uint)tone.Y << 8 | (uint)tone.Z << 16 | (uint)(255 * alpha) << 24;
    }
}
