namespace Game49;

/// <summary>The four pearls that the talons take in a round.</summary>
/// <param name="Percent">What the golden egg adds to the whole chain, if they are alike.</param>
public sealed record ChainRound(Ball[] Balls, int Percent)
{
    public const int Talons = 4;

    /// <summary>Four of one colour hatch the golden egg.</summary>
    public bool IsGoldEgg => Array.TrueForAll(Balls, ball => ball.Type == Balls[0].Type);

    /// <summary>A skull ends the chain after its round.</summary>
    public bool IsLast => Array.Exists(Balls, ball => ball.Type == BallType.Dead);

    /// <summary>Rainbows add up before they multiply.</summary>
    private int Factor => Math.Max(1, Balls.Where(ball => ball.Type == BallType.rainbow).Sum(ball => ball.Value));

    /// <summary>What the pearls win before rainbows multiply it.</summary>
    public long BaseOf(long totalBet) => Balls.Where(ball => ball.IsNormal).Sum(ball => ball.Value) * totalBet;

    public long WinOf(long totalBet) => BaseOf(totalBet) * Factor;

    /// <summary>What a whole chain wins, the eggs' share included.</summary>
    public static long TotalOf(IEnumerable<ChainRound> rounds, long totalBet)
    {
        var (win, percent) = (0L, 0);
        foreach (var round in rounds)
            (win, percent) = (win + round.WinOf(totalBet), percent + (round.IsGoldEgg ? round.Percent : 0));
        return AddPercent(win, percent);
    }

    public static long AddPercent(long win, int percent) => win + win * percent / 100;
}
