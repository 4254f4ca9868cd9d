/// <summary>The colour of a window or a card.</summary>
public enum Tone
{
    Violet,
    Red,
    Green,
    Blue,
    Gold,
}

internal static class Tones
{
    /// <summary>"card" and <see cref="Tone.Red"/> make "card_red".</summary>
    public static string Of(this Tone tone, string sprite) => $"{sprite}_{tone.ToString().ToLowerInvariant()}";
}
