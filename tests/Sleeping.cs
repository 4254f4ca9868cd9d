using Engine;

namespace Tests;

internal static class Sleeping
{
    /// <summary>The machine sleeps, and the next frame is told as it is in a window.</summary>
    /// <param name="finishFrame">Runs what was left of the frame in which it fell asleep.</param>
    public static void Sleep(this ManualClock clock, TimeSpan time, Action? finishFrame = null)
    {
        var pacer = new Pacer(clock);
        clock.Advance(time);
        finishFrame?.Invoke();
        pacer.Take();
    }
}
