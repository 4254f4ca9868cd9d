using Utility;

/// <summary>A win box that draws the amount with sprites.</summary>
public class CWinShowMgr : WinShowMgr
{
    public AbstractSpriteNumber m_Number = null!;

    /// <summary>Groups the amount in thousands.</summary>
    public bool m_bNeedComma;

    public override void SetNumber(long number)
    {
        if (m_bNeedComma)
            m_Number.SetNumber(ZibUtility.GetNumberWithComma(number));
        else
            m_Number.SetNumber(number);
    }

    /// <summary>A text that is no plain number (one that is grouped already) is shown as it stands.</summary>
    public override void SetNumber(string text)
    {
        if (m_bNeedComma && long.TryParse(text, out var number))
            SetNumber(number);
        else
            m_Number.SetNumber(text);
    }
}
