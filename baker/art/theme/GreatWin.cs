using static Baker.Art.Pieces;

namespace Baker.Art;

/// <summary>What spreads on both sides of a great win's medal, drawn as on the right.</summary>
/// <param name="Material">Of a silhouette; without one it is made of the game's metal.</param>
/// <param name="Turn">Degrees, clockwise.</param>
/// <param name="Size">Above 1 for an icon that leaves much of its square empty.</param>
internal sealed record Wing(
    string Icon,
    Material? Material = null,
    bool Mirrored = false,
    float Turn = 0,
    float Size = 1
);

/// <summary>A great win in the game's own metal, jewels, letters and light. It lies on sheets of its own, since it is seldom seen.</summary>
internal sealed class GreatWin(Theme theme)
{
    /// <summary>Of all three levels, each once.</summary>
    private const string Letters = "大贏家超級獎至尊巨";

    private const float MedalSize = 400;

    /// <summary>The round faces would fill the narrow strokes of the second letter.</summary>
    private Face Face => theme.Logo.Face == Face.Serif ? Face.Serif : Face.Sans;

    public IEnumerable<SpriteRecipe> Draw(Lettering lettering) =>
        [
            .. Letters.Select(letter => Letter($"{letter}", $"{letter}", 244, 160, Face)),
            .. Enumerable.Range(0, 10).Select(digit => Digit($"{digit}", $"{digit}", lettering)),
            Digit("comma", ",", lettering),
            Sprite("wing", 440, 440, 1.25f, Wing(theme.Wing)),
            Shine("feather", 420, [.. Feathers()]),
            Shine("pinion", 420, [.. Pinions()]),
            Shine("sun", 560, Sun()),
            Sprite("medal", MedalSize, MedalSize, 1.25f, [.. Medal()]),
            Sprite("banner", 420, 190, 1.25f, [.. Sides.Select(Tail), Plate()]) with
            {
                Slice = [110, 0, 110, 0],
            },
            Sprite("light", 500, 500, 1, [.. Light()]),
        ];

    private static SpriteRecipe Sprite(string name, float width, float height, float scale, params Layer[] layers) =>
        new()
        {
            Name = "great_" + name,
            Size = [width, height],
            Pad = 14,
            Scale = scale,
            Sheet = "great",
            Layers = layers,
        };

    /// <summary>What only the higher levels show.</summary>
    private static SpriteRecipe Shine(string name, float size, params Layer[] layers) =>
        Sprite(name, size, size, size < 500 ? 1.25f : 1, layers) with
        {
            Sheet = "great shine",
        };

    private SpriteRecipe Letter(string name, string text, float width, float height, Face face) =>
        Sprite(
            name,
            width,
            height * 1.5f,
            1.25f,
            new LogoLayer
            {
                Text = text,
                Height = height,
                Style = theme.Logo with { Face = face, Arch = 0 },
            }
        ) with
        {
            // one page with everything would be too large to leave memory between two wins
            Sheet = "great letters",
        };

    private SpriteRecipe Digit(string name, string text, Lettering lettering)
    {
        const float height = 124;
        var width = lettering.Width(char.IsDigit(text[0]) ? "0" : text, theme.DigitFace, height);
        // next to no margin: they stand in a row
        return Letter("digit_" + name, text, MathF.Ceiling(width) + 36, height, theme.DigitFace) with { Pad = 2 };
    }

    /// <summary>The game's colour, brightest and warm in the middle.</summary>
    private IEnumerable<Layer> Light() =>
        [
            new GlowLayer { Fill = theme.Gem.Tones(0.34f), Focus = 0.4f },
            new RaysLayer
            {
                Fill = theme.Gem.Tones(0.54f),
                Count = 16,
                Blur = 1,
            },
            new GlowLayer
            {
                Fill = "#ffb838",
                Size = [360, 360],
                Focus = 1.6f,
                Alpha = 0.75f,
            },
            new GlowLayer { Fill = "#fff0b8", Size = [170, 170] },
        ];

    /// <summary>A field of light in the game's colour, on which the hero stands, within jewels.</summary>
    private IEnumerable<Layer> Medal() =>
        [
            new BoxLayer
            {
                Contour = Contour.Burst,
                Material = theme.Metal,
                Bevel = 14,
                Chisel = true,
                Shadow = 8,
            },
            new ClipLayer
            {
                Contour = Contour.Oval,
                Inset = 56,
                Layers =
                [
                    new BoxLayer
                    {
                        Fill = theme.Gem.Tones(0.72f, 0.46f, 0.2f),
                        Radial = true,
                        Radius = 0,
                    },
                    new RaysLayer { Alpha = 0.4f, Inset = -40 },
                ],
            },
            new RingLayer
            {
                Contour = Contour.Oval,
                Inset = 36,
                Width = 26,
                Material = theme.Gem with { Finish = Finish.Lacquer },
                Light = 0.2f,
                Rims = [new(theme.Metal, 5)],
                Shadow = 4,
            },
            new ChainLayer
            {
                Count = 24,
                Inset = 49,
                Layers = [Jewel(0, 0, 6, "pearl", theme.Metal)],
            },
        ];

    /// <summary>In the manner of the letters, so that it belongs to them.</summary>
    private IconLayer Wing(Wing wing) =>
        new()
        {
            Icon = wing.Icon,
            Mirrored = wing.Mirrored,
            Turn = wing.Turn,
            Size = [290 * wing.Size, 290 * wing.Size],
            Material = Icons.IsSilhouette(wing.Icon) ? wing.Material ?? theme.Metal : null,
            Bevel = 9,
            Rims = [new(theme.Logo.Rim, 9, Light: 0.07f), new(theme.Logo.Edge, 5, Light: 0.6f)],
            Shadow = 8,
        };

    private IEnumerable<Layer> Feathers() =>
        theme.Plume == Plume.Feather
            ? [Feathers(new("g:feathered-wing", Mirrored: true), theme.Metal, light: 0.66f)]
            : Plumes.Fan(theme.Plume, theme.Metal, light: 0.66f, turn: 34, spread: 64);

    private IEnumerable<Layer> Pinions() =>
        theme.Plume == Plume.Feather
            ? [Feathers(new("g:liberty-wing", Turn: -14, Size: 0.9f), Dull(theme.Metal), light: 0.6f)]
            : Plumes.Fan(theme.Plume, Dull(theme.Metal), light: 0.6f, turn: 30, spread: 66);

    /// <summary>Of metal alone, in two lines: further wings behind the first.</summary>
    private static IconLayer Feathers(Wing wing, Material metal, float light) =>
        new()
        {
            Icon = wing.Icon,
            Mirrored = wing.Mirrored,
            Turn = wing.Turn,
            // a smaller one stays at the medal
            At = [(wing.Size - 1) * 340, 0],
            Size = [420 * wing.Size, 420 * wing.Size],
            Material = metal,
            Light = light,
            Bevel = 16,
            Rims = [new(metal, 3, Light: 0.86f), new(metal, 3, Light: 0.14f)],
            Shadow = 8,
        };

    /// <summary>Without its brightest and darkest lights, so that it stays behind what shines.</summary>
    private static Material Dull(Material metal) =>
        metal with
        {
            Ramp = new(new[] { 0.12f, 0.3f, 0.44f, 0.54f, 0.6f, 0.66f }.Select(light => metal.Tone(light))),
        };

    private ShapeLayer Sun()
    {
        const int points = 48;
        // every fourth ray is long, and those between them shorter
        var outline = Enumerable
            .Range(0, points)
            .Select(i =>
                (
                    Turn: i * MathF.Tau / points,
                    Reach: i % 4 == 0 ? 50
                    : i % 2 == 0 ? 43
                    : 28
                )
            )
            .Select(ray =>
                FormattableString.Invariant(
                    $"{50 + ray.Reach * MathF.Sin(ray.Turn)} {50 - ray.Reach * MathF.Cos(ray.Turn)}"
                )
            );
        return new()
        {
            Path = $"M{string.Join('L', outline)}Z",
            Material = theme.Metal,
            Bevel = 12,
            Chisel = true,
            Rims = [new(theme.Metal, 4, Light: 0.2f)],
            Shadow = 8,
        };
    }

    private BoxLayer Plate() =>
        new()
        {
            Size = [300, 148],
            Radius = 22,
            Material = theme.Gem with { Finish = Finish.Lacquer },
            Light = 0.14f,
            Bevel = 10,
            Rims = [new(theme.Metal, 8)],
            Shadow = 6,
        };

    /// <summary>An end of the ribbon that looks out behind the plate.</summary>
    private ShapeLayer Tail(int side) =>
        new()
        {
            Path = side > 0 ? "M2 18H98L84 50L98 82H2Z" : "M98 18H2L16 50L2 82H98Z",
            Size = [150, 180],
            At = [side * 128, 6],
            Material = theme.Gem with { Finish = Finish.Lacquer },
            Light = 0.26f,
            Rims = [new(theme.Metal, 4)],
            Shadow = 6,
        };
}
