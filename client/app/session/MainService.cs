using Communication;
using Public;

/// <summary>
/// The main server's side of one login. It asks to be let in, holds every request until the mission service has taken
/// over, and hands each reply to the handler of its command. Replies that come before the lobby stands are kept for it.
/// </summary>
public sealed partial class MainService : KeepingServiceUser
{
    private const int CommandCount = 256;

    /// <summary>The first payload of the mission service; the connection sees to it.</summary>
    private static readonly byte[] MissionServiceGreeting = [0, (byte)EMainCommand.ClientInfo, 1];

    private readonly processPacketDelegate?[] packetProcessor = new processPacketDelegate?[CommandCount];

    /// <summary>Replies that wait for the lobby, the oldest first.</summary>
    private readonly Queue<byte[]> delayPackets = [];

    /// <summary>False from the login reply until the mission service speaks.</summary>
    private bool m_bRecvTurnToMissionServerCaneSnedPacket = true;

    public MainService(LoginType type)
    {
        loginType = type;
        InitPacketProcessor();
        ZibIOStream.init(CConnectManager.MISSION_SERVICE);
    }

    /// <summary>Takes the payload of one command; false when it was not meant for this handler.</summary>
    public delegate bool processPacketDelegate(ref byte[] payload);

    public event Action? OnLoginSuccess;

    /// <summary>The text of the refusal, what the server added to it, and its code.</summary>
    public event Action<string, string, int>? OnLoginFailed;

    public event Action<string>? OnRcvAMGMsg;

    public event Action<bool>? OnReconnectFlagChanged;

    /// <summary>The connection has dropped this service; told the reason.</summary>
    public event Action<string>? OnDisconnect;

    /// <summary>The lobby stands and has put its handlers in place.</summary>
    public Func<bool>? IsLobbyExist { get; set; }

    protected override bool IsOpen => m_bRecvTurnToMissionServerCaneSnedPacket;

    public void Logout(string reason)
    {
        var request = new 封包解析();
        request.Add_Bytes([0, (byte)EMainCommand.Logout]);
        request.Add_String(reason);
        send(request.ToByteArray());
        m_bRecvTurnToMissionServerCaneSnedPacket = true;
    }

    /// <summary>Puts a handler in place of the command's earlier one.</summary>
    public bool AddPacketProcessor(int index, processPacketDelegate handler)
    {
        if (index is < 0 or >= CommandCount)
            return false;
        packetProcessor[index] = handler;
        return true;
    }

    public bool DelPacketProcessor(int index)
    {
        if (index is < 0 or >= CommandCount || packetProcessor[index] == null)
            return false;
        packetProcessor[index] = null;
        return true;
    }

    public void clearPacketProcessor() => Array.Clear(packetProcessor);

    public override void receive(byte[] bytes)
    {
        if (!m_bRecvTurnToMissionServerCaneSnedPacket && bytes.AsSpan().StartsWith(MissionServiceGreeting))
            return;
        if (bytes is not [0, var command, ..])
        {
            ZibIOStream.recDispatcher(myService?.serviceCode ?? 0, bytes);
            return;
        }
        // a reply must not overtake an older one that still waits for the lobby: it may hold a newer wallet
        var isBuiltIn =
            (EMainCommand)command is EMainCommand.LoginSuccess or EMainCommand.LoginFailed or EMainCommand.ServerText;
        if (delayPackets.Count > 0 && !isBuiltIn)
            delayPackets.Enqueue(bytes);
        else if (!ProcessPacket(ref bytes) && IsLobbyExist?.Invoke() == false)
            delayPackets.Enqueue(bytes);
    }

    public override void OnGetServiceFirstPackage() => m_bRecvTurnToMissionServerCaneSnedPacket = true;

    public override void graphicThreadTick()
    {
        if (IsLobbyExist?.Invoke() == true && delayPackets.TryDequeue(out var reply))
            ProcessPacket(ref reply);
        base.graphicThreadTick();
    }

    public override void distroiedACK(string reason) => OnDisconnect?.Invoke(reason);

    public override void startReconnect() => OnReconnectFlagChanged?.Invoke(true);

    public override void endReconnect() => OnReconnectFlagChanged?.Invoke(false);

    public override void receiveGroup(byte[] bytes, ServiceGroup? group, ServiceOuterPlayer player) { }

    public override void tick() { }

    private bool ProcessPacket(ref byte[] payload) => packetProcessor[payload[1]]?.Invoke(ref payload) ?? false;
}
