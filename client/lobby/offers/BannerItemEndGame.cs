/*
 * Lets the player enter, send and later change an e-mail address. A press reaches Act through the
 * base class; a valid address goes to the parser, whose reportResult signal comes back to
 * OnResult. The parser's canWrite decides whether the form opens for writing or shows the held
 * address with the button to change it.
 */
using Engine;
using Utility;

namespace Lobby.Banner;

/// <summary>The form on the banner that announces the end of the service: the player may leave an e-mail address.</summary>
public sealed class BannerItemEndGame : BannerItem
{
    private const int BadAddressText = 12437;
    private const int ThanksText = 25307;

    private readonly EventWatchdog watchdog = new();

    public EndGamePackagetParser parser { get; set; } = null!;

    public Label userID { get; set; } = null!;

    public TextInput emailFiled { get; set; } = null!;

    public HitArea emailCollider { get; set; } = null!;

    /// <summary>Opens an address that the server holds for a change.</summary>
    public Node updateBtn { get; set; } = null!;

    public override void SetData(BannerData banner, Action close)
    {
        // Must run first: it sets ClickAction, which SetEditable reads, and the button's
        // visibility, which SetEditable then overrides.
        base.SetData(banner, close);
        (userID.Text, emailFiled.Value) = (BasicInfo.UserID, parser.email);
        SetEditable(parser.canWrite);
    }

    public void OnClickUpdateBtn() => SetEditable(true);

    protected override void Act()
    {
        if (!EmailAddressFormatChecker.IsValidEmail(emailFiled.Value))
        {
            Tell(BadAddressText);
            return;
        }
        // SendEmail may report at once, within the call, when the address is unchanged. The button
        // and the watchdog must therefore be set before it, or OnResult would undo them too early.
        m_btnButton.Interactable = false;
        watchdog.Start(m_onCloseEvent);
        parser.SendEmail(emailFiled.Value);
    }

    protected override void OnEnabled()
    {
        base.OnEnabled();
        parser.reportResult.Add(OnResult);
    }

    protected override void OnDisabled()
    {
        base.OnDisabled();
        parser.reportResult.Remove(OnResult);
    }

    private static void Tell(int text, UIMsgBox.OnClickEvent? then = null) =>
        UIMsgBox.Show(EMessageType.NORMAL, ZibUtility.GetSystemMsg(text), then);

    private void OnResult(bool isTaken)
    {
        m_btnButton.Interactable = true;
        watchdog.Stop();
        // Success closes the banner once the message is answered; a refusal leaves the form open
        // for another try.
        if (isTaken)
            Tell(ThanksText, _ => m_onCloseEvent());
        else
            Tell(BadAddressText);
    }

    private void SetEditable(bool editable)
    {
        emailFiled.Enabled = emailCollider.Enabled = editable;
        m_btnButton.Node.Active = editable && ClickAction == BannerData.EClickAction.SendUserMail;
        updateBtn.Active = !editable;
    }
}
