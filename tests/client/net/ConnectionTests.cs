/*
 * Runs a CConnectManager against a ScriptedServer on the loopback address and checks the frames
 * and events that pass between them. The tests drive both ends by hand: Step lets the client
 * update and handle its frames and then the server read, and Until repeats that until a condition
 * holds. The client gets a ManualClock that Pass moves, so no test sits out a timeout. Frames are
 * written as hexadecimal bodies: a command byte, often followed by a two-byte service number,
 * where 32CF is 13007, and a two-byte packet number. GoOnline has to come before a test talks to a
 * service.
 */
using Communication;
using Engine;
using static Communication.CConnectManager.State;

namespace Tests.Client;

public sealed class ConnectionTests : IDisposable
{
    private const int Game = 13007;

    private readonly ManualClock clock = new();
    private readonly ScriptedServer server = new();
    private readonly CConnectManager connection;
    private readonly List<string> received = [];
    private readonly List<string> events = [];
    private readonly List<string> log = [];

    public ConnectionTests()
    {
        CConnectManager.SERVICE_MAIN = 13000;
        connection = new CConnectManager(
            new ServerSeting(EPlatfrom.Android, false, false, $"127.0.0.1:{server.Port}"),
            clock
        );
        connection.m_funRev += (id, payload) => received.Add($"{id} {Convert.ToHexString(payload)}");
        connection.m_funErrorMsg += events.Add;
        connection.g_getMessage += number => "ended " + number;
        connection.g_onConnectServiceFail += id => events.Add("refused " + id);
        connection.m_funDisService += (id, _) => events.Add("put out " + id);
        connection.g_onReConnectService += (started, _) => events.Add(started ? "lost" : "over");
        connection.m_funLog += log.Add;
        connection.connect();
    }

    public void Dispose()
    {
        connection.release();
        server.Dispose();
    }

    [Fact]
    public void Greets_stays_alive_and_comes_back_with_what_the_server_lacks()
    {
        GoOnline();
        Assert.Equal("700064000000000000", server.Frames[0]);
        connection.joinService(Game);
        Assert.True(connection.send(Game, new ByteArray(1)) && connection.send(Game, new ByteArray(2)));
        Pass(5000);
        Until(() => server.Frames.Count == 5, "a sign of life");
        Assert.Equal(["1F32CF00000064", "1E32CF000101", "1E32CF000202", "FF"], server.Frames[1..]);

        server.Send("1E32CF0001AA");
        Until(() => received.Count == 1, "data");
        Pass(8000); // the socket still stands, but the server is silent
        Until(() => server.Connections == 2 && server.Frames.Count == 6, "a reconnect");
        Assert.Equal("7132CF0102030405060708000000000000", server.Frames[5]);
        // No sending while the reconnect runs: the packet is refused and does not turn up in the
        // resend below.
        Assert.False(connection.send(Game, new ByteArray(3)));
        server.Send("71");
        Until(() => server.Frames.Count == 7, "the services");
        // Packet 1 has arrived, so the client asks to go on from 0002; the server in turn names
        // 0002 as the first it lacks, and just that packet is sent again.
        Assert.Equal("1F32CF00020064", server.Frames[6]);
        server.Send("2232CF0002");
        Until(() => connection.getState() == ONLINE && server.Frames.Count == 8, "what the server lacks");
        Step();
        Assert.Equal("1E32CF000202", server.Frames[7]);
        Assert.Equal(["lost", "over"], events);
        connection.disConnect("done");
        Until(() => server.Frames[^1] == "21", "goodbye");
    }

    [Fact]
    public void Takes_numbered_data_in_order_and_holds_what_a_game_must_release()
    {
        GoOnline();
        connection.joinService(Game);
        // Packet 1 is due and passes. The next, numbered 3, comes before 2 and is dropped; the
        // later 3 passes. Packet 2 begins with FE, so 05 is held until DequeueQueueDataInfo, yet
        // its number counts as taken. Number 0 stands outside the order, and its lone FE is passed
        // on as it is.
        foreach (var body in new[] { "1E32CF000101", "1E32CF0003FF", "0832CF0002FE05", "1E32CF000306", "1E32CF0000FE" })
            server.Send(body);
        server.Send("1E32D0000101"); // never joined
        Until(() => received.Count == 3, "data");
        Assert.Equal(["13007 01", "13007 06", "13007 FE"], received);
        connection.DequeueQueueDataInfo();
        Assert.Equal("13007 05", received[^1]);

        // True from the callback means that it took the held data itself: 07 does not reach
        // m_funRev, even after the next dequeue.
        connection.OnQueueDataCallback = held => held.Data[0] == 7;
        server.Send("1E32CF0004FE07");
        server.Send("1E32CF000508");
        Until(() => received[^1] == "13007 08", "data");
        connection.DequeueQueueDataInfo();
        Assert.Equal("13007 08", received[^1]);

        foreach (var body in new[] { "1E32CF0006FE09", "1E32CF0007FE0A", "1E32CF0000FF" })
            server.Send(body);
        // Held packets leave no mark in received, so the unnumbered FF sent after them tells that
        // they have come in.
        Until(() => received[^1] == "13007 FF", "data");
        // a receiver that fails costs neither the rest nor the round, whose end asks for them
        connection.m_funRev += (_, _) => throw new InvalidDataException("expected by this test");
        Assert.Equal(2, Heard.ErrorsOf(connection.DequeueQueueDataInfo).Count);
        Assert.Equal(["13007 09", "13007 0A"], received[^2..]);
    }

    [Fact]
    public void The_login_hands_over_to_the_mission_service()
    {
        GoOnline();
        connection.joinService(13000);
        // This packet makes the client join 13901 (364D) and then send command 20 for 13000
        // (32C8); the payload is still passed on to the receiver.
        server.Send("1E32C80001000401");
        Until(() => server.Frames.Count == 4, "the mission service is joined");
        Assert.Equal(["1F364D00000064", "2032C8"], server.Frames[2..]);
        Assert.Equal(["13000 000401"], received);
    }

    [Fact]
    public void Refusals_and_put_outs_end_a_reconnect_that_has_nothing_left()
    {
        GoOnline();
        connection.joinService(13901);
        connection.joinService(13969);
        connection.joinService(Game);
        // 1F with nothing after the service refuses 13969 (3691), and 21 puts the player out of
        // 13007. That leaves 13901 as the one service the reconnect can name, and its refusal ends
        // the connection.
        server.Send("1F3691");
        server.Send("2132CF");
        Until(() => events.Count == 2, "both");
        Assert.Equal(["refused 13969", "put out 13007"], events);
        server.HangUp();
        Until(() => server.Frames[^1].StartsWith("71364D"), "a reconnect");
        server.Send("71");
        server.Send("1F364D");
        Until(() => connection.getState() == OFFLINE, "the end");
        Assert.Equal(["ended 25172", "over"], events[^2..]);
    }

    /// <summary>While a scene loads, no frame is handled, and answers grow old.</summary>
    [Fact]
    public void An_old_answer_is_not_taken_for_a_new_one()
    {
        GoOnline();
        connection.joinService(Game);
        server.HangUp();
        Until(() => server.Frames[^1].StartsWith("71"), "a reconnect");
        server.Send("71");
        // Without handleRecvPacket the answer just sent can reach the client but is not handled.
        for (var i = 0; i < 20; i++, Thread.Sleep(1))
            connection.doUpdate();
        // Lets the attempt time out, so that the client opens a third connection while the answer
        // to the second is still waiting to be handled.
        Pass(12000);
        while (server.Connections < 3 || connection.getState() != RECONNECT_WAIT_SUCCESS)
        {
            connection.doUpdate();
            server.Step();
        }
        var frames = server.Frames.Count;
        for (var i = 0; i < 20; i++, Thread.Sleep(1))
            Step();
        // A join, 1F, would show that the leftover 71 had been taken as the answer to the newest
        // greeting.
        Assert.DoesNotContain(server.Frames[frames..], frame => frame.StartsWith("1F"));
        server.Send("71");
        Until(() => server.Frames[^1] == "1F32CF00010064", "an answer to the right question");
    }

    [Fact]
    public void Turns_to_the_next_server_of_a_list_that_the_server_keeps()
    {
        using var other = new ScriptedServer();
        GoOnline();
        connection.joinService(Game);
        // CA adds an address and a port to the list, CB takes one out. Port 1 is added and removed
        // again, which leaves the other server as the next to try.
        server.Send("CA7F000001" + other.Port.ToString("X4"));
        server.Send("CA7F0000010001");
        server.Send("CB7F0000010001");
        server.Send("1E32CF000101");
        Until(() => received.Count == 1, "the news");
        server.HangUp();
        Until(() => Turn(other).Frames.Count == 1, "the other server");
        Assert.StartsWith("71", other.Frames[0]);
    }

    [Fact]
    public void Greets_the_members_of_a_group_through_their_own_servers()
    {
        using var relay = new ScriptedServer();
        GoOnline();
        connection.joinService(Game);
        var own = $"7F000001{server.Port:X4}7F0000010001";
        var gap = new string('0', 24);
        var far = $"7F000001{relay.Port:X4}7F0000010001";
        server.Send(
            "1E32CF0001FF3300" + "0003" + "00000001" + own + "00000002" + far + gap + "00000009" + "00000000" + "4100"
        );
        Until(() => Turn(relay).Frames.Count == 1 && server.Frames.Count == 3, "two greetings");
        Assert.Equal(("31", "31"), (relay.Frames[0], server.Frames[2]));
        // FF33 and FF36 payloads are handled inside the client and do not reach received, but they
        // use up numbers 1 and 2, so the data that follows is number 3.
        server.Send("1E32CF0002FF36" + "00000009");
        server.Send("1E32CF000305");
        Until(() => received.Count == 1, "the group's end leaves the connection alone");
    }

    [Fact]
    public void Finds_a_server_at_any_address_of_its_name()
    {
        // on most machines the first one is ::1, where nobody listens
        var socket = new CSocket(log.Add, clock);
        socket.connect(new("localhost", server.Port));
        Until(() => socket.isConnected(), "a connection");
        Assert.Equal($"127.0.0.1:{server.Port}", $"{socket.getIPEndPoint()}");
        socket.closeSocket();
    }

    [Fact]
    public void Numbers_start_again_after_60000()
    {
        var service = new CService(Game, clock);
        for (var i = 0; i < 60000; i++)
        {
            service.advanceRecvNum();
            clock.Advance(TimeSpan.FromMilliseconds(2));
            service.addPacket(new ByteArray());
        }
        Assert.Equal("1E32CF0001", Convert.ToHexString(service.addPacket(new ByteArray()).ToArray()));
        Assert.Equal(1, service.recvNum);
        // These are 59999, 60000 and the 1 just sent. Packet 2 went out 119,996 ms earlier on this
        // clock and is no longer kept.
        Assert.Equal(3, service.getSendHistory(59999).Count);
        Assert.Empty(service.getSendHistory(2));
    }

    [Theory]
    [InlineData(1)]
    [InlineData(2)]
    [InlineData(3)]
    public void No_frame_that_makes_no_sense_does_any_harm(int seed)
    {
        const int frames = 400;
        var random = new Random(seed);
        GoOnline();
        connection.joinService(Game);
        connection.joinService(13901);
        log.Clear();
        byte[] commands = [8, 30, 31, 33, 34, 112, 113, 202, 203, 255];
        for (var i = 0; i < frames; i++)
        {
            var body = new byte[random.Next(24)];
            random.NextBytes(body);
            // Services run from 13000 to 13007, because Next leaves out its upper bound. 13901 is
            // not among them, so it still awaits packet 1 when the sound frame is sent.
            if (body.Length > 2)
                (body[0], body[1], body[2]) = (commands[random.Next(10)], 0x32, (byte)random.Next(0xC8, 0xD0));
            server.Send(body);
        }
        server.Send("1E364D0001AB");
        Until(() => received.Contains("13901 AB"), "a sound frame after all");
        Assert.True(log.Count <= frames, $"{log.Count} lines");
        Assert.Equal(ONLINE, connection.getState());
    }

    private void GoOnline()
    {
        // The server has no socket to send through until it has accepted the client, which the
        // arrival of the first frame proves.
        Until(() => server.Frames.Count == 1, "a handshake");
        server.Send("700102030405060708");
        Until(() => connection.getState() == ONLINE, "a connection");
    }

    private void Pass(int milliseconds) => clock.Advance(TimeSpan.FromMilliseconds(milliseconds));

    private ScriptedServer Turn(ScriptedServer other)
    {
        other.Step();
        return other;
    }

    private void Step()
    {
        connection.doUpdate();
        connection.handleRecvPacket();
        server.Step();
    }

    private void Until(Func<bool> done, string what)
    {
        var patience = new Patience();
        for (var steps = 0; !done(); steps++)
        {
            Step();
            Thread.Sleep(steps % 16 == 15 ? 1 : 0);
            Assert.False(
                patience.IsOver,
                $"Never came: {what}. {connection.getState()}; {string.Join(", ", events)}; {string.Join(", ", server.Frames)}"
            );
        }
    }
}
