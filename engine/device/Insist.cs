using System.Diagnostics;

namespace Engine;

/// <summary>
/// Virus scanners on Windows read whatever is new. Until they have finished, it can't be moved, deleted or opened for
/// writing, nor can the folder that it is in be moved.
/// </summary>
public static class Insist
{
    private static readonly TimeSpan Pause = TimeSpan.FromSeconds(0.02);

    /// <summary>Tries it again for so many seconds before it fails.</summary>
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
                when (error is IOException or UnauthorizedAccessException
                    && Stopwatch.GetElapsedTime(started).TotalSeconds < seconds
                )
            {
                Thread.Sleep(Pause);
            }
    }
}
