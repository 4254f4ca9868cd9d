namespace Lobby;

/// <summary>The way from the hall into a game.</summary>
public static class GameSelectHandler
{
    public delegate void DOnGameNeedBackToLobby(string message);

    /// <summary>The player may no longer play the running game; told why.</summary>
    public static event DOnGameNeedBackToLobby? g_OnGameNeedBackToLobby;

    /// <summary>The player picked a game that is entered as soon as it is downloaded.</summary>
    public static bool bIsChangingToGameHall { get; set; }

    public static bool IsNotLimitGameState { get; set; }

    public static void OnApplicationPause(bool closeGame) => bIsChangingToGameHall = false;

    public static void cancelAutoGoToGame() => bIsChangingToGameHall = false;

    public static void WhenLogOutSetNotLimitGameStateFalse() => IsNotLimitGameState = false;

    public static void SendBackToLobby(string message) => g_OnGameNeedBackToLobby?.Invoke(message);

    /// <summary>Enters a game of the tournament.</summary>
    public static void EnterGame251(int gameNumber)
    {
        XMain.instance?.loadingMgr.addLoadingEvent(Public.LoadingMgr.ELoadingType.LOBBY_TO_GAME, hideBackground: false);
        XMain.instance?.LoadSceneWithLoading($"Game{gameNumber:00}");
    }

    public static void Destroy() { }
}
