namespace Games.CoinBonus;

public enum EGameType
{
    Normal,
    FreeGame,
    Bonus,
}
