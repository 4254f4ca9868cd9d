using System.Collections;
using Engine;
using Games.Kit;

namespace Game73;

/// <summary>A message that runs up a line's pay and the bank side by side. The double-up itself shows only their sum.</summary>
public sealed class MsgDoubleGameLineBK
{
    private readonly Fader sheet;
    private readonly ScoreNumber m_LineScoreMgr;
    private readonly ScoreNumber m_BankScoreMgr;

    public MsgDoubleGameLineBK(SlotScene kit)
    {
        sheet = Fader.Create(kit.Notices, "LineAndBank");
        sheet.Node.AddSprite("ribbon", 0, 0, 720, 140, kit.Bundle);
        (m_LineScoreMgr, m_BankScoreMgr) = (AddAmount("連線獎金", -150), AddAmount("撲滿", 150));

        ScoreNumber AddAmount(string caption, float x)
        {
            sheet.Node.AddLabel(caption, x, 32, 26, TextStyle.Outlined);
            return ScoreNumber.Create(kit, sheet.Node, x, -14, 56, 260);
        }
    }

    /// <summary>Ends when both amounts stand; they stay until <see cref="MsgFadeOut"/>.</summary>
    public IEnumerator SetMsgLineScore(long lineScore, long bank)
    {
        sheet.FadeIn(0);
        m_LineScoreMgr.Set(0);
        m_BankScoreMgr.Set(0);
        var banked = sheet.Run(m_BankScoreMgr.RunTo(bank));
        yield return m_LineScoreMgr.RunTo(lineScore);
        yield return banked;
    }

    public void MsgFadeOut() => sheet.FadeOut();
}
