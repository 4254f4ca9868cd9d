using System.Text.Json.Nodes;

namespace Baker.Art;

/// <summary>Makes the atlas that bears its bundle's name from groups of sprites.</summary>
internal sealed class AtlasCook(Easel easel) : ICook
{
    private readonly AtlasPainter painter = new(easel);

    public string Section => "atlas";

    public string Version => Easel.Version;

    public IEnumerable<(string Name, byte[] Content)> Cook(string bundle, JsonNode section) =>
        painter.Paint(bundle, SpriteGroups.Read(section));
}
