using System.Diagnostics;

namespace Engine;

/// <summary>
/// Repeats what is done to a file until no other program holds the file any more. On Windows virus scanners read each new
/// file: until they have finished, it can't be moved, deleted or opened for writing, nor can its folder be moved.
/// </summary>
public static class Insist
{
    private static readonly TimeSpan Pause = TimeSpan.FromSeconds(0.02);

    /// <summary>The errors by which the system says that another program holds the file.</summary>
    private static readonly int[] Held = OperatingSystem.IsWindows()
        ? [unchecked((int)0x80070005), unchecked((int)0x80070020)] // "access denied" and "sharing violation"
        : [11, 35]; // a lock on Linux and on macOS

    /// <param name="deed">Is called again and again while it fails because another program holds the file.</param>
    /// <param name="seconds">How long it is repeated; then the error is thrown. Any other error is thrown at once.</param>
    public static void On(Action deed, double seconds = 10)
    {
        var started = Stopwatch.GetTimestamp();
        while (true)
            try
            {
                deed();
                return;
            }
            catch (Exception error)
                when (Held.Contains(error.HResult) && Stopwatch.GetElapsedTime(started).TotalSeconds < seconds)
            {
                Thread.Sleep(Pause);
            }
    }
}
