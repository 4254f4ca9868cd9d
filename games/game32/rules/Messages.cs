using Communication;
using Games.Kit;

namespace Game32;

/// <summary>
/// The game's messages, for both of its sides. A cell takes half a byte, the high one first, which holds its icon less 1.
/// <code>
/// machine  [111][machine number, 2][an icon for each cell, 15]
/// bet      [21][total bet / 9, 4]     [21][win, 6][cells, 8][the ring's stops, 2 each]
/// guess    [23] left, [24] right      [23][1 if the coin shows its left side]
/// take     [22]                       [22][money, 6]
/// </code>
/// Every round ends with the take, also a lost one.
/// </summary>
public static class Messages
{
    public const byte GameEndPacket = 22;
    public const byte GuessLeft = 23;
    public const byte GuessRight = 24;
    public const byte GameBoundsPacket = 23;

    private const int BoardAt = 7;
    private const int MarryAt = 15;

    public static Protocol Protocol { get; } = new(Bet: 21, Result: 21, Refusal: 20, BetUnit: Judge.Lines);

    public static byte[] WriteMachine(int[] board) => [Heads.Machine, 0, 1, .. board.Select(icon => (byte)icon)];

    /// <summary>Cells that the message has left out show the lowest icon.</summary>
    public static (int Number, int[] Board) ReadMachine(byte[] payload)
    {
        var data = new 封包解析(payload, 1);
        var number = payload.Length < 3 ? 0 : data.Get_UShort_2();
        return (
            number,
            [
                .. Enumerable
                    .Range(3, Judge.Cells)
                    .Select(at =>
                        payload.ElementAtOrDefault(at) is >= 1 and <= Judge.Icons and var icon ? icon : Judge.Icons
                    ),
            ]
        );
    }

    public static byte[] WriteResult(long win, int[] board, IEnumerable<MarryByteData> marry) =>
        [
            Protocol.Result,
            .. 封包解析.數值轉byte_6(win),
            .. HalfBytes.PackHighFirst([.. board.Select(icon => icon - 1), 0]),
            .. WriteMarry(marry),
        ];

    public static byte[] WriteMarry(IEnumerable<MarryByteData> marry) =>
        [.. marry.SelectMany(stop => (byte[])[(byte)(stop.Value >> 8), (byte)stop.Value])];

    /// <exception cref="FormatException">It is too short, or has icons or stops that the game doesn't know.</exception>
    public static Round ReadResult(byte[] payload)
    {
        if (payload.Length < MarryAt)
            throw new FormatException("封包長度不足，解析byte失敗");
        var halves = HalfBytes.UnpackHighFirst(payload[BoardAt..MarryAt], Judge.Cells + 1);
        int[] board = [.. halves.Take(Judge.Cells).Select(half => half + 1)];
        if (board.Max() > Judge.Icons)
            throw new FormatException($"There is no icon {board.Max()}");
        return new(new 封包解析(payload, 1).Get_Long(6), board, ReadMarry(payload[MarryAt..]))
        {
            HasBonus = payload.Length > MarryAt,
        };
    }

    /// <summary>An odd byte at the end tells nothing.</summary>
    public static MarryByteData[] ReadMarry(byte[] bytes) =>
        [.. bytes.Chunk(2).Where(pair => pair.Length == 2).Select(pair => MarryByteData.Read(pair[0] << 8 | pair[1]))];

    public static byte[] WriteFinalMoney(long money) => [GameEndPacket, .. 封包解析.數值轉byte_6(money)];

    public static long ReadFinalMoney(byte[] payload) => new 封包解析(payload, 1).Get_Long(6);

    public static byte[] WriteSide(bool isLeft) => [GameBoundsPacket, isLeft ? (byte)1 : (byte)0];
}
