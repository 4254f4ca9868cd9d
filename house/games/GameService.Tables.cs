/*
 * Lets a table charge a bet at once and pay its win later: TryStake records the stake in the
 * player's account, and PayStake or its due time settles it through TableStakes.
 */
using Games.Kit;

namespace House;

/// <summary>What the table games need besides.</summary>
public sealed partial class GameService : ITableSeat
{
    public Patron Player => new(Account.UserId, Account.Name, Account.Level);

    public IEnumerable<Patron> Crowd =>
        People.All.Select(person => new Patron(person.UserId, person.Name, person.LevelOn(Today)));

    internal bool IsTableGame => Public.OtherGames.Tables.Contains(game);

    public bool PaysWithBills { get; set; }

    /// <summary>
    /// The key holds the game's number, so everyone at this game shares the room that the first
    /// caller opened.
    /// </summary>
    public T Room<T>(Func<T> open)
        where T : class => Seat.Session.House.Shared.GetUnwritten(KeyOf("room"), open);

    public Guid? TryStake(long bet, long win, TimeSpan dueIn)
    {
        if (!TryBet(bet, PaysWithBills, Economy.TopBetsForTableRound * Economy.TopBet(Account.Level)))
            return null;
        var key = Guid.NewGuid();
        Account.TableStakes.Add(new(key, game, PaysWithBills, bet, win, Clock.UtcNow + dueIn));
        return key;
    }

    public void PayStake(Guid stake) => TableStakes.Pay(this, stake);
}
