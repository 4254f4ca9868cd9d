namespace Engine;

/// <summary>Letters made of an atlas's sprites: the digits of a jackpot, a game's own win amounts.</summary>
/// <param name="atlas">Where the letters are.</param>
/// <param name="nameOf">The sprite's name for a letter.</param>
public sealed class BitmapFont(Atlas atlas, Func<char, string> nameOf)
{
    private const float LongTail = 0.09f;

    /// <summary>Digits named "PREFIX0" to "PREFIX9", with "PREFIXcomma" and the like for signs.</summary>
    public static BitmapFont Digits(Atlas atlas, string prefix = "digit_") =>
        new(atlas, letter => NameOf(prefix, letter));

    /// <summary>The sprite of a letter: signs that a name can't hold are spelled out.</summary>
    public static string NameOf(string prefix, char letter) =>
        prefix
        + letter switch
        {
            ',' => "comma",
            '.' => "dot",
            ':' => "colon",
            '+' => "plus",
            '-' => "minus",
            '%' => "percent",
            '$' => "dollar",
            _ => char.ToLowerInvariant(letter),
        };

    /// <summary>Height of a full letter: a label's font size scales it to that.</summary>
    public float Height => atlas.Get(nameOf('0'))?.Height ?? 1;

    /// <summary>How far a comma is raised, so that its tail ends about where the digits do and keeps within their frame.</summary>
    public float LiftOf(char letter)
    {
        if (letter != ',' || Get(',') is not { } comma || Get('0') is not { } digit)
            return 0;
        // a tail that reaches the end of its picture is cut there, and longer than can be measured
        return comma.Trimmed.Bottom > 0 ? digit.Trimmed.Bottom - comma.Trimmed.Bottom : LongTail * Height;
    }

    public SpriteInfo? Get(char letter) =>
        char.IsWhiteSpace(letter) ? atlas.Get(nameOf(letter)) : atlas.Need(nameOf(letter));
}
