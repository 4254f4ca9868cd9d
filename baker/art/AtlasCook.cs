using System.Text.Json.Nodes;
using System.Text.RegularExpressions;

namespace Baker.Art;

/// <summary>
/// Makes the atlas that bears its bundle's name from groups of sprites. These may show each other, as "@hero", and the
/// figures of games, as "@game23/hero".
/// </summary>
internal sealed partial class AtlasCook(Easel easel, string checkout) : ICook
{
    private const string Sprites = "sprites";

    public string Section => "atlas";

    public string Version => Easel.Version;

    /// <summary>Takes along as much of the games' themes as their figures are drawn from.</summary>
    public IEnumerable<Portion> Divide(JsonNode section)
    {
        var games = new JsonObject();
        foreach (var figures in GameFigures().Matches(section.ToJsonString()).ToLookup(match => match.Groups[1].Value))
        {
            var names = figures.Select(match => match.Groups[2].Value).Distinct().Order(StringComparer.Ordinal);
            var theme = RecipeBook.ReadFile(Path.Combine(checkout, "games", figures.Key, "theme.json"));
            games[figures.Key] = Figures.Excerpt(theme, new JsonArray([.. names.Select(name => (JsonNode)$"@{name}")]));
        }
        yield return new(new JsonObject { [Sprites] = section.DeepClone(), [Figures.Games] = games });
    }

    public IEnumerable<(string Name, byte[] Content)> Cook(string bundle, JsonNode section) =>
        new AtlasPainter(easel.For(section.AsObject())).Paint(bundle, SpriteGroups.Read(section[Sprites]!));

    [GeneratedRegex("\"@(game[0-9]+)/([^ \"*]+)")]
    private static partial Regex GameFigures();
}
