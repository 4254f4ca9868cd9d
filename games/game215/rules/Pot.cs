namespace Game215;

/// <summary>
/// A player's bowl, as house and client keep it. Coins of low bets fill it, but for a higher bet they count only as much as
/// they have cost: who raises his bet finds fewer in it.
/// </summary>
/// <param name="Stake">The bets with which its coins were won.</param>
public sealed record Pot(int Coins, long Stake)
{
    public const byte Capacity = 150;

    /// <summary>
    /// The bet with which its coins were won; 0 in an empty bowl, and where nobody knows it. It is a little more than their mean,
    /// or a few cheaper ones would make it the next lower bet that can be chosen.
    /// </summary>
    public int UsualBet => Coins > 0 && Stake / Coins * 5 / 4 is <= int.MaxValue and var bet ? (int)bet : 0;

    /// <summary>The coins count whole for every bet. Their cost is the most that its message holds.</summary>
    public static Pot OfAnyBets(int coins) => new(coins, (1L << 48) - 1);

    public int CoinsFor(int totalBet) => (int)Math.Min(Coins, Stake / Math.Max(1, totalBet));

    public bool OpensFor(int totalBet) => CoinsFor(totalBet) >= Capacity;

    public Pot With(int coins, int totalBet) => new(Coins + coins, Stake + (long)coins * totalBet);

    /// <summary>A choose game has opened. If the bowl was not full, it has come by itself and takes nothing.</summary>
    public Pot Emptied(int totalBet) => OpensFor(totalBet) ? Without(Capacity, totalBet) : this;

    public Pot Without(int coins, int totalBet) => new(Coins - coins, Math.Max(Stake - (long)coins * totalBet, 0));
}
