using Engine;

namespace Lobby;

/// <summary>The lobby: created by the hall scene, it stays until the player is back in the login scene.</summary>
public sealed class Lobby : Component
{
    public BasicInfo? basicInfo { get; set; }

    public TopBar? g_TopBar { get; set; }

    public bool NeedTutorialEvent { get; set; }

    public bool DoingNewPlayerTutorial { get; private set; }

    /// <summary>Whether the server may put the player out at once; in a game it has to wait.</summary>
    public bool CanDo249 { get; private set; } = true;

    public void setCannotDo249() => CanDo249 = false;

    public void GameWithTutorialOpened() => StatisticsMgr.HandleEvent(StatisticsMgr.EAnalyticsEvent.Tutorial_Loaded);

    public void SetBackgroundVisible(bool visible) { }

    public void StartOnLobbyReadyServerEvent() { }

    public void StopAllHint() { }

    protected override void OnCreated() => XMain.instance!.lobby = this;
}
