using Communication;
using Games.Kit;

namespace Game14;

/// <param name="Bonus">None if the result holds no bonus board.</param>
public sealed record SpinResult(long? Win, long Money, CGameData Normal, CGameData? Bonus) : RoundResult(Win);

/// <summary>
/// The game's messages, for both of its sides. Values go two to a byte, and a last odd one takes a whole byte.
/// <code>
/// bet      [20][total bet / 100, 4]
/// result   [20][money, 6][win, 6][count, 2][the board and its refills][bonus boards, 25 bytes each]
/// pools    [18][4 x 6]
/// jackpot  [19][pool][its top amount, 6][won, 6]
/// end      [23][1: a bonus game has been shown, 2: a jackpot]
/// machine  [111][number, 2][board]
/// </code>
/// </summary>
public static class Messages
{
    public const byte JPUpdatePacket = 18;
    public const byte JPWinPacket = 19;

    private const int ValuesStart = 15;
    private const int BoardBytes = (CGameData.Cells + 1) / 2;

    public static Protocol Protocol { get; } = new();

    public static byte[] WriteResult(long money, long win, byte[] values, IEnumerable<byte[]> bonusBoards) =>
        [
            Protocol.Result,
            .. 封包解析.數值轉byte_6(money),
            .. 封包解析.數值轉byte_6(win),
            .. 封包解析.數值轉byte_2(values.Length),
            .. Pack(values),
            .. bonusBoards.SelectMany(Pack),
        ];

    public static SpinResult ReadResult(byte[] payload, int totalBet)
    {
        var data = new 封包解析(payload, 1);
        var (money, win, count) = (data.Get_Long(6), data.Get_Long(6), (int)data.Get_Long(2));
        var normal = new CGameData(new(Unpack(payload[ValuesStart..], count)), totalBet, isBonus: false);
        var boards = payload.Skip(ValuesStart + (count + 1) / 2).Chunk(BoardBytes).ToArray();
        var bonus = new CGameData(
            new(boards.SelectMany(board => Unpack(board, CGameData.Cells))),
            totalBet,
            isBonus: true
        );
        return new(win, money, normal, boards.Length > 0 ? bonus : null) { HasBonus = boards.Length > 0 };
    }

    public static byte[] WritePools(long[] pools) => [JPUpdatePacket, .. pools.SelectMany(封包解析.數值轉byte_6)];

    public static long[] ReadPools(byte[] payload)
    {
        var data = new 封包解析(payload, 1);
        return [.. Enumerable.Range(0, CGameData.Jackpots).Select(_ => data.Get_Long(6))];
    }

    public static byte[] WriteJackpot(int pool, long top, long won) =>
        [JPWinPacket, (byte)pool, .. 封包解析.數值轉byte_6(top), .. 封包解析.數值轉byte_6(won)];

    public static (int Pool, long Won) ReadJackpot(byte[] payload) =>
        (payload[1], new 封包解析(payload, 8).Get_Long(6));

    public static byte[] WriteMachine(byte[] board) => [Heads.Machine, 0, 1, .. Pack(board)];

    public static (int Number, byte[] Board) ReadMachine(byte[] payload) =>
        (new 封包解析(payload, 1).Get_UShort_2(), Unpack(payload[3..], CGameData.Cells));

    private static byte[] Pack(byte[] values) => HalfBytes.PackHighFirst([.. values]);

    private static byte[] Unpack(byte[] bytes, int count) =>
        Array.ConvertAll(HalfBytes.UnpackHighFirst(bytes, count), value => (byte)value);
}
