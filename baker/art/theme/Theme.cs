using System.Text.Json.Nodes;
using System.Text.Json.Serialization;
using SkiaSharp;

namespace Baker.Art;

/// <summary>A game's world: everything that its scene is built from.</summary>
internal sealed record Theme
{
    /// <summary>The canvas at 21:9 is no wider, and at 4:3 no higher.</summary>
    public const float Widest = 1720;
    public const float Highest = 960;

    public required string Name { get; init; }

    /// <summary>What the world is about; for people only.</summary>
    public string? Idea { get; init; }

    /// <summary>Of rails, rims and ornaments.</summary>
    public Material Metal { get; init; } = "gold";

    /// <summary>Of the cabinet's body and the bars.</summary>
    public Material Stone { get; init; } = "basalt";

    /// <summary>Of jewels, buttons and plaques.</summary>
    public Material Gem { get; init; } = "ruby";

    /// <summary>Of letter symbols and digits.</summary>
    public Face Face { get; init; } = Face.Poster;

    public Logo Logo { get; init; } = new();

    /// <summary>Columns, rows, and the width and height of a cell.</summary>
    public float[] Board { get; init; } = [5, 3, 140, 140];

    public Cabinet Cabinet { get; init; } = new();

    public Plates Plates { get; init; } = new();

    /// <inheritdoc cref="Art.Wing"/>
    public Wing Wing { get; init; } = new("g:liberty-wing");

    /// <inheritdoc cref="Art.Plume"/>
    public Plume Plume { get; init; }

    public required SceneryLayer Scenery { get; init; }

    /// <summary>For each feature, those parts of this theme that differ while it runs.</summary>
    public Dictionary<string, JsonObject> Features { get; init; } = [];

    public Symbol[] Symbols { get; init; } = [];

    /// <summary>Further sets of symbols, as of a bonus board; their names start with the set's.</summary>
    public Dictionary<string, Symbol[]> More { get; init; } = [];

    public Dictionary<string, Character> Characters { get; init; } = [];

    /// <summary>Further sets of digits, by their names, in other materials: "great" makes "great_0" and so on.</summary>
    [JsonPropertyName("figures")]
    public Dictionary<string, Material> DigitSets { get; init; } = [];

    /// <summary>Lettered like the logo.</summary>
    public string[] Words { get; init; } = [];

    /// <summary>Whatever else the game needs, in the groups that <see cref="SpriteGroups"/> reads. One with the name of a usual sprite takes its place.</summary>
    public JsonNode? Sprites { get; init; }

    /// <summary>Notes for whoever composes the game's music and builds its features.</summary>
    public string? Music { get; init; }

    /// <summary>The digits of the antique face differ in height, which makes an amount hard to read.</summary>
    internal Face DigitFace => Face == Face.Antique ? Face.Serif : Face;

    internal SKSize BoardSize =>
        Board is [var columns, var rows, var width, var height]
            ? new(columns * width, rows * height)
            : throw new BakeException("\"board\" takes columns, rows, and the width and height of a cell.");

    public IEnumerable<SpriteRecipe> Draw(Easel easel) =>
        [
            DrawScenery(ending: ""),
            .. DrawCabinet(ending: ""),
            .. new Fittings(this).Draw(easel.Lettering),
            .. new GreatWin(this).Draw(easel.Lettering),
            .. Symbols.SelectMany(symbol => symbol.Draw(prefix: "", this, easel)),
            .. More.SelectMany(set =>
                set.Value.SelectMany(symbol => symbol.Draw(set.Key.Replace(' ', '_') + "_", this, easel))
            ),
            .. Characters.SelectMany(character => character.Value.Draw(character.Key, this, easel)),
        ];

    public SpriteRecipe DrawScenery(string ending)
    {
        Scenery.Zoom ??= 1;
        Scenery.Seed += Name.Sum(letter => letter) % 1000;
        return new()
        {
            Name = "scenery" + ending,
            Size = [Widest, Highest],
            Scale = 1,
            Sheet = "scenery" + ending,
            Layers = [Scenery],
        };
    }

    public IEnumerable<SpriteRecipe> DrawCabinet(string ending) =>
        new[] { new Frame(this).Draw("frame" + ending), new Reels(this).Draw("reels" + ending) }.Select(sprite =>
            sprite with
            {
                Sheet = ending,
            }
        );
}
