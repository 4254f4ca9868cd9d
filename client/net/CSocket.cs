using System.Net;
using System.Net.Sockets;
using Engine;

namespace Communication;

/// <summary>
/// One TCP connection as a stream of frames: 3 bytes of length, then the body. Nothing here waits for the network, and
/// no socket error reaches the caller: it is logged, and the connection's owner finds the socket gone.
/// </summary>
public sealed class CSocket(Action<string> m_dLog, IClock clock)
{
    private const int m_iTimeOut = 3000;
    private const int m_iReceiveBufferSize = 65536;

    private readonly Lock L_Socket = new();
    private readonly Lock L_Queue = new();
    private readonly Queue<ByteArray> m_queue = [];
    private readonly FrameBuffer recvPackage = new();
    private CancellationTokenSource connecting = new();
    private Socket? m_socket;
    private TimeSpan lastRecvTime;

    /// <summary>Gives up on whatever this socket was connecting to before.</summary>
    public void connect(CDispatcherAddr address)
    {
        lock (L_Socket)
        {
            connecting.Cancel();
            connecting = new CancellationTokenSource();
            Background.Watch(Connect(address, connecting.Token));
        }
    }

    public void send(ByteArray body)
    {
        lock (L_Socket)
        {
            if (isConnected())
                _ = Send(m_socket!, FrameBuffer.Pack(body));
        }
    }

    /// <summary>Takes what has arrived and queues every frame that is complete.</summary>
    public void doSocketRev()
    {
        lock (L_Socket)
        {
            if (!isConnected())
                return;
            try
            {
                var available = m_socket!.Available;
                if (available > 0)
                    Read(m_socket, available);
                else if (m_socket.Poll(0, SelectMode.SelectRead) && m_socket.Available == 0)
                    Drop(); // the server has closed its end
            }
            catch (SocketException error)
            {
                m_dLog("Fun Error = Socket.onSocketRev : " + error.Message);
                Drop();
            }
        }
    }

    public void addQueue(ByteArray body)
    {
        lock (L_Queue)
            m_queue.Enqueue(body);
    }

    public ByteArray? getQueue()
    {
        lock (L_Queue)
            return m_queue.TryDequeue(out var body) ? body : null;
    }

    public void clearQueue()
    {
        lock (L_Queue)
            m_queue.Clear();
    }

    /// <summary>Closes the connection, or the attempt at one. What has arrived can still be taken from the queue.</summary>
    public void closeSocket()
    {
        lock (L_Socket)
        {
            connecting.Cancel();
            doSocketRev();
            Drop();
            DropAnswers();
        }
    }

    public bool isConnected()
    {
        lock (L_Socket)
            return m_socket is { Connected: true };
    }

    public TimeSpan getLastRecvTime()
    {
        lock (L_Socket)
            return lastRecvTime;
    }

    public IPEndPoint? getIPEndPoint()
    {
        lock (L_Socket)
            return isConnected() && m_socket!.RemoteEndPoint is IPEndPoint { Address: var address } server
                ? new(address.IsIPv4MappedToIPv6 ? address.MapToIPv4() : address, server.Port)
                : null;
    }

    private async Task Connect(CDispatcherAddr address, CancellationToken cancelled)
    {
        Socket? socket = null;
        try
        {
            // a slow name server must not hold the lock that every send takes
            var hosts = await Dns.GetHostAddressesAsync(address._sIP, cancelled).ConfigureAwait(false);
            // for addresses of both kinds: "localhost" has two, and the house listens at one of them
            socket = new Socket(SocketType.Stream, ProtocolType.Tcp)
            {
                SendTimeout = m_iTimeOut,
                ReceiveTimeout = m_iTimeOut,
                ReceiveBufferSize = m_iReceiveBufferSize,
                NoDelay = true,
            };
            await socket.ConnectAsync(hosts, address._iPort, cancelled).ConfigureAwait(false);
            OnConnect(socket, cancelled);
        }
        catch (Exception error)
        {
            if (!cancelled.IsCancellationRequested)
                m_dLog($"Fun Error = Socket.{(socket == null ? "connect" : "OnConnect")} : {error.Message}");
            socket?.Dispose();
        }
    }

    private void OnConnect(Socket socket, CancellationToken cancelled)
    {
        lock (L_Socket)
        {
            cancelled.ThrowIfCancellationRequested();
            lastRecvTime = clock.Elapsed;
            recvPackage.Clear();
            m_socket = socket;
        }
    }

    private async Task Send(Socket socket, byte[] frame)
    {
        try
        {
            await socket.SendAsync(frame).ConfigureAwait(false);
        }
        catch (Exception error)
        {
            lock (L_Socket)
            {
                if (m_socket != socket)
                    return;
                m_dLog("Fun Error = Socket.send : " + error.Message);
                closeSocket();
            }
        }
    }

    private void Read(Socket socket, int available)
    {
        var received = new byte[available];
        recvPackage.Append(received.AsSpan(0, socket.Receive(received)));
        lastRecvTime = clock.Elapsed;
        while (recvPackage.Cut() is { } body)
            addQueue(body);
    }

    private void Drop()
    {
        m_socket?.Dispose();
        m_socket = null;
    }

    /// <summary>What one connection was answered must not be taken for an answer to the next one.</summary>
    private void DropAnswers()
    {
        lock (L_Queue)
        {
            var kept = m_queue.Where(body => !IsAnswer(body)).ToList();
            m_queue.Clear();
            kept.ForEach(m_queue.Enqueue);
        }
    }

    private static bool IsAnswer(ByteArray body) =>
        body.Count > 0
        && (EFrameCommand)body[0]
            is EFrameCommand.Handshake
                or EFrameCommand.Reconnect
                or EFrameCommand.JoinService
                or EFrameCommand.ServiceReconnected;
}
