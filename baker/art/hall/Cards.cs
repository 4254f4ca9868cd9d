using System.Text.Json;
using System.Text.Json.Nodes;

namespace Baker.Art;

/// <summary>
/// The hall's cards, from the file that describes them. A card whose cast has figures of its game takes along as much of
/// the game's theme as these are drawn from, so that no other change of the theme makes it stale.
/// </summary>
internal static class Cards
{
    private const string Filled = "cards";

    /// <summary>Puts the cards into a section in place of their file's name.</summary>
    public static Portion Fill(JsonNode section, string checkout)
    {
        var filled = section.DeepClone().AsObject();
        filled.Remove("from", out var file);
        var cards = RecipeBook.ReadFile(Path.Combine(checkout, (string)file!));
        foreach (var (game, card) in cards)
        {
            var cast = card!["cast"]!.AsArray();
            if (cast.All(member => member is JsonValue && !Figures.IsOne((string)member!)))
                continue;
            var theme = Path.Combine(checkout, "games", $"game{int.Parse(game):00}", "theme.json");
            card["theme"] = Compose(cast, Figures.Excerpt(RecipeBook.ReadFile(theme), cast));
        }
        filled[Filled] = cards;
        return new(filled);
    }

    /// <summary>The cards of a filled section by their games, each with what it is drawn with.</summary>
    public static IEnumerable<(int Game, Card Card, Easel Easel)> Read(JsonNode section, Easel easel) =>
        from game in section[Filled]!.AsObject()
        let card = game.Value.Deserialize<Card>(SpriteGroups.Json)!
        select (int.Parse(game.Key), card, card.Theme == null ? easel : easel.For(card.Theme));

    /// <summary>Members that are written as layers become figures of the theme too.</summary>
    private static JsonObject Compose(JsonArray cast, JsonObject theme)
    {
        for (var i = 0; i < cast.Count; i++)
        {
            if (cast[i] is not JsonArray layers)
                continue;
            theme["characters"]![$"cast_{i}"] = new JsonObject { ["size"] = 100, ["layers"] = layers.DeepClone() };
            cast[i] = $"@cast_{i}";
        }
        return theme;
    }
}
