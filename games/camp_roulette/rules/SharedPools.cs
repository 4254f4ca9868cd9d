namespace Games.CampRoulette;

/// <summary>
/// The extras of a game's ten pools, which all its players share. They grow with every bet, and with time: the house's own
/// players feed them, and now and then win them.
/// </summary>
public sealed class SharedPools
{
    /// <summary>Each pool gets one part in so many of every bet: 2 percent in all.</summary>
    private const int BetPart = 500;

    /// <summary>Slow, or the pools would pay a player of the lowest bet more than he loses.</summary>
    private const int CoinsASecond = 1;

    /// <summary>Others win a pool, on average, once they have put in what it starts from at this bet.</summary>
    private const int OthersBet = 100;

    public long[] Extras { get; set; } = new long[Pools.JP_TOTAL_COUNT];

    /// <summary>The others' play is counted up to here.</summary>
    public DateTime PlayedUntil { get; set; }

    public void Feed(int totalBet)
    {
        for (var pool = 0; pool < Extras.Length; pool++)
            Extras[pool] += totalBet / BetPart;
    }

    /// <summary>Catches up with the clock, over a second or over a month.</summary>
    public void LetOthersPlay(DateTime now, Random random)
    {
        var seconds = (long)(now - PlayedUntil).TotalSeconds;
        // a clock that was put back stops the pools for no longer than a moment
        PlayedUntil = seconds < 0 ? now : PlayedUntil.AddSeconds(seconds);
        for (var pool = 0; seconds > 0 && pool < Extras.Length; pool++)
        {
            var fed = seconds * CoinsASecond;
            var fedSinceLastWin = (long)(-Math.Log(1 - random.NextDouble()) * Pools.InitAward(pool, OthersBet));
            Extras[pool] = fedSinceLastWin < fed ? fedSinceLastWin : Extras[pool] + fed;
        }
    }
}
