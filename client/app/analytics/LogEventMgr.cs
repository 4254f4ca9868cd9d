using Engine;

/// <summary>Tells the outside services what players do.</summary>
public sealed class LogEventMgr : Component
{
    private volatile bool isTrackerInitEnd;
    private volatile bool crashLogEnable;

    public static LogEventMgr? instance { get; private set; }

    /// <summary>False keeps all events in the program; crash reports go on.</summary>
    public bool NeedSend { get; set; } = true;

    /// <summary>The services have started, or have failed to.</summary>
    public bool IsTrackerInitEnd => isTrackerInitEnd;

    public void TrackerLogEvent(string eventKey, params IReadOnlyList<TrackerEvent.EventParameter> parameters)
    {
        if (NeedSend)
            Analytics.CustomEvent(eventKey, parameters);
    }

    /// <summary>For the service that finds out which campaign a player came from.</summary>
    public void AttributionSendEvent(string eventName, IReadOnlyDictionary<string, string>? values = null)
    {
        var parameters = (values ?? new Dictionary<string, string>())
            .Select(pair => new TrackerEvent.EventParameter(pair.Key, pair.Value))
            .ToArray();
        if (NeedSend)
            Analytics.CustomEvent(eventName, parameters);
    }

    public void SendTrackerLog(string text)
    {
        if (crashLogEnable)
            Analytics.CrashLog(text);
    }

    public void SendTrackerException(Exception exception) => SendTrackerLog(exception.ToString());

    public void SetTrackerUserID(string userId) => SendTrackerLog("user " + userId);

    protected override void OnCreated()
    {
        instance = this;
        Analytics.CheckDependencies(usable =>
        {
            crashLogEnable = usable;
            isTrackerInitEnd = true;
        });
    }

    protected override void OnDestroyed() => instance = null;
}
