/*
 * Holds a surface's colours and turns them into gradients. Text comes in through the implicit
 * operator, which tries the named sets before reading a colour code, or through Parse, which takes
 * codes alone; the JSON Reader chooses between the two by the kind of token. Over and Around then
 * make shaders that spread the tones evenly across a given area. The caller owns the shaders and
 * has to dispose of them.
 */
using System.Text.Json;
using System.Text.Json.Serialization;
using SkiaSharp;

namespace Baker.Art;

/// <summary>
/// The colours of one surface from top to bottom. A recipe writes a list, a single colour, or the name of a set below.
/// </summary>
[JsonConverter(typeof(Reader))]
public sealed class Colours(params SKColor[] tones)
{
    /// <summary>
    /// Users of a name share one instance, and its Tones array can be written to, so a change to it
    /// would show wherever that name is used. Names are matched with their case.
    /// </summary>
    private static readonly Dictionary<string, Colours> Named = new()
    {
        ["gold"] = Parse("#fff7c2", "#ffd54a", "#f09a12", "#ffe58a"),
        ["silver"] = Parse("#ffffff", "#c9d2e4", "#7f8ba6", "#eef3ff"),
        ["bronze"] = Parse("#ffe2c2", "#d98f55", "#8a4a22", "#f5c09a"),
        ["jade"] = Parse("#dcffe6", "#4fc98a", "#107a4c", "#a8f0c4"),
        ["ruby"] = Parse("#ffd6d6", "#f0506a", "#a30f2c", "#ff9aa8"),
        ["sapphire"] = Parse("#d8ecff", "#4f9bf5", "#1548b0", "#9fd0ff"),
        ["amethyst"] = Parse("#f0deff", "#a86af0", "#5a1fa8", "#d6aaff"),
        ["ice"] = Parse("#ffffff", "#b8ecff", "#5fb4e0", "#e8fbff"),
        ["green"] = Parse("#b4f56a", "#3fc33c", "#128a34"),
        ["orange"] = Parse("#ffd36a", "#ff8a1e", "#d64a0c"),
        ["red"] = Parse("#ff9a80", "#ee2c3c", "#a80c28"),
        ["blue"] = Parse("#8fe0ff", "#2b8cf0", "#1450b8"),
        ["purple"] = Parse("#dba8ff", "#8f45e6", "#551ba6"),
        ["yellow"] = Parse("#fff3a0", "#ffc928", "#e88a0a"),
        ["dark"] = Parse("#6a4aa0", "#3a1f70", "#1e0c46"),
        ["grey"] = Parse("#e4e6f0", "#a2a6ba", "#6a6e86"),
        ["violet"] = Parse("#3c1a78", "#230d50", "#12062e"),
        ["night"] = Parse("#1c0a3e", "#0e0524"),
        ["cream"] = Parse("#fffdf2", "#f6e8c6", "#fdf4dc"),
        ["white"] = Parse("#ffffff"),
        ["black"] = Parse("#000000"),
    };

    /// <summary>
    /// One tone is enough: Over and Around pass it twice, as both ends of the gradient. An empty
    /// array would break Middle.
    /// </summary>
    public SKColor[] Tones { get; } = tones;

    /// <summary>
    /// Rounds up for even counts: of gold's four tones it is the third, #f09a12, and of two tones
    /// the second.
    /// </summary>
    public SKColor Middle => Tones[Tones.Length / 2];

    /// <summary>
    /// SkiaSharp reads eight digits with alpha first, so ParseOne moves the last two to the front:
    /// "#ffffff70" becomes "#70ffffff". A set's name is not looked up here, and one such as "gold"
    /// throws a BakeException.
    /// </summary>
    public static Colours Parse(params string[] codes) => new([.. codes.Select(ParseOne)]);

    /// <summary>
    /// Lets C# code and recipes write "gold" where Colours are wanted. Text that is neither a known
    /// name nor a colour code throws a BakeException.
    /// </summary>
    public static implicit operator Colours(string text) =>
        Named.TryGetValue(text, out var colours) ? colours : Parse(text);

    /// <summary>A gradient down the area; at a slant it looks like polished metal.</summary>
    public SKShader Over(SKRect area, bool slanted = false) =>
        SKShader.CreateLinearGradient(
            new SKPoint(area.Left, area.Top),
            new SKPoint(slanted ? area.Left + area.Height * 0.35f : area.Left, area.Bottom),
            Tones.Length == 1 ? [Tones[0], Tones[0]] : Tones,
            SKShaderTileMode.Clamp
        );

    /// <summary>A gradient from the middle of the area to near its corners.</summary>
    public SKShader Around(SKRect area) =>
        SKShader.CreateRadialGradient(
            default,
            0.66f,
            Tones.Length == 1 ? [Tones[0], Tones[0]] : Tones,
            null,
            SKShaderTileMode.Clamp,
            SKMatrix.CreateScaleTranslation(area.Width, area.Height, area.MidX, area.MidY)
        );

    /// <summary>Reads #rgb, #rrggbb and, as on the web, #rrggbbaa.</summary>
    private static SKColor ParseOne(string code) =>
        SKColor.TryParse(code.Length == 9 ? $"#{code[7..]}{code[1..7]}" : code, out var colour)
            ? colour
            : throw new BakeException($"\"{code}\" is no colour.");

    private sealed class Reader : JsonConverter<Colours>
    {
        /// <summary>
        /// The string branch goes through the implicit operator and so accepts set names; a list
        /// goes to Parse and must consist of codes. Deserialize leaves the reader on the closing
        /// bracket, where a converter has to stop.
        /// </summary>
        public override Colours Read(ref Utf8JsonReader reader, Type type, JsonSerializerOptions options) =>
            reader.TokenType == JsonTokenType.String
                ? reader.GetString()!
                : Parse(JsonSerializer.Deserialize<string[]>(ref reader, options)!);

        public override void Write(Utf8JsonWriter writer, Colours value, JsonSerializerOptions options) =>
            throw new NotSupportedException();
    }
}
