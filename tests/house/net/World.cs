using Engine;
using House;

namespace Tests.House;

/// <summary>
/// A house, a line and a client in one process, stepped by hand over real sockets. Time stands still while anything moves,
/// and passes quickly when nothing does.
/// </summary>
internal sealed class World : IDisposable
{
    private const int QuietSteps = 20;

    /// <summary>Connecting takes the system real time, a good deal of it on a busy machine.</summary>
    private static readonly TimeSpan ConnectStep = TimeSpan.FromMilliseconds(20);

    private readonly string folder = Directory.CreateTempSubdirectory("house").FullName;
    private readonly Action<HouseServer>? furnish;

    // sockets connect on the pool, which on a busy machine is slow to grow
    static World() => ThreadPool.SetMinThreads(32, 32);

    public World(Action<HouseServer>? furnish = null)
    {
        this.furnish = furnish;
        Date = new(Clock);
        House = OpenHouse();
        Line = new Line(() => House.Port);
        Client = new Client(Clock, $"127.0.0.1:{Line.Port}");
    }

    public ManualClock Clock { get; } = new();

    /// <summary>The house's clock, whose date can be set without anything timing out.</summary>
    public ShiftedClock Date { get; }

    public string AccountsFile => Path.Combine(folder, "accounts.jsonl");

    public HouseServer House { get; private set; }

    public Line Line { get; }

    public Client Client { get; set; }

    /// <summary>How much time passes with a step in which nothing moves.</summary>
    public TimeSpan TimeStep { get; set; } = TimeSpan.FromMilliseconds(100);

    /// <summary>As after a crash or an update: the same accounts, and no memory of any session.</summary>
    public void RestartHouse()
    {
        House.Dispose();
        House = OpenHouse();
    }

    /// <summary>The accounts as a crash at this moment would leave them.</summary>
    public AccountBook AccountsAfterCrash()
    {
        var copy = Directory.CreateDirectory(Path.Combine(folder, "copy")).FullName;
        File.Copy(AccountsFile, Path.Combine(copy, "accounts.jsonl"));
        return new AccountBook(copy);
    }

    public void Step()
    {
        Client.Step();
        Line.Step();
        House.Step();
    }

    public void Until(Func<bool> done, string what)
    {
        var patience = new Patience();
        for (var quiet = 0; !done(); quiet++)
        {
            var before = Line.Moved;
            Step();
            if (Line.Moved != before)
                quiet = 0;
            if (quiet > 3)
                Thread.Sleep(1);
            if (quiet > QuietSteps)
                Clock.Advance(Client.IsConnecting ? ConnectStep : TimeStep);
            Assert.False(patience.IsOver, $"Never came: {what}. {Client.State}, {string.Join(", ", Client.Events)}");
        }
    }

    public void UntilClientStands() => Until(() => Client.Stands, "the session stands");

    public void Dispose()
    {
        Client.Dispose();
        Line.Dispose();
        House.Dispose();
        Directory.Delete(folder, recursive: true);
    }

    private HouseServer OpenHouse()
    {
        // the same chance in every run: what is measured once here holds always
        var house = new HouseServer(Date, folder) { Seed = 1 };
        furnish?.Invoke(house);
        return house;
    }
}
