namespace House;

/// <summary>One tournament. They follow each other all day, with a break before the next one.</summary>
public readonly record struct TournamentRound(long Number)
{
    private static readonly TimeSpan Cycle = TimeSpan.FromHours(2);
    private static readonly TimeSpan Break = TimeSpan.FromMinutes(10);

    public DateTime Start => new(Number * Cycle.Ticks, DateTimeKind.Utc);

    public DateTime End => Start + Cycle - Break;

    /// <summary>The one that is open, or in a break the next one.</summary>
    public static TournamentRound At(DateTime now) => new((now + Break).Ticks / Cycle.Ticks);

    public bool IsOpenAt(DateTime now) => now >= Start && now < End;

    /// <summary>From 0 at the start to 1 at the end.</summary>
    public double ProgressAt(DateTime now) => Math.Clamp((now - Start) / (End - Start), 0, 1);
}
