namespace Communication;

/// <summary>Binds a receiver to the service it listens to.</summary>
public sealed class Service
{
    private const int currentExpectReceiveIndex = 1;

    private ServiceConqueror? mother;

    public Service(ServiceConqueror mother, ServiceUser user, int serviceCode)
    {
        this.mother = mother;
        this.user = user;
        this.serviceCode = serviceCode;
        user.myService = this;
    }

    /// <summary>The service's id: the login service's receiver is carried over to the mission service.</summary>
    public int serviceCode { get; internal set; }

    /// <summary>None once the binding is destroyed.</summary>
    public ServiceUser? user { get; private set; }

    public Dictionary<string, ServiceGroup> groups { get; } = [];

    public bool send(byte[] bytes) => mother?.send(serviceCode, bytes) ?? false;

    public void connectionAck() =>
        send([
            (byte)EFrameCommand.JoinService,
            .. 封包解析.數值轉byte_2(serviceCode),
            .. 封包解析.數值轉byte_2(currentExpectReceiveIndex),
            0,
            30,
        ]);

    public void receive(byte[] bytes) => user?.receive(bytes);

    public void receiveUdp(byte[] bytes, int playerNumber) =>
        user?.receiveGroup(bytes, null, new ServiceOuterPlayer(playerNumber));

    public void lineUnstatable() => user?.startReconnect();

    public void graphicThreadTick() => user?.graphicThreadTick();

    /// <param name="reason">A receiver that only makes way for another one is not told.</param>
    public void destroy(string? reason)
    {
        var receiver = user;
        user = null;
        mother = null;
        if (receiver == null)
            return;
        if (reason != ServiceConqueror.MakeWay)
            receiver.distroiedACK(reason ?? "");
        if (receiver.myService == this)
            receiver.myService = null;
    }
}
