using Games.Kit;

namespace Games.CoinBonus;

/// <summary>One board of a result and all that follows from it. Cells count row by row from the top left.</summary>
public sealed class RoundData
{
    /// <summary>Coins are the coin icon here, whatever they are worth.</summary>
    public required int[] g_iArrIcons { get; init; }

    /// <summary>The cells of wilds that stand on each other, a list for each column that has such a stack.</summary>
    public required int[][] g_iarrSpIconIndex { get; init; }

    /// <summary>Cells on winning lines.</summary>
    public required bool[] g_bArrLineAniData { get; init; }

    public required bool[] g_bArrJPLocations { get; init; }

    /// <summary>Cells whose icons blink when they win, in the games that have such.</summary>
    public required int[] g_iarrNeedEnableIconIndex { get; init; }

    public required IReadOnlyList<LineData> g_listLineData { get; init; }

    /// <summary>What each coin is worth.</summary>
    public required IReadOnlyDictionary<int, long> g_dicCoinValue { get; init; }

    /// <summary>The same as it is written on the coins.</summary>
    public required IReadOnlyDictionary<int, string> g_dicCoinViewValue { get; init; }

    /// <summary>The coins column by column, as they are opened.</summary>
    public required int[] g_iarrCoinIndex { get; init; }

    /// <summary>The jackpot symbols pay.</summary>
    public bool g_bHasJp { get; init; }

    public long g_lLineScore { get; init; }

    public long g_lJpScore { get; init; }

    /// <summary>All coins together, on the last board of a coin bonus.</summary>
    public long g_lBonusScore { get; set; }

    public int g_iFreeGameCount { get; init; }

    public bool g_bHasFree => g_iFreeGameCount > 0;

    public bool g_bHasBonus { get; init; }

    public int g_iBonusCount => g_iarrCoinIndex.Length;

    public override string ToString() =>
        $"Board_{string.Join(',', g_iArrIcons)}\nLineScore_{g_lLineScore}\nJpScore_{g_lJpScore}\nBonueScore_{g_lBonusScore}";
}
