using Communication;
using Games.Kit;

namespace Game24;

/// <summary>
/// The game's messages, for both of its sides. What a message lacks at its end reads as 0, so a lone head is a refusal.
/// <code>
/// machine   [111][machine number, 2][unused, 3][starts, 3][ten days: 1, 6, 6, 6][runs, 2][bounty round][its games][chance]
/// bet       [21][level, 4]               [21][status][level][bounty round][its games][prize class][chance]
/// stops     [22][points][stops, 3]       [22][status][points][next starts, 3][runs, 2][today: 3, 3, 2]
///                                            [bounty round][its games][money, 6]
/// history   [31][ten days: 1, 3, 3, 2]
/// </code>
/// </summary>
public static class Packets
{
    public const byte Run = 21;
    public const byte Stop = 22;
    public const byte History = 31;

    private const int MachineLength = 204;
    private const int CheckLength = 24;
    private const int HistoryLength = 91;

    private static readonly (int, int, int) machineDays = (6, 6, 6);
    private static readonly (int, int, int) historyDays = (3, 3, 2);

    /// <summary>A bet is a level, which is worth so many coins.</summary>
    public static Protocol Protocol { get; } = new(Run, Stop, Refusal: Run, BetUnit: 10_000);

    /// <summary>A reader behind the head.</summary>
    internal static 封包解析 Open(byte[] payload, int length)
    {
        var whole = new byte[length];
        payload.AsSpan(0, Math.Min(payload.Length, length)).CopyTo(whole);
        return new(whole, 1);
    }

    public static byte[] WriteStops(int points, int[] stops) =>
        [Stop, (byte)points, .. stops.Select(stop => (byte)stop)];

    public static byte[] WriteHistory(Day[] days) => [History, .. Day.Write(days, historyDays)];

    public static Day[] ReadHistory(byte[] payload) => Day.Read(Open(payload, HistoryLength), historyDays);

    internal static int[] ReadStarts(封包解析 data) => [data.Get_Byte(), data.Get_Byte(), data.Get_Byte()];

    /// <summary>What the machine's login tells.</summary>
    public sealed record Machine(
        int Number,
        int[] Starts,
        Day[] Days,
        int Runs,
        int BountyRound,
        int BountyTimes,
        bool HasChance
    )
    {
        public byte[] Write() =>
            [
                Heads.Machine,
                .. Day.Field(Number, 2),
                0,
                0,
                0,
                .. Starts.Select(start => (byte)start),
                .. Day.Write(Days, machineDays),
                .. Day.Field(Runs, 2),
                (byte)BountyRound,
                (byte)BountyTimes,
                HasChance ? (byte)1 : (byte)0,
            ];

        public static Machine Read(byte[] payload)
        {
            var data = Open(payload, MachineLength);
            var number = data.Get_UShort_2();
            data.指標移動(3);
            return new(
                number,
                ReadStarts(data),
                Day.Read(data, machineDays),
                data.Get_UShort_2(),
                data.Get_Byte(),
                data.Get_Byte(),
                data.Get_Bool()
            );
        }
    }

    /// <summary>The bet has been taken.</summary>
    public sealed record Game24RunPacket(Stake Stake, int Prize, bool HasChance)
    {
        private const int Length = 7;

        public byte[] Write() =>
            [
                Run,
                1,
                (byte)Stake.Level,
                (byte)Stake.BountyRound,
                (byte)Stake.BountyTimes,
                (byte)Prize,
                HasChance ? (byte)1 : (byte)0,
            ];

        public static Game24RunPacket Read(byte[] payload)
        {
            var data = Open(payload, Length);
            data.指標移動(1);
            return new(new(data.Get_Byte(), data.Get_Byte(), data.Get_Byte()), data.Get_Byte(), data.Get_Bool());
        }
    }

    /// <summary>What the house says of the page that the reels have come to.</summary>
    /// <param name="IsAccepted">False if it is not the one that the prize class brings.</param>
    /// <param name="Today">Without its lamps.</param>
    public sealed record Game24CheckPacket(
        bool IsAccepted,
        int Points,
        int[] NextStarts,
        int Runs,
        Day Today,
        int BountyRound,
        int BountyTimes,
        long Money
    )
    {
        public byte[] Write() =>
            [
                Stop,
                IsAccepted ? (byte)1 : (byte)0,
                (byte)Points,
                .. NextStarts.Select(start => (byte)start),
                .. Day.Field(Runs, 2),
                .. Day.Field(Today.Score, 3),
                .. Day.Field(Today.Rounds, 3),
                .. Day.Field(Today.Pride, 2),
                (byte)BountyRound,
                (byte)BountyTimes,
                .. Day.Field(Money, 6),
            ];

        public static Game24CheckPacket Read(byte[] payload)
        {
            var data = Open(payload, CheckLength);
            return new(
                data.Get_Bool(),
                data.Get_Byte(),
                ReadStarts(data),
                data.Get_UShort_2(),
                new(0, data.Get_Long(3), data.Get_Long(3), data.Get_UShort_2()),
                data.Get_Byte(),
                data.Get_Byte(),
                data.Get_Long(6)
            );
        }
    }
}
