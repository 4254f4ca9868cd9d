using Communication;
using Game251;
using Games.Kit;

namespace Games.CampRoulette;

/// <summary>Where the machine was left.</summary>
public enum EPauseStatus
{
    NORMAL_GAME,
    BONUS_GAME,
    FREE_GAME,
    NONE,
}

/// <summary>A whole round as it travels.</summary>
/// <param name="Extras">Of the ten pools, before the round has won any.</param>
/// <param name="Boards">Row by row: the base board, then those of the free games.</param>
/// <param name="Awards">A byte for each turn of the main wheel, and one more after a turn of the small one.</param>
public sealed record GameBlock(IReadOnlyList<long> Extras, byte[][] Boards, EBonusCamp Camp, byte[] Awards);

/// <param name="Score">What had been shown of the win.</param>
public sealed record UnfinishedRound(EPauseStatus Status, int TotalBet, long Score, long Win, GameBlock Block);

/// <summary>
/// The messages of these games, for client, house and offline source:
/// <code>
/// block    [extras, 10 x 6][R][boards, R x 18], and if R is 2 or more: [camp][awards]
/// result   [20][money, 6][win, 6][block]
/// machine  [111][18, 2][board][0]
///          [111][18, 2][board][status][bet / 100, 2][score, 6][win, 6][block]
/// pools    [99][extras, 10 x 6]
/// </code>
/// </summary>
public static class Messages
{
    public const byte JPExtraAwardPacket = 99;
    public const int Cells = 18;

    private const int INIT_DATA_TO_BOARD_DATA_INDEX = 3;
    private const int WinAt = 7;

    public static Protocol Protocol { get; } = new();

    public static byte[] WriteResult(long money, long win, GameBlock block) =>
        BoardMessages.WriteResult(money, win, [Write(block)]);

    /// <summary>The money is skipped.</summary>
    public static (long Win, GameBlock Block) ReadResult(byte[] payload)
    {
        var data = new 封包解析(payload, WinAt);
        return (data.Get_Long(6), ReadBlock(payload[data.取得指標()..]));
    }

    public static byte[] WriteMachine(byte[] board, UnfinishedRound? round = null)
    {
        var data = new 封包解析();
        data.Add_Byte(Heads.Machine);
        data.Add_Bytes_含長度(board);
        data.Add_Byte((byte)(round?.Status ?? EPauseStatus.NORMAL_GAME));
        if (round == null)
            return data.ToByteArray();
        data.Add_UShort_2(ushort.CreateSaturating(round.TotalBet / Protocol.BetUnit));
        data.Add_ULong_6(round.Score);
        data.Add_ULong_6(round.Win);
        data.Add_Bytes(Write(round.Block));
        return data.ToByteArray();
    }

    /// <summary>The board is the idle one, or the base board of the unfinished round.</summary>
    public static (byte[] Board, UnfinishedRound? Round) ReadMachine(byte[] payload)
    {
        const int statusAt = INIT_DATA_TO_BOARD_DATA_INDEX + Cells;
        var status = (EPauseStatus)payload[statusAt];
        if (status == EPauseStatus.NORMAL_GAME)
            return (TournamentBoards.Mixed(payload[INIT_DATA_TO_BOARD_DATA_INDEX..statusAt]), null);
        var data = new 封包解析(payload, statusAt + 1);
        var (bet, score, win) = (data.Get_UShort_2() * Protocol.BetUnit, data.Get_Long(6), data.Get_Long(6));
        var block = ReadBlock(payload[data.取得指標()..]);
        return (block.Boards[0], new(status, bet, score, win, block));
    }

    public static byte[] WritePools(IEnumerable<long> extras) => [JPExtraAwardPacket, .. Write(extras)];

    public static long[] ReadPools(byte[] payload) => ReadExtras(new(payload, 1));

    private static IEnumerable<byte> Write(IEnumerable<long> extras) => extras.SelectMany(封包解析.數值轉byte_6);

    private static byte[] Write(GameBlock block)
    {
        byte[] bonus = block.Boards.Length > 1 ? [(byte)block.Camp, .. block.Awards] : [];
        return
        [
            .. Write(block.Extras),
            (byte)block.Boards.Length,
            .. block.Boards.SelectMany(board => board),
            .. bonus,
        ];
    }

    private static GameBlock ReadBlock(byte[] bytes)
    {
        var data = new 封包解析(bytes, 0);
        var extras = ReadExtras(data);
        var start = data.取得指標() + 1;
        var end = start + Math.Max(1, (int)bytes[start - 1]) * Cells;
        byte[][] boards = [.. bytes[start..end].Chunk(Cells)];
        return boards.Length == 1
            ? new(extras, boards, EBonusCamp.SUN, [])
            : new(extras, boards, bytes[end] == 0 ? EBonusCamp.SUN : EBonusCamp.MOON, bytes[(end + 1)..]);
    }

    private static long[] ReadExtras(封包解析 data) =>
        [.. Enumerable.Range(0, Pools.JP_TOTAL_COUNT).Select(_ => data.Get_Long(6))];
}
