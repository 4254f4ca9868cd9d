using Games.Kit;

namespace Game42;

/// <summary>All that one bet has brought.</summary>
/// <param name="m_lFinalScore">The player's money after the round.</param>
/// <param name="Drops">The boards on the table; nothing bursts on the last.</param>
/// <param name="BonusRounds">In the cauldron; the last one wins nothing.</param>
public sealed record GameData(long m_lFinalScore, long m_lCurrentWin, List<Drop> Drops, List<BonusRound> BonusRounds)
    : RoundResult(m_lCurrentWin)
{
    /// <summary>The server may also announce a bonus game for sweets that never came onto the board.</summary>
    public bool PlaysBonus => Drops[^1].StartsBonus && BonusRounds.Count > 0;
}
