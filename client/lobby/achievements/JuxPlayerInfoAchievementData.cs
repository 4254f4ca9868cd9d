namespace Lobby;

/// <summary>An achievement of the table, and how far one player is with it.</summary>
/// <param name="Ratio">None when the server has said nothing of it.</param>
public sealed record JuxPlayerInfoAchievementData(AchievementData Table, JuxPlayerInfoAchievementRatioData? Ratio)
{
    private const int FromTheStart = -1;

    public int g_iNowCount => Ratio?.g_iNowCount ?? 0;

    public bool IsReached => Table.g_iAchievementTarget == FromTheStart || g_iNowCount >= Table.g_iAchievementTarget;

    /// <summary>Coins that wait to be collected.</summary>
    public long g_lCoin => IsReached && Table.g_iAchievementTarget != FromTheStart ? Ratio?.g_lCoin ?? 0 : 0;

    /// <summary>Reached and collected.</summary>
    public bool g_bIsComplete => IsReached && g_lCoin < 1;

    public float g_fRatio => IsReached ? 1 : (float)g_iNowCount / Table.g_iAchievementTarget;

    /// <summary>A game's achievements, without those that wait for another. One that the game doesn't have counts as reached.</summary>
    public static List<JuxPlayerInfoAchievementData> ShownOf(int game, List<JuxPlayerInfoAchievementRatioData> progress)
    {
        var all = Array.ConvertAll(
            AchievementMgr.getAchievementDataByGameID(game) ?? [],
            row => new JuxPlayerInfoAchievementData(
                row,
                progress.FindLast(ratio => ratio.g_iAchievementID == row.g_iAchievementID)
            )
        );
        return
        [
            .. all.Where(one =>
                !all.Any(first =>
                    first.Table.g_iAchievementID == one.Table.g_iNeedFinishedAchievementID && !first.IsReached
                )
            ),
        ];
    }
}
