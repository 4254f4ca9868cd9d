using Engine;

namespace Communication;

/// <summary>
/// The numbers of one joined service and what was sent on it lately. Both directions count 1 to 60000 and start again
/// at 1, so that after a reconnect both sides know what the other one still lacks.
/// </summary>
public sealed class CService(int serviceID, IClock clock)
{
    private const int MaxNumber = 60000;
    private static readonly TimeSpan packetKeepTime = TimeSpan.FromSeconds(60);

    private readonly Lock L_Packet = new();
    private readonly Lock L_群組Sync = new();

    /// <summary>The service's groups of players by number, and by name.</summary>
    private readonly Dictionary<uint, CGroup> c群組_編號 = [];
    private readonly Dictionary<string, CGroup> c群組_名稱 = [];
    private readonly LinkedList<CPacket> sendHistory = [];
    private int m_iSendNum;

    public int serviceID { get; } = serviceID;

    public ByteArray serviceIDBytes { get; } = ByteArray.writeInt(serviceID, 2);

    /// <summary>The number that the next frame from the server must carry.</summary>
    public int recvNum { get; private set; } = 1;

    public static int NextNumber(int number) => number >= MaxNumber ? 1 : number + 1;

    public void advanceRecvNum() => recvNum = NextNumber(recvNum);

    public int getNewSendNumber() => m_iSendNum = NextNumber(m_iSendNum);

    /// <summary>Numbers a payload and keeps it; returns the body to send.</summary>
    public ByteArray addPacket(ByteArray payload)
    {
        lock (L_Packet)
        {
            var now = clock.Elapsed;
            while (sendHistory.First is { } oldest && now - oldest.Value.sendTime > packetKeepTime)
                sendHistory.RemoveFirst();
            var number = getNewSendNumber();
            var body = new ByteArray((byte)EFrameCommand.ServiceData);
            body.writeBytes(serviceIDBytes);
            body.writeI(number, 2);
            body.writeBytes(payload);
            sendHistory.AddLast(new CPacket(number, body, now));
            return body;
        }
    }

    /// <summary>Forgets what the server has, and returns the rest to be sent again.</summary>
    public List<ByteArray> getSendHistory(int expected)
    {
        lock (L_Packet)
        {
            while (sendHistory.First is { } oldest && oldest.Value.packetNo != expected)
                sendHistory.RemoveFirst();
            return [.. sendHistory.Select(packet => packet.buffer)];
        }
    }

    public CGroup? FindGroup(uint number)
    {
        lock (L_群組Sync)
            return c群組_編號.GetValueOrDefault(number);
    }

    public CGroup? FindGroup(string name)
    {
        lock (L_群組Sync)
            return c群組_名稱.GetValueOrDefault(name);
    }

    public void AddGroup(CGroup group)
    {
        lock (L_群組Sync)
        {
            c群組_編號[group.編號] = group;
            c群組_名稱[group.名稱] = group;
        }
    }

    public void RemoveGroup(uint number)
    {
        lock (L_群組Sync)
        {
            if (!c群組_編號.Remove(number, out var group))
                return;
            c群組_名稱.Remove(group.名稱);
            group.Close();
        }
    }

    public void CloseGroups()
    {
        lock (L_群組Sync)
        {
            foreach (var group in c群組_編號.Values)
                group.Close();
            c群組_編號.Clear();
            c群組_名稱.Clear();
        }
    }

    public void ForEachMember(Action<CFarPlayer> step)
    {
        lock (L_群組Sync)
            foreach (var group in c群組_編號.Values)
                group.ForEachMember(step);
    }
}
