namespace Games.CoinMeter;

/// <summary>The coins that a player has collected, how many open the bonus, and what they are worth together.</summary>
public sealed record Meter(int Amount, int Maximum, long Award)
{
    public Meter Emptied() => this with { Amount = 0, Award = 0 };

    /// <summary>Coins beyond the maximum count too.</summary>
    public Meter With(int coins, int coinValue) =>
        this with
        {
            Amount = Amount + coins,
            Award = Award + (long)coins * coinValue,
        };
}
