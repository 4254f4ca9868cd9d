using System.Numerics;
using Engine;
using Games.Kit;
using static Games.ValuedCells.GameData;

namespace Games.ValuedCells;

/// <summary>What stands over the reels: winning icons, tall symbols that act, and the values of cash cells.</summary>
public sealed class IconAnimation
{
    private readonly SymbolLayer layer;
    private readonly TallSymbol[] talls;
    private readonly ValueOverlay[] values;

    public IconAnimation(SlotScene kit, Vector3[] cells)
    {
        layer = kit.AddSymbols(RankOf);
        layer.Init(cells, m_iSlotIconTypeCount);
        // a tall symbol may reach out of the board
        var window = kit.Symbols.AddNode("Tall");
        window.Add<Panel>(panel => (panel.Depth, panel.Clipping, panel.BaseClip) = (4, Clipping.Soft, kit.Shape.Area));
        talls = Array.ConvertAll(cells, cell => BuildTall(kit, window.AddNode("Cell", cell.X, cell.Y)));
        values = Array.ConvertAll(cells, cell => new ValueOverlay(kit, kit.Symbols, cell));
    }

    /// <summary>A frame goes round each winning cell.</summary>
    public bool HasFrames { get; set; } = true;

    /// <summary>Values have clips of their own for dropping in and for rising; otherwise they only shine.</summary>
    public bool HasTriggers { get; set; } = true;

    /// <param name="looks">The board, with the halves of its tall symbols.</param>
    public void playAnimation(int[] looks, bool[] cells)
    {
        stopAnimation();
        layer.Dim(true);
        foreach (var cell in Marked(cells))
        {
            talls[cell].Place(looks[cell]);
            if (looks[cell] == FAST_CASH_INDEX)
                values[cell].Show(ValueOverlay.Win);
            else if (!TallSymbol.IsHalf(looks[cell]))
            {
                layer.SetIcon(cell, looks[cell]);
                layer.Win(cell, HasFrames);
            }
        }
    }

    public void stopAnimation()
    {
        layer.Dim(false);
        for (var cell = 0; cell < values.Length; cell++)
        {
            Hide(cell);
            values[cell].Hide();
            talls[cell].Node.Active = false;
        }
    }

    /// <summary>Something else stands in the place of this cell's icon.</summary>
    public void Hide(int cell) => layer.Symbols[cell].Shown = false;

    public void setTargetFastCash(long value)
    {
        var text = ViewData.LabelOf(value);
        Array.ForEach(values, overlay => overlay.Text = text);
    }

    public void addInFastCash(int cell) => values[cell].Show(HasTriggers ? ValueOverlay.In : ValueOverlay.Idle);

    public void IncreaseFastCash(bool[] cells)
    {
        foreach (var cell in Marked(cells))
            values[cell].Show(HasTriggers ? ValueOverlay.Add : ValueOverlay.Idle);
    }

    private static IEnumerable<int> Marked(bool[] cells) =>
        Enumerable.Range(0, cells.Length).Where(cell => cells[cell]);

    private static SymbolRank RankOf(int icon) =>
        icon switch
        {
            Wild => SymbolRank.Wild,
            FREE_GAME_INDEX => SymbolRank.Scatter,
            < 4 => SymbolRank.High,
            _ => SymbolRank.Low,
        };

    private static TallSymbol BuildTall(SlotScene kit, Node cell)
    {
        var tall = new TallSymbol(kit, cell);
        tall.Node.Beating(1.07f).AddGlints(0, 0, 110, 200, rate: 8).Depth = 2;
        tall.Head.Node.Swaying(8, 0.35f);
        if (Acting.FramesOf(kit.Art, SymbolNames.Of(BIG_ICON_INDEX)) is { Length: > 0 } frames)
            tall.Head.Node.Add<SpriteSequence>(act =>
                (act.Names, act.FramesPerSecond) = (frames, Acting.FramesPerSecond * 1.5f)
            );
        return tall;
    }
}
