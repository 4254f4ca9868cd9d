using Games.Kit;

namespace Game231;

/// <summary>One board and what it wins. Cells count row by row.</summary>
/// <param name="Received">The board of the server, on which the lines are counted.</param>
/// <param name="g_iArrIcons">The board on which the reels stop: monsters that turn angry in this round are still calm.</param>
/// <param name="g_iFreeGameCount">What the round adds.</param>
public sealed record RoundData(
    int[] Received,
    int[] g_iArrIcons,
    LineData[] g_listLineData,
    bool HasScatterWin,
    int g_iFreeGameCount,
    long g_lScore
)
{
    public bool[] g_bArrBoosterLocation => Icon.FindIconLocation(Received, Icon.BOOSTER_INDEX);

    public bool[] g_bArrCollectableLocation => Icon.FindIconLocation(Received, Icon.COLLECTABLE_INDEX);

    public bool[] g_bArrTransitionLocation => [.. Received.Zip(g_iArrIcons, (angry, calm) => angry != calm)];

    public bool[] g_bArrAnimatingStatus =>
        [
            .. LineData
                .CellsOf(g_listLineData, Received.Length)
                .Zip(Received, (onLine, icon) => onLine || (HasScatterWin && icon == Icon.SCATTER_INDEX)),
        ];

    /// <summary>How many of the reels 1, 2 and 3 hold a scatter without a gap.</summary>
    public int Forecast => Enumerable.Range(1, 3).TakeWhile(reel => ScatterOn(reel) != null).Count();

    /// <summary>The cell of a reel's uppermost scatter.</summary>
    public int? ScatterOn(int reel)
    {
        for (var cell = reel; cell < Received.Length; cell += GameData.Shape.Columns)
            if (Received[cell] == Icon.SCATTER_INDEX)
                return cell;
        return null;
    }
}

/// <summary>A spin: its own board, and one for each free game.</summary>
public sealed record SpinResult(long? Win, RoundData[] Rounds) : RoundResult(Win);
