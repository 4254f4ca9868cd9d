using System.Text.Json.Nodes;

namespace Baker.Art;

/// <summary>Draws sprites, written as for an atlas, into files of their own: "deal.png" is fetched and shown whole.</summary>
internal sealed class PicturesCook(Easel easel) : ICook
{
    public string Section => "pictures";

    public string Version => Easel.Version;

    public IEnumerable<Portion> Divide(JsonNode section)
    {
        foreach (var group in section.AsArray())
        foreach (var (name, value) in group!["sprites"]!.AsObject())
        {
            var alone = group.DeepClone();
            alone["sprites"] = new JsonObject { [name] = value?.DeepClone() };
            yield return new(new JsonArray(alone), name);
        }
    }

    public IEnumerable<(string Name, byte[] Content)> Cook(string bundle, JsonNode section) =>
        SpriteGroups.Read(section).Select(recipe => (recipe.Name, Draw(recipe)));

    private byte[] Draw(SpriteRecipe recipe)
    {
        // a sliced picture keeps its clear edges, and with them its size
        using var pixels = Picture.Draw(recipe with { Slice = [0] }, default, easel).Pixels;
        return pixels.ToPng();
    }
}
