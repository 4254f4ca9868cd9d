using Communication;

namespace Games.Kit;

/// <summary>
/// The house's side of the history board: what a player's machine has done today and on the five days before.
/// <code>
/// history   [183][rounds between bonus games, 7 x 2][table]
/// next day  [184][table]
/// table     [bonus games, 6 x 2][rounds, 6 x 2][bets, 6 x 4][wins, 6 x 4]
/// </code>
/// </summary>
public sealed class MachineHistory(ISeat seat)
{
    public const byte HistoryHead = 183;
    public const byte NextDayHead = 184;

    private const string Name = "history";
    private const int Days = 6;
    private const int Gaps = 7;

    /// <summary>The day of the latest table that the client has got.</summary>
    private DateOnly? toldDay;

    private DateOnly Today => DateOnly.FromDateTime(seat.Clock.UtcNow.ToLocalTime());

    private Book Kept => seat.Recall<Book>(Name) ?? new([], new long[Gaps]);

    /// <summary>The rounds between bonus games.</summary>
    public byte[] WriteGaps() => [.. Kept.Gaps.SelectMany(gap => Field(gap, 2))];

    /// <summary>After the machine's login.</summary>
    /// <param name="hasGaps">False where the login has told them already.</param>
    public void Send(bool hasGaps = true)
    {
        toldDay = Today;
        seat.Send([HistoryHead, .. hasGaps ? WriteGaps() : [], .. WriteTable()]);
    }

    /// <summary>From the croupier's own: sends the table again when a new day has begun.</summary>
    public void Tick()
    {
        if (toldDay == null || toldDay == Today)
            return;
        toldDay = Today;
        seat.Send([NextDayHead, .. WriteTable()]);
    }

    public void Count(Spin spin, bool hasBonus)
    {
        var (book, today) = (Kept, Today);
        var now = book.On(today);
        Day[] days =
        [
            new(today, now.Bonuses + (hasBonus ? 1 : 0), now.Rounds + 1, now.Bets + spin.TotalBet, now.Wins + spin.Win),
            .. book.Days.Where(day => day.Date < today).Take(Days - 1),
        ];
        seat.Keep(Name, new Book(days, hasBonus ? [0, .. book.Gaps[..^1]] : [book.Gaps[0] + 1, .. book.Gaps[1..]]));
    }

    /// <summary>A number too great for its field shows as the greatest that fits.</summary>
    internal static byte[] Field(long value, int bytes) =>
        封包解析.數值轉byte_6(Math.Min(value, (1L << 8 * bytes) - 1))[^bytes..];

    /// <summary>The days' bonus games, rounds, bets and wins.</summary>
    public byte[] WriteTable()
    {
        var book = Kept;
        Day[] days = [.. Enumerable.Range(0, Days).Select(ago => book.On(Today.AddDays(-ago)))];
        return
        [
            .. days.SelectMany(day => Field(day.Bonuses, 2)),
            .. days.SelectMany(day => Field(day.Rounds, 2)),
            .. days.SelectMany(day => Field(day.Bets, 4)),
            .. days.SelectMany(day => Field(day.Wins, 4)),
        ];
    }

    private sealed record Day(DateOnly Date, long Bonuses = 0, long Rounds = 0, long Bets = 0, long Wins = 0);

    /// <param name="Gaps">The rounds since the latest bonus game, then those between the earlier ones.</param>
    private sealed record Book(Day[] Days, long[] Gaps)
    {
        public Day On(DateOnly date) => Array.Find(Days, day => day.Date == date) ?? new(date);
    }
}
