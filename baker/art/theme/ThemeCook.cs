/*
 * Bakes a theme section into an atlas: the usual sprites, variants for each feature, and the
 * theme's own sprites, which replace any of the same name. A feature is a patch of JSON that Merge
 * lays over the section, and Read makes a whole theme of the result.
 */
using System.Text.Json;
using System.Text.Json.Nodes;

namespace Baker.Art;

/// <summary>Makes a game's atlas from its theme.</summary>
internal sealed class ThemeCook(Easel easel) : ICook
{
    private const string Scenery = "scenery";

    public string Section => "theme";

    public string Version => Easel.Version;

    public IEnumerable<(string Name, byte[] Content)> Cook(string bundle, JsonNode section)
    {
        var theme = Read(section);
        var own = easel.For(section.AsObject());
        var features = theme.Features.SelectMany(feature => DrawFeature("_" + feature.Key, section, feature.Value));
        SpriteRecipe[] others = theme.Sprites == null ? [] : [.. SpriteGroups.Read(theme.Sprites)];
        var usual = features.Concat(theme.Draw(own)).Where(sprite => others.All(other => other.Name != sprite.Name));
        return new AtlasPainter(own).Paint(bundle, [.. usual, .. others]);
    }

    /// <param name="changes">What a feature makes different.</param>
    internal static Theme Read(JsonNode section, JsonNode? changes = null) =>
        (changes == null ? section : Merge(section, changes)).Deserialize<Theme>(SpriteGroups.Json)!;

    /// <summary>A feature has only those pictures of its own that it changes.</summary>
    private static IEnumerable<SpriteRecipe> DrawFeature(string ending, JsonNode section, JsonObject changes)
    {
        // Each feature needs a theme of its own, since DrawScenery adds to the scenery's seed: on
        // a shared one every further call would shift it again.
        var theme = Read(section, changes);
        return
        [
            .. changes.ContainsKey(Scenery) ? new[] { theme.DrawScenery(ending) } : [],
            .. changes.Any(change => change.Key != Scenery) ? theme.DrawCabinet(ending) : [],
        ];
    }

    /// <summary>
    /// Only objects are merged key by key; an array, a value or a null replaces the usual one
    /// whole. Both sides are cloned, because a JsonNode can have only one parent and the section is
    /// read again for the next feature.
    /// </summary>
    private static JsonNode? Merge(JsonNode? usual, JsonNode? changes)
    {
        if (usual is not JsonObject || changes is not JsonObject parts)
            return changes?.DeepClone();
        var merged = usual.DeepClone();
        foreach (var (name, part) in parts)
            merged[name] = Merge(usual[name], part);
        return merged;
    }
}
