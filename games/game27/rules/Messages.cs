using Communication;
using Games.Kit;

namespace Game27;

/// <summary>The first byte of every packet of the dice table's service.</summary>
public enum EDiceCommand : byte
{
    LoginMachineFailed = 10,
    LoginTable = 11,
    LoginTableSuccess = LoginTable,
    LoginTableFailed = 12,
    Bet = 22,
    OtherPlayerBet = Bet,
    BetFail = 23,
    TableListPlayerOut = 24,
    TableListPlayerIn = 25,
    CountDown = 26,
    ReadyOpen = 27,
    Result = 28,
    PlayerIn = 30,
    PlayerOut = 31,
    FinalMoney = 32,
    BetSuccess = 33,
    LeaveTable = 34,
    TablePlayerNumber = 120,
}

/// <summary>The reason that <see cref="EDiceCommand.BetFail"/> gives.</summary>
public enum BetFailure : byte
{
    Other,
    NoMoney,
    Late,
    AreaLimit,
    TableLimit,
}

/// <summary>Bets on the wire: for each area that has one, its index and the amount in 4 bytes.</summary>
public static class Messages
{
    /// <summary>The results that a table tells who sits down.</summary>
    public const int HistoryLength = 50;

    private const int RecordLength = 5;

    public static byte[] Of(EDiceCommand command, params byte[] body) => [(byte)command, .. body];

    /// <summary>As a request has them.</summary>
    public static byte[] Records(IReadOnlyList<long> bets) =>
        [
            .. bets.Index()
                .Where(bet => bet.Item > 0)
                .SelectMany(bet => (byte[])[(byte)bet.Index, .. 封包解析.數值轉byte_4((int)bet.Item)]),
        ];

    /// <summary>As the server tells them: their number comes first.</summary>
    public static byte[] CountedRecords(IReadOnlyList<long> bets) =>
        [(byte)bets.Count(bet => bet > 0), .. Records(bets)];

    /// <summary>Of a request. None unless it consists of whole records of known areas.</summary>
    public static long[]? ReadRequest(byte[] packet)
    {
        var records = packet[1..].Chunk(RecordLength).ToArray();
        return records.All(record => record is [< Area.Count, _, _, _, _]) ? Sum(records) : null;
    }

    /// <summary>Of a server's packet. Unknown areas and records that are cut off are left out.</summary>
    public static long[] ReadCounted(byte[] packet) =>
        Sum(
            packet
                .Skip(2)
                .Chunk(RecordLength)
                .Take(packet.ElementAtOrDefault(1))
                .Where(record => record is [< Area.Count, _, _, _, _])
        );

    public static Throw ReadThrow(PayloadReader data) => new(data.Next(), data.Next(), data.Next());

    /// <summary>A reader behind the command.</summary>
    public static PayloadReader Body(byte[] packet) => new(packet, 1);

    private static long[] Sum(IEnumerable<byte[]> records)
    {
        var bets = new long[Area.Count];
        foreach (var record in records)
            bets[record[0]] += Body(record).Number(4);
        return bets;
    }
}
