using Engine;

/// <summary>
/// The one message box of the client, reached from everywhere through <see cref="Show"/>. A new box covers the one on
/// screen; closing it brings that one back.
/// </summary>
public sealed partial class UIMsgBox : Component
{
    private const string durationFormat = @"m\:ss";
    private static UIMsgBox? instance;

    private MsgBox m_msgBox = new("", "");
    private OnClickEvent? OnOkBtnClick;
    private OnClickEvent? OnCancelBtnClick;

    /// <summary>The box whose time runs out; none while nothing counts.</summary>
    private MsgBoxInfo? m_tempMessageBox;

    /// <summary>Told the button that closed the box.</summary>
    public delegate void OnClickEvent(Node button);

    /// <summary>What the next <see cref="Show"/>, and only that one, takes in place of the usual look.</summary>
    public static ExtraSetting g_eExtraSetting { get; } = new();

    /// <summary>
    /// Whether a box covers the screen. During the new player's tutorial the answer is no, whatever is shown.
    /// </summary>
    public static bool IsShow =>
        instance.IsAlive()
        && instance.m_messageBox.Active
        && XMain.instance?.lobby?.Tutorials.DoingNewPlayerTutorial != true;

    public static bool HasNext => instance?.m_msgBox.HasNextMessage() ?? false;

    public static TimeSpan CurrentDuration => instance?.m_tempMessageBox?.duration ?? TimeSpan.Zero;

    /// <summary>Offers a box and shows the one that is then on top.</summary>
    /// <returns>The key of the box; <see cref="MsgBox.ADD_MESSAGE_FAIL"/> when an error keeps it out.</returns>
    public static int Show(
        EMessageType type,
        string message,
        OnClickEvent? okCallback = null,
        OnClickEvent? cancelCallback = null,
        MsgBoxType buttons = MsgBoxType.MsgBoxType_OK
    )
    {
        if (!instance.IsAlive())
            return 0;
        if (cancelCallback != null && buttons != MsgBoxType.MsgBoxType_OK_CANCEL)
        {
            Log.Warn($"訊息框取消事件必須使用{nameof(MsgBoxType.MsgBoxType_OK_CANCEL)}類型才能運作");
            buttons = MsgBoxType.MsgBoxType_OK_CANCEL;
        }
        if (message.Contains(Utility.ZibUtility.JUX_SYSTEM_NOT_LOADED))
        {
            okCallback = _ => Device.Quit();
            buttons = MsgBoxType.MsgBoxType_OK;
        }
        var box = g_eExtraSetting.CreateBox(type) with
        {
            m_stMessage = message,
            m_OkEvent = okCallback,
            m_CancelEvent = cancelCallback,
            m_eType = buttons,
        };
        // a window of another kind may have switched the input off, but a box can always be answered
        Input.IgnoreInput = false;
        instance.m_msgBox.ProcessMessageInfo(ref box);
        instance.ShowNextMessageBox();
        g_eExtraSetting.Reset(instance.m_msgBox);
        return box.m_iKey;
    }

    /// <summary>Takes a box back without calling its callbacks.</summary>
    public static void RemoveMessage(int key)
    {
        if (!instance.IsAlive())
            return;
        instance.m_msgBox.RemoveMessage(key);
        instance.ShowNextMessageBox();
    }

    /// <summary>The texts have been downloaded: captions come from them now.</summary>
    public static void SetSystemTexts()
    {
        if (!instance.IsAlive())
            return;
        instance.m_msgBox.SetSystemTexts();
        g_eExtraSetting.Reset(instance.m_msgBox);
    }

    /// <summary>The back key declines a download. Every other box waits for its button.</summary>
    public static void Back()
    {
        if (instance is { m_gobAskDownloadMsg.Active: true } boxes)
            boxes.OnBtnCancelClick();
    }

    public void Initialize()
    {
        instance = this;
        m_btnOk.Click.Set(OnBtnOkClick);
        m_btnAskDownloadOk.Click.Set(OnBtnOkClick);
        m_btnCancel.Click.Set(OnBtnCancelClick);
        m_btnAskDownloadCancel.Click.Set(OnBtnCancelClick);
        m_msgBox = new MsgBox(m_lbTitle.Text, m_lbOkBtnCaption.Text);
        g_eExtraSetting.Reset(m_msgBox);
    }

    protected override void OnUpdate()
    {
        if (m_tempMessageBox is not { } box)
            return;
        box = box with { duration = box.duration - TimeSpan.FromSeconds(Time.Delta) };
        m_tempMessageBox = box;
        if (box.duration > TimeSpan.Zero)
        {
            m_lbMessage.Text = box.m_stMessage.Replace("%s", box.duration.ToString(durationFormat));
            return;
        }
        m_msgBox.RemoveShownMessage();
        ShowNextMessageBox();
        if (box.m_stCancel.Length == 0)
            box.m_OkEvent?.Invoke(m_btnOk.Node);
        else
            box.m_CancelEvent?.Invoke(m_btnCancel.Node);
    }

    protected override void OnDestroyed()
    {
        if (instance == this)
            instance = null;
    }

    private void OnBtnOkClick() => Close(OnOkBtnClick, m_btnOk.Node);

    private void OnBtnCancelClick() => Close(OnCancelBtnClick, m_btnCancel.Node);

    private void Close(OnClickEvent? callback, Node button)
    {
        if (!m_msgBox.RemoveShownMessage())
            return;
        ClickSound.Play(outlivesScreen: true);
        Input.IgnoreInput = Input.HasCanvasWindow;
        ShowNextMessageBox();
        // last, so that a box that the callback shows stays, and one that fails leaves no dead box behind
        callback?.Invoke(button);
    }

    private void ShowNextMessageBox()
    {
        m_tempMessageBox = null;
        OnOkBtnClick = OnCancelBtnClick = null;
        m_messageBox.Active = false;
        m_gobAskDownloadMsg.Active = false;
        if (m_msgBox.TryGetNextMessage(out var box))
            ShowMessageBox(box);
    }
}
