using System.Text;
using SkiaSharp;

namespace Engine;

/// <summary>A font of one weight: which letters it has and how wide they run.</summary>
internal sealed class Typeface(FontWeight weight, SKTypeface face)
{
    private static readonly HashSet<Rune> Reported = [];
    private readonly Dictionary<Rune, (ushort Glyph, float Advance)> letters = [];
    private readonly SKFont font = new(face, 1000) { LinearMetrics = true };

    public FontWeight Weight => weight;

    /// <summary>The letter's number in the font; 0, drawn as a box, where it has none.</summary>
    public ushort Glyph(Rune letter) => Find(letter).Glyph;

    /// <summary>In parts of the font size.</summary>
    public float Advance(Rune letter) => Find(letter).Advance;

    /// <summary>The glyph's outline at a size in pixels, its baseline at 0 and y down; none for a space.</summary>
    public SKPath? Outline(ushort glyph, float pixels)
    {
        if (face.GlyphCount == 0 || glyph == 0)
            return Box(pixels);
        font.Size = pixels;
        var path = font.GetGlyphPath(glyph);
        font.Size = 1000;
        return path is { IsEmpty: false } ? path : null;
    }

    private (ushort Glyph, float Advance) Find(Rune letter)
    {
        if (letters.TryGetValue(letter, out var known))
            return known;
        var glyph = face.GlyphCount == 0 ? (ushort)0 : font.GetGlyph(letter.Value);
        if (glyph == 0 && !Rune.IsWhiteSpace(letter) && face.GlyphCount > 0 && Reported.Add(letter))
            Log.Missing($"The fonts have no letter '{letter}' (U+{letter.Value:X4})");
        var advance = glyph == 0 ? Plausible(letter) : font.GetGlyphWidths([glyph])[0] / 1000;
        return letters[letter] = (glyph, advance);
    }

    private static float Plausible(Rune letter) => letter.Value < 0x2e80 ? 0.5f : 1;

    private static SKPath Box(float pixels)
    {
        using var path = new SKPathBuilder { FillType = SKPathFillType.EvenOdd };
        path.AddRect(new(0.06f * pixels, -0.75f * pixels, 0.44f * pixels, 0));
        path.AddRect(new(0.1f * pixels, -0.71f * pixels, 0.4f * pixels, -0.04f * pixels));
        return path.Detach();
    }
}
