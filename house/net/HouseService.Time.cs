namespace House;

/// <summary>The day, and the waits between gifts. Names are those of <see cref="Account.Keep"/>.</summary>
public abstract partial class HouseService
{
    /// <summary>
    /// The day ends at the house's local midnight. It never goes back: a clock set back pays nothing twice. One that was
    /// wrong by more than a day doesn't stop the days either: they go on from the latest.
    /// </summary>
    public DateOnly Today
    {
        get
        {
            var (day, latest, before) = (ClockDay, Account.LatestDay, Account.LatestDayByClock);
            if (before == default)
                before = latest;
            if (day > before)
                latest = day > latest ? day : latest.AddDays(day.DayNumber - before.DayNumber);
            if (day > before || day < before.AddDays(-1))
                before = day;
            (Account.LatestDay, Account.LatestDayByClock) = (latest, before);
            return latest;
        }
    }

    /// <summary>For what all players have on the same day.</summary>
    protected DateOnly CalendarDay => Today <= ClockDay.AddDays(1) ? Today : ClockDay;

    protected DateOnly ClockDay => Days.Of(Clock.UtcNow);

    /// <summary>When one of the player's days begins by the clock, in UTC.</summary>
    protected DateTime BeginningOf(DateOnly day) => Days.StartOf(ClockDay.AddDays(day.DayNumber - Today.DayNumber));

    public int TimesToday(string name) =>
        Account.Recall<Tally>(name) is { } tally && tally.Day == Today ? tally.Times : 0;

    /// <summary>Counts one more, and returns how many that makes today.</summary>
    public int CountToday(string name)
    {
        var times = TimesToday(name) + 1;
        Account.Keep(name, new Tally(Today, times));
        return times;
    }

    /// <summary>True once a day.</summary>
    public bool IsFirstToday(string name) => CountToday(name) == 1;

    /// <summary>Zero when the wait is over, or never began.</summary>
    public TimeSpan WaitLeft(string name, TimeSpan period)
    {
        var left = Account.Recall<DateTime>(name) - Clock.UtcNow;
        if (left <= period)
            return left > TimeSpan.Zero ? left : TimeSpan.Zero;
        // the clock was set back: that neither ends the wait nor makes it last for years
        StartWait(name, period);
        return period;
    }

    public void StartWait(string name, TimeSpan period) => Account.Keep(name, Clock.UtcNow + period);

    /// <summary>Begins the next wait if the last one is over: then, and only then, the gift is due.</summary>
    public bool TryStartWait(string name, TimeSpan period)
    {
        if (WaitLeft(name, period) > TimeSpan.Zero)
            return false;
        StartWait(name, period);
        return true;
    }

    private sealed record Tally(DateOnly Day, int Times);
}
