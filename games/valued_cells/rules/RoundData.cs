using Games.Kit;

namespace Games.ValuedCells;

/// <summary>A board with its cash cells, and what the reels make of it before they stop.</summary>
public sealed class RoundData : SeriesRound
{
    public required bool[] g_bArrFastCashLocations { get; init; }

    /// <summary>What each cash cell of the board is worth.</summary>
    public required long g_iFastCash { get; init; }

    /// <summary>The value is so large that it is counted up.</summary>
    public required bool g_bNeedIncrease { get; init; }

    /// <summary>The part of the win that the cash cells pay for themselves.</summary>
    public required long g_iFastCashScore { get; init; }

    /// <summary>The columns that hold nothing but cash cells.</summary>
    public required int[] FullColumns { get; init; }

    /// <summary>The column behind the second free-game icon; -1 if no column can bring the third.</summary>
    public required int g_iForecastIndex { get; init; }

    /// <summary>A line of the tall symbol pays.</summary>
    public bool HasBigIconLine => Array.Exists(g_listLineData, line => line.g_iRepeatIcon == GameData.BIG_ICON_INDEX);
}
