using System.Numerics;
using Engine;
using Games.Kit;

namespace Game73;

/// <summary>The symbols that celebrate over a set of reels, in place of those that stand on them.</summary>
public sealed class SlotEffectMgr
{
    /// <summary>A win has been shown when its symbols have moved twice.</summary>
    private const float TwoPasses = 1.8f;

    private readonly SlotMgr reels;
    private readonly SymbolLayer layer;

    /// <param name="darkness">Of the cells that do not win.</param>
    public SlotEffectMgr(SlotScene kit, Node parent, SlotMgr reels, Vector3[] cells, float darkness)
    {
        this.reels = reels;
        layer = kit.AddSymbols(icon => icon <= (int)enuRatioKind.Bell ? SymbolRank.High : SymbolRank.Low, parent);
        layer.Darkness = darkness;
        layer.Init(cells, GameData.Symbols);
    }

    /// <summary>The cells go on celebrating until the reset.</summary>
    /// <returns>Over when they have been shown long enough.</returns>
    public Wait Play(int[] cells, bool hasLine, bool isOverAll = false)
    {
        foreach (var cell in cells)
        {
            reels.SetUnitAlpha(cell, 0);
            var icon = reels.Board[cell];
            layer.Symbols[cell].SetIcon(icon, isOverAll ? SymbolRank.High : layer.RankOf(icon));
            layer.Win(cell, withFrame: hasLine);
        }
        return Wait.Seconds(cells.Length > 0 ? TwoPasses : 0);
    }

    public void ResetEffect()
    {
        reels.SetIconAlpha(1);
        layer.Dim(false);
        foreach (var symbol in layer.Symbols)
            symbol.Shown = false;
    }
}
