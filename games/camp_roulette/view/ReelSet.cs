/*
 * Runs the reels of a board and the layer of symbols that celebrates over them. A spin goes
 * through startAllSlots, setSlotTarget and StopInPairs, after which playIconAnimation may raise
 * the winning cells. The icons last handed in are kept in a shared field, from which both the
 * landing sound and the celebration read, so the target must be set before the reels stop.
 * Starting again calls Rest, which clears what the last celebration left.
 */
using System.Collections;
using Engine;
using Games.Kit;

namespace Games.CampRoulette;

/// <summary>The six reels, which stop in pairs from the outside in, and the symbols that celebrate over them.</summary>
public sealed class ReelSet
{
    private const float MaskAlpha = 0.6f;

    /// <summary>For each pair, from the end of the spin time.</summary>
    private static readonly int[] StopTicks = [2, 10, 18];

    private readonly ReelMgr m_ReelMgr;
    private readonly SymbolLayer m_iconAnimation;
    private readonly SoundMgr m_SoundMgr;
    private readonly bool hidesAnimatedCells;
    /// <summary>
    /// The icons column after column: with 3 rows, say, column 2 holds cells 6 to 8. The caller's
    /// array is kept itself, not a copy, so it must not be changed afterwards.
    /// </summary>
    private int[] board = new int[Messages.Cells];

    public ReelSet(SlotScene kit, CampRouletteGame game, SoundMgr sounds)
    {
        var shape = kit.Shape;
        (m_SoundMgr, hidesAnimatedCells) = (sounds, game.HidesAnimatedCells);
        m_ReelMgr = kit.AddReels<Reel>(reel => reel.LandsAbruptly = game.LandsWithLastTarget);
        m_ReelMgr.ByColumns = true;
        m_ReelMgr.Init(shape);
        m_ReelMgr.ColumnLanded.Add(PlayStopSlotSound);
        m_iconAnimation = kit.AddSymbols(RankOf);
        m_iconAnimation.Darkness = MaskAlpha;
        m_iconAnimation.Init(shape.CellsByColumns, Icon.ANY_SEVEN);
    }

    public void setSlotIcons(int[] icons) => m_ReelMgr.SetIcon(board = icons);

    public void setSlotTarget(int[] icons) => m_ReelMgr.SetSloatTarget(board = icons);

    public void startAllSlots()
    {
        Rest();
        m_ReelMgr.StartAllReel();
        m_SoundMgr.playSound(ESound.ROLLING);
    }

    /// <summary>Ends when the last reel is at rest.</summary>
    public IEnumerator StopInPairs()
    {
        for (var pair = 0; pair < StopTicks.Length; pair++)
        {
            // The ticks count from the start, so each wait is the difference to the one before: 2,
            // 8 and 8 frames. For the first pair, index -1 gives the default 0.
            yield return Wait.Frames(StopTicks[pair] - StopTicks.ElementAtOrDefault(pair - 1));
            m_ReelMgr.StopTargetReel(pair);
            // The mirror of the left column: with six columns the pairs are 0 and 5, 1 and 4, 2
            // and 3.
            m_ReelMgr.StopTargetReel(GameData.Shape.Columns - 1 - pair);
        }
        yield return Wait.While(() => !m_ReelMgr.IsAtRest);
    }

    /// <summary>Bonus symbols lie over their neighbours. The other cells are dimmed until the next spin.</summary>
    public void playIconAnimation(bool[] cells)
    {
        // Symbols and hidden cells of an earlier celebration would otherwise stay beside the new
        // ones.
        stopIconAnimation();
        if (hidesAnimatedCells)
            m_ReelMgr.SetSloatDisable(cells);
        var winning = Enumerable.Range(0, cells.Length).Where(cell => cells[cell]);
        // False sorts before true, so bonus symbols are raised last and end up on top. The sort is
        // stable: of cells 1, 4 and 7 with a bonus in 1, the order is 4, 7, 1.
        foreach (var cell in winning.OrderBy(cell => board[cell] == Icon.BONUS_INDEX))
        {
            m_iconAnimation.SetIcon(cell, board[cell]);
            m_iconAnimation.Raise(cell);
            m_iconAnimation.Win(cell);
        }
    }

    /// <summary>
    /// Brings the reels' own cells back and hides the symbols over them, but does not lift the
    /// dimming. Rest does that.
    /// </summary>
    public void stopIconAnimation()
    {
        m_ReelMgr.EnableAllSloat();
        foreach (var symbol in m_iconAnimation.Symbols)
            symbol.Shown = false;
    }

    /// <summary>No icon celebrates, and none is dark.</summary>
    public void Rest()
    {
        stopIconAnimation();
        m_iconAnimation.Dim(false);
    }

    /// <summary>
    /// The tests run from the top, so an icon that meets several takes the first rank that fits.
    /// </summary>
    private static SymbolRank RankOf(int icon) =>
        Icon.IsWild(icon) ? SymbolRank.Wild
        : Icon.IsException(icon) ? SymbolRank.Scatter
        : Icon.IsLuckySeven(icon) ? SymbolRank.High
        : SymbolRank.Low;

    private void PlayStopSlotSound(int column)
    {
        var hasBonus = board.AsSpan(column * GameData.Shape.Rows, GameData.Shape.Rows).Contains(Icon.BONUS_INDEX);
        m_SoundMgr.playSound(hasBonus ? ESound.STOP_SLOT_WITH_BONUS_ICON : ESound.STOP_SLOT_WITH_NORMAL_ICON);
    }
}
