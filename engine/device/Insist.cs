using System.Diagnostics;

namespace Engine;

/// <summary>
/// Virus scanners on Windows read whatever is new. Until they have finished, it can't be moved, deleted or opened for
/// writing, nor can the folder that it is in be moved.
/// </summary>
public static class Insist
{
    private static readonly TimeSpan Pause = TimeSpan.FromSeconds(0.02);

    /// <summary>The system's numbers for what another program holds.</summary>
    private static readonly int[] Held = OperatingSystem.IsWindows()
        ? [unchecked((int)0x80070005), unchecked((int)0x80070020)] // "access denied" and "sharing violation"
        : [11, 35]; // a lock on Linux and on macOS

    /// <summary>Tries it again for so many seconds while another program holds it. Any other fault is told at once.</summary>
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
