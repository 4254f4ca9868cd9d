/*
 * Keeps one table of achievements in a static field and answers lookups by game or by achievement
 * from it. initAchievement must have received a file before the table is asked: until then, and
 * again after Destroy, Table throws. The getters of texts go through Find, which logs an unknown
 * ID and lets them fall back to an empty string, while the two bool getters report it only by
 * returning false.
 */
using Engine;
using Public;

namespace Lobby;

/// <summary>Answers what is asked about achievements while the lobby stands.</summary>
public static class AchievementMgr
{
    private static AchievementDataMgr? m_dataMgr;

    private static AchievementDataMgr Table =>
        m_dataMgr ?? throw new InvalidOperationException("The table of achievements comes with the lobby.");

    /// <param name="file">None changes nothing.</param>
    public static void initAchievement(byte[]? file)
    {
        if (file != null)
            m_dataMgr = new(file);
    }

    public static void Destroy() => m_dataMgr = null;

    public static int[] getAllAchievementOfGameID() => Table.GameIDs;

    public static AchievementData[]? getAchievementDataByGameID(int gameID) => Table.OfGame(gameID);

    public static bool getGameIDByAchievementID(int achievementID, out int gameID) =>
        Table.TryFind(achievementID, out gameID, out _);

    public static bool getTargetCoinByAchievementID(int achievementID, out long coins)
    {
        var isKnown = Table.TryFind(achievementID, out _, out var achievement);
        // Coins are 0 for an unknown ID, so only the returned bool tells that from a reward of 0.
        coins = achievement?.g_lCoin ?? 0;
        return isKnown;
    }

    /// <summary>Copies, which the caller may change.</summary>
    public static AchievementData[] getAllAchievementData() =>
        [.. Table.All.Select(achievement => achievement with { })];

    public static string GetBadgeSpriteName(int achievementID)
    {
        // Answered before the table is touched, so having no badge logs no error.
        if (achievementID == PlayerData.noBadgeAchievementID)
            return "";
        return Find(achievementID, "無法取得成就ID：{0}的圖片，因為沒有該成就資料")?.g_stBadgeSpriteName ?? "";
    }

    public static string GetNotAchieveBadgeSpriteName(int achievementID) =>
        Find(achievementID, "無法取得成就ID：{0}的圖片，因為沒有該成就資料")?.g_stBadgeOffSpriteName ?? "";

    public static string getAchievementTitle(int achievementID) =>
        Find(achievementID, "取得成就標題失敗，因為找不到成就ID：{0}的資料")?.g_stTitle ?? "";

    private static AchievementData? Find(int achievementID, string complaint)
    {
        if (!Table.TryFind(achievementID, out _, out var achievement))
            Log.Error(string.Format(complaint, achievementID));
        return achievement;
    }
}
