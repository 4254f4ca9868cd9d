using Communication;
using Games.Kit;

namespace Game20;

/// <summary>
/// The game's messages, for both of its sides. Cells take a byte each.
/// <code>
/// machine    [111][machine number, 2][cells, 18][counters, 7 x 3]
/// bet        [21][single bet, 4]
/// result     [21][single bet, 4][win, 6][money, 6][cells, 18][script]
/// end        [22]
/// counters   [22][rounds since plates were taken, 3][rounds with one to six changes, 6 x 3 or fewer]
/// </code>
/// </summary>
public static class Messages
{
    public const byte GameEndPacket = 22;
    public const byte RoundCountPacket = 22;

    private const int ScriptAt = 35;

    public static Protocol Protocol { get; } = new(Bet: 21, Result: 21, Refusal: 20, BetUnit: Board.BetParts);

    public static byte[] WriteMachine(byte[] cells, Counters counters) =>
        [Heads.Machine, 0, 1, .. cells, .. WriteCounters(counters)];

    public static (int Number, byte[] Cells, Counters Counters) ReadMachine(byte[] payload)
    {
        var data = new 封包解析(payload, 1);
        return (data.Get_UShort_2(), ReadCells(data), ReadCounters(data, Counters.None));
    }

    public static byte[] WriteResult(int singleBet, long win, long money, byte[] cellsAndScript) =>
        [
            Protocol.Result,
            .. 封包解析.數值轉byte_4(singleBet),
            .. 封包解析.數值轉byte_6(win),
            .. 封包解析.數值轉byte_6(money),
            .. cellsAndScript,
        ];

    public static Round ReadResult(byte[] payload)
    {
        var data = new 封包解析(payload, 1);
        var (singleBet, win, money) = (data.Get_int_4(), data.Get_Long(6), data.Get_Long(6));
        return new(singleBet, win, money, ReadCells(data), Script.Read([.. payload.Skip(ScriptAt)]));
    }

    public static byte[] WriteCount(Counters counters) => [RoundCountPacket, .. WriteCounters(counters)];

    /// <param name="known">Counters that the message leaves out stay as they are.</param>
    public static Counters ReadCount(byte[] payload, Counters known) => ReadCounters(new(payload, 1), known);

    private static IEnumerable<byte> WriteCounters(Counters counters) =>
        new[] { counters.Unfulfilled }.Concat(counters.Reached).SelectMany(封包解析.數值轉byte_3);

    private static Counters ReadCounters(封包解析 data, Counters known)
    {
        var unfulfilled = data.Get_int_3();
        return new(unfulfilled, [.. known.Reached.Select(count => data.HasNextByte ? data.Get_int_3() : count)]);
    }

    private static byte[] ReadCells(封包解析 data) =>
        [.. Enumerable.Range(0, Board.Form.Count).Select(_ => data.Get_Byte())];
}
