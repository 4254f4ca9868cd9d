using Engine;

namespace Communication;

/// <summary>
/// The connection engine. A state machine, stepped on the network thread, connects to one of the servers, keeps the
/// line alive, and after a loss restores every joined service through the next server. What the server sends is handled
/// on the main thread, one frame a tick.
/// </summary>
public sealed partial class CConnectManager
{
    public enum State
    {
        CONNECT_START,
        CONNECT_WAIT_CONNECT,
        CONNECT_CONNECT_SUCCESS,
        CONNECT_WAIT_SUCCESS,
        RECONNECT_START,
        RECONNECT_WAIT_CONNECT,
        RECONNECT_CONNECT_SUCCESS,
        RECONNECT_WAIT_SUCCESS,
        ONLINE,
        OFFLINE,
        CONNECT_FIRST_UDP,
        CONNECT_WAIT_UDP,
    }

    private const int m_iToSeverTimeOut = 100;

    private const int NoServerText = 25172;
    private const string NoServiceLeft = "沒有服務, 無法重連";

    private static readonly byte[] byteIPArg = new byte[6];

    private readonly IClock clock;
    private readonly CDispatcherManager dispatcherManager;
    private readonly CSocket m_tcpSocket;
    private readonly Lock L_State = new();
    private volatile State currentState = State.OFFLINE;
    private byte[] SerialNumber_bt = new byte[4];
    private byte[] serverRandom_bt = new byte[4];
    private volatile bool isStopThread;

    /// <summary>The awaited answer is there: to the handshake, or from every service that was to be restored.</summary>
    private volatile bool m_bIsRcvFirstPacket;
    private volatile bool m_bIsReconnectServer;
    private bool m_bHasReconnectServerLoadingEvent;
    private volatile bool testDisConnect;

    public CConnectManager(ServerSeting seting, IClock clock)
    {
        this.clock = clock;
        dispatcherManager = new CDispatcherManager(seting);
        m_tcpSocket = new CSocket(PrintLog, clock);
    }

    public event Action<string>? m_funLog;

    /// <summary>The connection gave up; the text is for the player. May come on the network thread.</summary>
    public event Action<string>? m_funErrorMsg;

    /// <summary>"socket reconnect" and "Join Main Service". May come on the network thread.</summary>
    public event Action<string>? m_funSystem;

    /// <summary>A reconnect has begun (true, true) or ended (false, false).</summary>
    public event Action<bool, bool>? g_onReConnectService;

    /// <summary>Every service has been restored.</summary>
    public event Action? m_funFinishRecnt;

    /// <summary>Looks up a system text by its number.</summary>
    public event Func<int, string>? g_getMessage;

    /// <summary>The longest silence of the server, in milliseconds, before the client connects anew.</summary>
    public double m_dOnlineLatestPacketTime { get; set; } = 8000;

    /// <summary>How long the server had been silent at the last step, in milliseconds.</summary>
    public double m_dLifeTime { get; private set; }

    public State getState() => currentState;

    public void setState(State state)
    {
        lock (L_State)
            currentState = state;
    }

    public bool canSend() => currentState is <= State.CONNECT_WAIT_SUCCESS or State.ONLINE;

    public void connect()
    {
        lock (L_ServiceingList)
            ForgetServices();
        m_iConnectError = 0;
        setState(State.CONNECT_START);
    }

    /// <summary>One step on the network thread. A step that fails is dropped; the next one runs as ever.</summary>
    public void doUpdate()
    {
        if (isStopThread)
            return;
        try
        {
            Step();
            m_tcpSocket.doSocketRev();
            connectFarPlayer();
        }
        catch (Exception error)
        {
            Log.Error(error, "A step of the connection");
        }
    }

    /// <summary>The main thread's part, once a tick: at most one frame, then the news about a reconnect.</summary>
    public void handleRecvPacket()
    {
        try
        {
            if (m_tcpSocket.getQueue() is { } body)
                handPacket(body);
        }
        finally
        {
            if (m_bIsReconnectServer != m_bHasReconnectServerLoadingEvent)
            {
                m_bHasReconnectServerLoadingEvent = !m_bHasReconnectServerLoadingEvent;
                g_onReConnectService?.Invoke(m_bHasReconnectServerLoadingEvent, m_bHasReconnectServerLoadingEvent);
            }
        }
    }

    public void disConnect(string reason)
    {
        lock (L_ServiceingList)
            ForgetServices();
        if (currentState == State.ONLINE)
            sendLogOutPacket();
        setState(State.OFFLINE);
        m_tcpSocket.closeSocket();
        m_tcpSocket.clearQueue();
        lock (m_QueueDataInfo)
            m_QueueDataInfo.Clear();
        PrintLog(reason);
    }

    /// <summary>Ends everything without a word to the server; no later step does anything.</summary>
    public void release()
    {
        isStopThread = true;
        lock (L_ServiceingList)
            ForgetServices();
        setState(State.OFFLINE);
        m_tcpSocket.closeSocket();
    }

    public void sendLogOutPacket()
    {
        PrintLog("LogoutPacket");
        m_tcpSocket.send(new ByteArray((byte)EFrameCommand.Logout));
    }

    public void doErrorLog_DisConnect() => RaiseError(NoServerText);

    public void PrintLog(string text) => m_funLog?.Invoke(text);

    /// <summary>Forces a reconnect in which these services count as refused.</summary>
    public void StartTestDisConnect(IEnumerable<int> serviceIds)
    {
        donConnectService = [.. serviceIds];
        testDisConnect = true;
    }

    public void CancellTestDisConnect() => donConnectService = [];

    private void handPacket(ByteArray body)
    {
        var command = (EFrameCommand)body.readUnsignedByte();
        if (body.Count < ShortestBody(command))
        {
            PrintLog($"封包長度不足! {command}, {body.Count}");
            return;
        }
        switch (command)
        {
            case EFrameCommand.ServiceData or EFrameCommand.ServiceDataAlt:
                ReceiveData(body);
                break;
            case EFrameCommand.JoinService:
                JoinRefused(body.readInt(2));
                break;
            case EFrameCommand.Logout:
                PutOut(body.readInt(2));
                break;
            case EFrameCommand.ServiceReconnected:
                Rejoined(body.readInt(2), body.readInt(2));
                break;
            case EFrameCommand.Handshake when currentState == State.CONNECT_WAIT_SUCCESS:
                SerialNumber_bt = ByteArray.writeInt(body.readInt(4), 4).ToArray();
                serverRandom_bt = ByteArray.writeInt(body.readInt(4), 4).ToArray();
                recordTime = clock.Elapsed;
                m_iConnectError = 0;
                m_bIsRcvFirstPacket = true;
                Announce("Join Main Service");
                break;
            case EFrameCommand.Reconnect when currentState == State.RECONNECT_WAIT_SUCCESS:
                RejoinServices();
                break;
            case EFrameCommand.AddDispatcher:
                dispatcherManager.addDispatcher(body);
                break;
            case EFrameCommand.RemoveDispatcher:
                dispatcherManager.removeDispatcher(body);
                break;
        }
    }

    private static int ShortestBody(EFrameCommand command) =>
        command switch
        {
            EFrameCommand.ServiceData or EFrameCommand.ServiceDataAlt or EFrameCommand.ServiceReconnected => 5,
            EFrameCommand.JoinService or EFrameCommand.Logout => 3,
            EFrameCommand.AddDispatcher or EFrameCommand.RemoveDispatcher => 7,
            _ => 1,
        };
}
