/*
 * Packs boards, amounts and the bank into bytes and parses them again, keeping no state between
 * calls. A result is an amounts message with a board behind it, so its writer and reader both go
 * through those of the amounts. Symbols of results, banks and double-up boards pass Checked before
 * they are handed on. Writer and reader agree only through fixed offsets, so a field has to change
 * in both.
 */
using System.Buffers.Binary;
using Communication;
using Games.Kit;

namespace Game73;

/// <summary>
/// The game's messages, for both of its sides. Amounts of 8 bytes are little-endian.
/// <code>
/// machine  [111][unused][machine number, 3][length, 2][a byte for each cell]
/// bet      [20][total bet / 80, 4]  [120][money, 8][unused, 8][win, 8][length, 2][two cells to a byte]
/// double   [30]                     [30][bank, 8][count, 2] and, the oldest first, [symbol][amount, 4]
/// pick     [31][cell]               [31][dealer][cell 1][cell 2][cell 3]
/// close    [32]                     [32][money, 8][unused, 8][win, 8]
/// end      [23]
/// </code>
/// Readers throw on what they can't read.
/// </summary>
public static class Messages
{
    public const byte GotoDoubleGame = 30;
    public const byte DoubleGameSelect = 31;
    public const byte GameEndData = 32;

    private const int GAMEDATA_LENGTH = 5;
    /// <summary>
    /// The head, three amounts of 8 and the length come before it: 1 + 24 + 2 = 27.
    /// </summary>
    private const int BoardAt = 27;
    private const int HistoryAt = 11;
    private const int ItemLength = 5;

    public static Protocol Protocol { get; } = new(Result: 120, BetUnit: GameData.BetUnit);

    public static byte[] WriteMachine(byte[] cells) =>
        [Heads.Machine, 0, 0, 0, 1, .. 封包解析.數值轉byte_2(cells.Length), .. cells];

    public static (int Number, int[] Cells) ReadMachine(byte[] payload)
    {
        var data = new 封包解析(payload, 2);
        return (data.Get_int_3(), [.. data.Get_Bytes_含長度() ?? []]);
    }

    public static byte[] WriteResult(long money, long win, int[] board) =>
        [.. WriteAmounts(Protocol.Result, money, win), 0, GAMEDATA_LENGTH, .. HalfBytes.Pack(board)];

    public static (long Win, int[] Board) ReadResult(byte[] payload)
    {
        if (new 封包解析(payload, BoardAt - 2).Get_UShort_2() is < GAMEDATA_LENGTH and var length)
            throw new FormatException($"{length} bytes are no board");
        var packed = payload[BoardAt..(BoardAt + GAMEDATA_LENGTH)];
        // Four bytes unpack to eight cells; the fifth is the ninth cell by itself, and unpacking
        // it too would give a tenth.
        return (ReadAmounts(payload).Win, Checked([.. HalfBytes.Unpack(packed[..^1]), packed[^1]]));
    }

    /// <summary>
    /// The win is written twice: the first copy fills the unused bytes, and ReadAmounts takes the
    /// second, at 1 + 8 + 8 = 17.
    /// </summary>
    public static byte[] WriteAmounts(byte head, long money, long win) =>
        [head, .. Long(money), .. Long(win), .. Long(win)];

    public static (long Money, long Win) ReadAmounts(byte[] payload) => (LongAt(payload, 1), LongAt(payload, 17));

    /// <summary>
    /// The score goes out whole, but an item has only 4 bytes for its amount, so one beyond
    /// 2,147,483,647 is written as that limit.
    /// </summary>
    public static byte[] WriteBank(Bank bank) =>
        [
            GotoDoubleGame,
            .. Long(bank.Score),
            .. 封包解析.數值轉byte_2(bank.History.Length),
            .. Enumerable
                .Reverse(bank.History)
                .SelectMany(item =>
                    封包解析.數值轉byte_4(int.CreateSaturating(item.iSocre)).Prepend((byte)item.iSymbol)
                ),
        ];

    public static Bank ReadBank(byte[] payload)
    {
        // The count must fit the length exactly: two items make 11 + 2 * 5 = 21 bytes, an empty
        // bank 11.
        if (payload.Length != HistoryAt + ItemLength * new 封包解析(payload, HistoryAt - 2).Get_UShort_2())
            throw new FormatException($"{payload.Length} bytes are no bank");
        var history = payload[HistoryAt..]
            .Chunk(ItemLength)
            .Select(item => new BKItemData(Checked([item[0]])[0], new 封包解析(item, 1).Get_int_4()));
        // The score is read, not summed from the items: Bank.With drops all but the newest ten,
        // yet keeps their amounts in the score.
        return new(LongAt(payload, 1), [.. history.Reverse()]);
    }

    public static byte[] WriteDoubleBoard(int[] board) => [DoubleGameSelect, .. board.Select(icon => (byte)icon)];

    public static int[] ReadDoubleBoard(byte[] payload) =>
        payload.Length == 1 + DoubleGameData.Cells
            ? Checked([.. payload[1..]])
            : throw new FormatException($"{payload.Length} bytes are no board of the double-up");

    /// <summary>
    /// A byte can't be negative, so the upper bound is enough: 8 passes, 9 throws.
    /// </summary>
    private static int[] Checked(int[] icons) =>
        icons.Max() < GameData.Symbols ? icons : throw new FormatException($"There is no symbol {icons.Max()}");

    private static long LongAt(byte[] payload, int at) => BinaryPrimitives.ReadInt64LittleEndian(payload.AsSpan(at));

    private static byte[] Long(long amount)
    {
        var bytes = new byte[sizeof(long)];
        BinaryPrimitives.WriteInt64LittleEndian(bytes, amount);
        return bytes;
    }
}
