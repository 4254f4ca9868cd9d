using Games.Kit;

namespace Game28;

/// <summary>All that one bet has brought.</summary>
/// <param name="m_lFinalCredit">The player's money after the round.</param>
/// <param name="LineBet">The part of the bet in which the steps' wins are counted.</param>
public sealed record Lottery(long m_lWinTotalScore, long m_lFinalCredit, List<Step> Steps, long LineBet)
    : RoundResult(m_lWinTotalScore);
