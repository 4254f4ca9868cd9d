/*
 * Ties up a LoopbackHttp server through raw sockets, which can stop midway as HttpClient would
 * not. One test fills its places with stalled clients and then asks as an ordinary one; the other
 * reads a large answer slowly but steadily.
 */
using System.Net;
using System.Net.Sockets;
using System.Text;
using House;

namespace Tests.House;

public sealed class LoopbackHttpTests
{
    [Theory]
    [InlineData("")]
    [InlineData("POST /half HTTP/1.1\r\nContent-Length: 100\r\n\r\nhalf")]
    [InlineData("GET /much HTTP/1.1\r\n\r\n")] // and takes nothing of it
    public async Task Who_holds_the_server_up_loses_his_place_to_the_next(string request)
    {
        const int most = 3;
        var much = new byte[32 << 20]; // more than the system takes on its way
        using var server = new LoopbackHttp(0, (path, _) => new(path, path == "/much" ? much : [1]), most)
        {
            Patience = TimeSpan.FromSeconds(0.3),
        };
        var clients = new List<TcpClient>();
        // One client more than there are places: with a limit of 3, four connect, so even the last
        // of them has to wait.
        for (var i = 0; i <= most; i++)
        {
            clients.Add(new());
            clients[i].Connect(IPAddress.Loopback, server.Port);
            clients[i].GetStream().Write(Encoding.ASCII.GetBytes(request));
        }
        using var http = new HttpClient();
        Assert.Equal([1], await http.GetByteArrayAsync($"http://127.0.0.1:{server.Port}/"));
        clients.ForEach(client => client.Dispose());
    }

    [Fact]
    public async Task A_slow_line_that_moves_gets_all_of_a_large_file()
    {
        var file = new byte[8 << 20];
        using var server = new LoopbackHttp(0, (path, _) => new(path, file)) { Patience = TimeSpan.FromSeconds(2) };
        using var client = new TcpClient();
        await client.ConnectAsync(IPAddress.Loopback, server.Port);
        var line = client.GetStream();
        await line.WriteAsync(Encoding.ASCII.GetBytes("GET / HTTP/1.1\r\n\r\n"));
        var taken = 0;
        var piece = new byte[20_000];
        // These 50 reads take at most 1,000,000 of 8,388,608 bytes and last about 2.5 seconds,
        // longer than the server's patience, which must therefore not count from the start of the
        // answer.
        for (var i = 0; i < 50; i++, await Task.Delay(50))
            taken += await line.ReadAsync(piece);
        while (await line.ReadAsync(piece) is var count and > 0)
            taken += count;
        // The count includes the response's header, so it may exceed the file's length.
        Assert.InRange(taken, file.Length, int.MaxValue);
    }
}
