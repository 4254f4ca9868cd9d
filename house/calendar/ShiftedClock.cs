using Engine;

namespace House;

/// <summary>Runs with another clock, but can be set to any date. Time-outs don't notice.</summary>
public sealed class ShiftedClock(IClock clock) : IClock
{
    private TimeSpan shift;

    public TimeSpan Elapsed => clock.Elapsed;

    public DateTime UtcNow
    {
        get => clock.UtcNow + shift;
        set => shift = value - clock.UtcNow;
    }
}
