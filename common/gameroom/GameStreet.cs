using Engine;
using Lobby;
using Public;

/// <summary>The catalogue of all games, as it is downloaded.</summary>
public sealed class GameStreet
{
    /// <summary>The bet ladder of game number 0.</summary>
    public BetAdjustmentSetting? defaultBetSetting { get; set; }

    /// <summary>In the order of the game hall.</summary>
    public List<GameLogoData> gameLogoDatas { get; set; } = [];

    public IEnumerable<int> GameIDs => gameLogoDatas.Select(game => game.gameID);

    public bool IsComplexGame(int gameNumber)
    {
        if (Find(gameNumber) is { } game)
            return game.g_bIsComplexGame;
        Log.Error($"GameStreet沒有定義Game{gameNumber}是否為綜合館");
        return false;
    }

    public BetAdjustmentSetting? GetBetSetting(int gameNumber)
    {
        if (gameNumber == 0)
            return defaultBetSetting;
        if (Find(gameNumber) is { ifUseBetSetting: true } game)
            return game.betAdjustmentSetting;
        Log.Error($"The hall does not know game {gameNumber}: it has no row in content/tables/games.txt");
        return null;
    }

    private GameLogoData? Find(int gameNumber) => gameLogoDatas.Find(game => game.gameID == gameNumber);
}
