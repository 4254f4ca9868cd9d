using Communication;

namespace House;

/// <summary>
/// A client as the house knows it, from its first handshake on. It outlives the connection, so that a client whose line
/// was cut finds its services as it left them.
/// </summary>
internal sealed class Session(HouseServer house, byte[] key)
{
    /// <summary>Longer than a client goes on trying to come back: see client/net/CConnectManager.States.cs.</summary>
    public static readonly TimeSpan KeptFor = TimeSpan.FromMinutes(3);

    private static readonly TimeSpan RejoinTime = TimeSpan.FromSeconds(15);

    private readonly Dictionary<int, Seat> seats = [];
    private TimeSpan connectedAt = house.Clock.Elapsed;
    private TimeSpan lostAt;

    public HouseServer House { get; } = house;

    /// <summary>Serial and random: the client shows them when it comes back.</summary>
    public byte[] Key { get; } = key;

    /// <summary>Who logged in; none before.</summary>
    public Account? Account { get; private set; }

    public Connection? Connection { get; private set; }

    /// <summary>Nothing is left that the client could come back to.</summary>
    public bool IsOver => Connection == null && (seats.Count == 0 || House.Clock.Elapsed - lostAt > KeptFor);

    public bool IsInGame => seats.Keys.Any(IsGame);

    public T? Find<T>()
        where T : HouseService => seats.Values.SelectMany(seat => seat.Services).OfType<T>().FirstOrDefault();

    /// <summary>Calls every service and feature that the player is in.</summary>
    public void TellAll(Action<HouseService> tell)
    {
        foreach (var service in seats.Values.SelectMany(seat => seat.Services).ToArray())
            HouseService.Contain(() => tell(service));
    }

    public void LogIn(Account account)
    {
        LeaveAll(serviceId => serviceId != ServiceId.Login);
        Account = account;
        House.Use(account, this);
    }

    /// <summary>Moves to a new connection. Every service waits for the client to say what it still lacks.</summary>
    public void Attach(Connection connection)
    {
        Connection?.End();
        Connection = connection;
        connectedAt = House.Clock.Elapsed;
        foreach (var seat in seats.Values)
            seat.IsLive = false;
    }

    public void Detach(Connection connection)
    {
        if (Connection != connection)
            return;
        Connection = null;
        lostAt = House.Clock.Elapsed;
    }

    /// <param name="next">The number that the client expects next; 0 when it has never been here.</param>
    public void Join(int serviceId, int next)
    {
        var seat = seats.GetValueOrDefault(serviceId);
        if (next == 0 || (next == 1 && seat == null && Account != null))
        {
            Leave(serviceId);
            seat = Sit(serviceId, isLive: next == 0);
            if (next == 0 || seat == null)
                return;
        }
        if (seat == null || !CanRestore(seat, next, out var lacking))
        {
            Leave(serviceId);
            Tell(EFrameCommand.Logout, serviceId);
            return;
        }
        seat.IsLive = true;
        var answer = Named(EFrameCommand.ServiceReconnected, serviceId);
        answer.writeI(seat.Numbers.recvNum, 2);
        Connection?.Send(answer);
        lacking.ForEach(body => Connection?.Send(body));
    }

    /// <summary>The client leaves a service on its own, as its player wished.</summary>
    public void Exit(int serviceId)
    {
        if (seats.TryGetValue(serviceId, out var seat))
            HouseService.Contain(seat.Services[0].Leaving);
        // who logs out or closes the program in a game leaves the lobby or its events before it
        LeaveAll(id => id == serviceId || (IsGame(id) && !IsGame(serviceId)));
    }

    public void Leave(int serviceId)
    {
        if (!seats.Remove(serviceId, out var seat))
            return;
        seat.IsLive = false;
        HouseService.Contain(seat.Services[0].Left);
    }

    /// <summary>
    /// The player has logged in elsewhere. His client is told so and ends the session itself; out of a game it first has to
    /// be sent back to the hall.
    /// </summary>
    public void GiveWayToNewLogin()
    {
        seats.GetValueOrDefault(ServiceId.Mission)?.Send([0, (byte)EMainCommand.BrokenConnect, 1]);
        var games = seats.Keys.Where(IsGame).ToArray();
        LeaveAll(_ => true);
        Array.ForEach(games, serviceId => Tell(EFrameCommand.Logout, serviceId));
        Account = null;
    }

    /// <summary>The client says goodbye, or will not come back.</summary>
    public void End()
    {
        LeaveAll(_ => true);
        Account = null;
    }

    /// <exception cref="InvalidDataException">Payloads are missing: only a new connection brings them.</exception>
    public void Receive(int serviceId, int number, byte[] payload)
    {
        if (!seats.TryGetValue(serviceId, out var seat))
            return; // left, or put out, while this was on its way
        var expected = seat.Numbers.recvNum;
        if (number == expected)
        {
            seat.Numbers.advanceRecvNum();
            HouseService.Contain(() => seat.Receive(payload));
        }
        else if (CService.IsAhead(number, expected))
            throw new InvalidDataException($"Service {serviceId} got number {number} instead of {expected}.");
    }

    public void Tick()
    {
        foreach (var seat in seats.Values.ToArray())
        {
            // the client left it while the line was down
            if (!seat.IsLive && Connection != null && House.Clock.Elapsed - connectedAt > RejoinTime)
                Leave(seat.Numbers.serviceID);
            else
                HouseService.Contain(seat.Services[0].Tick);
        }
    }

    private static bool IsGame(int serviceId) => serviceId is > ServiceId.Login and <= ServiceId.ComplexGame;

    private static bool CanRestore(Seat seat, int next, out List<ByteArray> lacking)
    {
        lacking = seat.Numbers.getSendHistory(next);
        return lacking.Count > 0 || next == CService.NextNumber(seat.Numbers.m_iSendNum);
    }

    private static ByteArray Named(EFrameCommand command, int serviceId)
    {
        var body = new ByteArray((byte)command);
        body.writeI(serviceId, 2);
        return body;
    }

    private Seat? Sit(int serviceId, bool isLive)
    {
        HouseService? service = null;
        HouseService.Contain(() => service = House.Create(serviceId, Account));
        if (service == null)
        {
            Tell(EFrameCommand.JoinService, serviceId);
            return null;
        }
        var seat = new Seat(this, serviceId) { IsLive = isLive };
        service.Sit(seat);
        seats.Add(serviceId, seat);
        HouseService.Contain(service.Joined);
        return seat;
    }

    /// <summary>
    /// Games come first: leaving one settles the round that is open there, which the lobby and its events still count. The
    /// client hears nothing of that.
    /// </summary>
    private void LeaveAll(Func<int, bool> isMeant)
    {
        var left = seats.Keys.Where(isMeant).OrderByDescending(IsGame).ToArray();
        Array.ForEach(left, serviceId => seats[serviceId].IsLive = false);
        Array.ForEach(left, Leave);
    }

    private void Tell(EFrameCommand command, int serviceId) => Connection?.Send(Named(command, serviceId));
}
