using System.Diagnostics;

namespace Engine;

/// <summary>The one source of time: frames, the connection and the house all read the clock they were handed.</summary>
public interface IClock
{
    /// <summary>Time since some fixed moment; never jumps when the device's clock is set.</summary>
    TimeSpan Elapsed { get; }

    DateTime UtcNow { get; }
}

public sealed class SystemClock : IClock
{
    private readonly long start = Stopwatch.GetTimestamp();

    public TimeSpan Elapsed => Stopwatch.GetElapsedTime(start);

    public DateTime UtcNow => DateTime.UtcNow;
}

/// <summary>A clock that stands still until it is moved: tests and offline runs step it by hand.</summary>
public sealed class ManualClock : IClock
{
    private readonly Lock gate = new();
    private readonly DateTime start;
    private TimeSpan elapsed;

    public ManualClock(DateTime? start = null) =>
        this.start = start ?? new DateTime(2026, 1, 1, 12, 0, 0, DateTimeKind.Utc);

    public TimeSpan Elapsed
    {
        get
        {
            lock (gate)
                return elapsed;
        }
    }

    public DateTime UtcNow => start + Elapsed;

    public void Advance(TimeSpan by)
    {
        lock (gate)
            elapsed += by;
    }
}
