/*
 * Reads the achievement table once, in the constructor, and answers lookups from memory. Each line
 * of tab-separated fields goes through ReadLine into a dictionary of games, each holding its
 * achievements by ID. Both levels keep the order in which the file first names them, and All,
 * GameIDs and TryFind follow it.
 */
using System.Diagnostics.CodeAnalysis;
using System.Globalization;
using System.Security.Cryptography;
using Engine;

namespace Lobby;

/// <summary>The table of all achievements, by game and in the order of its protected file.</summary>
public sealed class AchievementDataMgr
{
    /// <summary>
    /// Game ID, then achievement ID; an ID is unique within its game only.
    /// </summary>
    private readonly OrderedDictionary<int, OrderedDictionary<int, AchievementData>> m_dicAllAchievementData = [];

    /// <summary>An error ends the reading; what was read before it stays.</summary>
    public AchievementDataMgr(byte[] file)
    {
        // The errors caught include a line with too few fields and an ID repeated within a game,
        // so the lines after it are not read.
        try
        {
            foreach (var line in GameFileMgr.LoadDatFile(file))
                ReadLine(line.Split('\t'));
        }
        catch (Exception error) when (error is CryptographicException or IndexOutOfRangeException or ArgumentException)
        {
            Log.Error("成就讀檔錯誤 :\n" + error);
        }
    }

    public int m_iGameIDTotalCount => m_dicAllAchievementData.Count;

    public int m_iAchievementTotalCount => All.Count();

    public int[] GameIDs => [.. m_dicAllAchievementData.Keys];

    /// <summary>
    /// Walks the dictionaries anew at each enumeration, as does the total count above.
    /// </summary>
    public IEnumerable<AchievementData> All => m_dicAllAchievementData.Values.SelectMany(game => game.Values);

    /// <summary>
    /// Gives a new array, so changing it leaves the table alone; an unknown game is logged and
    /// gives null, which callers must check.
    /// </summary>
    public AchievementData[]? OfGame(int gameID)
    {
        if (m_dicAllAchievementData.TryGetValue(gameID, out var game))
            return [.. game.Values];
        Log.Error($"沒有{gameID}遊戲館成就");
        return null;
    }

    /// <summary>The first game that has the achievement.</summary>
    public bool TryFind(int achievementID, out int gameID, [MaybeNullWhen(false)] out AchievementData achievement)
    {
        // If two games share an ID, the one named earlier in the file wins; without a match gameID
        // is 0.
        foreach (var (id, game) in m_dicAllAchievementData)
        {
            gameID = id;
            if (game.TryGetValue(achievementID, out achievement))
                return true;
        }
        (gameID, achievement) = (0, null);
        return false;
    }

    private void ReadLine(string[] fields)
    {
        // A line whose numbers can't be read, such as one of column titles, is skipped without a
        // log entry.
        if (
            fields.Length < 3
            || !TryRead(fields[0], out int game)
            || !TryRead(fields[1], out int id)
            || !TryRead(fields[4], out int type)
            || !TryRead(fields[7], out int target)
            || !TryRead(fields[8], out int first)
            || !TryRead(fields[9].Replace(",", ""), out long coins)
        )
            return;
        var achievement = new AchievementData
        {
            g_iAchievementID = id,
            g_stBadgeSpriteName = fields[2],
            g_stBadgeOffSpriteName = fields[3],
            g_iType = type,
            g_stTitle = fields[5],
            g_stContent = fields[6],
            g_iAchievementTarget = target,
            g_iNeedFinishedAchievementID = first,
            g_lCoin = coins,
        };
        // The first line of a game creates its inner dictionary.
        if (!m_dicAllAchievementData.TryGetValue(game, out var ofGame))
            m_dicAllAchievementData.Add(game, ofGame = []);
        // Add throws on a repeated ID instead of replacing the earlier entry.
        ofGame.Add(id, achievement);
    }

    /// <summary>
    /// Accepts a sign, so -1 can be read, and doesn't depend on the device's language.
    /// </summary>
    private static bool TryRead<T>(string text, [MaybeNullWhen(false)] out T number)
        where T : System.Numerics.INumber<T> =>
        T.TryParse(text, NumberStyles.Integer, CultureInfo.InvariantCulture, out number);
}
