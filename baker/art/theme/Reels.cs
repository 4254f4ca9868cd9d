/*
 * Builds the sprite that lies behind the symbols, as large as the board. Draw picks one of five
 * painters by the kind of ground and clips what it returns if the theme has an outline. The
 * painters measure from the board's middle: Middles spreads centres evenly about zero, and Columns
 * holds those of the columns. The fields are worked out once from the theme, while colours and
 * columns are computed at each use.
 */
namespace Baker.Art;

/// <summary>Draws what lies under a board's symbols.</summary>
internal sealed class Reels(Theme theme)
{
    /// <summary>
    /// A ground named by the cabinet wins; without one a machine gets drums and any other build
    /// strips.
    /// </summary>
    private readonly Ground ground =
        theme.Cabinet.Ground ?? (theme.Cabinet.Build == Build.Machine ? Ground.Drums : Ground.Strips);
    private readonly float width = theme.Board[2];
    private readonly float height = theme.BoardSize.Height;
    private readonly Outline? outline = Outline.Of(theme);

    /// <summary>
    /// The cabinet's own colours come first, whatever the ground; only without them does the ground
    /// matter.
    /// </summary>
    private Colours Fill => theme.Cabinet.Reels ?? (ground == Ground.Drums ? "cream" : theme.Gem.Tones(0, 0.1f, 0));

    private IEnumerable<float> Columns => Middles((int)theme.Board[0], width);

    /// <summary>
    /// With Build.None the sprite has no layers but is still made, so its name and size exist in
    /// the atlas.
    /// </summary>
    public SpriteRecipe Draw(string name) =>
        new()
        {
            Name = name,
            Size = [theme.BoardSize.Width, height],
            Scale = 1.25f,
            Layers =
                theme.Cabinet.Build == Build.None ? []
                : outline == null ? [.. DrawGround()]
                : [outline.Clip([.. DrawGround()])],
        };

    private IEnumerable<Layer> DrawGround() =>
        ground switch
        {
            Ground.Drums => Drums(),
            Ground.Cells => Cells(),
            Ground.Glass => Glass(),
            Ground.Felt => Felt(),
            _ => Strips(),
        };

    /// <summary>
    /// Half of count - 1 is taken as a float, so that even counts are centred too: 5 steps of 140
    /// give -280, -140, 0, 140, 280, and 4 give -210, -70, 70, 210. A count of zero gives nothing.
    /// </summary>
    private static IEnumerable<float> Middles(int count, float step) =>
        Enumerable.Range(0, count).Select(i => step * (i - (count - 1) / 2f));

    private IEnumerable<Layer> Strips() =>
        [new BoxLayer { Fill = Fill, Radius = 0 }, .. Columns.Select(x => SideShade(x, "#00000070")), .. Dividers(4)];

    /// <summary>
    /// The ink bars come before the metal dividers at the same places: 13 wide under 6, they show
    /// 3.5 on either side.
    /// </summary>
    private IEnumerable<Layer> Drums() =>
        [
            new BoxLayer { Fill = Fill, Radius = 0 },
            new BoxLayer
            {
                Fill = Colours.Parse(
                    "#100818d0",
                    "#10081850",
                    "#10081810",
                    "#ffffff30",
                    "#ffffff00",
                    "#10081808",
                    "#10081820",
                    "#10081860",
                    "#100818d8"
                ),
                Radius = 0,
            },
            .. Columns.Select(x => SideShade(x, "#20102050")),
            .. Columns.Skip(1).Select(x => Pieces.Bar(x - width / 2, 0, 13, height + 20, "ink")),
            .. Dividers(6),
        ];

    /// <summary>
    /// A box is 8 smaller than its cell, so neighbours stay 8 apart: 132 in a cell of 140.
    /// </summary>
    private IEnumerable<Layer> Cells() =>
        [
            new BoxLayer
            {
                Material = theme.Stone,
                Light = 0.22f,
                Inset = -10,
            },
            .. from column in Columns.Index()
            from y in MiddlesIn(column.Index)
            select new BoxLayer
            {
                At = [column.Item, y],
                Size = [width - 8, theme.Board[3] - 8],
                Radius = 10,
                Fill = Fill,
                Sunk = 6,
                Rims = [new(theme.Metal, 1.6f, Light: 0.36f)],
            },
        ];

    /// <summary>
    /// Columns that Open doesn't reach have the board's usual rows: with [2] on a board of three
    /// rows, column 0 has two cells and the others three. A shorter column stays centred, at -70
    /// and 70 for cells 140 high.
    /// </summary>
    private IEnumerable<float> MiddlesIn(int column)
    {
        var open = theme.Cabinet.Open;
        return Middles(column < open.Length ? open[column] : (int)theme.Board[1], theme.Board[3]);
    }

    private IEnumerable<Layer> Glass() =>
        [
            new BoxLayer
            {
                Fill = Fill,
                Radius = 0,
                Alpha = 0.78f,
            },
            .. Columns
                .Skip(1)
                .Select(x => new GlowLayer
                {
                    At = [x - width / 2, 0],
                    Size = [4, height * 1.1f],
                    Fill = theme.Metal.Tones(0.7f),
                    Focus = 1,
                }),
        ];

    /// <summary>
    /// Neither Fill nor Columns is used here, so the cabinet's reel colours have no effect on felt.
    /// </summary>
    private IEnumerable<Layer> Felt() =>
        [
            new BoxLayer
            {
                Material = theme.Gem with { Finish = Finish.Cloth },
                Light = 0.28f,
                Inset = -10,
            },
            new BoxLayer
            {
                Fill = Colours.Parse("#00000000", "#00000020", "#000000a0"),
                Radial = true,
                Radius = 0,
            },
        ];

    /// <summary>
    /// Skipping the first column and going half a cell left gives the inner borders alone: -210,
    /// -70, 70 and 210 for five columns of 140, none for a single one.
    /// </summary>
    private IEnumerable<Layer> Dividers(float thickness) =>
        Columns.Skip(1).Select(x => Pieces.Bar(x - width / 2, 0, thickness, height + 20, theme.Metal, shadow: 2));

    /// <summary>
    /// Width and height are swapped because the box is turned by 90 degrees, which brings the dark
    /// ends of the gradient to the column's left and right. The four clear stops between them keep
    /// the middle free.
    /// </summary>
    private BoxLayer SideShade(float x, string dark) =>
        new()
        {
            At = [x, 0],
            Size = [height, width],
            Turn = 90,
            Radius = 0,
            Fill = Colours.Parse([dark, .. Enumerable.Repeat("#00000000", 4), dark]),
        };
}
