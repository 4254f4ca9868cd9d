/*
 * Keeps a player's days as dated entries, newest first, in an immutable record: counting a game
 * yields a new record, and a date without an entry reads as a default day.
 */
namespace Game24;

/// <summary>A player's latest ten days at the machine.</summary>
public sealed record History(History.Entry[] Entries)
{
    private const int MostLamps = 8;

    public static History Empty { get; } = new([]);

    public Day[] DaysUntil(DateOnly today) =>
        [.. Enumerable.Range(0, Day.Count).Select(ago => On(today.AddDays(-ago)).Day)];

    public History Count(DateOnly today, int points, bool hasWon, bool opensBounty)
    {
        var day = On(today).Day;
        var now = new Day(
            Math.Min(day.Lamps + (opensBounty ? 1 : 0), MostLamps),
            day.Score + points,
            day.Rounds + 1,
            day.Pride + (hasWon ? 1 : 0)
        );
        // Entries dated today or later give way to the new one, and Take leaves room for it.
        return new([new(today, now), .. Entries.Where(entry => entry.Date < today).Take(Day.Count - 1)]);
    }

    private Entry On(DateOnly date) => Array.Find(Entries, entry => entry.Date == date) ?? new(date, default);

    public sealed record Entry(DateOnly Date, Day Day);
}
