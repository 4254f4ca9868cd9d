namespace Games.Kit;

/// <summary>
/// How far a machine's pools have grown above what they start from. All its players share them; the house's own players
/// feed them too, and now and then win them.
/// </summary>
public sealed class JackpotPools
{
    private const int MostPools = 5;

    /// <summary>Keeps the return in bounds, also for somebody who plays only when the pools are full.</summary>
    public const double MostGrowth = 0.2;

    private const double GrowthByHighestBet = 0.0002;
    private const double GrowthASecond = 0.00001;

    /// <summary>Of each pool, as a share of its start.</summary>
    public double[] Growth { get; set; } = new double[MostPools];

    /// <summary>The others' play is counted up to here.</summary>
    public DateTime PlayedUntil { get; set; }

    /// <param name="share">The bet, as a share of the player's highest, which wins a whole pool.</param>
    public void Feed(double share)
    {
        for (var pool = 0; pool < Growth.Length; pool++)
            Growth[pool] = Math.Min(MostGrowth, Growth[pool] + share * GrowthByHighestBet);
    }

    /// <summary>Takes a share out of a pool; the house fills it up to its start.</summary>
    public void Take(int pool, double share) => Growth[pool] = Math.Max(0, (1 + Growth[pool]) * (1 - share) - 1);

    /// <summary>Catches up with the clock. Somebody else wins a pool when it is full.</summary>
    public void LetOthersPlay(DateTime now)
    {
        var seconds = Math.Max(0, (now - PlayedUntil).TotalSeconds);
        PlayedUntil = now;
        // each at a pace of its own, so that they don't all start over at once
        for (var pool = 0; pool < Growth.Length; pool++)
            Growth[pool] = (Growth[pool] + seconds * GrowthASecond * (1 + 0.37 * pool)) % MostGrowth;
    }
}
