/*
 * Turns what a drawing element says in text into the JSON layer that a recipe would hold. ToLayer
 * looks up which properties that kind of layer takes, guesses each value's JSON type from its
 * text, and refuses what doesn't fit. Callers first take out of the look whatever they handle
 * themselves, since a leftover unknown name is an error. CheckWhole is a separate step because
 * some properties are added only after ToLayer.
 */
using System.Globalization;
using System.Reflection;
using System.Runtime.CompilerServices;
using System.Text.Json;
using System.Text.Json.Nodes;
using System.Text.Json.Serialization;
using System.Text.RegularExpressions;
using Baker.Art;

namespace Baker;

/// <summary>Writes a layer as a recipe would, from what a drawing says of it in words and numbers.</summary>
internal static partial class DrawnLayer
{
    /// <summary>What each kind of layer takes.</summary>
    private static readonly Dictionary<string, Dictionary<string, PropertyInfo>> kinds = typeof(Layer)
        .GetCustomAttributes<JsonDerivedTypeAttribute>()
        .ToDictionary(
            kind => (string)kind.TypeDiscriminator!,
            kind => kind.DerivedType.GetProperties().ToDictionary(it => JsonNamingPolicy.CamelCase.ConvertName(it.Name))
        );

    /// <exception cref="BakeException">No layer is drawn so, or it takes no such thing. Later nobody knows the file.</exception>
    public static JsonObject ToLayer(string draw, Dictionary<string, string> look)
    {
        var taken =
            kinds.GetValueOrDefault(draw)
            ?? throw new BakeException($"this can't be drawn. Beside shapes there are: {string.Join(' ', kinds.Keys)}");
        var layer = new JsonObject { ["draw"] = draw };
        foreach (var (name, value) in look)
        {
            // Null for a name that this kind doesn't take; it is refused below like a value of the
            // wrong type.
            var type = taken.GetValueOrDefault(name)?.PropertyType;
            // Rims have a syntax of their own, and a text stays text even if it reads "12" or
            // "true".
            layer[name] = name switch
            {
                "rims" => new JsonArray([.. value.Split(',').Select(ReadRim)]),
                "text" => value,
                _ => ReadValue(value),
            };
            if (type == null || !Suits(layer[name]!, Nullable.GetUnderlyingType(type) ?? type))
                throw new BakeException($"{name}=\"{value}\" can't be read");
        }
        return layer;
    }

    /// <exception cref="BakeException">Something is missing without which it can't be drawn.</exception>
    public static void CheckWhole(JsonObject layer)
    {
        foreach (var (name, property) in kinds[(string)layer["draw"]!])
            if (property.IsDefined(typeof(RequiredMemberAttribute)) && !layer.ContainsKey(name))
                throw new BakeException($"\"{name}\" is missing");
    }

    public static float Number(string text) => float.Parse(text, CultureInfo.InvariantCulture);

    /// <summary>
    /// Removes what it reads, so that ToLayer doesn't meet it later. Only a missing entry gives the
    /// usual value; text that is no number throws.
    /// </summary>
    public static float Take(Dictionary<string, string> look, string name, float usual = 0) =>
        look.Remove(name, out var value) ? Number(value) : usual;

    /// <summary>
    /// Properties of types other than these pass with any value.
    /// </summary>
    private static bool Suits(JsonNode value, Type type) =>
        type == typeof(float) || type == typeof(int) ? value.GetValueKind() == JsonValueKind.Number
        : type == typeof(float[]) ? value is JsonArray
        : type != typeof(bool) || value.GetValueKind() is JsonValueKind.True or JsonValueKind.False;

    /// <summary>"gold 2 .6": a material, its width, and its light if that is not the usual one.</summary>
    private static JsonObject ReadRim(string text)
    {
        // The material matches as little as it can: "gold 2 .6" gives "gold", 2 and .6, not "gold
        // 2" and .6. Without a match the groups are empty, and Number throws.
        var rim = RimParts().Match(text);
        var layer = new JsonObject { ["material"] = rim.Groups[1].Value, ["width"] = Number(rim.Groups[2].Value) };
        if (rim.Groups[3].Success)
            layer["light"] = Number(rim.Groups[3].Value);
        return layer;
    }

    /// <summary>
    /// "true" becomes a bool, "3" a number, "0 1.5" an array of numbers, "#fff #000" an array of
    /// texts. A single colour or mixed words stay text.
    /// </summary>
    private static JsonNode ReadValue(string text)
    {
        var words = text.Split(' ', StringSplitOptions.RemoveEmptyEntries);
        if (bool.TryParse(text, out var isSo))
            return isSo;
        if (words.Length > 0 && words.All(word => IsNumber(word)))
            return words is [var one] ? Number(one) : new JsonArray([.. words.Select(word => (JsonNode)Number(word))]);
        return words.Length > 1 && words.All(word => word.StartsWith('#'))
            ? new JsonArray([.. words.Select(word => (JsonNode)word)])
            : text;
    }

    private static bool IsNumber(string text) =>
        float.TryParse(text, NumberStyles.Float, CultureInfo.InvariantCulture, out _);

    [GeneratedRegex(@"^\s*(.+?)\s+([\d.]+)(?:\s+([\d.]+))?\s*$")]
    private static partial Regex RimParts();
}
