using Engine;

/// <summary>One box as it was asked for.</summary>
public readonly record struct MsgBoxInfo
{
    /// <summary>Names the box for <see cref="UIMsgBox.RemoveMessage"/>.</summary>
    public int m_iKey { get; init; }

    public Align m_eTextAlign { get; init; }

    public string m_stTitleImage { get; init; }

    public string m_stTitle { get; init; }

    public string m_stOk { get; init; }

    /// <summary>Empty for a cancel button that is a mere cross.</summary>
    public string m_stCancel { get; init; }

    /// <summary>Zero for a box that stays.</summary>
    public TimeSpan duration { get; init; }

    /// <summary>How dark the screen behind the box turns.</summary>
    public byte m_byteBlackAlhpa { get; init; }

    public bool m_bIsTitleActivity { get; init; }

    public int m_iWidth { get; init; }

    public int m_iMessageSpaceY { get; init; }

    /// <summary>In a countdown "%s" marks where the remaining time goes.</summary>
    public string m_stMessage { get; init; }

    public UIMsgBox.OnClickEvent? m_OkEvent { get; init; }

    public UIMsgBox.OnClickEvent? m_CancelEvent { get; init; }

    public EMessageType m_eMessageType { get; init; }

    public MsgBoxType m_eType { get; init; }
}
