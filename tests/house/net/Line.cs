using System.Net;
using System.Net.Sockets;

namespace Tests.House;

/// <summary>
/// The line between a client and the house. It moves bytes only when stepped, and can be delayed, silenced, cut, and split
/// at any byte.
/// </summary>
internal sealed class Line : IDisposable
{
    private readonly Func<int> housePort;
    private readonly List<Pipe> pipes = [];
    private TcpListener listener = new(IPAddress.Loopback, 0);
    private Socket? closedDoor;

    public Line(Func<int> housePort)
    {
        this.housePort = housePort;
        listener.Start();
    }

    public int Port => ((IPEndPoint)listener.LocalEndpoint).Port;

    /// <summary>The most that moves at once in one direction.</summary>
    public Func<int> Piece { get; set; } = () => int.MaxValue;

    /// <summary>How many steps a byte is on its way.</summary>
    public int Delay { get; set; }

    /// <summary>Connects, but lets nothing through.</summary>
    public bool IsSilent { get; set; }

    /// <summary>Lets nothing through, not even a new connection; who is connected isn't told.</summary>
    public bool IsDead
    {
        get => closedDoor != null;
        set
        {
            if (value == IsDead)
                return;
            if (value)
                CloseDoor();
            else
                OpenDoor();
        }
    }

    /// <summary>The line is cut when this many bytes more have passed.</summary>
    public int CutAfter { get; set; } = int.MaxValue;

    public int Cuts { get; private set; }

    public long Moved { get; private set; }

    public void Step()
    {
        while (!IsDead && listener.Pending())
            Connect(listener.AcceptSocket());
        if (!IsSilent && !IsDead)
            pipes.ForEach(Move);
        pipes.RemoveAll(pipe => pipe.HasEnded);
        if (CutAfter <= 0)
            Cut();
    }

    public void Cut()
    {
        Cuts++;
        CutAfter = int.MaxValue;
        pipes.ForEach(pipe => pipe.End());
        pipes.Clear();
    }

    /// <summary>The line is cut, and stays dead.</summary>
    public void Refuse()
    {
        Cut();
        IsDead = true;
    }

    public void Dispose()
    {
        Cut();
        listener.Stop();
        closedDoor?.Dispose();
    }

    /// <summary>The port stays taken, or a server of another test might get it, and with it the client that knocks on.</summary>
    private void CloseDoor()
    {
        var door = listener.LocalEndpoint;
        listener.Stop();
        closedDoor = new(AddressFamily.InterNetwork, SocketType.Stream, ProtocolType.Tcp);
        closedDoor.Bind(door);
    }

    private void OpenDoor()
    {
        listener = new((IPEndPoint)closedDoor!.LocalEndPoint!);
        listener.Start();
        closedDoor.Dispose();
        closedDoor = null;
    }

    private void Connect(Socket client)
    {
        var house = new Socket(AddressFamily.InterNetwork, SocketType.Stream, ProtocolType.Tcp) { NoDelay = true };
        client.NoDelay = true;
        try
        {
            house.Connect(IPAddress.Loopback, housePort());
            pipes.Add(new Pipe(client, house));
            pipes.Add(new Pipe(house, client));
        }
        catch (SocketException)
        {
            client.Dispose();
        }
    }

    private void Move(Pipe pipe)
    {
        var moved = pipe.Move(Math.Min(Piece(), CutAfter), Delay);
        Moved += moved;
        if (CutAfter != int.MaxValue)
            CutAfter -= moved;
    }

    private sealed class Pipe(Socket from, Socket to)
    {
        private readonly Queue<(int Due, byte[] Bytes)> onTheWay = [];
        private int step;

        public bool HasEnded { get; private set; }

        public int Move(int most, int delay)
        {
            try
            {
                step++;
                var moved = from.Poll(0, SelectMode.SelectRead) ? Take(most, delay) : 0;
                while (onTheWay.TryPeek(out var next) && next.Due <= step)
                    to.Send(onTheWay.Dequeue().Bytes);
                return moved;
            }
            catch (Exception error) when (error is SocketException or ObjectDisposedException)
            {
                End();
                return 0;
            }
        }

        private int Take(int most, int delay)
        {
            var available = from.Available;
            // the other end has closed
            if (available == 0 && onTheWay.Count == 0)
                End();
            var bytes = new byte[Math.Min(available, most)];
            if (bytes.Length > 0)
            {
                from.Receive(bytes);
                onTheWay.Enqueue((step + delay, bytes));
            }
            return bytes.Length;
        }

        public void End()
        {
            HasEnded = true;
            from.Dispose();
            to.Dispose();
        }
    }
}
