/*
 * Fills a box with the contents of a MsgBoxInfo and opens it. ShowNextMessageBox first closes both
 * boxes and clears the callbacks and the countdown, then calls ShowMessageBox, which sets only
 * what the new box needs. A download takes a short path to its own window; everything else goes
 * through SetWidth and PlaceButtons before Open.
 */
using Engine;

/// <summary>What a box looks like.</summary>
public sealed partial class UIMsgBox
{
    private const string AskDownloadSizeLabel = "Download size: {0}";
    private const int m_iNoButtonWidth = 158;
    private const int m_iNoButtonHeight = 60;
    private const float ButtonsY = -106;

    /// <summary>The middle of the text and of the buttons below it, at the rabbit's side.</summary>
    private const float TextX = 94;

    /// <summary>
    /// Used on the cancel button when it has no caption and becomes a cross in the corner.
    /// </summary>
    private static readonly UIButtonSpriteName m_CloseStyleSpriteName = new("close_1", "close_1", "close_2", "close_2");
    private static readonly UIButtonSpriteName m_NoStyleSpriteName = new(
        "btn_purple",
        "btn_purple_hover",
        "btn_purple_press",
        "btn_purple_off"
    );

    /// <summary>
    /// The build methods fill these fields before Build returns, so the code uses them without null
    /// checks.
    /// </summary>
    private Node m_messageBox = null!;
    private UITextureWithBlackBG m_blackMask = null!;
    /// <summary>
    /// SetWidth destroys this sprite and puts another in its place, so don't hold on to it
    /// elsewhere.
    /// </summary>
    private Sprite m_uisprBackground = null!;
    private Sprite m_uisprTitleImage = null!;
    private Node m_uisprTitleLabel = null!;
    private Label m_lbTitle = null!;
    private Label m_lbMessage = null!;
    private Button m_btnOk = null!;
    private Label m_lbOkBtnCaption = null!;
    private Button m_btnCancel = null!;
    private Sprite m_widCancelButton = null!;
    private Label m_lbCancelBtnCaption = null!;

    private Node m_gobAskDownloadMsg = null!;
    private UITextureWithBlackBG m_AskDownloadblackMask = null!;
    private Label m_uilDownloadMessage = null!;
    private Button m_btnAskDownloadOk = null!;
    private Button m_btnAskDownloadCancel = null!;

    private void ShowMessageBox(MsgBoxInfo box)
    {
        (OnOkBtnClick, OnCancelBtnClick) = (box.m_OkEvent, box.m_CancelEvent);
        // The callbacks are set above, since both windows use them. For a download the message is
        // just the size: "12 MB" reads "Download size: 12 MB".
        if (box.m_eMessageType == EMessageType.Download)
        {
            m_uilDownloadMessage.Text = string.Format(AskDownloadSizeLabel, box.m_stMessage);
            m_AskDownloadblackMask.SetMaskAlphaValue(box.m_byteBlackAlhpa);
            Open(m_gobAskDownloadMsg);
            return;
        }
        m_uisprTitleLabel.Active = box.m_bIsTitleActivity;
        m_lbTitle.Text = box.m_stTitle;
        m_uisprTitleImage.SpriteName = box.m_stTitleImage;
        m_lbMessage.Align = box.m_eTextAlign;
        m_lbMessage.SpacingY = box.m_iMessageSpaceY;
        m_lbMessage.Text = box.m_stMessage;
        m_lbOkBtnCaption.Text = box.m_stOk;
        m_lbCancelBtnCaption.Text = box.m_stCancel;
        m_blackMask.SetMaskAlphaValue(box.m_byteBlackAlhpa);
        SetWidth(box.m_iWidth);
        // Without a positive duration the field stays null, as ShowNextMessageBox left it, and
        // OnUpdate never closes the box.
        if (box.duration > TimeSpan.Zero)
            m_tempMessageBox = box;
        Log.Info($"{box.m_stMessage}____{box.duration}");
        PlaceButtons(box);
        Open(m_messageBox);
    }

    /// <summary>Another width takes another frame, since its studs are counted.</summary>
    private void SetWidth(int width)
    {
        if (m_uisprBackground.Width == width)
            return;
        // Read before the old frame is destroyed, because the new one needs the same parent.
        var window = m_uisprBackground.Node.Parent!;
        m_uisprBackground.Node.Destroy();
        m_uisprBackground = window.AddFrame(width, Height);
        // The frame was the first child built; this gives the new one that place again, ahead of
        // title, text and buttons.
        m_uisprBackground.Node.SiblingIndex = 0;
    }

    private void PlaceButtons(MsgBoxInfo box)
    {
        // The caption decides the layout, the type decides which buttons appear. With a caption,
        // OK stands at 94 - 80 = 14 and cancel at 174; without one, OK is 210 wide at 94 and
        // cancel is a cross, at x = 279 in a window 602 wide.
        var hasCaption = box.m_stCancel.Length > 0;
        m_btnOk.Node.Active = box.m_eType != MsgBoxType.MsgBoxType_DURATION;
        m_btnOk.Node.LocalPosition = new(hasCaption ? TextX - 80 : TextX, ButtonsY, 0);
        m_btnOk.Node.Need<Sprite>().SetSize(hasCaption ? m_iNoButtonWidth : 210, m_iNoButtonHeight);
        m_btnCancel.Node.Active = box.m_eType == MsgBoxType.MsgBoxType_OK_CANCEL;
        // The space bar answers only when there is no choice to make.
        m_btnOk.Node.Need<PressedBySpace>().Enabled = !m_btnCancel.Node.Active;
        if (hasCaption)
        {
            m_NoStyleSpriteName.SetOn(m_btnCancel);
            m_btnCancel.Node.LocalPosition = new(TextX + 80, ButtonsY, 0);
            m_widCancelButton.SetSize(m_iNoButtonWidth, m_iNoButtonHeight);
        }
        else
        {
            m_CloseStyleSpriteName.SetOn(m_btnCancel);
            m_btnCancel.Node.LocalPosition = new(box.m_iWidth / 2 - 22, Height / 2 - 22, 0);
            m_widCancelButton.SetSize(64, 64);
        }
    }

    /// <summary>The window swells up; the mask behind it is there at once, so that nothing else can be clicked.</summary>
    private void Open(Node window)
    {
        window.Active = true;
        var body = window.Find("Window")!;
        Tween.Value(0.8f, 1, 0.2f, size => body.LocalScale = new(size, size, 1)).Ease(Ease.OutBack).Bind(this);
    }
}
