/*
 * Plays the server's side over a real socket: it listens on a free loopback port, and Step, which
 * the test calls again and again, accepts a waiting client and reads what has arrived without
 * blocking. Send can be used once a Step has accepted a client.
 */
using System.Net;
using System.Net.Sockets;
using Communication;

namespace Tests.Client;

/// <summary>A server that says only what the test tells it to, and writes down every frame it gets.</summary>
internal sealed class ScriptedServer : IDisposable
{
    private readonly TcpListener listener = new(IPAddress.Loopback, 0);
    private FrameBuffer received = new();
    private Socket? client;

    public ScriptedServer() => listener.Start();

    public int Port => ((IPEndPoint)listener.LocalEndpoint).Port;

    public int Connections { get; private set; }

    /// <summary>Bodies of frames, in hexadecimal.</summary>
    public List<string> Frames { get; } = [];

    public void Step()
    {
        if (listener.Pending())
        {
            client = listener.AcceptSocket();
            client.NoDelay = true;
            // Half a frame left from the previous connection must not run into the first bytes of
            // this one.
            received = new FrameBuffer();
            Connections++;
        }
        if (client is not { Available: > 0 })
            return;
        var bytes = new byte[client.Available];
        received.Append(bytes.AsSpan(0, client.Receive(bytes)));
        while (received.Cut() is { } body)
            Frames.Add(Convert.ToHexString(body.ToArray()));
    }

    public void Send(string body) => Send(Convert.FromHexString(body));

    public void Send(byte[] body) => client!.Send(FrameBuffer.Pack(new ByteArray(body)));

    /// <summary>
    /// Closes the connection but goes on listening, so the client can come back.
    /// </summary>
    public void HangUp()
    {
        client?.Dispose();
        client = null;
    }

    public void Dispose()
    {
        HangUp();
        listener.Stop();
    }
}
