/*
 * Checks the house from outside, over real sockets: how it bears broken input, crowds, silence, a
 * taken port and a disk that can't be written. World supplies a stepped house and a well-behaved
 * client, while raw TcpClients play the strangers. Small services at the end (Fragile, Bank, Pool)
 * are put into the house by the World constructor's callback, so that a test decides what happens
 * when a payload gets through. Most waits go through World.Until, which moves the clock when the
 * line is quiet.
 */
using System.Net;
using System.Net.Sockets;
using Communication;
using Engine;
using House;

namespace Tests.House;

public sealed class HouseServerTests
{
    /// <summary>Sound frames up to a seat in a service, then something else.</summary>
    [Theory]
    [InlineData(1)]
    [InlineData(2)]
    [InlineData(3)]
    [InlineData(4)]
    public void Nonsense_ends_one_connection_and_nothing_else(int seed)
    {
        const int strangers = 60;
        var random = new Random(seed);
        var seats = 0;
        // Fragile adds 1 on joining and takes 1 off on leaving, so seats is the number of places
        // held now. The world's own client doesn't join Game(1) and leaves the count alone.
        using var world = new World(house =>
            house.Add(ServiceId.Game(1), () => new Fragile(change => seats += change))
        );
        var faults = 0;
        // Handler of a static event, which outlives the test, so it is taken off again below.
        void Count(LogLevel level, string text) => faults += text.Contains("ends a connection") ? 1 : 0;
        Log.Written += Count;
        world.UntilClientStands();
        for (var i = 0; i < strangers; i++)
        {
            // Disposed at the end of each round: the house gets one step with the stranger's bytes
            // before the socket closes.
            using var stranger = new TcpClient();
            stranger.Connect(IPAddress.Loopback, world.House.Port);
            stranger.GetStream().Write(Mutated(random));
            world.Step();
        }
        // The ordinary client must still be served after all the nonsense.
        world.Client.Main.Offer(0, 99);
        world.Until(() => world.Client.Main.Received.Exists(payload => payload is [0, 99, ..]), "an answer");
        Log.Written -= Count;
        // At least one fault shows that the mutations reached something; more than one per
        // stranger would mean that a connection was ended twice.
        Assert.InRange(faults, 1, strangers);
        Assert.True(world.Client.Stands);

        // A seat may outlast its lost connection for a while. After four minutes each join must
        // have been matched by a leave.
        world.Clock.Advance(TimeSpan.FromMinutes(4));
        world.Step();
        Assert.Equal(0, seats);
    }

    [Fact]
    public void Speaks_at_least_every_three_seconds_and_spreads_news_of_servers()
    {
        using var world = new World();
        world.UntilClientStands();
        using var stranger = new TcpClient();
        stranger.Connect(IPAddress.Loopback, world.House.Port);
        // Lets the house accept the stranger before the news is spread; the next step comes after
        // the three seconds.
        world.Step();
        world.Clock.Advance(TimeSpan.FromSeconds(3));
        world.House.AnnounceServer(new IPEndPoint(IPAddress.Loopback, 258));
        world.House.WithdrawServer(new IPEndPoint(IPAddress.Loopback, 258));
        world.Step();
        // Three frames of 10, 10 and 4 bytes; ReadExactly blocks until all 24 have come. A frame
        // starts with its length in three bytes: 000007 covers one byte of kind, four of address
        // (7F000001) and two of port (258 is 0102). The last, 000001FF, has a length of one.
        var heard = new byte[24];
        stranger.GetStream().ReadExactly(heard);
        Assert.Equal("000007CA7F0000010102000007CB7F0000010102000001FF", Convert.ToHexString(heard));
    }

    [Fact]
    public void A_full_house_serves_its_players_in_peace_and_lets_the_next_in_when_those_have_gone_who_say_nothing()
    {
        using var world = new World();
        world.UntilClientStands();
        var strangers = new List<TcpClient>();
        // With the world's client already inside, this makes one more than MostClients, so the
        // last stranger finds no room.
        for (var i = 0; i < Loopback.MostClients; i++)
        {
            strangers.Add(new());
            strangers[i].Connect(IPAddress.Loopback, world.House.Port);
            world.Step();
        }
        // the last one waits, and gives the house nothing to do
        var busy = world.House.Sockets();
        // Select strips the list of sockets that have nothing to read. An empty list means the
        // waiting stranger doesn't keep waking the house.
        Socket.Select(busy, null, null, 0);
        Assert.Empty(busy);

        world.TimeStep = TimeSpan.FromSeconds(1);
        // The bytes go out at about 0, 19 and 38 seconds, and just before each the last stranger
        // must have heard nothing.
        for (var spoken = 0; spoken < 3; spoken++)
        {
            Assert.Equal(0, strangers[^1].Available);
            // a byte now and then, of a frame that never ends
            strangers.ForEach(stranger => stranger.GetStream().WriteByte(0));
            var next = world.Clock.Elapsed + TimeSpan.FromSeconds(19);
            world.Until(() => world.Clock.Elapsed > next, "the next byte");
        }
        // Its first byte from the house shows that a place has come free. The standing client must
        // have noticed nothing of it.
        world.Until(() => strangers[^1].Available > 0, "room");
        Assert.Equal([], world.Client.Events);
        strangers.ForEach(stranger => stranger.Dispose());
    }

    /// <summary>
    /// 251 is FB in hex; the activity service answers with a zero in front. Fragile throws on a
    /// payload that reaches it, so the answer has to come from ahead of the service's Received.
    /// </summary>
    [Theory]
    [InlineData(13001, "FB")]
    [InlineData(ServiceId.Activity, "00FB")]
    public void Life_packets_are_answered_on_every_service(int serviceId, string answer)
    {
        using var world = new World(house => house.Add(serviceId, () => new Fragile(_ => { })));
        world.UntilClientStands();
        var receiver = world.Client.Join(serviceId);
        receiver.Offer(251);
        world.Until(() => receiver.Received.Count == 1, "an answer");
        Assert.Equal(answer, Convert.ToHexString(receiver.Received[0]));
    }

    /// <summary>
    /// The running house holds its port, so a second Listen there collides without the test needing
    /// a fixed number.
    /// </summary>
    [Fact]
    public void A_port_that_another_program_has_is_named()
    {
        using var world = new World(_ => { });
        var port = world.House.Port;
        Assert.Contains($"{port}", Assert.Throws<SocketException>(() => Loopback.Listen(port)).Message);
    }

    [Fact]
    public void What_a_player_has_heard_survives_a_crash()
    {
        using var world = new World(house => house.Add(ServiceId.Game(1), () => new Bank()));
        world.UntilClientStands();
        var game = world.Client.Join(ServiceId.Game(1));
        for (var i = 0; i < 3; i++)
            game.Offer(1);
        world.Until(() => game.Received.Count == 3, "three payments");
        // The third answer carries the balance after three payments of 5, in six bytes.
        var told = new 封包解析(game.Received[2]).Get_Long(6);
        // Copies the accounts file while the house is still running, without the tidy writing of a
        // shutdown. What the client was told must therefore already be on disk.
        using var accounts = world.AccountsAfterCrash();
        Assert.Equal(told, accounts.Find(world.Client.Secret)!.Coins.Balance);
    }

    [Fact]
    public void Where_nothing_can_be_written_the_line_stands_and_the_answer_comes_once_there_is_room()
    {
        using var world = new World(house => house.Add(ServiceId.Game(1), () => new Pool()));
        world.UntilClientStands();
        var game = world.Client.Join(ServiceId.Game(1));
        game.Offer(1);
        // The first answer has to come before the folder is deleted, as Delete throws where there
        // is none.
        world.Until(() => game.Received.Count == 1, "an answer");
        var folder = Path.Combine(world.House.DataFolder, "shared");
        Directory.Delete(folder, recursive: true);
        // A file under the folder's name makes writing into it fail.
        File.WriteAllText(folder, "in the way");
        game.Offer(1);
        // Steps by hand instead of Until, because Step may throw here and there is nothing to wait
        // for. At 100 ms a round this is 30 seconds, after which the second answer must still be
        // held back.
        for (var i = 0; i < 300; i++)
        {
            try
            {
                world.Step();
            }
            catch (IOException) { }
            Thread.Sleep(1);
            world.Clock.Advance(world.TimeStep);
        }
        Assert.True(world.House.IsStuck);
        Assert.Single(game.Received);

        File.Delete(folder);
        // Until catches nothing, so from here on a step must no longer throw.
        world.Until(() => game.Received.Count == 2, "the answer");
        Assert.False(world.House.IsStuck);
        Assert.Empty(world.Client.Events);
    }

    /// <summary>
    /// Packs seven sound bodies into frames, then overwrites one to four bytes: Next(4) giving 2
    /// runs i through 2, 1, 0, three writes. Places may repeat, and up to 59 bytes of noise follow.
    /// The caller's seeded Random makes a run repeatable while strangers differ.
    /// </summary>
    private static byte[] Mutated(Random random)
    {
        var login = new 封包解析();
        login.Add_Bytes([30, 0x32, 0xC8, 0, 1, 0, 240, 1, 7]);
        login.Add_Bytes(new byte[8]);
        login.Add_Byte(4);
        login.Add_Bytes(new byte[18]);
        byte[][] bodies =
        [
            [112, 0, 100, 0, 0, 0, 0, 0, 0],
            [31, 0x32, 0xC8, 0, 0, 0, 100],
            login.ToByteArray(),
            [31, 0x32, 0xC9, 0, 0, 0, 100],
            [30, 0x32, 0xC9, 0, 1, 1, 2],
            [31, 0x36, 0x4D, 0, 0, 0, 100],
            [30, 0x36, 0x4D, 0, 1, 0, 15, 17],
        ];
        var stream = bodies.SelectMany(body => FrameBuffer.Pack(new ByteArray(body))).ToArray();
        for (var i = random.Next(4); i >= 0; i--)
            stream[random.Next(stream.Length)] = (byte)random.Next(256);
        var noise = new byte[random.Next(60)];
        random.NextBytes(noise);
        return [.. stream, .. noise];
    }

    private sealed class Fragile(Action<int> count) : HouseService
    {
        public override void Joined() => count(1);

        public override void Left() => count(-1);

        public override void Received(byte[] payload) => throw new InvalidOperationException("never mind");
    }

    /// <summary>
    /// Changes the balance first and sends it second, so the number told is the one that must
    /// survive.
    /// </summary>
    private sealed class Bank : HouseService
    {
        public override void Received(byte[] payload)
        {
            Account.Coins.Pay(5);
            Send(封包解析.數值轉byte_6(Account.Coins.Balance));
        }
    }

    /// <summary>
    /// Touches data shared by the whole house before it answers, which ties the answer to the
    /// writing of that data.
    /// </summary>
    private sealed class Pool : HouseService
    {
        public override void Received(byte[] payload)
        {
            Seat.Session.House.Shared.Get<List<int>>("pool").Add(1);
            Send([1]);
        }
    }
}
