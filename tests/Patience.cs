using System.Diagnostics;

namespace Tests;

/// <summary>
/// How long a test waits for something: for a minute, and for so many looks. On a busy machine a minute holds few, and one
/// that has been asleep believes that it is over.
/// </summary>
/// <param name="looks">Once more for each look at <see cref="IsOver"/>.</param>
internal sealed class Patience(int looks = 20_000)
{
    private static readonly TimeSpan Least = TimeSpan.FromMinutes(1);

    private readonly long started = Stopwatch.GetTimestamp();

    public bool IsOver => --looks < 0 && Stopwatch.GetElapsedTime(started) > Least;

    /// <summary>Waits for what other threads do.</summary>
    public static void Await(Func<bool> done, string what)
    {
        for (var patience = new Patience(); !done(); Thread.Sleep(1))
            Assert.False(patience.IsOver, $"Never came: {what}");
    }
}
