using Communication;
using Games.Kit;

namespace Game40;

/// <summary>
/// The game's messages, for both of its sides. A board has half a byte for each cell, the high half first.
/// <code>
/// machine  [11][machine, 2][rounds between bonus games, 7 x 2][board, 8][pool, 6]
/// result   [21][pool, 6][money, 6][win, 6][board, 8][a byte for each round of the wheel]
/// pool     [44] asks for it, and [44][pool, 6] tells it
/// </code>
/// </summary>
public static class Messages
{
    public const byte PoolHead = 44;

    private const int BoardBytes = 8;
    private const int BoardAt = 19;

    public static Protocol Protocol { get; } = new(Bet: 21, Result: 21, Refusal: 20);

    public static byte[] WriteMachine(byte[] gaps, byte[] board, long pool) =>
        [11, 0, 1, .. gaps, .. board, .. 封包解析.數值轉byte_6(pool)];

    /// <summary>The last cell has a byte of its own, of which it takes the high half.</summary>
    public static byte[] WriteBoard(IEnumerable<int> icons) => HalfBytes.PackHighFirst(icons.Append(0));

    public static int[] ReadBoard(byte[] bytes) =>
        HalfBytes.UnpackHighFirst(bytes, GameData.Cells + 1)[..GameData.Cells];

    public static int[] ReadBoard(封包解析 data) =>
        ReadBoard([.. Enumerable.Range(0, BoardBytes).Select(_ => (byte)data.Get_Long(1))]);

    public static byte[] WritePool(long pool) => [PoolHead, .. 封包解析.數值轉byte_6(pool)];

    public static byte[] WriteResult(long pool, long money, Spin spin) =>
        [
            Protocol.Result,
            .. 封包解析.數值轉byte_6(pool),
            .. 封包解析.數值轉byte_6(money),
            .. 封包解析.數值轉byte_6(spin.Win),
            .. spin.Rounds[0].Cells,
        ];

    /// <summary>Throws at an icon that there is not, and at a wheel that does not end.</summary>
    public static GameData ReadResult(byte[] payload, int totalBet, Random random)
    {
        var data = new 封包解析(payload, 1);
        var (pool, money, win) = (data.Get_Long(6), data.Get_Long(6), data.Get_Long(6));
        return ReadSpin(payload[BoardAt..], totalBet, random, pool, money, win);
    }

    /// <summary>The board with its wheel, as a result carries them.</summary>
    public static GameData ReadSpin(
        byte[] bytes,
        int totalBet,
        Random random,
        long pool = 0,
        long money = 0,
        long win = 0
    )
    {
        var icons = ReadBoard(bytes[..BoardBytes]);
        if (icons.Max() > GameData.Wild)
            throw new FormatException($"There is no icon {icons.Max()}");
        var hasBonus = icons.Count(icon => icon == GameData.BonusIcon) >= GameData.BonusIconsNeeded;
        return new(pool, money, win, icons, totalBet)
        {
            HasBonus = hasBonus,
            FirstCell = random.Next(GameData.Cells),
            m_BonusDataList = hasBonus ? BonusData.Read(bytes.AsSpan(BoardBytes), totalBet, random) : [],
        };
    }
}
