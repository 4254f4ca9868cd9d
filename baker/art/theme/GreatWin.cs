using static Baker.Art.Pieces;

namespace Baker.Art;

/// <summary>What spreads on both sides of a great win's medal, drawn as on the right.</summary>
/// <param name="Icon">A silhouette is made of the game's metal.</param>
/// <param name="Turn">Degrees, clockwise.</param>
/// <param name="Size">Above 1 for an icon that leaves much of its square empty.</param>
internal sealed record Wing(string Icon, bool Mirrored = false, float Turn = 0, float Size = 1);

/// <summary>A great win in the game's own metal, jewels, letters and light. It lies on a sheet of its own, since it is seldom seen.</summary>
internal sealed class GreatWin(Theme theme)
{
    /// <summary>Of all three levels, each once.</summary>
    private const string Letters = "大贏家超級獎至尊巨";

    public IEnumerable<SpriteRecipe> Draw() =>
        [
            .. Letters.Select(letter => Letter($"{letter}")),
            Sprite("wing", 440, 1.25f, [Wing(theme.Wing)]),
            Sprite(
                "medal",
                300,
                1.25f,
                [
                    new BoxLayer
                    {
                        Contour = Contour.Burst,
                        Material = theme.Metal,
                        Bevel = 12,
                        Chisel = true,
                        Shadow = 8,
                    },
                    new BoxLayer
                    {
                        Contour = Contour.Oval,
                        Inset = 34,
                        Material = theme.Gem,
                        Bevel = 70,
                        Light = 0.3f,
                        Rims = [new(theme.Metal, 7)],
                    },
                ]
            ),
            Sprite("banner", 420, 1.25f, [.. Sides.Select(Tail), Plate()]) with
            {
                Size = [420, 150],
                Slice = [90, 0, 90, 0],
            },
            Sprite(
                "light",
                400,
                1,
                [
                    new GlowLayer { Fill = theme.Gem.Tones(0.5f), Focus = 1.2f },
                    new RaysLayer
                    {
                        Fill = theme.Gem.Tones(0.7f),
                        Count = 14,
                        Blur = 1.5f,
                    },
                    new GlowLayer
                    {
                        Fill = theme.Scenery.Glow,
                        Size = [240, 240],
                        Alpha = 0.7f,
                    },
                ]
            ),
        ];

    private static SpriteRecipe Sprite(string name, float side, float scale, Layer[] layers) =>
        new()
        {
            Name = "great_" + name,
            Size = [side, side],
            Pad = 14,
            Scale = scale,
            Sheet = "great",
            Layers = layers,
        };

    /// <summary>The round faces would fill the narrow strokes of the second letter.</summary>
    private Face Face => theme.Logo.Face == Face.Serif ? Face.Serif : Face.Sans;

    private SpriteRecipe Letter(string letter) =>
        Sprite(
            letter,
            244,
            1.5f,
            [
                new LogoLayer
                {
                    Text = letter,
                    Height = 160,
                    Style = theme.Logo with { Face = Face, Arch = 0 },
                },
            ]
        ) with
        {
            // one page with everything would be too large to leave memory between two wins
            Sheet = "great letters",
        };

    private IconLayer Wing(Wing wing) =>
        new()
        {
            Icon = wing.Icon,
            Mirrored = wing.Mirrored,
            Turn = wing.Turn,
            Size = [290 * wing.Size, 290 * wing.Size],
            Material = Icons.IsSilhouette(wing.Icon) ? theme.Metal : null,
            Bevel = 9,
            Rims = [new(theme.Metal, 4, Light: 0.12f)],
            Shadow = 8,
        };

    private BoxLayer Plate() =>
        new()
        {
            Size = [300, 116],
            Radius = 14,
            Material = theme.Gem with { Finish = Finish.Lacquer },
            Light = 0.16f,
            Bevel = 10,
            Rims = [new(theme.Metal, 7)],
            Shadow = 6,
        };

    /// <summary>An end of the ribbon that looks out behind the plate.</summary>
    private ShapeLayer Tail(int side) =>
        new()
        {
            Path = side > 0 ? "M2 18H98L84 50L98 82H2Z" : "M98 18H2L16 50L2 82H98Z",
            Size = [150, 150],
            At = [side * 128, 6],
            Material = theme.Gem with { Finish = Finish.Lacquer },
            Light = 0.26f,
            Rims = [new(theme.Metal, 4)],
            Shadow = 6,
        };
}
