namespace Games.CoinBonus;

public enum EGameType
{
    Normal,
    FreeGame,
    Bonus,
}

public static class GameTypes
{
    /// <summary>How a theme calls the scenery and the cabinet of this part of the game.</summary>
    public static string World(this EGameType type) =>
        type switch
        {
            EGameType.FreeGame => "free",
            EGameType.Bonus => "bonus",
            _ => "",
        };
}
