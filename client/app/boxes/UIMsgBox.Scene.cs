/*
 * Builds the node trees behind the message box and the download box and stores the parts that the
 * rest of the class later changes. Build makes one panel node, puts the component on it and lets
 * two methods fill it with an inactive box each. Initialize has to come after Build, because it
 * hooks up the buttons and takes the title and the OK caption written here as the usual texts.
 */
using Engine;

public sealed partial class UIMsgBox
{
    /// <summary>Above everything, the loading page included.</summary>
    private const int PanelDepth = 1000;

    /// <summary>
    /// Frame, title and close button share this: the title sits at 380 / 2 - 10 = 180, the cross at
    /// 380 / 2 - 22 = 168.
    /// </summary>
    private const int Height = 380;

    /// <summary>In seconds: whoever spins with the space bar would answer the box unread.</summary>
    private const float SpaceDelay = 0.45f;

    /// <summary>Builds both boxes, closed, out of the pictures that ship with the program.</summary>
    public static UIMsgBox Build(Node parent)
    {
        var node = new Node("MessageBox");
        node.Add<Panel>(panel => panel.Depth = PanelDepth);
        var boxes = node.Add<UIMsgBox>();
        boxes.BuildMessageBox(node);
        boxes.BuildAskDownloadBox(node);
        node.Parent = parent;
        return boxes;
    }

    private void BuildMessageBox(Node node)
    {
        m_messageBox = node.AddNode("Message");
        m_messageBox.Active = false;
        m_blackMask = UITextureWithBlackBG.Create(m_messageBox);
        // Open finds this child by its name and scales it alone. The mask is its sibling and so
        // keeps its size.
        var window = m_messageBox.AddNode("Window");
        m_uisprBackground = window.AddFrame(602, Height);
        m_lbTitle = window.AddTitle("系統訊息", 0, Height / 2 - 10, 360);
        // The parent is kept because ShowMessageBox hides the title by switching off that node
        // with all that hangs below it.
        m_uisprTitleLabel = m_lbTitle.Node.Parent!;
        window.AddRays(-166, -4, 380, "#b070ffa0");
        m_uisprTitleImage = window.AddSprite("rabbit_notice", -168, -12, 216, 216);
        window.AddSprite("speech", TextX - 4, 42, 344, 172);
        var tail = window.AddSprite("speech_tail", TextX - 124, -50);
        (tail.Flip, tail.Node.LocalAngle) = (Flip.Vertical, 90);
        m_lbMessage = window.AddLabel("", TextX - 4, 42, 32, TextStyle.Ink, 290);
        m_lbMessage.SetSize(290, 124);
        // Both buttons start at the same spot; PlaceButtons moves them before the box opens.
        m_btnOk = window.AddButton("btn_green", "確定", TextX, ButtonsY, m_iNoButtonWidth, m_iNoButtonHeight);
        m_btnOk.Node.Add<PressedBySpace>(key => key.Delay = SpaceDelay);
        m_lbOkBtnCaption = m_btnOk.Node.GetBelow<Label>().First();
        m_btnCancel = window.AddButton("btn_purple", "取消", TextX, ButtonsY, m_iNoButtonWidth, m_iNoButtonHeight);
        m_widCancelButton = m_btnCancel.Node.Need<Sprite>();
        m_lbCancelBtnCaption = m_btnCancel.Node.GetBelow<Label>().First();
    }

    private void BuildAskDownloadBox(Node node)
    {
        m_gobAskDownloadMsg = node.AddNode("AskDownload");
        m_gobAskDownloadMsg.Active = false;
        m_AskDownloadblackMask = UITextureWithBlackBG.Create(m_gobAskDownloadMsg);
        var window = m_gobAskDownloadMsg.AddNode("Window");
        window.AddFrame(540, 320, Tone.Blue);
        window.AddSprite("round_blue", 0, 76).Node.AddSprite("sign_download", 0, 1);
        m_uilDownloadMessage = window.AddLabel("", 0, 4, 28, width: 440);
        // At 158 wide, buttons centred on -105 and 105 leave a gap of 52.
        m_btnAskDownloadOk = window.AddButton("btn_green", "下載", -105, -82, m_iNoButtonWidth, m_iNoButtonHeight);
        m_btnAskDownloadCancel = window.AddButton("btn_purple", "取消", 105, -82, m_iNoButtonWidth, m_iNoButtonHeight);
    }
}
