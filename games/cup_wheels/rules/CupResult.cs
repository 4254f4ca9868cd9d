using Games.StayingWilds;

namespace Games.CupWheels;

public enum WGType
{
    /// <summary>The end mark of a list.</summary>
    None,
    Upgrade,
    ReSpin,

    /// <summary>A prize that ends the wheel game.</summary>
    Normal,
}

/// <summary>One spin of a wheel, as the server has decided it.</summary>
/// <param name="g_iAwardOdds">Times the total bet.</param>
public sealed record WheelRound(WGType g_WGType, int g_iWheelLevel, int g_iAwardOdds)
{
    public long ScoreFor(int totalBet) => g_WGType == WGType.Upgrade ? 0 : (long)totalBet * g_iAwardOdds;
}

/// <summary>A spin with what it does to tiles, cups and wheels. The wheels turn after the first board.</summary>
/// <param name="g_barrActiveTile">The tiles that break; at the login, those that are broken.</param>
/// <param name="g_iCupCollectorLevel">After the round.</param>
public sealed record CupResult(
    long? Win,
    IReadOnlyList<RoundData> Rounds,
    bool[] g_barrActiveTile,
    int g_iCupCollectorLevel,
    IReadOnlyList<WheelRound> Wheel
) : SpinResult(Win, Rounds)
{
    /// <summary>Of a resumed spin: it stands in the panel from the start.</summary>
    public long g_lFirstRoundScore { get; init; }
}
