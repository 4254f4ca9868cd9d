using System.Diagnostics.CodeAnalysis;
using Engine;
using Utility;

/// <summary>
/// The boxes that wait, the newest on top. The first error drops the others, and while errors wait nothing else is taken.
/// </summary>
public sealed class MsgBox(string title, string okCaption)
{
    public const int ADD_MESSAGE_FAIL = -1;

    private readonly List<MsgBoxInfo> m_listMessages = [];
    private int m_iPrimaryKey;

    public string DefaultTitle { get; set; } = title;

    public string DefaultOkCaption { get; set; } = okCaption;

    public TimeSpan DefaultDuration => TimeSpan.Zero;

    public byte DefaultMaskAlpha => 145;

    public bool DefaultTitleActivity => true;

    public Align DefaultTextAlign => Align.Center;

    public string DefaultNormalTitleImage => "rabbit_notice";

    public string DefaultErrorTitleImage => "rabbit_error";

    public int DefaultWidth => 602;

    private bool HasError => m_listMessages.Exists(box => box.m_eMessageType == EMessageType.ERROR);

    public void SetSystemTexts()
    {
        DefaultTitle = ZibUtility.GetSystemMsg(107000);
        DefaultOkCaption = ZibUtility.GetSystemMsg(167);
    }

    /// <summary>Files the box and gives it its key, or <see cref="ADD_MESSAGE_FAIL"/> when it is refused.</summary>
    public void ProcessMessageInfo(ref MsgBoxInfo box)
    {
        var isError = box.m_eMessageType == EMessageType.ERROR;
        if (HasError && !isError)
        {
            box = box with { m_iKey = ADD_MESSAGE_FAIL };
            return;
        }
        if (isError && !HasError)
            m_listMessages.Clear();
        box = box with { m_iKey = m_iPrimaryKey++ };
        m_listMessages.Add(box);
    }

    public bool HasNextMessage() => m_listMessages.Count > 0;

    public bool TryGetNextMessage([MaybeNullWhen(false)] out MsgBoxInfo box)
    {
        box = m_listMessages.LastOrDefault();
        return HasNextMessage();
    }

    /// <summary>Takes the box on top away; false when there was none.</summary>
    public bool RemoveShownMessage()
    {
        if (!HasNextMessage())
            return false;
        m_listMessages.RemoveAt(m_listMessages.Count - 1);
        return true;
    }

    public void RemoveMessage(int key) => m_listMessages.RemoveAll(box => box.m_iKey == key);
}
