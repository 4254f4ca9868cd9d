namespace Lobby;

/// <summary>What a mission of the day asks for, as the server numbers it.</summary>
public enum DailyMissionType
{
    GetSpin,
    PressCollect,
    TimeLimitedEvent,
    PlayInGameHall,
    GetFreeGames,
    GetBonusGames,
    LevelUp,
    WinCoin,
    Bet,
    BuyInShop,
    Friend,
    PlayInSpecificGameHall,
}
