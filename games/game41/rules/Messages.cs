using Communication;
using Games.Kit;

namespace Game41;

/// <summary>
/// The game's messages, for both of its sides.
/// <code>
/// bet      [21][total bet / 100, 4]
/// result   [21][money, 6][win, 6][count, 2][triangles][count, 2][bonus]
/// refusal  [20][text, UTF-16]
/// machine  [111][number, 2][102 bytes of no use here][triangles, 12]
/// </code>
/// The triangles of a result are the first board, then what falls into the gaps, round by round and cell by cell. Those of
/// a machine take half a byte each, the first in the high half; there is no room for the last one.
/// </summary>
public static class Messages
{
    private const int MachineBoardAt = 105;

    public static Protocol Protocol { get; } = new(Bet: 21, Result: 21, Refusal: 20);

    public static byte[] WriteResult(long money, long win, byte[] triangles, byte[] bonus) =>
        [
            Protocol.Result,
            .. 封包解析.數值轉byte_6(money),
            .. 封包解析.數值轉byte_6(win),
            .. 封包解析.數值轉byte_2(triangles.Length),
            .. triangles,
            .. 封包解析.數值轉byte_2(bonus.Length),
            .. bonus,
        ];

    /// <exception cref="FormatException">The triangles don't fit what the rules make of them.</exception>
    public static MainGameData ReadResult(byte[] payload, long totalBet)
    {
        var data = new 封包解析(payload, 1);
        var (money, win) = (data.Get_Long(6), data.Get_Long(6));
        var (sent, at) = ReadBlock(payload, 13);
        if (sent.Length < Triangles.Count || sent.Any(color => color > MainGameRoundData.WildIndex))
            throw new FormatException($"{sent.Length} triangles make no board");
        var supply = new Supply<int>(sent.Select(color => (int)color));
        var rounds = MainGameRoundData.Play(supply, totalBet, sent.Length);
        if (supply.Taken.Count < sent.Length)
            throw new FormatException($"{sent.Length} triangles were sent, and only {supply.Taken.Count} have a place");
        var (bonus, _) = at + 2 <= payload.Length ? ReadBlock(payload, at) : ([], at);
        return new(win, money, rounds, BonusData.Read(bonus, totalBet)) { HasBonus = bonus.Length > 0 };
    }

    public static byte[] WriteMachine(int number, int[] board) =>
        [
            Heads.Machine,
            .. 封包解析.數值轉byte_2(number),
            .. new byte[MachineBoardAt - 3],
            .. HalfBytes.PackHighFirst(board.Take(Triangles.Count - 1)),
        ];

    public static (int Number, int[] Board) ReadMachine(byte[] payload) =>
        (
            new 封包解析(payload, 1).Get_UShort_2(),
            [.. HalfBytes.UnpackHighFirst([.. payload.Skip(MachineBoardAt)], Triangles.Count - 1), 0]
        );

    /// <summary>Bytes behind their count, and where the next ones begin.</summary>
    private static (byte[] Bytes, int End) ReadBlock(byte[] payload, int at)
    {
        var end = at + 2 <= payload.Length ? at + 2 + (payload[at] << 8 | payload[at + 1]) : int.MaxValue;
        return end <= payload.Length
            ? (payload[(at + 2)..end], end)
            : throw new FormatException($"A result of {payload.Length} bytes is cut off");
    }
}
