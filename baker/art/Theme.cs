/*
 * Lists the recipes for a game's scene; the drawing itself is left to the layers in them. Draw
 * joins the symbols, the further sets, the scenery, the board and the theme's own groups into one
 * list. The scenery and board have fixed names and sizes, and a theme changes only their colours,
 * silhouette and title. The board's parts are sliced, so that they can be stretched to the size
 * that is needed.
 */
using System.Text.Json.Nodes;

namespace Baker.Art;

/// <summary>A game's world: everything that its scene is built from.</summary>
internal sealed record Theme
{
    /// <summary>
    /// Also the text that is drawn as the title.
    /// </summary>
    public required string Name { get; init; }

    /// <summary>What the world is about; for people only.</summary>
    public string? Idea { get; init; }

    public required Colours Sky { get; init; }

    public Colours Glow { get; init; } = "white";

    public required string Silhouette { get; init; }

    public required Colours SilhouetteColor { get; init; }

    /// <summary>A strip's ground.</summary>
    public required Colours Reel { get; init; }

    /// <summary>The metal round the board.</summary>
    public Colours Frame { get; init; } = "gold";

    public Colours TitleOutline { get; init; } = "#5a1206";

    public required Symbol[] Symbols { get; init; }

    /// <summary>Further sets of symbols, as of a bonus board; their names start with the set's.</summary>
    public Dictionary<string, Symbol[]> More { get; init; } = [];

    /// <summary>Whatever else the game needs, in the groups that <see cref="SpriteGroups"/> reads.</summary>
    public JsonNode? Sprites { get; init; }

    /// <summary>Notes for whoever composes the game's music and builds its features.</summary>
    public string? Music { get; init; }

    public string? Also { get; init; }

    /// <summary>
    /// The list is complete when this returns, so a faulty group in Sprites throws here. A set's
    /// key goes before its symbols' names to keep them apart from the main ones: "7 bell" in the
    /// set "bonus board" becomes "bonus_board_symbol_07".
    /// </summary>
    public IEnumerable<SpriteRecipe> Draw() =>
        [
            .. Symbols.SelectMany(symbol => symbol.Draw(prefix: "")),
            .. More.SelectMany(set => set.Value.SelectMany(symbol => symbol.Draw(set.Key.Replace(' ', '_') + "_"))),
            .. DrawScenery(),
            .. DrawBoard(),
            .. Sprites == null ? [] : SpriteGroups.Read(Sprites),
        ];

    private IEnumerable<SpriteRecipe> DrawScenery()
    {
        // Three quarters of a pixel to a unit are enough for soft light: the bitmap is 1290 by
        // 540.
        yield return new()
        {
            Name = "sky",
            Size = [1720, 720],
            Scale = 0.75f,
            Layers = [new SkyLayer { Fill = Sky, Glow = Glow }],
        };
        // With a single icon, each place in both rows shows the same silhouette, every second one
        // mirrored.
        yield return new()
        {
            Name = "skyline",
            Size = [1200, 230],
            Scale = 1.5f,
            Layers = [new SkylineLayer { Icons = [Silhouette], Fill = SilhouetteColor }],
        };
        yield return new()
        {
            Name = "title",
            Size = [420, 84],
            Pad = 6,
            Layers =
            [
                new TextLayer
                {
                    Text = Name,
                    Height = 56,
                    Outline = TitleOutline,
                },
            ],
        };
    }

    private IEnumerable<SpriteRecipe> DrawBoard()
    {
        // Slices of 14 hold the corners of radius 10, so these keep their shape when the strip is
        // stretched.
        yield return new()
        {
            Name = "reel",
            Size = [80, 480],
            Slice = [14, 14, 14, 14],
            Scale = 1,
            Layers =
            [
                new BoxLayer
                {
                    Fill = Reel,
                    Radius = 10,
                    Line = "#c9a25a",
                    LineWidth = 1.5f,
                    Sunk = 5,
                },
            ],
        };
        // The pad leaves room for the shadow. A corner ends 12 + 28 = 40 units in, within the
        // slice of 56, and the 28 units left in the middle are what stretches.
        yield return new()
        {
            Name = "frame",
            Size = [140, 140],
            Pad = 12,
            Slice = [56],
            Layers =
            [
                new RingLayer
                {
                    Metal = Frame,
                    Radius = 28,
                    Width = 14,
                    Shadow = 11,
                },
            ],
        };
        // The blurred line comes first, so that the ring lies on top of its glow. The ring's
        // corners end 10 + 18 = 28 units in, well within the slice of 44.
        yield return new()
        {
            Name = "win_frame",
            Size = [120, 120],
            Slice = [44],
            Layers =
            [
                new BoxLayer
                {
                    Inset = 12,
                    Radius = 18,
                    Line = "#ffe14ac0",
                    LineWidth = 7,
                    Blur = 4,
                },
                new RingLayer
                {
                    Inset = 10,
                    Radius = 18,
                    Width = 6,
                },
            ],
        };
        // Only the ends are kept, 8 units each; the 16 between them stretch to the line's length.
        // The soft, half clear bar lies under the solid one and shows as a halo round it.
        yield return new()
        {
            Name = "line",
            Size = [32, 16],
            Slice = [8, 0, 8, 0],
            Layers =
            [
                new BoxLayer
                {
                    Fill = "#ffffff90",
                    Radius = 99,
                    Inset = 2,
                    Blur = 1.5f,
                },
                new BoxLayer
                {
                    Fill = "white",
                    Radius = 99,
                    Inset = 5,
                },
            ],
        };
    }
}
