namespace Rank;

/// <summary>What a board measures. The first four are the lucky group, the others the rich group.</summary>
public enum RankType : byte
{
    Null,
    GetFG,
    GetBG,
    GetBigWin,
    Spin,
    TopWin,
    TotalWin,
    SpinWin,
    GetMaxBet,
}

public enum RankChangeType
{
    NoChange,
    Up,
    Down,
}

public enum RankMessageType : byte
{
    None,
    RankOpen,
    RankEnd,
    RankUp,
    RankDown,
    RankWillClose,
}

/// <summary>What a countdown of the window runs to.</summary>
public enum RankWaitTime
{
    Open,
    End,
    Update,
    NextOpen,
}

/// <summary>The third byte of a request and of its reply.</summary>
public enum RankCommand : byte
{
    /// <summary>As a request: the player's standing, whether the period runs or not.</summary>
    RANK_END = 0,
    RANK_START = 1,
    RANK_PLAYERDATA = 2,
    LAST_RANK = 3,
    RANK_NOTIFY = 4,
    HISTORY_DATA = 10,
    RANK_DATA = 11,
}

/// <summary>News that waits for the bubble in the hall.</summary>
public readonly record struct HintData(RankMessageType rankMessageType, RankType rankType, int rank = 0);

/// <summary>Where the player stands on one board; rank 0 is none.</summary>
public readonly record struct Standing(RankType Type, int Rank, long Score);

/// <summary>What a board of an ended period brought the player.</summary>
public readonly record struct RankResult(RankType Type, int Rank, RewardData Reward);

public readonly record struct HistoryData(RankResult Result, DateTime g_dOpenTime, DateTime g_dCloseTime);

public static class RankTypes
{
    public static bool IsLuckyRankType(this RankType type) => type is >= RankType.GetFG and <= RankType.Spin;
}
