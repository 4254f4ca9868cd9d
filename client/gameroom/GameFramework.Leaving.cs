using Engine;
using Game251;
using static Public.LoadingMgr;

/// <summary>The ways out of a game.</summary>
public sealed partial class GameFramework
{
    private const string TutorialExitGameEventName = "Guide_01_04";

    /// <summary>The player may no longer play here, and has not been told yet.</summary>
    private bool m_bIsNeedToBackLobby;
    private string m_stBackToLobbyResult = "";

    private bool isLeaving;

    /// <summary>
    /// Leaves the machine. The lobby follows when the service has been left. A tournament stays joined and shows its page,
    /// unless another game waits for the player: that one is played on a service of its own.
    /// </summary>
    public void OnClickBack()
    {
        isLeaving = true;
        // the tournament's time may run out while the hall is still on its way
        m_Game251Control?.onExitGame = null;
        Log.Info($"離開遊戲館_{gameID}");
        if (Shell is not { } shell)
            return;
        if (shell.lobby?.Tutorials.NeedTutorialEvent == true)
            LogEventMgr.instance?.TrackerLogEvent(TutorialExitGameEventName);
        StatisticsMgr.HandleEvent(StatisticsMgr.EAnalyticsEvent.Tutorial_Finished);
        StatisticsMgr.RemoveNewPlayerEvents();
        shell.loadingMgr.addLoadingEvent(ELoadingType.GAME_TO_LOBBY, hideBackground: false);
        if (bIsComplexGame)
            shell.removeService(Communication.CConnectManager.COMPLEX_GAME_SERVICE);
        else if (Game251Main.IsInTournamentGame && shell.lobby?.goToGameID == null)
            Game251Main.Instance?.BackToTournamentLobby();
        else
            shell.removeService(GameNetworkMgr.ServiceOf(gameID));
    }

    /// <summary>The player must leave this game, but not in the middle of a round.</summary>
    public void ChangeNeedBackToLobbyState(string message)
    {
        (m_bIsNeedToBackLobby, m_stBackToLobbyResult) = (true, message);
        if (gameControlMgr.IsGameIdle())
            OnGameIdle();
    }

    public void OnGameIdle()
    {
        if (!m_bIsNeedToBackLobby)
            return;
        m_bIsNeedToBackLobby = false;
        gameControlMgr.SetCanPlay(false);
        UIMsgBox.Show(EMessageType.NORMAL, m_stBackToLobbyResult, OnBackToLobby);
    }

    public void OnBackToLobby(Node button) => Leave();

    /// <summary>
    /// Leaves as the back key would, through the stack of open panels: an entry that stayed behind would run again for the
    /// next back key or the next game.
    /// </summary>
    private void Leave()
    {
        if (isLeaving)
            return;
        if (Shell is { lobby.basicInfo: not null } shell)
            shell.LeaveScene(OnClickBack);
        else
            OnClickBack();
    }
}
