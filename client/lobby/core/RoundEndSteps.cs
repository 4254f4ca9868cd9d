namespace Lobby;

/// <summary>What comes between a round and the next spin, in this order: the keys of <see cref="Lobby.g_beforeAutoBetEventMgr"/>.</summary>
public static class RoundEndSteps
{
    public const int Tutorial = 1;
    public const int NewCards = 3;
    public const int LevelUp = 4;

    /// <summary>Of the day's event.</summary>
    public const int Event = 5;

    /// <summary>Also tells the house that the round has been seen.</summary>
    public const int Rating = 6;

    /// <summary>Boxes that came by themselves: see <see cref="Lobby.BetweenSpins"/>.</summary>
    public const int Boxes = 7;

    /// <summary>Only while a tournament runs beside the game.</summary>
    public const int Tournament = 12;

    /// <summary>Game 239 waits a moment before its next free game.</summary>
    public const int FreeGamePause = 13;
}
