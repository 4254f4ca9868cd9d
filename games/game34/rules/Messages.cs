using Communication;
using Games.Kit;

namespace Game34;

/// <param name="JackpotLevel">1 to 3; 0 if none is won.</param>
/// <param name="Games">The base spin, then the bonus rounds.</param>
public sealed record SpinResult(
    long? Win,
    long Money,
    long JackpotWin,
    int JackpotLevel,
    JackpotGoal[] Goals,
    GameData[] Games
) : RoundResult(Win)
{
    /// <summary>What the client counts for all games, without the jackpot.</summary>
    public long GetAllScore() => Games.Sum(game => game.Score);
}

public sealed record Machine(int Number, JackpotGoal[] Goals, long[] Pools, int[] Icons);

/// <summary>
/// The game's messages, for both of its sides. A game takes half a byte for each cell, which holds its symbol plus 1.
/// <code>
/// bet      [21][total bet / 50, 4]
/// result   [21][money, 6][win, 6][jackpot win, 6][level won][goals, 3][games, 14 bytes each]
/// pools    [25][3 x 6]
/// end      [22]
/// machine  [111][number, 2][unused, 20][goals, 3][pools, 3 x 6][a byte for each cell]
/// </code>
/// </summary>
public static class Messages
{
    public const byte GameEndPacket = 22;
    public const byte JPUpdatePacket = 25;
    public const int Levels = 3;

    private const int GamesStart = 23;
    private const int GameBytes = 14;

    public static Protocol Protocol { get; } = new(Bet: 21, Result: 21, Refusal: 20, BetUnit: 50);

    public static byte[] WriteResult(
        long money,
        long win,
        long jackpotWin,
        int level,
        byte[] goals,
        IEnumerable<byte[]> boards
    ) =>
        [
            Protocol.Result,
            .. new[] { money, win, jackpotWin }.SelectMany(封包解析.數值轉byte_6),
            (byte)level,
            .. goals,
            .. boards.SelectMany(board => HalfBytes.PackHighFirst(board.Select(symbol => symbol + 1))),
        ];

    /// <exception cref="FormatException">There is no game in it, or no such level.</exception>
    public static SpinResult ReadResult(byte[] payload, int totalBet)
    {
        var data = new 封包解析(payload, 1);
        var (money, win, jackpotWin, level) = (
            data.Get_Long(6),
            data.Get_Long(6),
            data.Get_Long(6),
            (int)data.Get_Long(1)
        );
        GameData[] games =
        [
            .. payload
                .Skip(GamesStart)
                .Chunk(GameBytes)
                .Select((bytes, game) => new GameData(Unpack(bytes), game > 0, totalBet)),
        ];
        if (games.Length == 0 || level > Levels)
            throw new FormatException($"A result with {games.Length} games and the jackpot level {level}");
        return new(win, money, jackpotWin, level, ReadGoals(data), games) { HasBonus = games.Length > 1 };
    }

    public static byte[] WritePools(long[] pools) => [JPUpdatePacket, .. pools.SelectMany(封包解析.數值轉byte_6)];

    public static long[] ReadPools(byte[] payload) => ReadPools(new 封包解析(payload, 1));

    public static byte[] WriteMachine(byte[] goals, long[] pools, byte[] board) =>
        [111, 0, 1, .. new byte[20], .. goals, .. pools.SelectMany(封包解析.數值轉byte_6), .. board];

    public static Machine ReadMachine(byte[] payload)
    {
        var data = new 封包解析(payload, 23);
        return new(
            new 封包解析(payload, 1).Get_UShort_2(),
            ReadGoals(data),
            ReadPools(data),
            [.. Enumerable.Range(0, Board.Cells).Select(_ => (int)data.Get_Long(1))]
        );
    }

    private static JackpotGoal[] ReadGoals(封包解析 data) =>
        [.. Enumerable.Range(0, Levels).Select(_ => JackpotGoal.Read((byte)data.Get_Long(1)))];

    private static long[] ReadPools(封包解析 data) => [.. Enumerable.Range(0, Levels).Select(_ => data.Get_Long(6))];

    private static int[] Unpack(byte[] bytes) =>
        Array.ConvertAll(HalfBytes.UnpackHighFirst(bytes, Board.Cells), half => (half & 0xF) - 1);
}
