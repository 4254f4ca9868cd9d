namespace Engine;

public enum LogLevel
{
    Info,
    Warning,

    /// <summary>The code names a picture, sound, letter or clip that isn't there. Play goes on without it; tests fail.</summary>
    Missing,
    Error,
}

/// <summary>Where the engine and everything on it reports to. Writers may call from any thread.</summary>
public static class Log
{
    /// <summary>Hears every line. What the console prints says <see cref="ConsoleFrom"/>.</summary>
    public static event Action<LogLevel, string>? Written;

    public static LogLevel ConsoleFrom { get; set; } = LogLevel.Warning;

    public static void Info(string text) => Write(LogLevel.Info, text);

    public static void Warn(string text) => Write(LogLevel.Warning, text);

    public static void Missing(string text) => Write(LogLevel.Missing, text);

    public static void Error(string text) => Write(LogLevel.Error, text);

    public static void Error(Exception error, string doing) => Write(LogLevel.Error, $"{doing}: {error}");

    private static void Write(LogLevel level, string text)
    {
        if (level >= ConsoleFrom)
            Terminal.PrintError($"[{level}] {text}");
        Written?.Invoke(level, text);
    }
}
