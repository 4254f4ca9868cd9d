using System.Text.Json;
using System.Text.Json.Nodes;

namespace Baker.Art;

/// <summary>Makes a game's atlas from its theme.</summary>
internal sealed class ThemeCook(Easel easel) : ICook
{
    private readonly AtlasPainter painter = new(easel);

    public string Section => "theme";

    public string Version => Easel.Version;

    public IEnumerable<(string Name, byte[] Content)> Cook(string bundle, JsonNode section)
    {
        try
        {
            return painter.Paint(bundle, section.Deserialize<Theme>(SpriteGroups.Json)!.Draw());
        }
        catch (JsonException error)
        {
            throw new BakeException($"The theme of \"{bundle}\": {error.Message}", error);
        }
    }
}
