using System.Diagnostics;

namespace Baker;

/// <summary>
/// Virus scanners on Windows read whatever is new. Until they have finished, it can't be moved, deleted or opened for
/// writing, nor can the folder that it is in be moved.
/// </summary>
internal static class Insist
{
    private static readonly TimeSpan Longest = TimeSpan.FromSeconds(10);
    private static readonly TimeSpan Pause = TimeSpan.FromSeconds(0.05);

    /// <summary>Tries a change of the disk until it works, for some seconds.</summary>
    public static void On(Action change)
    {
        var started = Stopwatch.GetTimestamp();
        while (true)
            try
            {
                change();
                return;
            }
            catch (Exception error)
                when (error is IOException or UnauthorizedAccessException && Stopwatch.GetElapsedTime(started) < Longest
                )
            {
                Thread.Sleep(Pause);
            }
    }
}
