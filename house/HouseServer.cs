using System.Net;
using System.Net.Sockets;
using System.Security.Cryptography;
using Communication;
using Engine;

namespace House;

/// <summary>
/// The game servers, on this machine alone. All services run on one thread, or, for a test, whenever
/// <see cref="Step"/> is called.
/// </summary>
public sealed class HouseServer : IDisposable
{
    /// <summary>From one <see cref="HouseService.Tick"/> to the next.</summary>
    public static readonly TimeSpan TickTime = TimeSpan.FromMilliseconds(50);

    private readonly Lock gate = new();
    private readonly Socket listener;
    private readonly Dictionary<int, (Func<HouseService> Create, int Level)> services = [];
    private readonly List<LobbyFeature> lobby = [.. LobbyFeature.All];
    private readonly List<Connection> connections = [];
    private readonly List<Session> sessions = [];
    private readonly HashSet<Account> inUse = [];
    private Random? random;
    private TimeSpan tickedAt;
    private Thread? thread;
    private volatile bool isOver;

    /// <param name="port">0 takes any that is free.</param>
    public HouseServer(IClock clock, string dataFolder, int port = 0)
    {
        (Clock, DataFolder) = (clock, dataFolder);
        Accounts = new AccountBook(dataFolder);
        Shared = new SharedBook(dataFolder);
        listener = Loopback.Listen(port);
        Add(ServiceId.Login, () => new LoginService(Accounts));
        Add(ServiceId.Mission, () => new MissionService(lobby));
        Add(ServiceId.Activity, () => new ActivityService(Calendar));
    }

    public IClock Clock { get; }

    public string DataFolder { get; }

    /// <summary>The named deal with which every game begins that has it; the others, and none, leave it to chance.</summary>
    public string? Deal { get; set; }

    /// <summary>The same seed and the same requests give the same deals.</summary>
    public int Seed { get; init; } = Random.Shared.Next();

    public Random Random => random ??= new(Seed);

    public AccountBook Accounts { get; }

    public SharedBook Shared { get; }

    public EventCalendar Calendar { get; } = new();

    /// <summary>
    /// Whether the accounts can't be written, since the disk is full or read-only. Until they can be, clients wait for their
    /// answers.
    /// </summary>
    public bool IsStuck { get; private set; }

    /// <summary>Every game lets everybody in, whatever his level.</summary>
    public bool IsLevelLimitLifted { get; set; }

    public int Port => Loopback.PortOf(listener);

    private bool HasRoom => connections.Count(connection => !connection.HasEnded) < Loopback.MostClients;

    /// <summary>The numbers of the games that can be joined.</summary>
    internal IEnumerable<int> Games =>
        services
            .Keys.Where(id => id is > ServiceId.Login and <= ServiceId.ComplexGame)
            .Select(id => id - ServiceId.Login);

    /// <summary>The slot machines that a player of this level can enter.</summary>
    internal int[] SlotsOpenAt(int level) =>
        [
            .. Games
                .Except([.. Public.OtherGames.All, Tournament.GameNumber])
                .Where(game => services[ServiceId.Login + game].Level <= level)
                .Order(),
        ];

    /// <summary>Opens a service, or replaces it. Each player who joins gets a new one of what this makes.</summary>
    /// <param name="level">Players below it are refused.</param>
    public void Add(int serviceId, Func<HouseService> create, int level = 1) => services[serviceId] = (create, level);

    /// <summary>
    /// Adds a feature to the lobby of this house alone: it gets the payloads of these commands. Those that every house has
    /// carry a <see cref="LobbyFeatureAttribute"/> instead.
    /// </summary>
    /// <param name="commands">
    /// The first two bytes of the payload as one number: the command alone on the main channel, 0x0200 + command for
    /// purchases.
    /// </param>
    public void AddToLobby(Func<HouseService> create, params int[] commands) =>
        lobby.Add(new(create, [.. commands.Select(command => new[] { (byte)(command >> 8), (byte)command })]));

    public void Start()
    {
        thread = new Thread(Run) { IsBackground = true, Name = "House" };
        thread.Start();
    }

    /// <summary>Everything there is to do now: hear the clients, let time pass, write down what changed, answer.</summary>
    public void Step()
    {
        lock (gate)
        {
            while (HasRoom && listener.Poll(0, SelectMode.SelectRead))
                Accept();
            foreach (var connection in connections)
                connection.Receive();
            if (Clock.Elapsed - tickedAt >= TickTime)
                Tick();
            if (connections.Exists(connection => connection.HasNews))
                SaveAccounts(); // nobody hears of what a crash could still undo
            connections.ForEach(connection => connection.Flush());
            connections.RemoveAll(connection => connection.HasEnded);
        }
    }

    /// <summary>Waits for the end of the step that is under way, if one is.</summary>
    public void AwaitStep()
    {
        lock (gate) { }
    }

    /// <summary>Tells every client of another server that it can turn to.</summary>
    public void AnnounceServer(IPEndPoint server) => Tell(EFrameCommand.AddDispatcher, server);

    public void WithdrawServer(IPEndPoint server) => Tell(EFrameCommand.RemoveDispatcher, server);

    public void Dispose()
    {
        isOver = true;
        thread?.Join();
        lock (gate)
        {
            sessions.ForEach(session => session.End());
            SaveAccounts();
            connections.ForEach(connection => connection.End());
            listener.Dispose();
            Accounts.Dispose();
        }
    }

    /// <summary>None when there is no such service, or none for a client that has not logged in or is below its level.</summary>
    internal HouseService? Create(int serviceId, Account? player)
    {
        if (!services.TryGetValue(serviceId, out var service))
            return null;
        var mayJoin =
            player == null ? serviceId == ServiceId.Login : IsLevelLimitLifted || player.Level >= service.Level;
        return mayJoin ? service.Create() : null;
    }

    internal Session NewSession()
    {
        var session = new Session(this, RandomNumberGenerator.GetBytes(8));
        sessions.Add(session);
        return session;
    }

    internal Session? FindSession(byte[] key) =>
        sessions.Find(session => CryptographicOperations.FixedTimeEquals(session.Key, key));

    /// <summary>A player is in one place at a time: the latest login counts.</summary>
    internal void Use(Account account, Session by)
    {
        foreach (var session in sessions.Where(session => session != by && session.Account == account))
            session.GiveWayToNewLogin();
        inUse.Add(account);
    }

    private void Run()
    {
        while (!isOver)
        {
            try
            {
                Socket.Select(Sockets(), null, null, 20_000);
                Step();
            }
            catch (Exception error)
            {
                Log.Error(error, "A step of the house");
                Thread.Sleep(1000); // what fails for a reason like a full disk fails again at once
            }
        }
    }

    /// <summary>
    /// Whatever can give the next step something to do. A step that failed may have left a connection in the list that has
    /// ended.
    /// </summary>
    internal List<Socket> Sockets() =>
        [
            .. HasRoom ? [listener] : Array.Empty<Socket>(),
            .. connections.Where(connection => !connection.HasEnded).Select(connection => connection.Socket),
        ];

    private void Accept()
    {
        var socket = listener.Accept();
        socket.Blocking = false;
        socket.NoDelay = true;
        connections.Add(new Connection(this, socket));
    }

    private void Tick()
    {
        tickedAt = Clock.Elapsed;
        connections.ForEach(connection => connection.Tick());
        sessions.ForEach(session => session.Tick());
        foreach (var session in sessions.FindAll(session => session.IsOver))
        {
            session.End();
            sessions.Remove(session);
            SaveAccounts();
        }
    }

    private void SaveAccounts()
    {
        try
        {
            Accounts.Save(inUse);
            Shared.Save();
            IsStuck = false;
        }
        catch (Exception error) when (error is IOException or UnauthorizedAccessException)
        {
            IsStuck = true;
            connections.ForEach(connection => connection.Reassure());
            throw;
        }
        inUse.RemoveWhere(account => sessions.TrueForAll(session => session.Account != account));
    }

    private void Tell(EFrameCommand command, IPEndPoint server)
    {
        var body = new ByteArray((byte)command);
        body.writeBytes(server.Address.GetAddressBytes());
        body.writeI(server.Port, 2);
        lock (gate)
            connections.ForEach(connection => connection.Send(body));
    }
}
