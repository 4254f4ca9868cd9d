using Engine;

namespace Tests;

internal static class Sleeping
{
    /// <summary>The machine sleeps, and the next frame is told as it is in a window.</summary>
    public static void Sleep(this ManualClock clock, TimeSpan time)
    {
        var pacer = new Pacer(clock);
        clock.Advance(time);
        pacer.Take();
    }
}
