/*
 * A window with the count of dice and two choices, shown and hidden by its owner through
 * setActive. Putting it off, by button or by going back, hides it and ends the event in the
 * lobby's queue; playing is left wholly to OnClickPlay.
 */
using Engine;

/// <summary>Tells between two spins how many dice the player has, and offers to play them.</summary>
public sealed class GetDiceHint
{
    private readonly Popup frame;
    private readonly Label m_lbDiceQuantity;

    public GetDiceHint(Node parent)
    {
        frame = parent.AddPopup("獲得骰子", 600, 500);
        (frame.Closable, frame.Overlay.Back) = (false, onClickLater);
        frame.Body.AddReward("icon_dice", -50, 80, 130);
        m_lbDiceQuantity = frame.Body.AddLabel("", 90, 70, 64, TextStyle.Amount);
        frame.Body.AddTextButton("purple", "等一下", -120, -80, onClickLater);
        // OnClickPlay is read at the press, so it may be set after construction.
        frame.Body.AddTextButton("green", "馬上玩", 120, -80, () => OnClickPlay?.Invoke());
        var box = frame.Body.AddToggle("check", "今天繼續提醒我", -100, -166);
        // Without notice, or building the window would already overwrite the saved setting.
        box.SetWithoutNotice(true);
        // Ticked stores 0, unticked the server's current day.
        box.Changed.Add(isTicked =>
            XMain.instance!.localSetting.ActivityOpenAgainDay = isTicked ? 0 : LobbyObject.Clock.g_dateServerTime.Day
        );
    }

    public Action? OnClickPlay { get; set; }

    private static Lobby.Lobby LobbyObject => XMain.instance!.lobby!;

    public void setDiceQuantity(int count) => m_lbDiceQuantity.Text = $"{count}";

    public void setActive(bool shown) => frame.Node.Active = shown;

    private void onClickLater()
    {
        setActive(false);
        LobbyObject.g_beforeAutoBetEventMgr.OnEventEnd();
    }
}
