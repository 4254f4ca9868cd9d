using Games.Kit;

namespace Games.PickRows;

/// <summary>All that one bet brings: its board, those of its free games, and the rows of its bonus.</summary>
public sealed record AnalyzedGameData(int TotalBet, RoundData[] g_listRoundData, BonusData[] g_listBonusData)
    : RoundResult(Win: null)
{
    public int TotalOdds => g_listBonusData.Sum(row => row.WonOdds);

    /// <summary>As the client counts it.</summary>
    public long TotalWinScore => g_listRoundData.Sum(round => round.g_lScore) + (long)TotalOdds * TotalBet;
}
