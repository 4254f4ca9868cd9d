/*
 * Draws the tournament's logo from three things that arrive separately: the state, the prizes and
 * the opening time. SetState and SetOpenTime both lead to UpdateOpenTimeState, which compares the
 * opening time with the lobby's clock and shows or hides the countdown. While that clock has no
 * time yet, awaitsServerTime stays set and OnUpdate tries again. A closed logo shows neither prize
 * nor countdown.
 */
using Engine;

namespace Lobby;

/// <summary>The tournament's logo: all prizes of the player's level together, and the time until it opens.</summary>
public sealed class TournamentLogoItem : GameLogoItem
{
    private const int LastLowLevel = 20;
    private const int LastMiddleLevel = 49;

    private DateTime openTime;
    private GameLogoData.State state;

    /// <summary>The news has come before the server has told its time: the countdown waits for that.</summary>
    private bool awaitsServerTime;

    // set by the template

    public Node prizeObject { get; set; } = null!;

    public Label prize { get; set; } = null!;

    public Node countDownTimeObject { get; set; } = null!;

    public CountDownTimeShower countDownTimeShower { get; set; } = null!;

    public override void SetData(GameLogoData data)
    {
        base.SetData(data);
        SetState(data.g_eState);
    }

    public void SetState(GameLogoData.State newState)
    {
        state = newState;
        var isOpen = state != GameLogoData.State.Close;
        m_spLogo.Color = isOpen ? openColor : closeColor;
        m_goClose.Active = !isOpen;
        // As long as the prize has no text its plate stays hidden; SetPrize shows it once there is
        // an amount.
        prizeObject.Active = isOpen && prize.Text != "";
        countDownTimeObject.Active = false;
        if (isOpen)
            UpdateOpenTimeState();
    }

    public void SetPrize(long low, long middle, long high)
    {
        // Both limits belong to the group below them: level 20 gets low, 21 and 49 get middle, 50
        // gets high.
        var amount =
            BasicInfo.Level <= LastLowLevel ? low
            : BasicInfo.Level <= LastMiddleLevel ? middle
            : high;
        prize.Text = amount.ToString("N0");
        prizeObject.Active = state != GameLogoData.State.Close;
    }

    public void SetOpenTime(DateTime opens)
    {
        openTime = opens;
        if (state != GameLogoData.State.Close)
            UpdateOpenTimeState();
    }

    /// <summary>The tournament opens now.</summary>
    public void OnCountDownTimeEnd() => countDownTimeObject.Active = false;

    protected override void OnUpdate()
    {
        base.OnUpdate();
        if (awaitsServerTime && state != GameLogoData.State.Close && XMain.instance?.lobby != null)
            UpdateOpenTimeState();
    }

    private void UpdateOpenTimeState()
    {
        if (XMain.instance?.lobby is not { } lobby)
        {
            Log.Error("沒有伺服器時間資料，無法決定競賽館Logo怎麼顯示");
            return;
        }
        // A clock that is not set equals default. Subtracting that from the opening time would
        // give a countdown of centuries, so the time left counts as zero until the clock is set.
        awaitsServerTime = lobby.Clock.g_dateServerTime == default;
        var left = awaitsServerTime ? TimeSpan.Zero : openTime - lobby.Clock.g_dateServerTime;
        countDownTimeObject.Active = left > TimeSpan.Zero;
        if (left > TimeSpan.Zero)
            countDownTimeShower.StartShowCountDownTime(left);
    }
}
