/*
 * Lays out the hall's logos once, in the constructor, and then answers lookups by place or by game
 * number. The constructor takes games off the front of a list and pulls a partner forward for each
 * small one. Each entry's index is its place in GameLogoDatas, and GameLogoGroup relies on that to
 * find the view of a logo.
 */
using System.Globalization;
using Engine;
using Utility;

namespace Lobby;

/// <summary>
/// The logos of the hall in their order. A large one fills a column, small ones stand in pairs: each takes the next small
/// one as its partner, past large ones, and an odd one at the end gets a blank.
/// </summary>
public sealed class GameHallData
{
    private const string m_stBigLogoNameFormat = "SpecialGame{0:00}";
    private const string m_stSmallLogoNameFormat = "Game{0:00}";

    public GameHallData()
    {
        var catalogue = Catalogue;
        // A copy, because TakeAt removes games from it as they are placed.
        var games = new List<int>(catalogue.GetShowOnLobbyGameNumber());
        var logos = new List<GameLogoData>();
        while (games.Count > 0)
        {
            var game = TakeAt(0);
            logos.Add(SetupGameLogoData(game, logos.Count));
            if (catalogue.IsLargeSize(game))
                continue;
            // With A and C large and b, d and e small, the order A b C d e becomes A b d C e and a
            // blank: b takes d past C, and e finds no partner.
            var partner = games.FindIndex(other => !catalogue.IsLargeSize(other));
            logos.Add(
                partner < 0 ? SetupEmptyGameLogoData(logos.Count) : SetupGameLogoData(TakeAt(partner), logos.Count)
            );
        }
        GameLogoDatas = [.. logos];

        int TakeAt(int place)
        {
            var game = games[place];
            games.RemoveAt(place);
            return game;
        }
    }

    public GameLogoData[] GameLogoDatas { get; }

    public int GameLogoDataCount => GameLogoDatas.Length;

    private static GameStreetData Catalogue => ZibUtility.GameStreetMgr ?? new([]);

    /// <summary>
    /// Game 7 gives SpecialGame07 or Game07; a number of three digits is written in full.
    /// </summary>
    public static string SpriteName(bool isLarge, int game) =>
        string.Format(CultureInfo.InvariantCulture, isLarge ? m_stBigLogoNameFormat : m_stSmallLogoNameFormat, game);

    public GameLogoData? GetGameLogoDataWithIndex(int index)
    {
        if (index >= 0 && index < GameLogoDataCount)
            return GameLogoDatas[index];
        Log.Error("GameLogoData全為空 或是 無此GameLogoData");
        return null;
    }

    /// <summary>
    /// Gives the first match, or null when the hall has no such game.
    /// </summary>
    public GameLogoData? GetGameLogoDataWithGameNumber(int game) =>
        Array.Find(GameLogoDatas, logo => logo.gameID == game);

    private static GameLogoData SetupGameLogoData(int game, int index)
    {
        var opens = Catalogue.GetGameOpenTime(game);
        GameSelectHandler.AddYetOpenGameNumber(game, opens);
        var isLarge = Catalogue.IsLargeSize(game);
        return new()
        {
            index = index,
            gameID = game,
            tag = Catalogue.GetGameTitle(game),
            g_eState = GameSelectHandler.GetGameState(game),
            g_iRestrictLevel = Catalogue.GetRestrictLevel(game),
            g_stOpenTime = opens.ToString("M/d HH:mm", CultureInfo.InvariantCulture),
            g_bIsLargeSize = isLarge,
            g_stSpriteName = SpriteName(isLarge, game),
        };
    }

    /// <summary>
    /// Uses the picture Game00 and sets no game; it fills the second place of a pair so that later
    /// entries keep their columns.
    /// </summary>
    private static GameLogoData SetupEmptyGameLogoData(int index) =>
        new() { index = index, g_stSpriteName = SpriteName(false, 0) };
}
