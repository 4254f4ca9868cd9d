using System.Text.Json;
using System.Text.Json.Nodes;

namespace Baker.Art;

/// <summary>Makes a game's atlas from its theme.</summary>
internal sealed class ThemeCook(Easel easel) : ICook
{
    private readonly AtlasPainter painter = new(easel);

    public string Section => "theme";

    public string Version => Easel.Version;

    public IEnumerable<(string Name, byte[] Content)> Cook(string bundle, JsonNode section) =>
        painter.Paint(bundle, section.Deserialize<Theme>(SpriteGroups.Json)!.Draw());
}
