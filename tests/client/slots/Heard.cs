/*
 * Collects the error lines that an action writes to the log, by listening to Log.Written while it
 * runs.
 */
using Engine;

namespace Tests.Client.Slots;

internal static class Heard
{
    /// <summary>The errors that the log takes down meanwhile.</summary>
    public static List<string> ErrorsOf(Action action)
    {
        var errors = new List<string>();
        Log.Written += Hear;
        try
        {
            action();
        }
        finally
        {
            // Log.Written is static: a listener left behind would hear later tests too.
            Log.Written -= Hear;
        }
        return errors;

        void Hear(LogLevel level, string text)
        {
            if (level == LogLevel.Error)
                errors.Add(text);
        }
    }
}
