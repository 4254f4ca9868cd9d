/*
 * Listens to the log while one action runs and returns the lines of the asked level or above, in
 * the order written.
 */
using Engine;

namespace Tests;

/// <summary>What the log takes down while something is done.</summary>
internal static class Heard
{
    public static List<string> ErrorsOf(Action action) => LinesOf(action, LogLevel.Error);

    public static List<string> LinesOf(Action action, LogLevel from = LogLevel.Info)
    {
        var lines = new List<string>();
        Log.Written += Hear;
        // If the action throws, the handler must still go, or the static event would keep it.
        try
        {
            action();
        }
        finally
        {
            Log.Written -= Hear;
        }
        return lines;

        void Hear(LogLevel level, string text)
        {
            if (level >= from)
                lines.Add(text);
        }
    }
}
