namespace Game59;

/// <summary>What comes of a pitch. The number of a hit is that of its bases.</summary>
public enum RoundMode
{
    Non,
    Single,
    Double,
    Triple,
    HomeRun,
    Out,
    Strike,
}

/// <summary>A runner's way: 0 is home plate, and so is 4, where he scores.</summary>
public readonly record struct RunnerData(int m_iStartPosIndex, int m_iEndPosIndex);

/// <summary>A pitch, and how the game stands after it.</summary>
/// <param name="m_listRummerData">Those who run, the batter last; none without a hit.</param>
/// <param name="Inning">In which it was thrown, from 1.</param>
/// <param name="Outs">Of the inning, with this one.</param>
/// <param name="Strikes">Of the batter, with this one. The third is an out too.</param>
/// <param name="HasRun">Somebody has come home in this inning.</param>
/// <param name="Rate">What the runners have earned on their bases.</param>
/// <param name="Money">That, times the bet and the inning's multiplier.</param>
public sealed record BonusGameMission(
    RoundMode m_currentBonusMode,
    RunnerData[] m_listRummerData,
    int Inning,
    int Outs,
    int Strikes,
    bool HasRun,
    float Rate,
    long Money
)
{
    public bool EndsInning => Outs == Baseball.OutsOfInning;

    /// <summary>An inning without a run is the last one.</summary>
    public bool EndsGame => EndsInning && !HasRun;
}

/// <summary>
/// The rules of the baseball game. The house plays it to know how long it lasts and what it wins, and the client to show it.
/// </summary>
public sealed class Baseball(int totalBet)
{
    public const int OutsOfInning = 3;
    public const int StrikesOfOut = 3;

    private const int HomePlate = 4;

    /// <summary>For the way to first, second and third base, and home.</summary>
    private static readonly float[] m_iRate = [0.5f, 1, 1.5f, 2];

    private static readonly int[] m_gameRate = [1, 2, 4, 6, 8];

    /// <summary>The bases on which somebody stands, the earliest runner first.</summary>
    private int[] bases = [];

    private int inning = 1;
    private int outs;
    private int strikes;
    private bool hasRun;

    /// <summary>Innings have names and multipliers of their own up to the fifth; later ones take its.</summary>
    public static int IndexOf(int inning) => Math.Min(inning, m_gameRate.Length) - 1;

    public static int MultiplierOf(int inning) => m_gameRate[IndexOf(inning)];

    /// <param name="path">0 for the way from home plate to first base.</param>
    public static float GetbasebagRate(int path) => m_iRate[path];

    public static bool IsHit(RoundMode mode) => mode is >= RoundMode.Single and <= RoundMode.HomeRun;

    /// <summary>Plays the next pitch.</summary>
    public BonusGameMission Play(RoundMode mode)
    {
        if (outs == OutsOfInning)
            (bases, outs, strikes, hasRun, inning) = ([], 0, 0, false, inning + 1);
        if (strikes == StrikesOfOut)
            strikes = 0;
        if (IsHit(mode))
            return Hit(mode);
        strikes = mode == RoundMode.Strike ? strikes + 1 : 0;
        if (mode == RoundMode.Out || strikes == StrikesOfOut)
            outs++;
        return new(mode, [], inning, outs, strikes, hasRun, 0, 0);
    }

    /// <summary>Everybody runs as many bases as the batter, but not beyond home plate.</summary>
    private BonusGameMission Hit(RoundMode mode)
    {
        strikes = 0;
        RunnerData[] runners =
        [
            .. bases.Append(0).Select(start => new RunnerData(start, Math.Min(start + (int)mode, HomePlate))),
        ];
        bases = [.. runners.Select(runner => runner.m_iEndPosIndex).Where(end => end < HomePlate)];
        hasRun |= bases.Length < runners.Length;
        var rate = runners.Sum(GetScore);
        // taken up to a whole coin hit by hit, in single precision
        var money = (long)MathF.Ceiling(rate * totalBet * MultiplierOf(inning));
        return new(mode, runners, inning, outs, strikes, hasRun, rate, money);
    }

    private static float GetScore(RunnerData runner) => m_iRate[runner.m_iStartPosIndex..runner.m_iEndPosIndex].Sum();
}
