using SkiaSharp;

namespace Baker.Art;

/// <summary>Display letters as shapes, so that they can be filled with gradients and outlined.</summary>
internal sealed class Lettering(Pantry pantry)
{
    public const string Black = "@expo-google-fonts/noto-sans-tc/900Black/NotoSansTC_900Black.ttf";

    private readonly Lazy<SKTypeface> heaviest = new(() => SKTypeface.FromFile(pantry.Find(Black)));

    /// <summary>The text's outline with its left end on the line's start.</summary>
    public SKPath Trace(string text, float size)
    {
        using var font = new SKFont(heaviest.Value, size);
        foreach (var letter in text.EnumerateRunes())
        {
            if (!font.ContainsGlyph(letter.Value))
                throw new BakeException($"The font has no letter \"{letter}\" (in \"{text}\").");
        }
        return font.GetTextPath(text, new SKPoint(0, 0));
    }
}
