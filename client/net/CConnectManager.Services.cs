using Engine;
using static Communication.CConnectManager.State;

namespace Communication;

/// <summary>
/// The logical services on the one connection: joining and leaving them, numbered data both ways, and what is still
/// owed after a reconnect.
/// </summary>
public sealed partial class CConnectManager
{
    private const int LoginHandOver = 0x000401;
    private const int FirstMissionPacket = 0x000301;

    private readonly Lock L_ServiceingList = new();
    private readonly Dictionary<int, JoinedService> serviceList = [];

    /// <summary>Services that the server has not restored yet.</summary>
    private readonly List<int> reConnectlist = [];
    private readonly Queue<QueueDataInfo> m_QueueDataInfo = [];
    private int gameService = -1;
    private int m_i總重連服務數;
    private int m_i重連接收數;
    private bool m_bIsRecvLoginServerInitPacket;
    private bool m_bIsRecvMissionServerInitPacket;
    private volatile List<int> donConnectService = [];

    /// <summary>One payload that waits until the running game has shown its result.</summary>
    public readonly record struct QueueDataInfo(int ServiceID, byte[] Data);

    /// <summary>A payload for the receiver of this service.</summary>
    public event Action<int, byte[]>? m_funRev;

    /// <summary>The server put the client out of this service.</summary>
    public event Action<int, string>? m_funDisService;

    /// <summary>The server refused to let the client join this service.</summary>
    public event Action<int>? g_onConnectServiceFail;

    /// <summary>The player is logged in: the mission service takes over from the login service.</summary>
    public event Action<int, int>? g_onRecvTurnToMissionServerPacket;
    public event Action<int>? g_onRecvMissionServerFirstPacket;

    /// <summary>The login service. A game's service is this plus the game's number.</summary>
    public static int SERVICE_MAIN { get; set; } = 5000;

    public static int MISSION_SERVICE { get; set; } = 13901;

    public static int COMPLEX_GAME_SERVICE { get; set; } = 13899;

    public static int ACTIVITY_SERVICE { get; set; } = 13969;

    /// <summary>Asked first about every payload that is to be held; true when it took the payload itself.</summary>
    public Func<QueueDataInfo, bool>? OnQueueDataCallback { get; set; }

    /// <summary>Joins afresh: a service that is joined already is left first, and the numbers start again.</summary>
    public void joinService(int serviceId)
    {
        exitService(serviceId);
        lock (L_ServiceingList)
        {
            LogGameServiceID(serviceId);
            var service = new JoinedService(serviceId, clock);
            serviceList.Add(serviceId, service);
            SendJoin(service, 0);
            PrintLog($"送加入服務[{serviceId}]");
            PrintLog("ServiceListCount_" + serviceList.Count);
        }
    }

    public void exitService(int serviceId)
    {
        lock (L_ServiceingList)
        {
            var isGame = serviceId == gameService;
            if (!Forget(serviceId))
                return;
            if (serviceList.Count == 0)
                m_bIsReconnectServer = false;
            m_tcpSocket.send(Named(EFrameCommand.ExitService, serviceId));
            PrintLog($"送離開服務[{serviceId}]");
            // the mission service is still owed, and only a new reconnect is sure to restore it
            if (isGame && reConnectlist.Contains(MISSION_SERVICE) && m_tcpSocket.isConnected())
                m_tcpSocket.closeSocket();
        }
    }

    /// <summary>
    /// Numbers a payload and sends it; should the line be lost, it is sent again. False, and nothing numbered, while
    /// offline, during a reconnect, or when the service is not joined.
    /// </summary>
    public bool send(int serviceId, ByteArray payload)
    {
        lock (L_ServiceingList)
        {
            if (isStopThread || !canSend() || !serviceList.TryGetValue(serviceId, out var service))
                return false;
            m_tcpSocket.send(service.addPacket(payload));
            return true;
        }
    }

    public void LogGameServiceID(int serviceId)
    {
        if (
            gameService == -1
            && serviceId != SERVICE_MAIN
            && serviceId != MISSION_SERVICE
            && serviceId != ACTIVITY_SERVICE
        )
            gameService = serviceId;
    }

    /// <summary>Hands out every held payload, in the order of arrival. One that fails costs neither the next nor the round.</summary>
    public void DequeueQueueDataInfo()
    {
        while (m_funRev is { } receivers && TryTakeHeld(out var held))
        {
            try
            {
                receivers(held.ServiceID, held.Data);
            }
            catch (Exception error)
            {
                Log.Error(error, $"Held data of service {held.ServiceID}");
            }
        }
    }

    /// <summary>Ends the reconnect once every service has answered, or when none is left that is worth it.</summary>
    public void CheckReConnect()
    {
        lock (L_ServiceingList)
        {
            if (!serviceList.ContainsKey(MISSION_SERVICE) && gameService == -1)
            {
                GiveUp(NoServiceLeft, NoServerText);
                return;
            }
        }
        if (m_i重連接收數 < m_i總重連服務數)
            return;
        m_iReConnectError = 0;
        m_bIsRcvFirstPacket = true;
        m_i重連接收數 = m_i總重連服務數 = 0;
        m_funFinishRecnt?.Invoke();
        PrintLog("完成全部重連");
    }

    private void ReceiveData(ByteArray body)
    {
        var serviceId = body.readInt(2);
        var number = body.readInt(2);
        var payload = body.ToArray()[body.position..];
        lock (L_ServiceingList)
        {
            if (!serviceList.TryGetValue(serviceId, out var service))
                return;
            if (number == 0)
            {
                m_funRev?.Invoke(serviceId, payload);
                return;
            }
            if (number != service.recvNum)
            {
                PrintLog("封包編號錯誤!");
                return;
            }
            service.advanceRecvNum();
            switch (payload.Length > 0 ? (EPayloadMark)payload[0] : default)
            {
                case EPayloadMark.LowLevelCommand:
                    recvTcp_底層命令(service, new ByteArray(payload.AsSpan(1)));
                    break;
                case EPayloadMark.HeldData:
                    Hold(new QueueDataInfo(serviceId, payload[1..]));
                    break;
                default:
                    m_funRev?.Invoke(serviceId, payload);
                    CheckHandOver(serviceId, payload);
                    break;
            }
        }
    }

    /// <summary>After the login the same receiver goes on with the mission service, whose first packet releases it.</summary>
    private void CheckHandOver(int serviceId, byte[] payload)
    {
        if (m_bIsRecvLoginServerInitPacket && m_bIsRecvMissionServerInitPacket)
            return;
        var head = new ByteArray(payload).readInt(3);
        if (serviceId == SERVICE_MAIN && head == LoginHandOver)
        {
            m_bIsRecvLoginServerInitPacket = true;
            joinService(MISSION_SERVICE);
            exitService(SERVICE_MAIN);
            g_onRecvTurnToMissionServerPacket?.Invoke(SERVICE_MAIN, MISSION_SERVICE);
        }
        else if (serviceId == MISSION_SERVICE && head == FirstMissionPacket)
        {
            m_bIsRecvMissionServerInitPacket = true;
            g_onRecvMissionServerFirstPacket?.Invoke(MISSION_SERVICE);
        }
    }

    private void Hold(QueueDataInfo held)
    {
        if (OnQueueDataCallback?.Invoke(held) == true)
            return;
        lock (m_QueueDataInfo)
            m_QueueDataInfo.Enqueue(held);
    }

    private bool TryTakeHeld(out QueueDataInfo held)
    {
        lock (m_QueueDataInfo)
            return m_QueueDataInfo.TryDequeue(out held);
    }

    private void JoinRefused(int serviceId)
    {
        lock (L_ServiceingList)
        {
            if (serviceList.ContainsKey(serviceId))
            {
                // a game that is being restored may be asked for again with the next sign of life
                if (reConnectlist.Count == 0 || gameService == -1)
                    Forget(serviceId);
                g_onConnectServiceFail?.Invoke(serviceId);
            }
        }
        PrintLog("加入服務失敗" + serviceId);
        if (currentState != RECONNECT_WAIT_SUCCESS)
            return;
        m_i總重連服務數--;
        CheckReConnect();
    }

    private void PutOut(int serviceId)
    {
        lock (L_ServiceingList)
        {
            if (Forget(serviceId))
                m_funDisService?.Invoke(serviceId, "被服務踢出" + serviceId);
        }
        PrintLog("被踢出服務" + serviceId);
    }

    /// <summary>The server has accepted the reconnect: ask it for every service, from the next number on.</summary>
    private void RejoinServices()
    {
        lock (L_ServiceingList)
        {
            m_i重連接收數 = 0;
            m_i總重連服務數 = serviceList.Count;
            reConnectlist.Clear();
            foreach (var service in serviceList.Values)
            {
                reConnectlist.Add(service.serviceID);
                SendJoin(service, service.recvNum);
            }
        }
        PrintLog("收到113, 發送31,重連服務數:" + m_i總重連服務數);
    }

    private void Rejoined(int serviceId, int expected)
    {
        if (donConnectService.Contains(serviceId))
        {
            JoinRefused(serviceId);
            return;
        }
        lock (L_ServiceingList)
        {
            reConnectlist.Remove(serviceId);
            if (serviceList.TryGetValue(serviceId, out var service))
                service.getSendHistory(expected).ForEach(m_tcpSocket.send);
        }
        PrintLog("收到34,服務" + serviceId);
        if (currentState != RECONNECT_WAIT_SUCCESS)
            return;
        m_i重連接收數++;
        CheckReConnect();
    }

    private void AskAgainForServices()
    {
        lock (L_ServiceingList)
        {
            foreach (var serviceId in reConnectlist)
                if (serviceList.TryGetValue(serviceId, out var service))
                    SendJoin(service, service.recvNum);
        }
    }

    /// <summary>The service that vouches for the client in a reconnect.</summary>
    private JoinedService ReconnectCarrier() =>
        serviceList.GetValueOrDefault(SERVICE_MAIN)
        ?? serviceList.GetValueOrDefault(MISSION_SERVICE)
        ?? serviceList.Values.First();

    private void SendJoin(JoinedService service, int nextNumber)
    {
        var body = Named(EFrameCommand.JoinService, service.serviceID);
        body.writeI(nextNumber, 2);
        body.writeI(m_iToSeverTimeOut, 2);
        m_tcpSocket.send(body);
    }

    private static ByteArray Named(EFrameCommand command, int serviceId)
    {
        var body = new ByteArray((byte)command);
        body.writeI(serviceId, 2);
        return body;
    }

    private bool Forget(int serviceId)
    {
        if (!serviceList.Remove(serviceId, out var service))
            return false;
        service.Groups.Close();
        reConnectlist.Remove(serviceId);
        if (serviceId == gameService)
            gameService = -1;
        return true;
    }

    private void ForgetServices()
    {
        foreach (var service in serviceList.Values)
            service.Groups.Close();
        serviceList.Clear();
        reConnectlist.Clear();
        gameService = -1;
        m_bIsReconnectServer = false;
    }
}
