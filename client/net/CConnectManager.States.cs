namespace Communication;

/// <summary>
/// The states of the connection: four on the way to a server, the same four with other limits on the way to the next one
/// after a loss, and between them the line that is kept alive.
/// </summary>
/// <remarks>
/// The limits for a lost line lean on each other, the shorter ones first:
/// <list type="number">
/// <item><c>SignOfLife</c> of the house (house/net/Connection.cs): so often it speaks;</item>
/// <item><see cref="m_dOnlineLatestPacketTime"/>: after such a silence the client connects anew;</item>
/// <item><c>i_GameOnTime</c> (client/app/session/ConnectTimer.cs): in a game the client stops trying, and logs in again;</item>
/// <item><c>LongestSilence</c> of the house: it hangs up on a client that is silent so long;</item>
/// <item><c>i_MainOnTime</c>: outside a game the client stops trying then;</item>
/// <item><c>KeptFor</c> (house/net/Session.cs): until then the house keeps the player's seats.</item>
/// </list>
/// </remarks>
public sealed partial class CConnectManager
{
    private const int MAX_CONNECT_ERROR_TIMES = 5;
    private const int MAX_RECONNECT_ERROR_TIMES = 30;
    private const double m_dConnectWaitConnectTime = 3000;
    private const double m_dConnectWaitSuccessTime = 6000;
    private const double m_dSendLifePacketTime = 5000;
    private const double m_dReconnectWait34PacketTime = 12000;
    private const int ReconnectFailedText = 21218;
    private const string NoAddress = "找不到沒有分流資訊";

    /// <summary>When the current wait began, or the last sign of life went out.</summary>
    private TimeSpan recordTime;

    /// <summary>Sockets that did not open in time. Answers that did not come are not counted.</summary>
    private int m_iConnectError;
    private int m_iReConnectError;

    private double Waited => (clock.Elapsed - recordTime).TotalMilliseconds;

    private void Step()
    {
        switch (currentState)
        {
            case State.CONNECT_START when m_iConnectError >= MAX_CONNECT_ERROR_TIMES:
                GiveUp("連線失敗超過 " + MAX_CONNECT_ERROR_TIMES + "次", NoServerText);
                break;
            case State.CONNECT_START:
                ConnectToNextServer(State.CONNECT_START, State.CONNECT_WAIT_CONNECT);
                break;
            case State.CONNECT_WAIT_CONNECT when m_tcpSocket.isConnected():
                Advance(State.CONNECT_WAIT_CONNECT, State.CONNECT_CONNECT_SUCCESS);
                break;
            case State.CONNECT_WAIT_CONNECT when Waited >= m_dConnectWaitConnectTime:
                m_iConnectError++;
                Retry(State.CONNECT_WAIT_CONNECT, State.CONNECT_START, "等待socket連線超時");
                break;
            case State.CONNECT_CONNECT_SUCCESS:
                SendHandshake();
                break;
            case State.CONNECT_WAIT_SUCCESS when m_bIsRcvFirstPacket:
                Advance(State.CONNECT_WAIT_SUCCESS, State.ONLINE);
                break;
            case State.CONNECT_WAIT_SUCCESS when Waited >= m_dConnectWaitSuccessTime:
                Retry(State.CONNECT_WAIT_SUCCESS, State.CONNECT_START, "等待112超時");
                break;
            case State.RECONNECT_START when m_iReConnectError >= MAX_RECONNECT_ERROR_TIMES:
                GiveUp("重連逾時", ReconnectFailedText);
                break;
            case State.RECONNECT_START:
                if (ConnectToNextServer(State.RECONNECT_START, State.RECONNECT_WAIT_CONNECT))
                    Announce("socket reconnect");
                break;
            case State.RECONNECT_WAIT_CONNECT when m_tcpSocket.isConnected():
                Advance(State.RECONNECT_WAIT_CONNECT, State.RECONNECT_CONNECT_SUCCESS);
                break;
            case State.RECONNECT_WAIT_CONNECT when Waited >= m_dConnectWaitConnectTime:
                m_iReConnectError++;
                Retry(State.RECONNECT_WAIT_CONNECT, State.RECONNECT_START, "等待socket重連超時");
                break;
            case State.RECONNECT_CONNECT_SUCCESS:
                SendReconnect();
                break;
            case State.RECONNECT_WAIT_SUCCESS when m_bIsRcvFirstPacket:
                m_bIsReconnectServer = false;
                Advance(State.RECONNECT_WAIT_SUCCESS, State.ONLINE);
                break;
            case State.RECONNECT_WAIT_SUCCESS when Waited >= m_dReconnectWait34PacketTime:
                Retry(State.RECONNECT_WAIT_SUCCESS, State.RECONNECT_START, "等待34超時");
                break;
            case State.ONLINE:
                StayOnline();
                break;
        }
    }

    /// <summary>Moves on, unless the main thread has ended or restarted the connection meanwhile.</summary>
    private bool Advance(State from, State to)
    {
        lock (L_State)
        {
            if (currentState != from)
                return false;
            currentState = to;
            return true;
        }
    }

    private void Retry(State from, State to, string reason)
    {
        Advance(from, to);
        PrintLog(reason);
    }

    private void GiveUp(string reason, int text)
    {
        disConnect(reason);
        RaiseError(text);
    }

    private void RaiseError(int text) => m_funErrorMsg?.Invoke(g_getMessage?.Invoke(text) ?? "");

    private void Announce(string text)
    {
        PrintLog(text);
        m_funSystem?.Invoke(text);
    }

    private bool ConnectToNextServer(State from, State to)
    {
        if (dispatcherManager.getDispatcher_Ran() is not { } address)
        {
            GiveUp(NoAddress, NoServerText);
            return false;
        }
        m_tcpSocket.closeSocket();
        m_tcpSocket.connect(address);
        recordTime = clock.Elapsed;
        if (Advance(from, to))
            return true;
        m_tcpSocket.closeSocket();
        return false;
    }

    private void SendHandshake()
    {
        m_bIsRcvFirstPacket = false;
        var body = new ByteArray((byte)EFrameCommand.Handshake);
        body.writeI(m_iToSeverTimeOut, 2);
        body.writeBytes(byteIPArg);
        m_tcpSocket.send(body);
        recordTime = clock.Elapsed;
        Advance(State.CONNECT_CONNECT_SUCCESS, State.CONNECT_WAIT_SUCCESS);
        PrintLog("建立socket連線後送出112");
    }

    private void SendReconnect()
    {
        ByteArray body;
        lock (L_ServiceingList)
        {
            if (serviceList.Count == 0)
                return;
            m_bIsRcvFirstPacket = false;
            reConnectlist.Clear();
            body = new ByteArray((byte)EFrameCommand.Reconnect);
            body.writeBytes(ReconnectCarrier().serviceIDBytes);
        }
        body.writeBytes(SerialNumber_bt);
        body.writeBytes(serverRandom_bt);
        body.writeBytes(byteIPArg);
        m_tcpSocket.send(body);
        recordTime = clock.Elapsed;
        Advance(State.RECONNECT_CONNECT_SUCCESS, State.RECONNECT_WAIT_SUCCESS);
        PrintLog("建立socket重連後送出113");
    }

    private void StayOnline()
    {
        m_dLifeTime = (clock.Elapsed - m_tcpSocket.getLastRecvTime()).TotalMilliseconds;
        if (!m_tcpSocket.isConnected() || m_dLifeTime >= m_dOnlineLatestPacketTime || testDisConnect)
            StartReconnect();
        else if (Waited >= m_dSendLifePacketTime)
        {
            m_tcpSocket.send(new ByteArray((byte)EFrameCommand.KeepAlive));
            recordTime = clock.Elapsed;
            AskAgainForServices();
        }
    }

    private void StartReconnect()
    {
        testDisConnect = false;
        bool hasService;
        lock (L_ServiceingList)
            hasService = serviceList.Count > 0;
        if (!hasService)
        {
            GiveUp(NoServiceLeft, NoServerText);
            return;
        }
        m_iReConnectError = 0;
        m_bIsReconnectServer = Advance(State.ONLINE, State.RECONNECT_START);
        PrintLog("<<開始建立重連, Socket斷連>>");
    }
}
