namespace Lobby;

/// <summary>The timed events, as the server numbers them.</summary>
public enum EActivity
{
    ComingSoon,
    SnakeLadder,
    CandyLand,
    GameQuest,
    Bingo,
    CandyLandHalloween,
    DragonGatePoker,
    Christmas,
    ChristmasCompetition,
    LuckyIrish,
    LuckyEaster,
    MothersDay,
    NationalDay,
    CandyLandLaborDay,
}
