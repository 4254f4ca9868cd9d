using System.Globalization;
using Engine;

namespace Lobby.Inbox;

/// <summary>The marks on the inbox's button: how much waits there, something special, and what expires soon.</summary>
public sealed class InboxBottomBarMgr : Component
{
    private const string hundredAndAboveText = "999[sup]+[/sup]";
    private const string readPointName = "amount";
    private const string wideReadPointName = "amount2";

    private readonly CountDownTime nextMessageRefreshTime;
    private Action? onTimeOut;

    public InboxBottomBarMgr() => nextMessageRefreshTime = new(() => onTimeOut?.Invoke());

    // set by the bar's scene

    public Node m_goInBoxRedPoint { get; set; } = null!;

    /// <summary>The background of the number.</summary>
    public Sprite inboxPointIcon { get; set; } = null!;

    public Label newInBoxMessageCountLabel { get; set; } = null!;

    public Node inboxHasExpireMessage { get; set; } = null!;

    public Sprite inboxIcon { get; set; } = null!;

    /// <param name="iconName">Names something special that waits; "" for nothing.</param>
    public void SetInBoxInfo(int count, string iconName)
    {
        m_goInBoxRedPoint.Active = count > 0;
        newInBoxMessageCountLabel.Text =
            count < 999 ? count.ToString(CultureInfo.InvariantCulture) : hundredAndAboveText;
        Show(inboxPointIcon, count < 100 ? readPointName : wideReadPointName);
        inboxIcon.Node.Active = iconName != "";
        Show(inboxIcon, "icon_" + iconName);
    }

    /// <param name="seconds">Until the marks have to be worked out anew; 0 for never.</param>
    public void SetInboxExpiredMessage(bool shown, int seconds)
    {
        inboxHasExpireMessage.Active = shown;
        nextMessageRefreshTime.registerCountDownTime(seconds);
    }

    public void SetTimeOutDelegate(Action callback) => onTimeOut = callback;

    protected override void OnCreated()
    {
        SetInBoxInfo(0, "");
        SetInboxExpiredMessage(false, 0);
    }

    protected override void OnUpdate() => nextMessageRefreshTime.doTick();

    private static void Show(Sprite sprite, string name)
    {
        sprite.SpriteName = name;
        sprite.MakePixelPerfect();
    }
}
