/*
 * Turns groups of sprites in JSON into recipes. Read goes through each group and its "sprites",
 * copies the group's other entries with Fill putting in the sprite's value, and lets the
 * serializer make a SpriteRecipe of the result. Find cuts one sprite's group out, still unfilled,
 * in a form that Read takes. The given JSON is never changed: what is used again is cloned, since
 * a node can have only one parent.
 */
using System.Text.Json;
using System.Text.Json.Nodes;
using System.Text.Json.Serialization;

namespace Baker.Art;

/// <summary>
/// Reads lists of sprites that are drawn alike. In a group, "$" stands for the value beside a sprite's name, and "$word"
/// for the part "word" of that value:
/// { "size": [64, 64], "layers": [{ "draw": "icon", "icon": "$" }], "sprites": { "icon_gift": "wrapped-gift" } }
/// </summary>
internal static class SpriteGroups
{
    private const string Sprites = "sprites";

    /// <summary>
    /// A key that no property matches is an error, so a misspelt one doesn't pass unnoticed. A
    /// layer's type may stand anywhere among its keys.
    /// </summary>
    public static JsonSerializerOptions Json { get; } =
        new(JsonSerializerDefaults.Web)
        {
            AllowOutOfOrderMetadataProperties = true,
            UnmappedMemberHandling = JsonUnmappedMemberHandling.Disallow,
            Converters = { new JsonStringEnumConverter() },
        };

    /// <summary>
    /// Runs only as the result is walked through, so a BakeException comes then and not at the
    /// call.
    /// </summary>
    public static IEnumerable<SpriteRecipe> Read(JsonNode groups) =>
        from @group in groups.AsArray()
        from sprite in @group![Sprites]!.AsObject()
        select Read(@group.AsObject(), sprite.Key, sprite.Value);

    /// <summary>The group of one sprite, without the others that are drawn alike.</summary>
    public static JsonObject? Find(JsonNode? groups, string name)
    {
        // If several groups have the name, the first one counts.
        if (groups?.AsArray().FirstOrDefault(it => it![Sprites]!.AsObject().ContainsKey(name)) is not { } group)
            return null;
        var own = group.DeepClone().AsObject();
        own[Sprites] = new JsonObject { [name] = group[Sprites]![name]?.DeepClone() };
        return own;
    }

    private static SpriteRecipe Read(JsonObject group, string name, JsonNode? value)
    {
        var sprite = new JsonObject { ["name"] = name };
        foreach (var (key, part) in group)
        {
            if (key != Sprites)
                sprite[key] = Fill(part, value, name);
        }
        try
        {
            return sprite.Deserialize<SpriteRecipe>(Json)!;
        }
        catch (JsonException error)
        {
            throw new BakeException($"Sprite \"{name}\": {error.Message}", error);
        }
    }

    /// <summary>
    /// Only a string that begins with "$" is replaced, and as a whole: "$icon" with the value {
    /// "icon": "bell" } becomes "bell", but "g:$" stays as it is. The value may be any JSON, such
    /// as a list. A missing or null one throws.
    /// </summary>
    private static JsonNode? Fill(JsonNode? node, JsonNode? value, string sprite) =>
        node switch
        {
            JsonObject item => new JsonObject(
                item.Select(part => KeyValuePair.Create(part.Key, Fill(part.Value, value, sprite)))
            ),
            JsonArray list => new JsonArray([.. list.Select(part => Fill(part, value, sprite))]),
            JsonValue text when text.GetValueKind() == JsonValueKind.String && ((string)text!).StartsWith('$') => (
                (string)text! == "$" ? value
                : value is JsonObject parts ? parts[((string)text!)[1..]]
                : null
            )?.DeepClone() ?? throw new BakeException($"Sprite \"{sprite}\" gives no value for \"{text}\"."),
            _ => node?.DeepClone(),
        };
}
