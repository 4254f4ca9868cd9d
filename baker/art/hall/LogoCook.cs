using System.Text.Json.Nodes;

namespace Baker.Art;

/// <summary>
/// Makes the hall's pictures from the file that describes every game's card. "cards" are "Game07" and the large
/// "SpecialGame07" for the game 7; "companions" are "loading_7_l" and "loading_7_r", beside the card on the loading page.
/// Few of them are seen at a time, so each has a page of its own, which takes memory only while it is shown. Every new
/// game changes the bundle, and every player fetches it again.
/// </summary>
internal sealed class LogoCook(Easel easel, Cards cards) : ICook
{
    private const float Scale = 1.5f;

    private readonly AtlasPainter painter = new(easel);

    public string Section => "logos";

    public string Version => Easel.Version;

    public IEnumerable<Portion> Divide(JsonNode section) => [cards.Mark(section)];

    public IEnumerable<(string Name, byte[] Content)> Cook(string bundle, JsonNode section)
    {
        Func<int, Card, IEnumerable<SpriteRecipe>> draw = (string?)section["make"] switch
        {
            "cards" => DrawCards,
            "companions" => DrawCompanions,
            var other => throw new BakeException($"\"make\" is \"cards\" or \"companions\", not \"{other}\"."),
        };
        var sprites =
            from card in cards.Find(section)
            from sprite in draw(card.Game, card.Card)
            select sprite with
            {
                Easel = card.Easel,
            };
        return painter.Paint(bundle, [.. sprites], isCompact: true);
    }

    private static IEnumerable<SpriteRecipe> DrawCards(int game, Card card)
    {
        var scenery = new SoftLayer(card.Scenery, 200, 300);
        yield return Page($"Game{game:00}", 250, 250, new CardLayout(card, scenery, 250, 250).Draw());
        yield return Page($"SpecialGame{game:00}", 348, 510, new CardLayout(card, scenery, 348, 510).Draw()) with
        {
            Scale = card.Large ? Scale : 0.85f,
        };
    }

    private static IEnumerable<SpriteRecipe> DrawCompanions(int game, Card card) =>
        from index in (int[])[1, 2]
        select Page(
            $"loading_{game}_{(index == 1 ? "l" : "r")}",
            170,
            170,
            [.. card.Medallion(0, 144), card.Figure(index, 0, -6, 140, mirrored: index == 1)]
        );

    private static SpriteRecipe Page(string name, float width, float height, Layer[] layers) =>
        new()
        {
            Name = name,
            Sheet = name,
            Size = [width, height],
            Scale = Scale,
            Layers = layers,
        };
}
