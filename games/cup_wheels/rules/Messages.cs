using Communication;
using Engine;
using Games.Kit;
using Games.StayingWilds;

namespace Games.CupWheels;

/// <summary>
/// The messages of both games. Boards and tiles have a byte for each cell.
/// <code>
/// result   [20][money, 6][win, 6][tiles that break][cup level][wheel records][boards]
/// machine  [111][board][cup level][broken tiles][0][bet of the tiles, 4]
///          [111][board][cup level][broken tiles][1][bet / 100, 2][first win, 6][win, 6][wheel records][boards]
/// </code>
/// Servers may leave the bet of the tiles out, or send something of another length in its place, which is not read. A wheel
/// record is a <see cref="WGType"/> and its odds. The records end with a prize, or else with a 0.
/// </summary>
public static class Messages
{
    public const byte FreeGame = 0;
    public const byte WheelGame = 1;

    private const int WinAt = 7;
    private const int BetLength = 4;

    public static Protocol Protocol { get; } = new();

    /// <param name="play">The wheel records and the boards.</param>
    public static byte[] WriteResult(long money, long win, bool[] tiles, int cupLevel, byte[] play) =>
        [
            Protocol.Result,
            .. 封包解析.數值轉byte_6(money),
            .. 封包解析.數值轉byte_6(win),
            .. BytesOf(tiles),
            (byte)cupLevel,
            .. play,
        ];

    /// <param name="state">From <see cref="WriteFinished"/> or <see cref="WriteUnfinished"/>.</param>
    public static byte[] WriteMachine(byte[] board, int cupLevel, bool[] tiles, byte[] state) =>
        [Heads.Machine, .. board, (byte)cupLevel, .. BytesOf(tiles), .. state];

    public static byte[] WriteFinished(int betOfTiles) => [0, .. 封包解析.數值轉byte_4(betOfTiles)];

    public static byte[] WriteUnfinished(int totalBet, long firstWin, long win, byte[] play) =>
        [
            1,
            .. 封包解析.數值轉byte_2(ushort.CreateSaturating(totalBet / Protocol.BetUnit)),
            .. 封包解析.數值轉byte_6(firstWin),
            .. 封包解析.數值轉byte_6(win),
            .. play,
        ];

    public static byte[] WriteWheel(IReadOnlyList<WheelRound> spins) =>
        [
            .. spins.SelectMany(spin => (byte[])[(byte)spin.g_WGType, (byte)spin.g_iAwardOdds]),
            .. spins is [.., { g_WGType: WGType.Normal }] ? [] : (byte[])[(byte)WGType.None],
        ];

    /// <param name="report">Told of a board that is cut short.</param>
    public static CupResult ParseNewGameData(
        byte[] payload,
        GameData rules,
        int totalBet,
        Action<Exception>? report = null
    )
    {
        var data = new 封包解析(payload, WinAt);
        var (win, tiles, level) = (data.Get_Long(6), ReadTiles(data), ReadLevel(data));
        var wheel = CheckWheelGame(data, payload.Length, level);
        var rounds = rules.ProcessByteToRoundData(ReadBoards(payload[data.取得指標()..], report), totalBet);
        return new(win, rounds, tiles, level, wheel)
        {
            HasBonus = wheel.Count > 0,
            HasFreeGames = rounds[0].g_bHasFreeGame,
        };
    }

    /// <returns>
    /// The unfinished spin and its bet. Otherwise the spin has one board, and the bet is that with which the tiles were broken,
    /// or 0.
    /// </returns>
    public static (CupResult Spin, int TotalBet) ParseInitialDataToBoard(
        byte[] payload,
        GameData rules,
        Action<Exception>? report = null
    )
    {
        var data = new 封包解析(payload, 1 + Rules.Cells);
        var (level, tiles) = (ReadLevel(data), ReadTiles(data));
        if (!data.Get_Bool())
        {
            var rounds = rules.ProcessByteToRoundData([payload[1..(1 + Rules.Cells)]], 0);
            var hasBet = payload.Length == data.取得指標() + BetLength;
            return (new(0, rounds, tiles, level, []), hasBet ? data.Get_int_4() : 0);
        }
        var (bet, firstWin, win) = (data.Get_UShort_2() * Protocol.BetUnit, data.Get_Long(6), data.Get_Long(6));
        var wheel = CheckWheelGame(data, payload.Length, level);
        var boards = payload[data.取得指標()..];
        if (boards.Length % Rules.Cells != 0)
            Log.Error("上一局盤面取得錯誤!!");
        return (
            new(win, rules.ProcessByteToRoundData(ReadBoards(boards, report), bet), tiles, level, wheel)
            {
                g_lFirstRoundScore = firstWin,
            },
            bet
        );
    }

    private static byte[] BytesOf(bool[] flags) => Array.ConvertAll(flags, flag => flag ? (byte)1 : (byte)0);

    private static bool[] ReadTiles(封包解析 data) =>
        [.. Enumerable.Range(0, Rules.Cells).Select(_ => data.Get_Bool())];

    private static int ReadLevel(封包解析 data) =>
        data.Get_Byte() is >= 1 and <= Rules.Levels and var level
            ? level
            : throw new FormatException("No such cup level");

    /// <summary>A list that lacks its end stops short of the last board.</summary>
    private static List<WheelRound> CheckWheelGame(封包解析 data, int length, int cupLevel)
    {
        var spins = new List<WheelRound>();
        var level = Rules.SetWGLevel(cupLevel);
        while (length - data.取得指標() > Rules.Cells && (WGType)data.Get_Byte() is not WGType.None and var type)
        {
            spins.Add(new(type > WGType.Normal ? WGType.Normal : type, level, data.Get_Byte()));
            if (type >= WGType.Normal)
                break;
            if (type == WGType.Upgrade)
                level = Math.Min(level + 1, Rules.Levels);
        }
        return spins;
    }

    /// <summary>A board that is cut short is reported and dropped; those before it are played.</summary>
    private static byte[][] ReadBoards(byte[] bytes, Action<Exception>? report)
    {
        if (bytes.Length > 0 && bytes.Length % Rules.Cells == 0)
            return [.. bytes.Chunk(Rules.Cells)];
        var fault = new FormatException("Game234解析盤面失敗：" + string.Join(',', bytes));
        report?.Invoke(fault);
        if (bytes.Length < Rules.Cells)
            throw fault;
        Log.Error(fault, "Reading boards");
        return [.. bytes.Chunk(Rules.Cells).SkipLast(1)];
    }
}
