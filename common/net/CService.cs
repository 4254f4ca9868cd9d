using Engine;

namespace Communication;

/// <summary>
/// The numbers of one joined service and what was sent on it lately, as either side keeps them. Both directions count 1 to 60000 and start again
/// at 1, so that after a reconnect both sides know what the other one still lacks.
/// </summary>
public class CService(int serviceID, IClock clock, TimeSpan? keepTime = null)
{
    private const int MaxNumber = 60000;
    private readonly TimeSpan packetKeepTime = keepTime ?? TimeSpan.FromSeconds(60);

    private readonly Lock L_Packet = new();
    private readonly LinkedList<CPacket> sendHistory = [];

    public int serviceID { get; } = serviceID;

    public ByteArray serviceIDBytes { get; } = ByteArray.writeInt(serviceID, 2);

    /// <summary>The number that was sent last; 0 before the first.</summary>
    public int m_iSendNum { get; private set; }

    /// <summary>The number that the next frame from the other side must carry.</summary>
    public int recvNum { get; private set; } = 1;

    public static int NextNumber(int number) => number >= MaxNumber ? 1 : number + 1;

    /// <summary>Of two numbers, the first one is later: something between them is missing.</summary>
    public static bool IsAhead(int number, int expected) =>
        number != expected && (number - expected + MaxNumber) % MaxNumber < MaxNumber / 2;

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

    /// <summary>Forgets what the other side has, and returns the rest to be sent again.</summary>
    public List<ByteArray> getSendHistory(int expected)
    {
        lock (L_Packet)
        {
            while (sendHistory.First is { } oldest && oldest.Value.packetNo != expected)
                sendHistory.RemoveFirst();
            return [.. sendHistory.Select(packet => packet.buffer)];
        }
    }
}
