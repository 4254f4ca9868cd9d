using Engine;

namespace Lobby;

/// <summary>Events that are over may still hold prizes: asks which, and hands their replies to their own parsers.</summary>
public sealed class ActivityEndHandler
{
    private const byte List = 0;

    private readonly List<ActivityEndPacketParser> instances = [];
    private readonly Action<byte[]> SendPacketToServer;
    private EActivity[] exchangeableActivities = [];

    public ActivityEndHandler(Action<byte[]> sendPacketToServer)
    {
        SendPacketToServer = sendPacketToServer;
        RequestPreviousActivity();
    }

    /// <summary>Makes the parser of each event that can be exchanged later; such an event adds itself at the start.</summary>
    public static Dictionary<EActivity, Func<Action<byte[]>, ActivityEndPacketParser>> Parsers { get; } = [];

    public void RequestPreviousActivity()
    {
        SendPacketToServer([0, (byte)EActivityCommand.EventEnd, List]);
        Log.Info("Request Exchangeable Activity");
    }

    public bool RcvEventEndData(byte[] payload)
    {
        if (payload is [_, _, List, var count, .. var activities])
        {
            exchangeableActivities = [.. activities.Take(count).Select(activity => (EActivity)activity)];
            CreateInstance();
        }
        else if (payload is [_, _, not List and var activity, ..])
            ParseActivityData((EActivity)activity, payload);
        return true;
    }

    private void CreateInstance()
    {
        instances.Clear();
        foreach (var activity in exchangeableActivities)
            if (Parsers.TryGetValue(activity, out var create))
                instances.Add(create(SendPacketToServer));
    }

    private void ParseActivityData(EActivity activity, byte[] payload)
    {
        if (instances.Count == 0)
            Log.Error($"ActivityEndPacketParser: instance has not existed yet: {activity}");
        foreach (var instance in instances.FindAll(instance => instance.type == activity))
            instance.ParseEventEndData(payload);
    }
}
