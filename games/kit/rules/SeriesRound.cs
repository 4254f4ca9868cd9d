namespace Games.Kit;

/// <summary>One board of a spin and what it wins. Cells count column by column, each from the top.</summary>
public abstract class SeriesRound
{
    public required int[] g_iArrIcons { get; init; }

    public required LineData[] g_listLineData { get; init; }

    /// <summary>The cells that celebrate when the win is shown.</summary>
    public required bool[] g_bArrAnimatingStatus { get; init; }

    /// <summary>The cells that count for free games.</summary>
    public required bool[] g_bArrFreeGameLocations { get; init; }

    /// <summary>The free games that this board awards.</summary>
    public required int g_iFreeGameCount { get; init; }

    public required long g_lScore { get; init; }

    public int[] LineIndexes => Array.ConvertAll(g_listLineData, line => line.g_iLineIndex);
}

/// <summary>A spin: its own board, and one for each free game.</summary>
/// <param name="Win">Of all its boards, also when it is resumed.</param>
public sealed record Series<TRound>(long? Win, TRound[] Rounds) : RoundResult(Win)
    where TRound : SeriesRound
{
    /// <summary>What the server says was won before the spin was left.</summary>
    public long Collected { get; init; }
}
