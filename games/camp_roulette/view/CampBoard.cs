using System.Collections;
using Engine;
using Games.Kit;

namespace Games.CampRoulette;

/// <summary>A board whose six reels stop in pairs from the outside in.</summary>
public sealed class CampBoard(SlotScene kit, CampRouletteGame game)
    : Board(
        kit,
        kit.AddReels<Reel>(reel => reel.LandsAbruptly = game.LandsWithLastTarget),
        new(Icon.ANY_SEVEN, RankOf) { Darkness = 0.6f }
    )
{
    /// <summary>For each pair, from the end of the spin time.</summary>
    private static readonly int[] StopTicks = [2, 10, 18];

    /// <summary>Ends when the last reel is at rest.</summary>
    public IEnumerator StopInPairs()
    {
        yield return Turns.At(StopTicks, StopPair);
        yield return Wait.While(() => !IsAtRest);

        void StopPair(int pair)
        {
            Reels.StopTargetReel(pair);
            Reels.StopTargetReel(Shape.Columns - 1 - pair);
        }
    }

    /// <summary>Bonus symbols lie over their neighbours.</summary>
    public override void Celebrate(bool[] cells)
    {
        base.Celebrate(cells);
        if (!game.HidesAnimatedCells)
            Reels.EnableAllSloat();
        for (var cell = 0; cell < cells.Length; cell++)
            if (cells[cell] && Icons[cell] == Icon.BONUS_INDEX)
                Symbols.Raise(cell);
    }

    public bool HasBonusIcon(int column) => Shape.Form.Column(Icons, column).Contains(Icon.BONUS_INDEX);

    protected override void Celebrate(int cell)
    {
        base.Celebrate(cell);
        Symbols.Raise(cell);
    }

    private static SymbolRank RankOf(int icon) =>
        Icon.IsWild(icon) ? SymbolRank.Wild
        : Icon.IsException(icon) ? SymbolRank.Scatter
        : Icon.IsLuckySeven(icon) ? SymbolRank.High
        : SymbolRank.Low;
}
