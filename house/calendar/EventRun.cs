using Lobby;

namespace House;

/// <summary>One time that an event runs: two days, from midnight on.</summary>
/// <param name="Number">Counts on through all events.</param>
public sealed record EventRun(EActivity Event, int Number)
{
    private const int Length = 2;

    /// <summary>In UTC.</summary>
    public DateTime End => Days.StartOf(DateOnly.FromDayNumber((Number + 1) * Length));

    public static int NumberOn(DateOnly day) => day.DayNumber / Length;
}
