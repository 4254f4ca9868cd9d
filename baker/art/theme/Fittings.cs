using static Baker.Art.Pieces;

namespace Baker.Art;

/// <summary>What every game has beside its board, in its own materials: logo, digits, bars, plaques, buttons.</summary>
internal sealed class Fittings(Theme theme)
{
    private static readonly string[] ButtonStates = ["", "_hover", "_press", "_off"];

    private static readonly (string Name, string Text)[] Digits =
    [
        .. Enumerable.Range(0, 10).Select(digit => ($"{digit}", $"{digit}")),
        ("comma", ","),
        ("dot", "."),
        ("plus", "+"),
        ("percent", "%"),
        ("dollar", "$"),
        ("x", "x"),
        ("k", "K"),
        ("m", "M"),
    ];

    private readonly Material metal = theme.Metal;
    private readonly Material stone = theme.Stone;
    private readonly Material gem = theme.Gem;

    /// <summary>White texts stand on the bars: where the stone is pale they take the gem's colour.</summary>
    private Material Bars => stone.Ramp[0.2f].Length() < 0.6f ? stone : stone with { Ramp = gem.Ramp };

    public IEnumerable<SpriteRecipe> Draw(Lettering lettering) =>
        [
            Title(lettering),
            .. theme.Words.Select(word => Word("word_" + word, word, theme.Logo with { Arch = 0 }, lettering)),
            .. theme
                .DigitSets.Prepend(new("digit", theme.Logo.Fill))
                .SelectMany(set =>
                    Digits.Select(digit => Digit($"{set.Key}_{digit.Name}", digit.Text, set.Value, lettering))
                ),
            Bar("bar_top", 72, rail: 1),
            Bar("bar_bottom", 110, rail: -1),
            Plaque(),
            Sprite("window", 200, 200, Pane(inset: 14, radius: 16), Border(24, 28, Contour.Rounded, inset: 8)) with
            {
                Slice = [56],
            },
            Sprite(
                "field",
                96,
                56,
                new BoxLayer
                {
                    Fill = Bars.Tones(0, 0.07f),
                    Radius = 12,
                    Inset = 5,
                    Sunk = 5,
                    Rims = [new(metal, 3.5f)],
                }
            ) with
            {
                Slice = [22],
            },
            Sprite(
                "bezel",
                160,
                160,
                new RingLayer
                {
                    Contour = Contour.Oval,
                    Width = 13,
                    Inset = 4,
                    Material = metal,
                    Shadow = 3,
                }
            ),
            Sprite("ribbon", 420, 84, Gem(Contour.Hexagon, radius: 24, inset: 13, light: 0.24f)) with
            {
                Slice = [60, 0, 60, 0],
            },
            Sprite("button", 200, 76, Gem(Contour.Rounded, radius: 99, inset: 11, light: 0.42f)) with
            {
                Slice = [40, 0, 40, 0],
                States = ButtonStates,
            },
            Sprite("round", 72, 72, Jewel(0, 0, 25, gem, metal)) with
            {
                States = ButtonStates,
            },
            Sprite(
                "win_frame",
                120,
                120,
                new RingLayer
                {
                    Inset = 10,
                    Radius = 16,
                    Width = 5,
                    Material = metal,
                    Light = 0.72f,
                    Halo = metal.Tones(0.62f),
                }
            ) with
            {
                Slice = [44],
            },
            Sprite(
                "line",
                32,
                16,
                new BoxLayer
                {
                    Fill = "#ffffff90",
                    Inset = 2,
                    Blur = 1.5f,
                },
                new BoxLayer { Fill = "white", Inset = 5 }
            ) with
            {
                Slice = [8, 0, 8, 0],
            },
        ];

    private static SpriteRecipe Sprite(string name, float width, float height, params Layer[] layers) =>
        new()
        {
            Name = name,
            Size = [width, height],
            Layers = layers,
        };

    private static SpriteRecipe Word(string name, string text, Logo style, Lettering lettering) =>
        Sprite(
            name,
            MathF.Ceiling(lettering.Width(text, style.Face, 58)) + 44,
            92,
            new LogoLayer
            {
                Text = text,
                Style = style,
                Height = 58,
            }
        );

    private SpriteRecipe Title(Lettering lettering)
    {
        const float height = 66;
        var width = Math.Min(lettering.Width(theme.Name, theme.Logo.Face, height) + 24, 430);
        return Sprite(
            "title",
            640,
            130,
            [
                .. from side in Sides
                where theme.Cabinet.Crest != null
                select Ornament(theme.Cabinet.Crest!, side * (width / 2 + 40), 4, 88, metal, mirrored: side < 0),
                new LogoLayer
                {
                    Text = theme.Name,
                    Style = theme.Logo,
                    Height = height,
                    Size = [width, height],
                },
            ]
        );
    }

    private SpriteRecipe Digit(string name, string text, Material material, Lettering lettering) =>
        Sprite(
            name,
            MathF.Ceiling(lettering.Width(char.IsDigit(text[0]) ? "0" : text, theme.DigitFace, 52)) + 13,
            64,
            new TextLayer
            {
                Text = text,
                Face = theme.DigitFace,
                Height = 52,
                Material = material,
                Light = 0.68f,
                Rims = [new(theme.Logo.Rim, 3.5f, Light: 0.08f)],
            }
        );

    /// <param name="rail">On the lower edge (1) or the upper one (-1).</param>
    private SpriteRecipe Bar(string name, float height, int rail) =>
        Sprite(
            name,
            Theme.Widest,
            height,
            new BoxLayer
            {
                Material = Bars,
                Light = 0.2f,
                Inset = -20,
            },
            new BoxLayer { Fill = Colours.Parse("#00000020", "#00000070"), Radius = 0 },
            Pieces.Bar(0, rail * (height / 2 - 3), Theme.Widest + 40, 6, metal)
        ) with
        {
            Scale = 1,
        };

    private SpriteRecipe Plaque()
    {
        var (contour, cabinet) = (theme.Cabinet.Plaque, theme.Cabinet);
        return Sprite(
            "plaque",
            640,
            400,
            [
                Pane(inset: 34, radius: 56, contour),
                new RaysLayer
                {
                    Fill = gem.Tones(0.6f),
                    Alpha = 0.22f,
                    Size = [520, 310],
                    Count = 20,
                },
                Border(24, 60, contour, inset: 22),
                .. Sides.Select(side =>
                    cabinet.Corner is { } corner
                        ? Ornament(corner, side * 280, 0, 76, metal, side > 0)
                        : Jewel(side * 286, 0, 15, gem, metal)
                ),
                .. from side in Sides
                where cabinet.Crest != null
                select Ornament(cabinet.Crest!, side * 54, -158, 80, metal, mirrored: side < 0),
                Jewel(0, -164, 18, gem, metal),
                Jewel(0, 166, 12, gem, metal),
            ]
        ) with
        {
            Scale = 1.5f,
        };
    }

    private BoxLayer Pane(float inset, float radius, Contour contour = Contour.Rounded) =>
        new()
        {
            Contour = contour,
            Radius = radius,
            Inset = inset,
            Fill = gem.Tones(0.17f, 0.06f, 0),
            Radial = true,
        };

    private RingLayer Border(float width, float radius, Contour contour, float inset) =>
        new()
        {
            Contour = contour,
            Radius = radius,
            Inset = inset,
            Width = width - 6,
            Material = stone,
            Rims = [new(metal, 4.5f)],
            Shadow = inset / 4,
        };

    private BoxLayer Gem(Contour contour, float radius, float inset, float light) =>
        new()
        {
            Contour = contour,
            Radius = radius,
            Inset = inset,
            Material = gem with { Finish = Finish.Lacquer },
            Light = light,
            Bevel = 12,
            Rims = [new(metal, 5)],
            Shadow = 3,
        };
}
