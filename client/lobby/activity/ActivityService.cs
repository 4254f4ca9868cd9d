using Communication;
using Engine;

/// <summary>The receiver of the service on which all timed events run. It hands each packet to whoever listens.</summary>
public sealed class ActivityService : KeepingServiceUser
{
    private static ActivityService? m_activityService;

    private ActivityService() { }

    public delegate void RcvNetworkData(ref byte[] payload);

    public delegate void DistroiedEvent();

    public static ActivityService Current => m_activityService ??= new();

    public static List<RcvNetworkData> OnRcvNetworkData { get; } = [];

    /// <summary>Called once, when the connection has given the service up.</summary>
    public static List<DistroiedEvent> OnDistroied { get; } = [];

    public static void InitService() => XMain.instance?.addService(Current, CConnectManager.ACTIVITY_SERVICE);

    public static void RemoveService()
    {
        XMain.instance?.removeService(CConnectManager.ACTIVITY_SERVICE);
        Destroy();
    }

    public static void Destroy()
    {
        OnRcvNetworkData.Clear();
        m_activityService = null;
    }

    public override void receive(byte[] bytes)
    {
        foreach (var receiver in OnRcvNetworkData.ToArray())
            receiver(ref bytes);
    }

    public override void distroiedACK(string reason)
    {
        Log.Info("ActivityService.distroiedACK_" + reason);
        foreach (var listener in OnDistroied.ToArray())
            listener();
        OnDistroied.Clear();
        Destroy();
    }

    public override void startReconnect() => Log.Info("開始重連");

    public override void endReconnect() { }

    public override void receiveGroup(byte[] bytes, ServiceGroup? group, ServiceOuterPlayer player) { }

    public override void tick() { }
}
