/*
 * Collects parameters and hands them to LogEventMgr; the user ID is read when the event is built,
 * the level anew at each Send.
 */
using System.Globalization;

/// <summary>An event that is put together once and sent as often as needed.</summary>
public sealed class TrackerEvent(string eventKey, bool hasUserIdParam, bool hasLevelParam)
{
    private readonly List<EventParameter> parameters = hasUserIdParam ? [new("Player", Lobby.BasicInfo.UserID)] : [];

    public readonly record struct EventParameter(string name, string value);

    public void AddParam(string name, string value) => parameters.Add(new(name, value));

    public void Send()
    {
        EventParameter[] level = hasLevelParam
            ? [new("Level", Lobby.BasicInfo.Level.ToString(CultureInfo.InvariantCulture))]
            : [];
        // Joined into a new list, so that repeated sends do not pile up levels in parameters.
        LogEventMgr.instance?.TrackerLogEvent(eventKey, [.. parameters, .. level]);
    }
}
