namespace House;

/// <summary>One tournament. They follow each other all day, with a break before the next one.</summary>
public readonly record struct TournamentRound(long Number)
{
    private static readonly TimeSpan Cycle = TimeSpan.FromHours(2);
    private static readonly TimeSpan Length = TimeSpan.FromMinutes(110);

    public DateTime Start => new(Number * Cycle.Ticks, DateTimeKind.Utc);

    public DateTime End => Start + Length;

    public static TournamentRound At(DateTime now) => new(now.Ticks / Cycle.Ticks);

    public bool IsOpenAt(DateTime now) => now >= Start && now < End;

    /// <summary>From 0 at the start to 1 at the end.</summary>
    public double ProgressAt(DateTime now) => Math.Clamp((now - Start) / Length, 0, 1);
}
