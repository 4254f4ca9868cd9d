/*
 * Follows whole sessions from login to their return after cuts and restarts. Most tests run in a
 * World, where Line cuts at a chosen byte or state and Until steps client, line and house in turn;
 * one uses real threads and a running clock instead. Counter is the house's end of the numbering
 * test: it records the numbers it hears and sends its own, so both directions can be compared with
 * 0 to 299.
 */
using Communication;
using Engine;
using House;
using static Communication.CConnectManager.State;

namespace Tests.House;

public sealed class SessionTests
{
    private const int Echo = 13077;

    [Fact]
    public void A_guest_logs_in_and_comes_back_to_the_same_account()
    {
        using var world = new World();
        world.UntilClientStands();
        // Kept from the first client, since a new one starts without them.
        var (secret, userId) = (world.Client.Secret, world.Client.UserId);
        Assert.True(userId.Length >= 8);
        world.Client.Main.Offer(0, 99);
        world.Until(
            () =>
                world.Client.Main.Received.Exists(payload =>
                    payload is [0, 99, 115, 1, var day, ..] && day == Days.Of(world.Date.UtcNow).Day
                ),
            "the time"
        );

        world.RestartHouse();
        // The restarted house knows accounts but no sessions. Coming back to the same id therefore
        // shows that the account was stored.
        world.Until(() => world.Client.Events.Contains("put out 13901"), "the house has forgotten the session");
        world.Client.Dispose();
        world.Client = new Client(world.Clock, $"127.0.0.1:{world.Line.Port}") { Secret = secret };
        world.UntilClientStands();
        Assert.Equal(userId, world.Client.UserId);
    }

    /// <summary>Both sides number a few hundred messages while the line is cut again and again at any byte.</summary>
    [Theory]
    [InlineData(1)]
    [InlineData(2)]
    [InlineData(3)]
    [InlineData(4)]
    public void No_message_is_lost_or_doubled_when_the_line_is_cut(int seed)
    {
        const int messages = 300;
        var random = new Random(seed);
        // Made once and handed out by the factory, so its numbers run on whichever seat it serves,
        // and the test can read them.
        var house = new Counter(messages);
        using var world = new World(server => server.Add(Echo, () => house));
        world.UntilClientStands();
        var game = world.Client.Join(Echo);
        world.TimeStep = TimeSpan.FromMilliseconds(300);
        world.Line.Piece = () => random.Next(1, 60);
        // Seeds 1 to 4 give delays of 1, 2, 0 and 1 steps.
        world.Line.Delay = seed % 3;
        // The number sits in the first two bytes; up to 19 more vary the length, so cuts fall at
        // different places in a frame.
        for (var i = 0; i < messages; i++)
            game.Offer([.. 封包解析.數值轉byte_2(i), .. new byte[random.Next(20)]]);
        var expected = Enumerable.Range(0, messages).ToList();
        world.Until(
            () =>
            {
                // Cut resets CutAfter to MaxValue, which shows here that the last cut is done. No
                // new one is set after twelve, so the session can settle.
                if (world.Line.CutAfter == int.MaxValue && world.Line.Cuts < 12)
                    world.Line.CutAfter = random.Next(1, 1500);
                // With >= a doubled message ends the wait and then fails the comparison, where ==
                // might step past it.
                return game.Received.Count >= messages && house.Heard.Count >= messages && world.Client.Stands;
            },
            "all messages"
        );
        // Fewer cuts would prove little about resuming.
        Assert.True(world.Line.Cuts >= 5, $"{world.Line.Cuts} cuts");
        Assert.Equal(expected, house.Heard);
        Assert.Equal(expected, game.Received.Select(payload => 封包解析.byte轉數值(payload[0], payload[1])));
    }

    /// <summary>As in the program: the house and the connection on threads of their own, and a clock that runs.</summary>
    [Fact]
    public void A_session_stands_with_real_threads_and_time()
    {
        var folder = Directory.CreateTempSubdirectory("house").FullName;
        var clock = new SystemClock();
        using (var house = new HouseServer(clock, folder))
        {
            house.Start();
            var client = new Client(clock, $"127.0.0.1:{house.Port}");
            Patience.Await(
                () =>
                {
                    client.Step();
                    return client.Stands;
                },
                "the session stands"
            );
            client.Dispose();
        }
        // Comes after the using block, because the house works in this folder until it is
        // disposed.
        Directory.Delete(folder, recursive: true);
    }

    [Theory]
    [InlineData(CONNECT_WAIT_CONNECT)]
    [InlineData(CONNECT_CONNECT_SUCCESS)]
    [InlineData(CONNECT_WAIT_SUCCESS)]
    [InlineData(RECONNECT_START)]
    [InlineData(RECONNECT_WAIT_CONNECT)]
    [InlineData(RECONNECT_CONNECT_SUCCESS)]
    [InlineData(RECONNECT_WAIT_SUCCESS)]
    [InlineData(ONLINE)]
    public void The_session_stands_again_wherever_it_was_cut(CConnectManager.State state)
    {
        using var world = new World();
        // Both comparisons lean on the numeric order of State. The RECONNECT cases stand first and
        // are then cut to get there; ONLINE stands and skips this first cut.
        if (state >= RECONNECT_START)
            world.UntilClientStands();
        if (state < ONLINE)
            world.Line.Cut();
        world.Until(() => world.Client.State == state, state.ToString());
        world.Line.Cut();
        // Until tests its condition before it steps. Without this step, the ONLINE case could pass
        // on a client that hasn't noticed the cut.
        world.Step();
        world.UntilClientStands();
        world.Client.Main.Offer(0, 99);
        world.Until(() => world.Client.Main.Received.Exists(payload => payload is [0, 99, ..]), "an answer");
        Assert.DoesNotContain(world.Client.Events, entry => entry.StartsWith("ended"));
    }

    private sealed class Counter(int messages) : HouseService
    {
        private int told;

        public List<int> Heard { get; } = [];

        /// <summary>
        /// Answers at once with a number of its own through Tick, so traffic runs both ways while
        /// the line is being cut.
        /// </summary>
        public override void Received(byte[] payload)
        {
            Heard.Add(封包解析.byte轉數值(payload[0], payload[1]));
            Tick();
        }

        public override void Tick()
        {
            // Sends 0 first and 299 last for 300 messages, then falls silent.
            if (told < messages)
                Send(封包解析.數值轉byte_2(told++));
        }
    }
}
