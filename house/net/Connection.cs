using System.Net.Sockets;
using Communication;
using Engine;

namespace House;

/// <summary>
/// One client's socket. Nothing here waits for the client, and nothing that it sends is trusted: a frame that makes no
/// sense ends the connection. How its limits go with the client's stands in client/net/CConnectManager.States.cs.
/// </summary>
internal sealed class Connection(HouseServer house, Socket socket)
{
    private const int LongestBody = 256 << 10;
    private const int MostUnsent = 8 << 20;

    /// <summary>The client gives up after 8 seconds without a byte, and asks for nothing while it loads.</summary>
    private static readonly TimeSpan SignOfLife = TimeSpan.FromSeconds(2);

    /// <summary>Clients send a sign of life every 5 seconds.</summary>
    private static readonly TimeSpan LongestSilence = TimeSpan.FromSeconds(60);

    private readonly FrameBuffer received = new();
    private readonly MemoryStream unsent = new();
    private readonly byte[] chunk = new byte[16 << 10];
    private TimeSpan heardAt = house.Clock.Elapsed;
    private TimeSpan spokeAt = house.Clock.Elapsed;
    private Session? session;

    /// <summary>The socket has taken a part of what waits, perhaps of one frame.</summary>
    private bool isHalfSent;

    public Socket Socket { get; } = socket;

    public bool HasEnded { get; private set; }

    /// <summary>Something waits to be sent.</summary>
    public bool HasNews => unsent.Length > 0;

    public void Send(ByteArray body) => unsent.Write(FrameBuffer.Pack(body));

    /// <summary>Handles a part of what has arrived: nobody can keep the house from its other clients.</summary>
    public void Receive()
    {
        try
        {
            if (HasEnded || !Socket.Poll(0, SelectMode.SelectRead))
                return;
            var count = Socket.Receive(chunk);
            if (count == 0)
                End();
            received.Append(chunk.AsSpan(0, count));
            while (!HasEnded && received.Cut() is { } body)
            {
                heardAt = house.Clock.Elapsed; // a piece of a frame is no sign of life
                Handle(body);
            }
            if (received.AnnouncedLength > LongestBody)
                throw new InvalidDataException($"A frame of {received.AnnouncedLength} bytes.");
        }
        catch (SocketException)
        {
            End(); // the line is cut: the client comes back, or its session runs out
        }
        catch (InvalidDataException error)
        {
            Log.Warn("The house ends a connection: " + error.Message);
            End();
        }
    }

    public void Tick()
    {
        if (house.Clock.Elapsed - heardAt > LongestSilence)
            End();
        else if (house.Clock.Elapsed - spokeAt >= SignOfLife)
        {
            spokeAt = house.Clock.Elapsed;
            Send(new ByteArray((byte)EFrameCommand.KeepAlive));
        }
    }

    /// <summary>Sends what the socket takes now, and keeps the rest.</summary>
    public void Flush()
    {
        if (HasEnded || !HasNews)
            return;
        try
        {
            var waiting = unsent.GetBuffer().AsSpan(0, (int)unsent.Length);
            var sent = Socket.Send(waiting, SocketFlags.None, out var error);
            if (error is not (SocketError.Success or SocketError.WouldBlock) || waiting.Length - sent > MostUnsent)
                End();
            waiting[sent..].CopyTo(waiting);
            unsent.SetLength(waiting.Length - sent);
            isHalfSent = HasNews;
        }
        catch (SocketException)
        {
            End();
        }
    }

    /// <summary>Sends a sign of life ahead of the news, which have to wait: the client would take the line for cut.</summary>
    public void Reassure()
    {
        if (HasEnded || isHalfSent)
            return;
        var sign = FrameBuffer.Pack(new ByteArray((byte)EFrameCommand.KeepAlive));
        if (Socket.Send(sign, SocketFlags.None, out _) < sign.Length)
            End();
    }

    public void End()
    {
        if (HasEnded)
            return;
        HasEnded = true;
        Socket.Dispose();
        session?.Detach(this);
    }

    private void Handle(ByteArray body)
    {
        var command = (EFrameCommand)body.readUnsignedByte();
        if (body.Count < ShortestBody(command))
            throw new InvalidDataException($"A frame {command} of {body.Count} bytes.");
        if (session == null)
            Greet(command, body);
        else
            Handle(session, command, body);
    }

    private void Greet(EFrameCommand command, ByteArray body)
    {
        session = command switch
        {
            EFrameCommand.Handshake => house.NewSession(),
            EFrameCommand.Reconnect => house.FindSession(body.ToArray()[3..11]) ?? house.NewSession(),
            _ => throw new InvalidDataException($"A frame {command} before the handshake."),
        };
        session.Attach(this);
        var answer = new ByteArray((byte)command);
        if (command == EFrameCommand.Handshake)
            answer.writeBytes(session.Key);
        Send(answer);
    }

    private static void Handle(Session session, EFrameCommand command, ByteArray body)
    {
        switch (command)
        {
            case EFrameCommand.ServiceData:
                session.Receive(body.readInt(2), body.readInt(2), body.ToArray()[5..]);
                break;
            case EFrameCommand.JoinService:
                session.Join(body.readInt(2), body.readInt(2));
                break;
            case EFrameCommand.ExitService:
                session.Exit(body.readInt(2));
                break;
            case EFrameCommand.Logout:
                session.End();
                break;
            case EFrameCommand.KeepAlive or EFrameCommand.FarPlayerConnect:
                break;
            default:
                throw new InvalidDataException($"A frame {command}.");
        }
    }

    private static int ShortestBody(EFrameCommand command) =>
        command switch
        {
            EFrameCommand.Reconnect => 17,
            EFrameCommand.Handshake => 9,
            EFrameCommand.JoinService => 7,
            EFrameCommand.ServiceData => 5,
            EFrameCommand.ExitService => 3,
            _ => 1,
        };
}
