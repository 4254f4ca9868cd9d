using System.Text.Json;
using System.Text.Json.Nodes;

namespace Baker.Art;

/// <summary>
/// Makes the cards of the hall from a file that names every game's card: "Game07" for the game 7, and "SpecialGame07",
/// the large one.
/// </summary>
internal sealed class LogoCook(Easel easel, string checkout) : ICook
{
    private readonly AtlasPainter painter = new(easel);

    public string Section => "logos";

    public string Version => Easel.Version;

    public IEnumerable<string> Ingredients(JsonNode section) => [(string)section!];

    public IEnumerable<(string Name, byte[] Content)> Cook(string bundle, JsonNode section)
    {
        var games = RecipeBook
            .ReadFile(Path.Combine(checkout, (string)section!))
            .Select(game => (Number: int.Parse(game.Key), Card: game.Value.Deserialize<Card>(SpriteGroups.Json)!))
            .ToArray();
        return painter.Paint(bundle, [.. games.Select(Small), .. games.Where(game => game.Number > 0).Select(Large)]);
    }

    private static SpriteRecipe Small((int Number, Card Card) game) =>
        new()
        {
            Name = $"Game{game.Number:00}",
            Size = [250, 250],
            Pad = 7,
            Scale = 1.5f,
            Layers = game.Card.Draw(236, 236, picture: 132, letters: 33),
        };

    /// <summary>Only a few large cards are seen at a time: each has a page of its own, to be decoded when it is shown.</summary>
    private static SpriteRecipe Large((int Number, Card Card) game) =>
        new()
        {
            Name = $"SpecialGame{game.Number:00}",
            Size = [348, 510],
            Pad = 7,
            Scale = 1.5f,
            Sheet = $"{game.Number}",
            Layers = game.Card.Draw(334, 496, picture: 216, letters: 50),
        };
}
