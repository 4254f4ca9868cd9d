using Engine;

/// <summary>
/// Stands in for the outside services that hear what players do: events, attribution and crash reports. Nothing leaves
/// the program; each report is a line in the log.
/// </summary>
public static class Analytics
{
    /// <summary>Told the name of every event.</summary>
    public static event Action<string>? Reported;

    /// <summary>Tells whether crash reports can be sent.</summary>
    public static void CheckDependencies(Action<bool> onChecked) => onChecked(true);

    public static void CustomEvent(string name, params IReadOnlyList<TrackerEvent.EventParameter> parameters)
    {
        Log.Info($"Event {name} {string.Join(", ", parameters)}");
        Reported?.Invoke(name);
    }

    public static void CrashLog(string text) => Log.Info("Crash report: " + text);
}
