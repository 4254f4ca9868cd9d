using Games.Kit;

namespace Games.CoinMeter;

/// <summary>One board, and what it brings. Cells are counted column by column.</summary>
/// <param name="g_iArrFreeGameLocations">Above 0 for each free-game icon that counts.</param>
/// <param name="g_iFreeGameCount">The free games that the board wins.</param>
public sealed record RoundData(
    int[] g_iArrIcons,
    LineData[] g_listLineData,
    int[] g_iArrFreeGameLocations,
    int g_iFreeGameCount,
    long g_lScore
)
{
    public bool[] g_bArrAnimatingStatus => LineData.CellsOf(g_listLineData, MeterRules.Cells);

    public int[] LineIndexes => [.. g_listLineData.Select(line => line.g_iLineIndex)];

    public int[] CoinCells => CellsWhere(cell => g_iArrIcons[cell] == MeterRules.COIN_INDEX);

    public int[] FreeGameCells => CellsWhere(cell => g_iArrFreeGameLocations[cell] > 0);

    /// <summary>The icons that turn into wilds for the rest of the free games.</summary>
    public int[] NewWildCells =>
        g_iFreeGameCount == 0
            ? []
            : [.. FreeGameCells.Where(cell => g_iArrIcons[cell] == MeterRules.GOLD_FREE_GAME_INDEX)];

    private static int[] CellsWhere(Func<int, bool> holds) => [.. Enumerable.Range(0, MeterRules.Cells).Where(holds)];
}
