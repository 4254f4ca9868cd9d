using System.Text.Json;
using System.Text.Json.Nodes;

namespace Baker.Art;

/// <summary>
/// A package's icons.json, of up to 100 MB. Only where each entry lies in the file is kept: a parsed document would
/// leave as much again in the runtime's shared pool of arrays, long after the bake.
/// </summary>
internal sealed class IconSet
{
    private readonly string file;
    private readonly Dictionary<string, (long Start, int Length)> icons = [];
    private readonly Dictionary<string, (long Start, int Length)> aliases = [];
    private readonly int units = 16;

    public IconSet(string file)
    {
        this.file = file;
        var json = new Utf8JsonReader(File.ReadAllBytes(file));
        json.Read();
        while (NextProperty(ref json) is { } name)
        {
            if (name == "height")
                units = json.GetInt32();
            else if (name is "icons" or "aliases")
                Locate(ref json, name == "icons" ? icons : aliases);
            else
                json.Skip();
        }
    }

    /// <summary>The icon's SVG, and the side of its square. Safe from any thread.</summary>
    public (string Body, int Units)? Find(string name)
    {
        // some names stand for another icon of the set
        if (aliases.TryGetValue(name, out var alias))
            name = Read(alias, "parent");
        return icons.TryGetValue(name, out var icon) ? (Read(icon, "body"), units) : null;
    }

    /// <summary>Moves on to the value of the object's next property; none at the object's end.</summary>
    private static string? NextProperty(ref Utf8JsonReader json)
    {
        if (!json.Read() || json.TokenType != JsonTokenType.PropertyName)
            return null;
        var name = json.GetString();
        json.Read();
        return name;
    }

    private static void Locate(ref Utf8JsonReader json, Dictionary<string, (long Start, int Length)> entries)
    {
        while (NextProperty(ref json) is { } name)
        {
            var start = json.TokenStartIndex;
            json.Skip();
            entries[name] = (start, (int)(json.BytesConsumed - start));
        }
    }

    private string Read((long Start, int Length) entry, string property)
    {
        var bytes = new byte[entry.Length];
        using var stream = File.OpenRead(file);
        stream.Position = entry.Start;
        stream.ReadExactly(bytes);
        return (string)JsonNode.Parse(bytes)![property]!;
    }
}
