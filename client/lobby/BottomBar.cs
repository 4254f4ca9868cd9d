using Engine;

namespace Lobby;

public sealed class BottomBar : Component
{
    public delegate void OpenActivityEvent();

    /// <summary>Told when an event's page covers the game.</summary>
    public OpenActivityEvent? OnOpenActivity { get; set; }

    /// <summary>Holds everything that games hide.</summary>
    public Node m_goBg { get; set; } = null!;

    public void setActive(bool shown) => m_goBg.Active = shown;

    public void gotoActivityPage(ActivityMgr.EActivity activity) => XMain.instance?.lobby?.ShowSoon();

    public void OnClickCharts() => XMain.instance?.lobby?.ShowSoon();

    /// <summary>The free coins: how long until they can be taken, and how many.</summary>
    public void SetMakeUpCoinSecond(int secondsLeft, int totalSeconds, int coins) { }

    public void onMakUpCoinSuccess() { }
}
