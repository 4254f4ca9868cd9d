using System.Numerics;
using Engine;

namespace Games.Kit;

/// <summary>
/// The symbols that stand over the reels, one for each cell, and the bits that fly out of them when they win.
/// </summary>
public sealed class SymbolLayer : Component
{
    private const int MostBits = 160;

    private static readonly Dictionary<SymbolRank, int> BitsOf = new()
    {
        [SymbolRank.Low] = 2,
        [SymbolRank.High] = 5,
        [SymbolRank.Wild] = 7,
        [SymbolRank.Scatter] = 7,
    };

    /// <summary>Lies over the reels while symbols celebrate, so that they stand out.</summary>
    private Sprite veil = null!;
    private Particles bits = null!;

    /// <summary>How much each icon celebrates. Set by the scene.</summary>
    public Func<int, SymbolRank> RankOf { get; set; } = _ => SymbolRank.Low;

    public Atlas? Art { get; set; }

    public int SymbolSize { get; set; }

    /// <summary>Of the cells that do not win.</summary>
    public float Darkness { get; set; } = 0.5f;

    /// <summary>What is darkened; one rectangle round all cells if left out.</summary>
    public Rect[] Ground { get; set; } = [];

    public SymbolAnimation[] Symbols { get; private set; } = [];

    /// <summary>What does not win is dark.</summary>
    public bool IsDim { get; private set; }

    /// <param name="iconTypeCount">Icons from 0 up to this one may fly as bits.</param>
    public void Init(Vector3[] cells, int iconTypeCount)
    {
        veil = Node.AddNode("Veil").Add<Sprite>(whole => whole.Alpha = 0);
        foreach (var area in Ground.Length > 0 ? Ground : [AreaOf(cells)])
            veil.Node.AddSprite("white", area.CenterX, area.CenterY, (int)area.Width, (int)area.Height).Color =
                Color.FromHex("#100420");
        Lay([.. cells.Select(cell => (cell, 1f))]);
        bits = Node.AddNode("Bits")
            .Add<Particles>(p =>
            {
                (p.Atlas, p.SpriteNames) = (Art, [.. Enumerable.Range(0, iconTypeCount).Select(SymbolNames.Picture)]);
                (p.Life, p.Speed, p.Drag, p.Gravity) = ((0.5f, 1), (120, 420), 1.2f, 520);
                (p.Size, p.Spin, p.Limit, p.Depth) = ((0.14f, 0.3f), (-260, 260), MostBits, 100);
                p.AlphaOverLife = new((0, 1), (0.6f, 1), (1, 0));
            });
    }

    /// <summary>Puts the symbols where the cells of another board lie.</summary>
    public void Lay((Vector3 Middle, float Scale)[] cells)
    {
        var missing = cells.Length - Symbols.Length;
        Symbols =
        [
            .. Symbols,
            .. Enumerable.Range(0, Math.Max(0, missing)).Select(_ => SymbolAnimation.Create(Node, Art, SymbolSize)),
        ];
        foreach (var ((middle, scale), symbol) in cells.Zip(Symbols))
            (symbol.Node.LocalPosition, symbol.Node.LocalScale) = (middle, new(scale, scale, 1));
    }

    public void SetIcon(int cell, int icon) => Symbols[cell].SetIcon(icon, RankOf(icon));

    /// <summary>Lays a symbol over all others.</summary>
    public void Raise(int cell) => Symbols[cell].Node.SiblingIndex = Node.Children.Count - 1;

    /// <summary>Shows a symbol and lets it celebrate.</summary>
    public void Win(int cell, bool withFrame = true)
    {
        var symbol = Symbols[cell];
        symbol.Shown = true;
        symbol.Win();
        Dim(true);
        symbol.Frame.Alpha = withFrame ? 1 : 0;
        Scatter(cell, BitsOf[symbol.Rank]);
    }

    /// <summary>Darkens what does not win, or lets it be.</summary>
    public void Dim(bool dark)
    {
        if (dark != IsDim)
            TweenAlpha.Begin(veil.Node, 0.2f, dark ? Darkness : 0);
        IsDim = dark;
    }

    /// <summary>Throws small pictures out of a cell's symbol, if it is one that may fly.</summary>
    public void Scatter(int cell, int number)
    {
        if (Symbols[cell].Icon >= bits.SpriteNames.Count)
            return;
        var before = bits.Live.Length;
        bits.Emit(number);
        var place = Symbols[cell].Node.LocalPosition;
        foreach (ref var bit in bits.Live[before..])
        {
            bit.Position += new Vector2(place.X, place.Y);
            bit.Picture = Symbols[cell].Icon;
        }
    }

    private Rect AreaOf(Vector3[] cells)
    {
        var (right, bottom) = (cells.Max(cell => cell.X), cells.Min(cell => cell.Y));
        // the cells may come column by column
        var distance = Array.Find(cells, cell => cell.X > cells[0].X).X - cells[0].X;
        return Rect.Around(Vector2.Zero, new(2 * right + distance, -2 * bottom + SymbolSize + 8));
    }
}
