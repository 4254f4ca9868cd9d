using Utility;

namespace Games.CoinBonus;

/// <summary>Adds the notices of the coin bonus, and tells how many free games there were.</summary>
public sealed class MessageMgr : Games.Kit.MessageMgr
{
    // set by the scene

    public int m_iBgInIndex { get; set; } = 3;

    public int m_iBgScoreIndex { get; set; } = 4;

    /// <summary>Starts the game's effect on the sign anew: a re-spin has brought new coins.</summary>
    public Action ShowBottomMessageEffect { get; set; } = null!;

    public void ShowFreeGameEnd(int count, long win) => Show(m_iFgBackIndex, TextOf(count), TextOf(win));

    public void ShowBonusGameIn() => Show(m_iBgInIndex);

    public void ShowBonusGameEnd(long win) => Show(m_iBgScoreIndex, TextOf(win));

    private static string TextOf(long win) => ZibUtility.GetNumberWithComma(win);
}
