/*
 * Collects the look of the next box in settable properties, which CreateBox copies into an
 * immutable MsgBoxInfo. Reset must run before the first box too, because a new instance holds
 * empty texts and zeros, not the defaults of MsgBox.
 */
using Engine;

/// <summary>How the next box shall differ from the usual one; back to the defaults after each box.</summary>
public sealed class ExtraSetting
{
    public Align m_eTextAlign { get; set; }

    public string m_stTitleImageError { get; set; } = "";

    public string m_stTitleImageNormal { get; set; } = "";

    public string m_stTitle { get; set; } = "";

    public string m_stOk { get; set; } = "";

    public string m_stCancel { get; set; } = "";

    public TimeSpan duration { get; set; }

    public byte m_byteBlackAlhpa { get; set; }

    public bool m_bIsTitleActivity { get; set; }

    public int m_iWidth { get; set; }

    public int m_iMessageSpaceY { get; set; }

    /// <summary>
    /// Copies the defaults as they are now, so a title changed by MsgBox.SetSystemTexts shows only
    /// after the next Reset. The cancel caption and the message space have no default in MsgBox and
    /// go back to empty and 0.
    /// </summary>
    public void Reset(MsgBox defaults)
    {
        m_eTextAlign = defaults.DefaultTextAlign;
        m_stTitleImageError = defaults.DefaultErrorTitleImage;
        m_stTitleImageNormal = defaults.DefaultNormalTitleImage;
        m_stTitle = defaults.DefaultTitle;
        m_stOk = defaults.DefaultOkCaption;
        m_stCancel = "";
        duration = defaults.DefaultDuration;
        m_byteBlackAlhpa = defaults.DefaultMaskAlpha;
        m_bIsTitleActivity = defaults.DefaultTitleActivity;
        m_iWidth = defaults.DefaultWidth;
        m_iMessageSpaceY = 0;
    }

    /// <summary>
    /// Leaves key, message, events and button type unset. Download boxes get the error image too,
    /// since only NORMAL selects the other one.
    /// </summary>
    public MsgBoxInfo CreateBox(EMessageType type) =>
        new()
        {
            m_eMessageType = type,
            m_eTextAlign = m_eTextAlign,
            m_stTitleImage = type == EMessageType.NORMAL ? m_stTitleImageNormal : m_stTitleImageError,
            m_stTitle = m_stTitle,
            m_stOk = m_stOk,
            m_stCancel = m_stCancel,
            duration = duration,
            m_byteBlackAlhpa = m_byteBlackAlhpa,
            m_bIsTitleActivity = m_bIsTitleActivity,
            m_iWidth = m_iWidth,
            m_iMessageSpaceY = m_iMessageSpaceY,
        };
}
