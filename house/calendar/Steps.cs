namespace House;

/// <summary>
/// How spins move the events on. A board, a card or a stage fixes the unit of its prizes when it begins, by what the player
/// bets then. Such a bet is one step, so a big prize cannot be had for small bets.
/// </summary>
public static class Steps
{
    private const long HighestStake = 1_000_000;
    private const double MostInOneSpin = 3;

    /// <summary>The unit for whatever begins now.</summary>
    public static long StakeOf(Account account) =>
        Economy.ScaledTo(Math.Min(account.Stake, HighestStake), Economy.TopBet(1));

    public static double Of(SettledRound round, long stake) =>
        Math.Min(MostInOneSpin, (double)round.Bet / Economy.BetBehind(stake));
}
