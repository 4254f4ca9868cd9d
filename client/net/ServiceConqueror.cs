/*
 * Stands between the owner, the receivers and a CConnectManager. AddService puts a Service into
 * serviceList, which L_Table guards, and a receiver's sends pass through it to the connection
 * under its service number. The constructor hooks the connection's events: some handlers call the
 * owner or a receiver at once, but ending the game, system texts and unbinding closed services
 * wait for GraphicThreadTick. Activate starts the connection, DoUpdate and GraphicThreadTick keep
 * it going, and after Dispose both send and AddService return false.
 */
using Engine;

namespace Communication;

/// <summary>
/// The connection as the rest of the client uses it: binds receivers to services, and brings what the network thread
/// reports to the main thread.
/// </summary>
public sealed class ServiceConqueror
{
    /// <summary>
    /// Service.destroy compares the reason with this text and then leaves out distroiedACK, so a
    /// replaced receiver hears nothing.
    /// </summary>
    internal const string MakeWay = "remove from addService";

    private readonly Lock L_Table = new();
    private readonly Dictionary<int, Service> serviceList = [];
    private readonly Queue<string> SystemMsgs = [];
    private readonly List<int> disConnectServiceIDs = [];
    private readonly Action<string>? m_noramlLog;
    private readonly Action<string>? m_errorLog;
    private volatile CConnectManager? connection;
    private volatile MainControler? mother;
    private string reasonExitGame = "";
    /// <summary>
    /// Written after reasonExitGame and read before it; being volatile, it guarantees that a thread
    /// which sees true also sees the reason.
    /// </summary>
    private volatile bool needExitGame;

    /// <param name="getMessage">Looks up a system text by its number.</param>
    public ServiceConqueror(
        MainControler mother,
        Func<int, string> getMessage,
        ServerSeting seting,
        Action<string>? normalLog,
        Action<string>? errorLog,
        IClock clock
    )
    {
        this.mother = mother;
        m_noramlLog = normalLog;
        m_errorLog = errorLog;
        connection = new CConnectManager(seting, clock);
        connection.m_funErrorMsg += OnOutputErrorMsg;
        connection.m_funErrorMsg += ErrorLog;
        connection.m_funLog += NormalLog;
        connection.m_funDisService += OnDisconnectService;
        connection.m_funRev += onRecv;
        connection.m_funFinishRecnt += OnFinishReconnect;
        connection.m_funSystem += OnSystemMsg;
        connection.g_onRecvTurnToMissionServerPacket += OnRecvTurnToMissionServerPacket;
        connection.g_onRecvMissionServerFirstPacket += OnRecvMissionServerFirstPacket;
        connection.g_onConnectServiceFail += OnConnectServiceFail;
        connection.g_onReConnectService += OnReConnectService;
        connection.g_getMessage += getMessage;
    }

    /// <summary>The connection engine; none after <see cref="Dispose"/>.</summary>
    public CConnectManager? Connection => connection;

    /// <summary>One step of the network thread, every 20 milliseconds.</summary>
    public void DoUpdate() => connection?.doUpdate();

    /// <summary>Starts to connect, from nothing.</summary>
    public void Activate()
    {
        // Old bindings are dropped without destroy, so their receivers are not told.
        lock (L_Table)
            serviceList.Clear();
        connection?.connect();
    }

    /// <summary>Joins a service and binds its receiver, in place of an earlier one.</summary>
    public bool AddService(ServiceUser user, int serviceId)
    {
        // The local keeps the connection usable for the whole method, even if Dispose clears the
        // field meanwhile.
        if (connection is not { } engine)
            return false;
        // Also runs when nothing is bound, so the owner gets OnRemoveServer before
        // OnAddServerSucess even for a first receiver.
        removeService(serviceId, MakeWay);
        lock (L_Table)
        {
            // L_Table is free while the owner hears of the removal, so another binding may have
            // come in since; that one stays and this call fails.
            if (serviceList.ContainsKey(serviceId))
                return false;
            // Bound before joining, so that a payload of the new service finds its receiver.
            serviceList.Add(serviceId, new Service(this, user, serviceId));
            engine.joinService(serviceId);
            mother?.OnAddServerSucess(serviceId);
            return true;
        }
    }

    public void removeService(int serviceId, string reason)
    {
        lock (L_Table)
        {
            if (serviceList.GetValueOrDefault(serviceId) is { } service)
            {
                connection?.exitService(serviceId);
                // Calls the receiver while L_Table is held; the lock lets the same thread in
                // again, so distroiedACK may call back into this class.
                service.destroy(reason);
                serviceList.Remove(serviceId);
                // Leaving a bound mission service also logs out. When it is not bound, neither the
                // exit nor the logout is sent, whereas other services are exited even without a
                // binding.
                if (serviceId == CConnectManager.MISSION_SERVICE)
                    connection?.sendLogOutPacket();
            }
            else if (serviceId != CConnectManager.MISSION_SERVICE)
                connection?.exitService(serviceId);
        }
        mother?.OnRemoveServer(serviceId);
    }

    public Service? getService(int serviceId)
    {
        lock (L_Table)
            return serviceList.GetValueOrDefault(serviceId);
    }

    public bool send(int serviceId, byte[] payload) => connection?.send(serviceId, new ByteArray(payload)) ?? false;

    /// <summary>
    /// Once per frame on the main thread. An error that a receiver or the owner raises reaches the caller; what is left of
    /// this tick is skipped, and the next one goes on as ever.
    /// </summary>
    public void GraphicThreadTick()
    {
        // Order matters: an exit or a closed service empties the table first, so handleRecvPacket
        // and the ticks below only meet bindings that still stand.
        HandOutSystemMessages();
        checkExitGame();
        RemoveClosedServices();
        connection?.handleRecvPacket();
        foreach (var service in Services())
            service.graphicThreadTick();
    }

    public void checkExitGame()
    {
        if (!needExitGame)
            return;
        // Cleared before the callbacks, so an exception in one does not end the game again next
        // tick, and an error reported meanwhile sets it anew.
        needExitGame = false;
        var reason = reasonExitGame;
        mother?.terminatedAck(reason);
        // The list is read after terminatedAck, so a receiver that the owner binds in there is
        // destroyed too, with the same reason.
        foreach (var service in Services())
            service.destroy(reason);
        lock (L_Table)
            serviceList.Clear();
    }

    /// <summary>Forces a reconnect in which these services count as refused.</summary>
    public void StartTestReconnect(IEnumerable<int> serviceIds) => connection?.StartTestDisConnect(serviceIds);

    public void CancellTestReconnect() => connection?.CancellTestDisConnect();

    /// <param name="silence">How long the server may be silent, in milliseconds; with 0 every step reconnects.</param>
    public void TestDisConnect(double silence)
    {
        if (connection is { } engine)
            engine.m_dOnlineLatestPacketTime = silence;
    }

    /// <summary>Ends the connection. Receivers are not told.</summary>
    public void Dispose()
    {
        connection?.release();
        connection = null;
        lock (L_Table)
            serviceList.Clear();
        mother = null;
    }

    /// <summary>A copy, because receivers join and leave services while they are called.</summary>
    private Service[] Services()
    {
        lock (L_Table)
            return [.. serviceList.Values];
    }

    private void HandOutSystemMessages()
    {
        // Takes one text at a time and releases the queue before acting on it. Texts queued by the
        // callbacks are handled in this same loop, and unknown ones are dropped.
        while (TryTakeSystemMessage(out var text))
        {
            if (text == "socket reconnect")
                foreach (var service in Services())
                    service.lineUnstatable();
            else if (text == "Join Main Service")
            {
                // Receivers that are already bound send their join request before the owner is
                // told to add services.
                foreach (var service in Services())
                    service.connectionAck();
                mother?.connectionAck();
            }
        }
    }

    private bool TryTakeSystemMessage([System.Diagnostics.CodeAnalysis.MaybeNullWhen(false)] out string text)
    {
        lock (SystemMsgs)
            return SystemMsgs.TryDequeue(out text);
    }

    private void RemoveClosedServices()
    {
        int[] closed;
        lock (disConnectServiceIDs)
        {
            // Copied and emptied in one step, so the callbacks run without this lock and numbers
            // that arrive meanwhile wait for the next tick.
            closed = [.. disConnectServiceIDs];
            disConnectServiceIDs.Clear();
        }
        foreach (var serviceId in closed)
        {
            Service? service;
            // Taken out before destroy, so a receiver that looks itself up in distroiedACK no
            // longer finds the binding. The owner is told even if nothing was bound.
            lock (L_Table)
                serviceList.Remove(serviceId, out service);
            service?.destroy("server command you destroy a service:" + serviceId);
            mother?.OnRemoveServer(serviceId);
        }
    }

    private void onRecv(int serviceId, byte[] payload)
    {
        // Without a binding the payload is dropped, yet the owner still gets OnGetPackage.
        getService(serviceId)?.receive(payload);
        mother?.OnGetPackage(serviceId);
    }

    private void OnOutputErrorMsg(string text)
    {
        reasonExitGame = text;
        needExitGame = true;
        mother?.OnExitGame();
    }

    private void ErrorLog(string text) => m_errorLog?.Invoke(text);

    private void NormalLog(string text) => m_noramlLog?.Invoke(text);

    private void OnSystemMsg(string text)
    {
        lock (SystemMsgs)
            SystemMsgs.Enqueue(text);
    }

    private void OnDisconnectService(int serviceId, string text)
    {
        // The owner hears at once, the receiver only when RemoveClosedServices runs; until then
        // the binding stays in the table.
        mother?.OnDisConnectService(serviceId);
        lock (disConnectServiceIDs)
            disConnectServiceIDs.Add(serviceId);
    }

    private void OnFinishReconnect()
    {
        foreach (var service in Services())
            service.user?.endReconnect();
    }

    private void OnReConnectService(bool started, bool _)
    {
        if (started)
            mother?.OnStartReConnect();
        else
            mother?.OnCanceReConnect();
    }

    private void OnConnectServiceFail(int serviceId) => mother?.OnConnectServiceFail(serviceId);

    private void OnRecvTurnToMissionServerPacket(int loginServer, int missionServer)
    {
        lock (L_Table)
        {
            if (!serviceList.Remove(loginServer, out var service))
            {
                ErrorLog("在切換到任務服時間點找不到主伺服器Service : _iLoginServer > " + loginServer);
                return;
            }
            // The same binding moves to the new number with its receiver: with login 1 and mission
            // 5, entry 1 goes, entry 5 appears, and the receiver's next send carries 5. The owner
            // hears of the addition before the removal.
            service.serviceCode = missionServer;
            serviceList[missionServer] = service;
        }
        mother?.OnAddServerSucess(missionServer);
        mother?.OnRemoveServer(loginServer);
    }

    private void OnRecvMissionServerFirstPacket(int missionServer)
    {
        // Misses both when nothing is bound and when the binding has been destroyed, since destroy
        // clears its user.
        if (getService(missionServer)?.user is { } user)
            user.OnGetServiceFirstPackage();
        else
            ErrorLog("在收到任務服初始封包時間點找不到主伺服器Service : _iMissionServer > " + missionServer);
    }
}
