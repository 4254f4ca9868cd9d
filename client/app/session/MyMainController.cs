using Communication;
using Engine;

/// <summary>
/// The client's end of the connection, made anew each time the login scene is entered: it starts the logins, and tells
/// the root what becomes of them.
/// </summary>
public sealed class MyMainController : MainControler
{
    private readonly Jux.ConnectTimer m_juxConnectTimer = new();

    /// <summary>The next connection belongs to a login, and not to a reconnect.</summary>
    private bool firstLogin;
    private bool m_bPassCorrectTime;

    public MyMainController(Func<int, string> getSystemMsg, Action<string> log, Action<string> errorLog) =>
        serviceManager = new ServiceConqueror(
            this,
            getSystemMsg,
            new ServerSeting(EPlatfrom.Android, false, false, Hosts),
            log,
            errorLog,
            Stage.Clock
        );

    /// <summary>The servers to connect to, each as "name:port".</summary>
    public static IReadOnlyList<string> Hosts { get; set; } = ["127.0.0.1:8580"];

    /// <summary>None before the first login, and after the end.</summary>
    public MainService? main { get; private set; }

    /// <summary>None after the end.</summary>
    public ServiceConqueror? serviceManager { get; private set; }

    /// <summary>The server dropped the login service, or the connection gave up. May come on the network thread.</summary>
    public event Action? OnDisConnectMainService;
    public event Action? OnConnectMainServiceFail;
    public event Action? OnStartReConnectService;
    public event Action? OnCanceReConnectService;
    public event Action? OnMainServiceCreated;
    public event Action<string>? OnDisconnect;

    /// <summary>One step on the network thread.</summary>
    public void Update() => serviceManager?.DoUpdate();

    /// <summary>One step on the main thread, each frame.</summary>
    public void GraphicThreadTick()
    {
        try
        {
            serviceManager?.GraphicThreadTick();
        }
        finally
        {
            if (serviceManager != null)
                m_juxConnectTimer.countTime();
        }
    }

    public bool Login(MainService.LoginType type)
    {
        if (serviceManager == null)
            return false;
        firstLogin = true;
        m_juxConnectTimer.Clear();
        serviceManager.Activate();
        main = new MainService(type);
        OnMainServiceCreated?.Invoke();
        return true;
    }

    public void Logout(string reason)
    {
        main?.Logout(reason);
        serviceManager?.removeService(CConnectManager.MISSION_SERVICE, reason);
    }

    public void Dispose()
    {
        m_juxConnectTimer.Clear();
        serviceManager?.Dispose();
        serviceManager = null;
        main?.clearPacketProcessor();
        main = null;
    }

    public void OnApplicationPause(bool paused) => m_juxConnectTimer.onApplicationPause(paused, m_bPassCorrectTime);

    /// <summary>The player is sent to another program for a while: its time does not count as silence.</summary>
    public void SetPassCorrectTime() => m_bPassCorrectTime = true;

    public void SetNotPassCorrectTime() => m_bPassCorrectTime = false;

    public override void terminatedAck(string reason)
    {
        OnDisconnect?.Invoke(reason);
        m_juxConnectTimer.Clear();
    }

    public override void connectionAck()
    {
        if (!firstLogin || main == null)
            return;
        firstLogin = false;
        serviceManager?.AddService(main, CConnectManager.SERVICE_MAIN);
        main.LoginAgain();
    }

    public override void OnConnectServiceFail(int serviceId)
    {
        if (serviceId == CConnectManager.SERVICE_MAIN)
            OnConnectMainServiceFail?.Invoke();
        else
            GameNetworkMgr.OnJoinRefused(serviceId);
    }

    public override void OnDisConnectService(int serviceId)
    {
        if (serviceId == CConnectManager.SERVICE_MAIN)
            OnDisConnectMainService?.Invoke();
    }

    public override void OnExitGame() => OnDisConnectMainService?.Invoke();

    public override void OnStartReConnect() => OnStartReConnectService?.Invoke();

    public override void OnCanceReConnect()
    {
        m_juxConnectTimer.OnReconnected();
        OnCanceReConnectService?.Invoke();
    }

    public override void OnAddServerSucess(int serviceId) => m_juxConnectTimer.addServerToConnectTime(serviceId);

    public override void OnRemoveServer(int serviceId) => m_juxConnectTimer.removeServerFromConnectTime(serviceId);

    public override void OnGetPackage(int serviceId) => m_juxConnectTimer.resetServerCountConnectTime(serviceId);
}
