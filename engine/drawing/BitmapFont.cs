namespace Engine;

/// <summary>Letters made of an atlas's sprites: the digits of a jackpot, a game's own win amounts.</summary>
/// <param name="atlas">Where the letters are.</param>
/// <param name="nameOf">The sprite's name for a letter.</param>
public sealed class BitmapFont(Atlas atlas, Func<char, string> nameOf)
{
    public SpriteInfo? Get(char letter) => atlas.Get(nameOf(letter));
}
