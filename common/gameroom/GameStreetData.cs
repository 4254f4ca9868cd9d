/*
 * Wraps the list of the catalogue's games and answers lookups by number or collects numbers over
 * all of them. The questions about one game go through GetGameData and turn its null into false, 0
 * or a default value, so callers need no check of their own. Nothing is cached: each call walks
 * the list again.
 */
using System.Globalization;
using Lobby;

/// <summary>Answers questions about the games of the catalogue; an unknown number has the answer of a plain, closed game.</summary>
public sealed class GameStreetData(List<GameLogoData> m_AllGame)
{
    /// <summary>A level and the game that it opens, as texts.</summary>
    public readonly record struct LevelUpData(string g_sLevel, string g_sGameNumber);

    /// <summary>
    /// If a number occurs twice, the first entry counts.
    /// </summary>
    public GameLogoData? GetGameData(int gameNumber) => m_AllGame.Find(game => game.gameID == gameNumber);

    public bool IsInGameStreet(int gameNumber) => GetGameData(gameNumber) is { g_bIsNeedShowOnLobby: true };

    /// <summary>
    /// A tournament has no help here, even if its help flag is set.
    /// </summary>
    public bool HasGameHelp(int gameNumber) => GetGameData(gameNumber) is { IsTournament: false, g_bHasGameHelp: true };

    public GameLogoData.Tag GetGameTitle(int gameNumber) => GetGameData(gameNumber)?.tag ?? default;

    /// <summary>
    /// An unknown game gives DateTime.MinValue, which is before any real time.
    /// </summary>
    public DateTime GetGameOpenTime(int gameNumber) => GetGameData(gameNumber)?.OpenTime ?? default;

    public int GetRestrictLevel(int gameNumber) => GetGameData(gameNumber)?.g_iRestrictLevel ?? 0;

    public bool IsLargeSize(int gameNumber) => GetGameData(gameNumber) is { g_bIsLargeSize: true };

    public bool IsComplexGame(int gameNumber) => GetGameData(gameNumber) is { g_bIsComplexGame: true };

    public int[] GetComplexGameNumber() =>
        [.. m_AllGame.Where(game => game.g_bIsComplexGame).Select(game => game.gameID)];

    public int[] GetShowOnLobbyGameNumber() =>
        [.. m_AllGame.Where(game => game.g_bIsNeedShowOnLobby).Select(game => game.gameID)];

    /// <summary>
    /// Takes in games hidden from the lobby too, in list order and not by level.
    /// </summary>
    public List<LevelUpData> GetLevelUpData() =>
        [
            .. m_AllGame.Select(game => new LevelUpData(
                game.g_iRestrictLevel.ToString(CultureInfo.InvariantCulture),
                game.gameID.ToString(CultureInfo.InvariantCulture)
            )),
        ];
}
