namespace House;

/// <summary>
/// How spins move the events on. A board, a card or a stage fixes a stake when it begins, and its prizes are multiples of
/// that: a bet of this stake is one step, so a big prize cannot be had for small bets.
/// </summary>
public static class Steps
{
    private const long HighestStake = 1_000_000;
    private const double MostInOneSpin = 3;

    /// <summary>The stake of whatever begins now.</summary>
    public static long StakeOf(Account account) => Math.Min(account.Stake, HighestStake);

    public static double Of(SettledRound round, long stake) => Math.Min(MostInOneSpin, (double)round.Bet / stake);
}
