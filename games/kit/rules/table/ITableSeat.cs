namespace Games.Kit;

/// <summary>A player as a table knows him, real or made up.</summary>
/// <param name="Id">By which the lobby opens his profile.</param>
public sealed record Patron(string Id, string Name, int Level);

/// <summary>What a table game needs of the house besides a seat.</summary>
public interface ITableSeat : ISeat
{
    Patron Player { get; }

    /// <summary>The made-up players of the house.</summary>
    IEnumerable<Patron> Crowd { get; }

    /// <summary>Money, charges and payments are in bills, and not in coins.</summary>
    bool PaysWithBills { get; set; }

    /// <summary>The one object of this kind that all players of the game share until the house closes.</summary>
    T Room<T>(Func<T> open)
        where T : class;

    /// <summary>
    /// Charges a bet and writes its win into the player's account, to be paid by <see cref="PayStake"/>, or by the house
    /// itself when it is due: so it is paid once, whatever becomes of seat, line or house. None when he has not enough.
    /// </summary>
    Guid? TryStake(long bet, long win, TimeSpan dueIn);

    void PayStake(Guid stake);
}
