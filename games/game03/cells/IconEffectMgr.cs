using Games.Kit;

namespace Game03;

/// <summary>The icons that celebrate over their cells, each in the ring of what it has won.</summary>
public sealed class IconEffectMgr
{
    private static readonly string[] Rings = ["", "ring_all", "ring_scatter", "ring_line", "ring_line"];

    private readonly SymbolLayer symbols;
    private readonly ShowType[] shown = new ShowType[MissionObj.Cells];

    public IconEffectMgr(SlotScene kit)
    {
        symbols = kit.AddSymbols(RankOf);
        symbols.Init(kit.Shape.Cells, Icon.Flag + 1);
    }

    public enum ShowType
    {
        eNone,

        /// <summary>The whole board wins.</summary>
        eAll,

        /// <summary>A seven that needs no line.</summary>
        eScatter,
        eLine,

        /// <summary>The shop's flag on the great cross.</summary>
        eLogo,
    }

    /// <param name="cells">Those among them that show something else already change over.</param>
    public void Show(IEnumerable<int> cells, int[] icons, ShowType type)
    {
        foreach (var cell in cells)
        {
            symbols.SetIcon(cell, icons[cell]);
            symbols.Symbols[cell].Frame.SpriteName = Rings[(int)type];
            symbols.Win(cell);
            shown[cell] = type;
        }
    }

    public ShowType GetNowShowType(int cell) => shown[cell];

    public void HideAll()
    {
        symbols.Dim(false);
        Array.Clear(shown);
        foreach (var symbol in symbols.Symbols)
            symbol.Shown = false;
    }

    private static SymbolRank RankOf(int icon) =>
        icon switch
        {
            Icon.Flag => SymbolRank.Wild,
            >= Icon.FirstSeven => SymbolRank.Scatter,
            >= Icon.Bell => SymbolRank.High,
            _ => SymbolRank.Low,
        };
}
