using Communication;
using House;

namespace Tests.House;

/// <summary>A player without a window, who sends the house whatever he likes, as fast as it answers.</summary>
internal sealed class Gambler : IDisposable
{
    public const int Game = 223;

    private static readonly TimeSpan SpinTime = TimeSpan.FromSeconds(4);

    private Client.Receiver? machine;

    public Gambler(Action<HouseServer>? furnish = null)
    {
        World = new(house =>
        {
            GameHall.Open(house, SourceTree.GameTable);
            house.AddToLobby(() => Listener = new());
            furnish?.Invoke(house);
        });
        World.UntilClientStands();
    }

    public World World { get; }

    /// <summary>A feature of his lobby.</summary>
    public Ear Listener { get; private set; } = null!;

    public Account Account => World.House.Accounts.All.Single();

    public DateTime Now => World.Date.UtcNow;

    public List<byte[]> Heard => World.Client.Main.Received;

    /// <summary>False when the bet is refused.</summary>
    public bool Spin(long bet)
    {
        if (machine == null)
        {
            machine = World.Client.Join(ServiceId.Game(Game));
            World.Until(() => machine.Received.Count > 0, "a seat");
        }
        machine.Received.Clear();
        machine.Offer([20, .. 封包解析.數值轉byte_4((int)(bet / 100))]);
        World.Until(() => machine.Received.Exists(reply => reply[0] is 20 or 21), "the result");
        Ask(0, 7, 1); // the round has been seen
        World.Date.UtcNow += SpinTime;
        return machine.Received.Exists(reply => reply[0] == 20);
    }

    /// <summary>The next reply of the request's command.</summary>
    public byte[] Ask(params byte[] request) => Ask(request, request[1]);

    public byte[] Ask(byte[] request, byte replyCommand)
    {
        Heard.Clear();
        World.Client.Main.Offer(request);
        World.Until(() => Heard.Exists(reply => reply[1] == replyCommand), "the answer");
        return Heard.First(reply => reply[1] == replyCommand);
    }

    /// <summary>Returns when the house has dealt with all of these requests.</summary>
    public void Pester(params byte[][] requests)
    {
        World.Clock.Advance(TimeSpan.FromMilliseconds(100));
        Array.ForEach(requests, World.Client.Main.Offer);
        Ask(0, 103, 3);
    }

    /// <summary>Asks for relief and takes it, offered or not.</summary>
    public void Beg()
    {
        Ask(0, 88, 1);
        Ask(0, 88, 2);
    }

    /// <summary>The house starts anew on the same books, and he logs in again.</summary>
    public void Restart()
    {
        var secret = World.Client.Secret;
        World.Client.Dispose();
        World.RestartHouse();
        World.Client = new(World.Clock, $"127.0.0.1:{World.Line.Port}") { Secret = secret };
        machine = null;
        World.UntilClientStands();
    }

    public void LoseAll() => Account.Coins.TryCharge(Account.Coins.Balance);

    public void Dispose() => World.Dispose();

    public sealed class Ear : HouseService
    {
        public List<SettledRound> Rounds { get; } = [];

        public int NewDays { get; private set; }

        public bool HasLeft { get; private set; }

        public override void Received(byte[] payload) { }

        public override void RoundSettled(SettledRound round) => Rounds.Add(round);

        public override void NewDay() => NewDays++;

        public override void Left() => HasLeft = true;
    }
}
