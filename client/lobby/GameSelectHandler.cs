namespace Lobby;

/// <summary>The way from the hall into a game.</summary>
public static class GameSelectHandler
{
    /// <summary>The player picked a game that is entered as soon as it is downloaded.</summary>
    public static bool bIsChangingToGameHall { get; set; }

    public static bool IsNotLimitGameState { get; set; }

    public static void OnApplicationPause(bool closeGame) => bIsChangingToGameHall = false;

    public static void cancelAutoGoToGame() => bIsChangingToGameHall = false;

    public static void WhenLogOutSetNotLimitGameStateFalse() => IsNotLimitGameState = false;

    public static void Destroy() { }
}
