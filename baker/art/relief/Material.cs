using System.Text.Json;
using System.Text.Json.Serialization;
using SkiaSharp;

namespace Baker.Art;

internal enum Finish
{
    Metal,
    Gem,
    Stone,
    Marble,
    Wood,
    Lacquer,
    Cloth,
    Paper,
}

/// <summary>
/// What a relief is made of. A recipe writes a name of the table below, a colour ("#e04080", a gem), a finish and a
/// colour ("wood #804020"), or a list of colours from dark to light (a metal).
/// </summary>
/// <param name="Ramp">From the deepest shadow to the brightest light.</param>
[JsonConverter(typeof(Reader))]
internal sealed record Material(Finish Finish, Ramp Ramp)
{
    private static readonly Dictionary<string, Material> Named = new()
    {
        ["gold"] = Of(Finish.Metal, "2a1000 7a3c05 c9820f f7c53a fff3b0 ffffff"),
        ["silver"] = Of(Finish.Metal, "10161f 3d4a5e 8493aa c9d5e6 f2f7ff ffffff"),
        ["copper"] = Of(Finish.Metal, "200a02 5e2a0e a85a24 e09a58 ffe0b8 ffffff"),
        ["bronze"] = Of(Finish.Metal, "140c02 46300e 86622a c09c54 f0dca0 ffffff"),
        ["brass"] = Of(Finish.Metal, "1c1400 5c4608 a8881e e2c858 fff6c0 ffffff"),
        ["rosegold"] = Of(Finish.Metal, "2a0c0c 7a3c38 c47c6c f4b8a0 ffe8dc ffffff"),
        ["iron"] = Of(Finish.Metal, "050608 1c2026 444c58 7c8694 c0c8d4 ffffff"),
        ["chrome"] = Of(Finish.Metal, "04060c 56647c 28344c dce8f8 a8bcd8 ffffff"),
        ["ruby"] = Of(Finish.Gem, "28000a 780018 d0102f ff4a5a ffb8b8 ffffff"),
        ["jade"] = Of(Finish.Gem, "00200f 045a2c 12a852 58e88a d0ffdc ffffff"),
        ["sapphire"] = Of(Finish.Gem, "02103a 083a96 1878f0 62c0ff d8f4ff ffffff"),
        ["amethyst"] = Of(Finish.Gem, "1a0238 48108e 8a34e0 c884ff f2dcff ffffff"),
        ["amber"] = Of(Finish.Gem, "301000 8a3400 f07400 ffb02e ffecb0 ffffff"),
        ["topaz"] = Of(Finish.Gem, "302000 8a6400 e8b800 ffe640 fffac0 ffffff"),
        ["turquoise"] = Of(Finish.Gem, "002024 04606a 0cb0b8 54ece4 d0fffa ffffff"),
        ["rose"] = Of(Finish.Gem, "30041c 8a1256 e8388e ff86c0 ffdcee ffffff"),
        ["ice"] = Of(Finish.Gem, "0a2850 2c6ca8 6cb8e8 b8ecff f0fcff ffffff"),
        ["pearl"] = Of(Finish.Gem, "3a3048 8c809c d0c8dc f6f0f4 fffcf4 ffffff"),
        ["onyx"] = Of(Finish.Gem, "000000 08060c 18141e 342c40 80789a ffffff"),
        ["basalt"] = Of(Finish.Stone, "080204 2a1214 58302a 8a5a48 d8a888"),
        ["granite"] = Of(Finish.Stone, "08090c 262a32 545a66 8e96a2 dce0e8"),
        ["sandstone"] = Of(Finish.Stone, "241204 6c4418 b88644 e4bc78 fff0c8"),
        ["reefstone"] = Of(Finish.Stone, "02101c 06344a 0e6a80 3ab0b8 c0fff4"),
        ["moss"] = Of(Finish.Stone, "040c04 16300f 3c5e24 789a48 d0e8a0"),
        ["marble"] = Of(Finish.Marble, "2c2c40 7c7c98 c8c8d8 f0eef4 ffffff"),
        ["lapis"] = Of(Finish.Marble, "020420 0a1660 1c38a8 5078e0 d0e0ff"),
        ["malachite"] = Of(Finish.Marble, "00100a 043824 0c7048 38b080 c0ffe0"),
        ["oak"] = Of(Finish.Wood, "140802 4a260e 8a5222 c08a48 f0d098"),
        ["rosewood"] = Of(Finish.Wood, "100202 3c0e08 702414 a84c2c e8a078"),
        ["ebony"] = Of(Finish.Wood, "020101 120c0a 2c201a 54423a a89080"),
        ["bamboo"] = Of(Finish.Wood, "101802 3c5410 7c9c2c bcd460 f4ffc0"),
        ["vermilion"] = Of(Finish.Lacquer, "200002 6c040a b81414 e8402a ffa888 ffffff"),
        ["indigo"] = Of(Finish.Lacquer, "040218 140c48 2a1e88 5444c4 b0a4ff ffffff"),
        ["violet"] = Of(Finish.Lacquer, "0a0218 230d50 44208a 7444c4 c8a8ff ffffff"),
        ["celadon"] = Of(Finish.Lacquer, "0c2420 346458 6ca490 a8d4bc e8fcec ffffff"),
        ["ivory"] = Of(Finish.Lacquer, "382810 948058 dccca0 f8f0d4 fffcf0 ffffff"),
        ["ink"] = Of(Finish.Lacquer, "000000 0c0408 1c0c14 341c24 70505a ffffff"),
        ["velvet"] = Of(Finish.Cloth, "100004 480414 880c24 c02c40 f08888"),
        ["felt"] = Of(Finish.Cloth, "00100a 043c20 0a6c38 289c58 90e0a8"),
        ["paper"] = Of(Finish.Paper, "5c5048 a89a8c eae0d0 fcf6ea ffffff"),
        ["parchment"] = Of(Finish.Paper, "2c1804 84602c d8b474 f2dca4 fff6dc"),
    };

    /// <summary>Where in the ramp a flat surface lies.</summary>
    public float Light =>
        Finish switch
        {
            Finish.Metal => 0.54f,
            Finish.Gem or Finish.Marble => 0.5f,
            Finish.Paper => 0.56f,
            _ => 0.42f,
        };

    /// <summary>How strongly it mirrors the lamp.</summary>
    public float Shine =>
        Finish switch
        {
            Finish.Metal or Finish.Gem or Finish.Lacquer => 0.75f,
            Finish.Marble => 0.45f,
            Finish.Cloth or Finish.Paper => 0,
            _ => 0.2f,
        };

    /// <summary>How strongly light and shade differ. Skin, hair and cloth look inflated where metal and stone look solid.</summary>
    public float Depth => Finish is Finish.Gem or Finish.Lacquer or Finish.Cloth ? 0.6f : 1;

    public static implicit operator Material(string text) =>
        text.Split(' ') switch
        {
            [var name] when Named.TryGetValue(name, out var known) => known,
            [['#', ..] colour] => new(Finish.Gem, Ramp.Around(Colours.Parse(colour).Middle)),
            [var word, var colour] when Enum.TryParse<Finish>(word, ignoreCase: true, out var finish) => new(
                finish,
                Ramp.Around(Colours.Parse(colour).Middle)
            ),
            _ => throw new BakeException($"\"{text}\" is no material. There are: {string.Join(' ', Named.Keys)}."),
        };

    public SKColor Tone(float light, float alpha = 1) => Ramp.ToColour(Ramp[light], alpha);

    /// <summary>The material's colours at these lights, for a plain gradient.</summary>
    public Colours Tones(params float[] lights) => new([.. lights.Select(light => Tone(light))]);

    /// <summary>What the surface adds to the light at a place, in units of the canvas.</summary>
    public float Grain(float x, float y) =>
        Finish switch
        {
            Finish.Metal => 0.07f * MathF.Sin((x + y * 0.6f) / 31),
            Finish.Stone => 0.5f * (Noise.Rough(x / 8, y / 5.5f) - 0.5f),
            Finish.Marble => Veins(x, y),
            Finish.Wood => 0.34f * (Noise.Rough(x / 70, y / 2.4f + 3 * Noise.At(x / 90, y / 30), 3) - 0.5f),
            Finish.Cloth => 0.09f * (Noise.At(x * 1.3f, y * 1.3f) - 0.5f),
            Finish.Paper => 0.05f * (Noise.At(x * 1.9f, y * 1.9f) - 0.5f)
                + 0.07f * (Noise.Rough((x + y) / 7, (y - x) / 3, 3) - 0.5f),
            _ => 0.03f * MathF.Sin((x + y * 0.6f) / 47),
        };

    private static float Veins(float x, float y)
    {
        var cloud = Noise.Rough((x + y * 0.7f) / 60, y / 42);
        return 0.1f
            + 0.25f * (cloud - 0.5f)
            - 0.22f * Noise.At(x / 50, y / 50) * MathF.Exp(-MathF.Abs(cloud - 0.5f) * 30);
    }

    private static Material Of(Finish finish, string tones) => new(finish, new(tones.Split(' ').Select(SKColor.Parse)));

    private sealed class Reader : JsonConverter<Material>
    {
        public override Material Read(ref Utf8JsonReader reader, Type type, JsonSerializerOptions options) =>
            reader.TokenType == JsonTokenType.String
                ? reader.GetString()!
                : new Material(Finish.Metal, new(JsonSerializer.Deserialize<Colours>(ref reader, options)!.Tones));

        public override void Write(Utf8JsonWriter writer, Material value, JsonSerializerOptions options) =>
            throw new NotSupportedException();
    }
}
