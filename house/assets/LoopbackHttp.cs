using System.Net;
using System.Net.Sockets;
using System.Security.Cryptography;
using System.Text;
using System.Text.RegularExpressions;
using Engine;

namespace House;

/// <summary>
/// As much of an HTTP server as downloads and forms need: GET and POST, one answer a connection, and reachable from this machine alone.
/// </summary>
internal sealed partial class LoopbackHttp : IDisposable
{
    private const int LongestRequest = 16 * 1024;
    private const int Piece = 64 * 1024;
    private readonly CancellationTokenSource end = new();
    private readonly SemaphoreSlim places;
    private readonly Socket listener;
    private readonly Func<string, string?, Delivery> answer;

    /// <param name="port">0 takes any that is free.</param>
    /// <param name="answer">Given the path that was asked for, and what was posted to it. Runs on any thread.</param>
    public LoopbackHttp(int port, Func<string, string?, Delivery> answer, int mostClients = Loopback.MostClients)
    {
        this.answer = answer;
        places = new(mostClients);
        listener = Loopback.Listen(port);
        _ = Listen();
    }

    public int Port => Loopback.PortOf(listener);

    /// <summary>A client loses its place whose request, or whose taking the next piece of the answer, takes longer.</summary>
    public TimeSpan Patience { get; init; } = TimeSpan.FromMinutes(1);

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
                _ = Serve(await listener.AcceptAsync(end.Token));
                await places.WaitAsync(end.Token);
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
            // the system would else take megabytes at once, and a slow client be silent while it works them off
            socket.SendBufferSize = Piece;
            await using var line = new NetworkStream(socket, ownsSocket: true);
            if (await Read(line) is var (path, posted))
                await Send(line, answer(path, posted));
        }
        catch (Exception error) when (error is IOException or SocketException or OperationCanceledException)
        {
            // the client has closed the line
        }
        catch (Exception error)
        {
            Log.Error(error, "A download from the house");
        }
        finally
        {
            places.Release();
        }
    }

    /// <returns>None for other methods, and for a request that is too long.</returns>
    private async Task<(string Path, string? Posted)?> Read(Stream line)
    {
        using var patience = CancellationTokenSource.CreateLinkedTokenSource(end.Token);
        patience.CancelAfter(Patience);
        var request = new byte[LongestRequest];
        var length = 0;
        int headLength;
        while ((headLength = request.AsSpan(0, length).IndexOf("\r\n\r\n"u8)) < 0)
        {
            var read = await line.ReadAsync(request.AsMemory(length), patience.Token);
            if (read == 0)
                return null;
            length += read;
        }
        var head = Encoding.ASCII.GetString(request, 0, headLength);
        if (head.Split(' ', 3) is not [("GET" or "POST") and var method, var target, _])
            return null;
        var path = Uri.UnescapeDataString(target.Split('?')[0]);
        if (method == "GET")
            return (path, null);
        var start = headLength + 4;
        if (!int.TryParse(ContentLength.Match(head).Groups[1].Value, out var size) || size > LongestRequest - start)
            return null;
        await line.ReadExactlyAsync(request.AsMemory(length, Math.Max(0, start + size - length)), patience.Token);
        return (path, Encoding.UTF8.GetString(request, start, size));
    }

    [GeneratedRegex(@"^Content-Length: *(\d+)", RegexOptions.IgnoreCase | RegexOptions.Multiline)]
    private static partial Regex ContentLength { get; }

    private async Task Send(Stream line, Delivery delivery)
    {
        var digest = Convert.ToBase64String(SHA256.HashData(delivery.Content));
        var length = delivery.Content.Length;
        if (delivery.Status != Delivery.NotReadyStatus)
            BeforeSending?.Invoke(delivery);
        var head =
            $"HTTP/1.1 {delivery.Status} {(HttpStatusCode)delivery.Status}\r\n"
            + $"Content-Type: {delivery.ContentType}\r\n"
            + $"Content-Length: {length}\r\nContent-Digest: sha-256=:{digest}:\r\nConnection: close\r\n\r\n";
        await Write(line, Encoding.ASCII.GetBytes(head));
        var content = delivery.Content.AsMemory(0, Math.Min(delivery.CutAfter ?? length, delivery.Content.Length));
        await Write(line, content[..(content.Length / 2)]);
        await delivery.Hold.WaitAsync(end.Token);
        await Write(line, content[(content.Length / 2)..]);
    }

    private async Task Write(Stream line, ReadOnlyMemory<byte> content)
    {
        using var patience = CancellationTokenSource.CreateLinkedTokenSource(end.Token);
        for (var sent = 0; sent < content.Length; sent += Piece)
        {
            patience.CancelAfter(Patience);
            await line.WriteAsync(content[sent..Math.Min(sent + Piece, content.Length)], patience.Token);
        }
    }
}
