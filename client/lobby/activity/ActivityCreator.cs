using Engine;

namespace Lobby;

/// <summary>Makes the parser of the event that runs, and holds it.</summary>
public sealed class ActivityCreator(Action<byte[]> SendRequestToServerEvent)
{
    public delegate void DCallBack();

    /// <summary>Makes the parser of each event; an event adds itself here when the program starts.</summary>
    public static Dictionary<EActivity, Func<AActivityPacketParse>> Parsers { get; } = [];

    /// <summary>None while no event runs.</summary>
    public AActivityPacketParse? g_activityPacketParse { get; private set; }

    /// <summary>The event of the parser that was made last.</summary>
    public EActivity g_eActivity { get; private set; }

    /// <summary>Runs when the event's page is gone.</summary>
    public DCallBack? g_onDestory { get; set; }

    public Node? activityCollector { get; private set; }

    /// <summary>What was loaded for an event is a stranger once another one runs.</summary>
    public bool IsRunning(EActivity activity) => g_activityPacketParse != null && g_eActivity == activity;

    public void CreateActivityPacketParse(EActivity activity)
    {
        Log.Info($"create activity_{activity}");
        g_activityPacketParse = null;
        // a competition is played on the leaderboards, and needs no parser
        if (activity is EActivity.ComingSoon or EActivity.ChristmasCompetition)
            return;
        if (!Parsers.TryGetValue(activity, out var create))
        {
            Log.Error($"Unknown activity {activity}");
            return;
        }
        g_activityPacketParse = create();
        g_activityPacketParse.SendRequestToServerEvent = SendRequestToServerEvent;
        g_activityPacketParse.g_onDestory = activityOnDestory;
        g_eActivity = activity;
    }

    public bool recvActivityData(byte[] payload)
    {
        g_activityPacketParse?.RecvActivityData(payload);
        return true;
    }

    public void registerActivityGameObjectInGameHall(Node collector)
    {
        activityCollector = collector;
        g_activityPacketParse?.RegisterGameObjectInGameHall(collector);
    }

    /// <summary>An event may have opened its page between two spins: they go on now.</summary>
    private void activityOnDestory()
    {
        SpinEndStep.End();
        g_onDestory?.Invoke();
    }
}
