using Engine;
using Utility;

namespace Games.CoinBonus;

/// <summary>Adds the notices of the coin bonus, and tells how many free games there were.</summary>
public sealed class MessageMgr : Games.Kit.MessageMgr
{
    // set by the scene

    public int m_iBgInIndex { get; set; } = 3;

    public int m_iBgScoreIndex { get; set; } = 4;

    /// <summary>Sparks out of the sign when a re-spin brings new coins.</summary>
    public Particles m_gobjBottomEffect { get; set; } = null!;

    public void ShowFreeGameEnd(int count, long win) => Show(m_iFgBackIndex, TextOf(count), TextOf(win));

    public void ShowBonusGameIn() => Show(m_iBgInIndex);

    public void ShowBonusGameEnd(long win) => Show(m_iBgScoreIndex, TextOf(win));

    public void ShowBottomMessageEffect() => m_gobjBottomEffect.Emit(50);

    protected override void OnButtonTaken(int index)
    {
        if (index == m_iBgScoreIndex)
            g_dOnBackCloseStart?.Invoke();
        else if (index == m_iBgInIndex)
            g_dOnInCloseStart?.Invoke();
        else
            base.OnButtonTaken(index);
    }

    private static string TextOf(long win) => ZibUtility.GetNumberWithComma(win);
}
