using System.Net;
using System.Net.Sockets;
using System.Security.Cryptography;
using System.Text;
using Engine;

namespace House;

/// <summary>
/// As much of an HTTP server as the downloads need: GET, one answer a connection, and reachable from this machine alone.
/// </summary>
internal sealed class LoopbackHttp : IDisposable
{
    private const int LongestRequest = 16 * 1024;
    private readonly CancellationTokenSource end = new();
    private readonly TcpListener listener;
    private readonly Func<string, Delivery> answer;

    /// <param name="port">0 takes any that is free.</param>
    /// <param name="answer">Given the path that was asked for. Runs on any thread.</param>
    public LoopbackHttp(int port, Func<string, Delivery> answer)
    {
        this.answer = answer;
        listener = new(IPAddress.Loopback, port);
        listener.Start();
        _ = Listen();
    }

    public int Port => ((IPEndPoint)listener.LocalEndpoint).Port;

    /// <summary>Called before each final answer leaves.</summary>
    public Action<Delivery>? BeforeSending { get; set; }

    public void Dispose()
    {
        end.Cancel();
        listener.Dispose();
    }

    private async Task Listen()
    {
        while (!end.IsCancellationRequested)
        {
            try
            {
                _ = Serve(await listener.AcceptSocketAsync(end.Token));
            }
            catch (Exception error)
                when (error is SocketException or OperationCanceledException or ObjectDisposedException)
            {
                // a client that went away before it was heard, or the end
            }
        }
    }

    private async Task Serve(Socket socket)
    {
        try
        {
            await using var line = new NetworkStream(socket, ownsSocket: true);
            if (await ReadPath(line) is { } path)
                await Send(line, answer(path));
        }
        catch (Exception error) when (error is IOException or SocketException or OperationCanceledException)
        {
            // the client has closed the line
        }
        catch (Exception error)
        {
            Log.Error(error, "A download from the house");
        }
    }

    /// <returns>The path of a GET request; none for anything else.</returns>
    private async Task<string?> ReadPath(Stream line)
    {
        var request = new byte[LongestRequest];
        var length = 0;
        while (request.AsSpan(0, length).IndexOf("\r\n\r\n"u8) < 0)
        {
            var read = await line.ReadAsync(request.AsMemory(length), end.Token);
            if (read == 0)
                return null;
            length += read;
        }
        var words = Encoding.ASCII.GetString(request, 0, length).Split(' ', 3);
        return words[0] == "GET" && words.Length == 3 ? Uri.UnescapeDataString(words[1].Split('?')[0]) : null;
    }

    private async Task Send(Stream line, Delivery delivery)
    {
        var digest = Convert.ToBase64String(SHA256.HashData(delivery.Content));
        var length = delivery.Content.Length;
        if (delivery.Status != Delivery.NotReadyStatus)
            BeforeSending?.Invoke(delivery);
        var head =
            $"HTTP/1.1 {delivery.Status} {(HttpStatusCode)delivery.Status}\r\n"
            + $"Content-Length: {length}\r\nContent-Digest: sha-256=:{digest}:\r\nConnection: close\r\n\r\n";
        await line.WriteAsync(Encoding.ASCII.GetBytes(head), end.Token);
        var content = delivery.Content.AsMemory(0, Math.Min(delivery.CutAfter ?? length, delivery.Content.Length));
        await line.WriteAsync(content[..(content.Length / 2)], end.Token);
        await delivery.Hold.WaitAsync(end.Token);
        await line.WriteAsync(content[(content.Length / 2)..], end.Token);
    }
}
