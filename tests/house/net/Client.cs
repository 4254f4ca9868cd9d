/*
 * Drives the engine's own connection code against the house, so tests exercise a real client
 * rather than a fake one. Nothing moves until Step is called; connectionAck then puts Main on the
 * login service and sends the login, and Main.receive picks Secret and UserId out of the accepted
 * answer. Callbacks of the engine end up as text in Events, its log lines in Log, and payloads in
 * the Received list of a Receiver. Tests wait on these lists and on Stands, so their wording and
 * order are part of what is tested.
 */
using Communication;
using Engine;
using House;

namespace Tests.House;

/// <summary>A client with nothing but its connection: it logs in as a guest and writes down all that happens.</summary>
internal sealed class Client : MainControler
{
    private readonly ServiceConqueror connection;

    /// <summary>
    /// Secret and AccountType given in an object initializer are set after this constructor has
    /// returned. They still count, because connectionAck reads them when it builds the login.
    /// </summary>
    public Client(IClock clock, params string[] hosts)
    {
        // A static of the engine, shared by all clients in the process, so it has to be in place
        // before a connection starts.
        CConnectManager.SERVICE_MAIN = ServiceId.Login;
        connection = new ServiceConqueror(
            this,
            number => number.ToString(),
            new ServerSeting(EPlatfrom.Android, false, false, hosts),
            Log.Add,
            null,
            clock
        );
        // Must exist before Activate, since connectionAck registers it and sends through it.
        Main = new Receiver(this, "main");
        connection.Activate();
    }

    /// <summary>The login secret, as the last login left it.</summary>
    public string Secret { get; set; } = "";

    /// <summary>4 for a secret of the house, 2 for a token of the social network.</summary>
    public byte AccountType { get; init; } = 4;

    /// <summary>
    /// Stays as it was created until an accepted login arrives, which is how IntruderTests tells a
    /// refusal from a success.
    /// </summary>
    public string UserId { get; private set; } = "";

    public List<string> Events { get; } = [];

    public List<string> Log { get; } = [];

    public Receiver Main { get; }

    public CConnectManager.State State => connection.Connection!.getState();

    /// <summary>
    /// World.Until lets 20 ms pass per quiet step while this holds, instead of TimeStep; a real
    /// socket needs real time, and the hand-moved clock would otherwise run out first.
    /// </summary>
    public bool IsConnecting =>
        State is CConnectManager.State.CONNECT_WAIT_CONNECT or CConnectManager.State.RECONNECT_WAIT_CONNECT;

    /// <summary>Logged in, and on the mission service.</summary>
    public bool Stands => Main.HasFirstPackage && State == CConnectManager.State.ONLINE;

    /// <summary>
    /// World steps the client it currently holds; a test that keeps a second one must step that
    /// itself.
    /// </summary>
    public void Step()
    {
        connection.DoUpdate();
        connection.GraphicThreadTick();
    }

    /// <summary>
    /// The receiver can be given payloads at once: Offer queues them until the service takes them.
    /// </summary>
    public Receiver Join(int serviceId)
    {
        var receiver = new Receiver(this, serviceId.ToString());
        Assert.True(connection.AddService(receiver, serviceId));
        return receiver;
    }

    public void Leave(int serviceId) => connection.removeService(serviceId, "left");

    public void Dispose() => connection.Dispose();

    /// <summary>
    /// The fields are read by position, so their order is fixed: four texts, the account type, six
    /// texts, then Secret as the eleventh text.
    /// </summary>
    public override void connectionAck()
    {
        connection.AddService(Main, ServiceId.Login);
        var login = new 封包解析();
        login.Add_Bytes([0, 240, 1, 7]);
        foreach (var text in new[] { "521", "", "Quorvane", "" })
            login.Add_String_含長度(text);
        login.Add_Byte(AccountType);
        for (var i = 0; i < 6; i++)
            login.Add_String_含長度("");
        foreach (var text in new[] { Secret, "1.0.0", "" })
            login.Add_String_含長度(text);
        Assert.True(Main.send(login.ToByteArray()));
    }

    public override void terminatedAck(string reason) => Events.Add("ended " + reason);

    public override void OnConnectServiceFail(int serviceId) => Events.Add("refused " + serviceId);

    public override void OnDisConnectService(int serviceId) => Events.Add("put out " + serviceId);

    public override void OnExitGame() { }

    public override void OnStartReConnect() => Events.Add("lost");

    public override void OnCanceReConnect() => Events.Add("over");

    /// <summary>
    /// Writes nothing, which lets tests assert that an undisturbed session leaves Events empty.
    /// </summary>
    public override void OnAddServerSucess(int serviceId) { }

    public override void OnRemoveServer(int serviceId) { }

    public override void OnGetPackage(int serviceId) { }

    internal sealed class Receiver(Client owner, string name) : ServiceUser
    {
        private readonly Queue<byte[]> unsent = [];

        public List<byte[]> Received { get; } = [];

        /// <summary>
        /// Not reset once set, so after a reconnect Stands depends on the ONLINE state alone.
        /// </summary>
        public bool HasFirstPackage { get; private set; }

        /// <summary>Sends as soon as the line takes it.</summary>
        public void Offer(params byte[] payload) => unsent.Enqueue(payload);

        public override void OnGetServiceFirstPackage() => HasFirstPackage = true;

        /// <summary>
        /// Keeps the payload whatever it is, then goes on for an accepted login, which begins 0, 4,
        /// 1. Parsing starts behind those three bytes and must skip the fields in between in
        /// exactly this order to reach the secret and the id.
        /// </summary>
        public override void receive(byte[] bytes)
        {
            Received.Add(bytes);
            if (bytes is not [0, 4, 1, ..])
                return;
            var data = new 封包解析(bytes, 3);
            data.指標移動(7);
            data.Get_String_含長度();
            data.指標移動(16);
            owner.Secret = data.Get_String_含長度();
            owner.UserId = data.Get_String_含長度();
        }

        /// <summary>
        /// Peeks before it dequeues: a payload that send refuses stays at the head and is tried
        /// again at the next tick, so nothing is dropped or overtaken.
        /// </summary>
        public override void graphicThreadTick()
        {
            while (unsent.TryPeek(out var payload) && send(payload))
                unsent.Dequeue();
        }

        public override void receiveGroup(byte[] bytes, ServiceGroup? group, ServiceOuterPlayer player) { }

        public override void tick() { }

        public override void distroiedACK(string reason) => owner.Events.Add($"{name} closed: {reason}");

        public override void startReconnect() { }

        public override void endReconnect() { }
    }
}
