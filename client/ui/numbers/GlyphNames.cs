using Engine;

/// <summary>Names of the sprites that draw single characters, made once each: running numbers ask for them every frame.</summary>
internal static class GlyphNames
{
    private static readonly Dictionary<(string Prefix, char Character), string> Known = [];

    public static string Of(string prefix, char character)
    {
        if (!Known.TryGetValue((prefix, character), out var name))
            Known[(prefix, character)] = name = BitmapFont.NameOf(prefix, character);
        return name;
    }
}
