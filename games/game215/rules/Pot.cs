namespace Game215;

/// <summary>
/// The bowl as the house keeps it for a player. Coins of low bets fill it, but they open it only for as much as they have
/// cost: who raises his bet before the last coin fills it some more.
/// </summary>
/// <param name="Stake">The bets with which its coins were won.</param>
public sealed record Pot(int Coins, long Stake)
{
    public const byte Capacity = 150;

    public bool OpensFor(int totalBet) => Coins >= Capacity && Stake >= (long)Capacity * totalBet;

    public Pot With(int coins, int totalBet) => new(Coins + coins, Stake + (long)coins * totalBet);

    /// <summary>A choose game has opened. If the bowl was not full, it has come by itself and takes nothing.</summary>
    public Pot Emptied(int totalBet) =>
        Coins < Capacity ? this : new(Coins - Capacity, Math.Max(Stake - (long)Capacity * totalBet, 0));
}
