using System.Text.Json;
using System.Text.Json.Nodes;

namespace Baker.Art;

/// <summary>
/// Makes the badges of achievements: for every card of the hall one of each rank, "223001" to "223005", with the card's
/// figures on them; and those of the lobby, which the recipe names one by one. A notice shows a single badge, and the
/// program stands still while its page is decoded: so each card's have a small one of their own. Its code lies outside of
/// art/, so that a change to it draws nothing else anew.
/// </summary>
internal sealed class BadgeCook(Easel easel, Cards cards) : ICook
{
    private readonly AtlasPainter painter = new(easel);

    public string Section => "badges";

    public string Version => Fingerprint.Of(Easel.Version, Sources.Version("badges"));

    public IEnumerable<Portion> Divide(JsonNode section) => [cards.Mark(section)];

    public IEnumerable<(string Name, byte[] Content)> Cook(string bundle, JsonNode section)
    {
        var (_, _, ranks, own) = section.Deserialize<Order>(SpriteGroups.Json)!;
        var ofGames =
            from game in cards.Find(section)
            let card = game.Card
            from place in Enumerable.Range(1, ranks.Length)
            let rank = ranks[place - 1]
            select Draw(
                $"{game.Game}{place:000}",
                rank,
                place,
                card.Logo.Rim,
                [.. rank.Cast.Select(one => card.Figure(one.Figure, one.At[0], one.At[1], one.Size))]
            ) with
            {
                Easel = game.Easel,
            };
        var ofLobby = own.Select(badge =>
            Draw(
                badge.Key,
                ranks[badge.Value.Rank - 1],
                badge.Value.Rank,
                badge.Value.Plate,
                [
                    new PartLayer
                    {
                        Layers = badge.Value.Layers,
                        At = [0, -7],
                        Size = [58, 58],
                    },
                ]
            )
        );
        // every new game changes the bundle, and then every player fetches it again
        return painter.Paint(bundle, [.. ofLobby, .. ofGames], isCompact: true);
    }

    private static SpriteRecipe Draw(string name, Rank rank, int stars, Material plate, Layer[] figures) =>
        new()
        {
            Name = name,
            Sheet = name[..^3],
            Size = [96, 96],
            Scale = 1.5f,
            Layers =
            [
                new BoxLayer
                {
                    Contour = rank.Contour,
                    At = [0, -3],
                    Size = [76, 76],
                    Fill = plate.Tones(0.72f, 0.4f, 0.1f),
                    Radial = true,
                    Rims = [new(rank.Metal, 6)],
                },
                new RaysLayer
                {
                    At = [0, -3],
                    Size = [72, 72],
                    Alpha = 0.45f,
                },
                .. figures,
                new BoxLayer
                {
                    At = [0, 34],
                    Size = [16 + 12 * stars, 16],
                    Radius = 8,
                    Fill = "#240a30",
                    Rims = [new(rank.Metal, 2.5f)],
                },
                .. Enumerable.Range(0, stars).Select(star => Star(12 * star - 6 * (stars - 1))),
            ],
        };

    private static ShapeLayer Star(float x) =>
        new()
        {
            Path = "M50 2L64 35L99 38L72 61L81 96L50 77L19 96L28 61L1 38L36 35Z",
            At = [x, 34],
            Size = [12, 12],
            Fill = "gold",
        };

    private sealed record Order(string From, string Print, Rank[] Ranks, Dictionary<string, Badge> Own);

    private sealed record Rank(Contour Contour, Material Metal, Figurant[] Cast);

    /// <param name="Figure">Its place in a card's cast.</param>
    private sealed record Figurant(int Figure, float[] At, float Size);

    private sealed record Badge(int Rank, Material Plate, Layer[] Layers);
}
