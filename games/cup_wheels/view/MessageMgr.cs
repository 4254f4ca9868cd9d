using Utility;

namespace Games.CupWheels;

/// <summary>The notices of the free games, and that of the wheel game's end. Their wins have no currency sign.</summary>
public sealed class MessageMgr : Kit.MessageMgr
{
    private const int m_iWgBackIndex = 3;

    public void ShowFreeGameWin(long win) => Show(m_iFgBackIndex, ZibUtility.GetNumberWithComma(win));

    public void ShowWheelGameEnd(long win) => Show(m_iWgBackIndex, ZibUtility.GetNumberWithComma(win));
}
