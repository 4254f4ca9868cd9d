using System.Text.Json;
using System.Text.Json.Nodes;
using System.Text.Json.Serialization;

namespace Baker.Sounds;

/// <summary>The tables beside this code, and recipes that are written like them.</summary>
internal static class Tables
{
    private static readonly JsonSerializerOptions Strict = new(JsonSerializerDefaults.Web)
    {
        Converters = { new JsonStringEnumConverter() },
        UnmappedMemberHandling = JsonUnmappedMemberHandling.Disallow,
    };

    public static T Read<T>(string name) => JsonSerializer.Deserialize<T>(Sources.Read(name), Strict)!;

    /// <summary>Reads what a recipe says; a misspelt word is an error that names it.</summary>
    public static T Parse<T>(JsonNode recipe)
    {
        try
        {
            return recipe.Deserialize<T>(Strict)!;
        }
        catch (JsonException error)
        {
            throw new BakeException($"A sound can't be read: {error.Message}", error);
        }
    }
}
