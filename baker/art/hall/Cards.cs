using System.Collections.Concurrent;
using System.Text.Json;
using System.Text.Json.Nodes;

namespace Baker.Art;

/// <summary>
/// The hall's cards, from the file that a section names. A card whose cast has figures of its game takes along as much of
/// the game's theme as these are drawn from, so that no other change of the theme makes it stale.
/// </summary>
internal sealed class Cards(Easel easel, string checkout)
{
    private const string Source = "from";

    // several bundles show the same cards. Reading all themes takes a while, and so does finding out how large figures are
    private readonly ConcurrentDictionary<string, string> prints = new();
    private readonly ConcurrentDictionary<string, Lazy<(int Game, Card Card, Easel Easel)[]>> cards = new();

    /// <summary>The whole section, with a fingerprint of the cards: they are a megabyte that only their cook needs.</summary>
    public Portion Mark(JsonNode section)
    {
        var marked = section.DeepClone();
        marked["print"] = prints.GetOrAdd((string)section[Source]!, file => Fingerprint.Of(Read(file).ToJsonString()));
        return new(marked);
    }

    /// <summary>The cards of a section by their games, each with what it is drawn with.</summary>
    public IReadOnlyList<(int Game, Card Card, Easel Easel)> Find(JsonNode section)
    {
        var file = (string)section[Source]!;
        return cards.Once(file, () => [.. Read(file).Select(Equip)]);
    }

    private (int Game, Card Card, Easel Easel) Equip(KeyValuePair<string, JsonNode?> game)
    {
        var card = game.Value.Deserialize<Card>(SpriteGroups.Json)!;
        return (int.Parse(game.Key), card, card.Theme == null ? easel : easel.For(card.Theme));
    }

    private JsonObject Read(string file)
    {
        var cards = RecipeBook.ReadFile(Path.Combine(checkout, file));
        var themes = (
            from card in cards
            let cast = card.Value!["cast"]!.AsArray()
            where cast.Any(member => member is JsonArray || Figures.IsOne((string)member!))
            select (Card: card.Value, Theme: Task.Run(() => ReadTheme(int.Parse(card.Key), cast)))
        ).ToArray();
        foreach (var (card, theme) in themes)
            card["theme"] = theme.GetAwaiter().GetResult();
        return cards;
    }

    private JsonObject ReadTheme(int game, JsonArray cast)
    {
        var file = Path.Combine(checkout, "games", $"game{game:00}", "theme.json");
        // the tournament has a card, but no theme
        var theme = File.Exists(file) ? RecipeBook.ReadFile(file) : [];
        return Compose(cast, Figures.Excerpt(theme, cast));
    }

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
