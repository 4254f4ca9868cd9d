using Games.Kit;

namespace Games.PickRows;

/// <summary>The value is the number of free games.</summary>
public enum EFreeGameCount
{
    Non = 0,
    Get_5_Spin = 5,
    Get_10_Spin = 10,
    Get_20_Spin = 20,
}

/// <summary>How many icons have started the bonus. The value is the column of the table of its odds.</summary>
public enum EBonusGameState
{
    BG_GetOddes_5 = 0,
    BG_GetOddes_4 = 1,
    BG_GetOddes_3 = 2,
    Non = 4,
}

/// <summary>One board, reel by reel, and what it brings.</summary>
public sealed class RoundData : SeriesRound
{
    public const int NoReel = -1;

    public EBonusGameState BonusState { get; init; } = EBonusGameState.Non;

    /// <summary>The first reel that stops late, in a frame, because it may complete a feature.</summary>
    public int g_iStartShowFrameReelIndex { get; set; } = NoReel;

    public EFreeGameCount g_bFG_Status => (EFreeGameCount)g_iFreeGameCount;

    public bool g_bIsFG_Round => g_bFG_Status != EFreeGameCount.Non;

    public bool StartsBonus => BonusState != EBonusGameState.Non;

    public bool g_bMammon => g_listLineData.Any(line => line.g_iRepeatIcon == Board.Mammon);

    public bool[] g_bArrSpecialIcon_AnimatingStatus =>
        StartsBonus ? Array.ConvertAll(g_iArrIcons, icon => icon == Board.BONUS_INDEX) : g_bArrFreeGameLocations;
}
