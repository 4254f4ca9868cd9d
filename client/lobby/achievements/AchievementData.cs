namespace Lobby;

/// <summary>One achievement of a game.</summary>
public sealed record AchievementData
{
    public int g_iAchievementID { get; init; }

    /// <summary>The badge of a player who has it.</summary>
    public string g_stBadgeSpriteName { get; init; } = "";

    public string g_stBadgeOffSpriteName { get; init; } = "";

    public string g_stTitle { get; init; } = "";

    public string g_stContent { get; init; } = "";

    /// <summary>How often it has to be done; -1 counts as done from the start.</summary>
    public int g_iAchievementTarget { get; init; }

    public int g_iType { get; init; }

    public bool g_bHasNeedFinishedAchievementID => g_iNeedFinishedAchievementID != NoOther;

    /// <summary>The achievement that comes first; -1 for none.</summary>
    public int g_iNeedFinishedAchievementID { get; init; } = NoOther;

    public long g_lCoin { get; init; }

    private const int NoOther = -1;
}
