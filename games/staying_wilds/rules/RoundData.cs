using Games.Kit;

namespace Games.StayingWilds;

/// <summary>One board and all that follows from it.</summary>
public sealed class RoundData
{
    /// <summary>Column + width x row. The board rewrites special free-game icons that have become wilds.</summary>
    public required int[] g_iArrIcons { get; init; }

    /// <summary>What moves: the cells of winning lines, and the icons that start free games.</summary>
    public required bool[] g_bArrAnimatingStatus { get; init; }

    /// <summary>The icons that start free games.</summary>
    public required bool[] g_bArrEnterFreeGameIcon { get; init; }

    /// <summary>Special free-game icons that turn wild; only when free games start.</summary>
    public required bool[] g_barrSpecialFreeGameIcon { get; init; }

    /// <summary>Icons that stay over the reels while the next round spins.</summary>
    public required bool[] g_barrDonCloseIcon { get; init; }

    public required LineData[] g_listLineData { get; init; }

    public bool g_bHasAni { get; init; }

    public bool g_bHasFreeGame { get; init; }

    public int g_iAddFreeGameCount { get; init; }

    public long g_lScore { get; init; }
}
