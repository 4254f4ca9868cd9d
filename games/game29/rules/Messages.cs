using Communication;
using Games.Kit;

namespace Game29;

/// <summary>
/// The game's messages, for both of its sides:
/// <code>
/// machine  [11][machine, 2][unused, 2][a byte for each cell]
/// bet      [20][dark bet / 100, 4][light bet / 100, 4]
/// result   [20][money, 6][win, 6][count, 2][boards][awards, the last of them 0][free games]
/// board    14 half bytes, the high one first, and a byte for the last cell
/// </code>
/// Cells travel row by row. The base game's board comes first, then those of all free games, also of those whose side has no
/// bet. Each award of free games has a byte at the end: how many there are, and 100 more for the dark side.
/// </summary>
public static class Messages
{
    private const int CellCount = 15;
    private const int BoardBytes = 8;
    private const int BoardsAt = 15;
    private const int DarkGames = 100;

    private static readonly BoardShape Shape = new(5, 3, 1, 1);

    public static Protocol Protocol { get; } = new();

    public static byte[] WriteMachine(int[] board) => [11, 0, 1, 0, 0, .. ToRows(board).Select(icon => (byte)icon)];

    public static (int Number, int[] Board) ReadMachine(byte[] payload) =>
        (
            new 封包解析(payload, 1).Get_UShort_2(),
            ToColumns([.. payload[5..(5 + CellCount)].Select(icon => (int)icon)])
        );

    /// <summary>None for a request that is malformed.</summary>
    public static Stakes ReadBet(byte[] request)
    {
        if (request.Length != 9)
            return default;
        var data = new 封包解析(request, 1);
        return new(ReadSide(), ReadSide());

        int ReadSide() => (data.Get_int_4() & 0xFFFF) * Protocol.BetUnit;
    }

    public static byte[] WriteBoard(int[] board) => HalfBytes.PackHighFirst(ToRows(board));

    public static byte[] WriteAwards(IEnumerable<Award> awards) =>
        [
            .. awards.Select(award => (byte)award.Code),
            .. awards
                .Where(award => award.FreeGames > 0)
                .Select(award => (byte)(award.FreeGames + (award.Side == Side.Dark ? DarkGames : 0))),
        ];

    public static byte[] WriteResult(long money, Spin spin) =>
        [
            Protocol.Result,
            .. 封包解析.數值轉byte_6(money),
            .. 封包解析.數值轉byte_6(spin.Win),
            .. 封包解析.數值轉byte_2(spin.Rounds.Count - (spin.HasFeature ? 1 : 0)),
            .. spin.Rounds.SelectMany(round => round.Cells),
        ];

    public static int[] ReadBoard(byte[] bytes) => ToColumns(HalfBytes.UnpackHighFirst(bytes, CellCount));

    /// <summary>Who gets the free games of these awards, in turn.</summary>
    public static IEnumerable<Side> ReadSides(byte[] awards) => SplitAwards(awards).Groups.Select(SideOf);

    /// <summary>The server's win is skipped: the client counts it.</summary>
    public static Round ReadResult(byte[] payload, Stakes stakes)
    {
        var amounts = new 封包解析(payload, 1);
        var (money, _, count) = (amounts.Get_Long(6), amounts.Get_Long(6), amounts.Get_UShort_2());
        var awardsAt = BoardsAt + count * BoardBytes;
        var boards = new Queue<int[]>(payload[BoardsAt..awardsAt].Chunk(BoardBytes).Select(ReadBoard));
        var main = new MissionList(boards.Dequeue(), stakes);
        var (codes, groups) = SplitAwards(payload[awardsAt..]);
        var coming = new Queue<byte>(groups);
        return new(money, stakes, main, [.. codes.Select(ReadAward)])
        {
            HasBonus = codes.Length > 0,
            HasFreeGames = codes.Length > 0,
        };

        Award ReadAward(byte code)
        {
            var award = new Award(code);
            if (award.FreeGames == 0)
                return award;
            var group = coming.Dequeue();
            var side = SideOf(group);
            int[][] own =
            [
                .. Enumerable.Range(0, side == Side.Dark ? group - DarkGames : group).Select(_ => boards.Dequeue()),
            ];
            return award with
            {
                Side = side,
                Games = stakes.IsBet(side)
                    ? Array.ConvertAll(own, board => new MissionList(board, stakes.Only(side)))
                    : [],
            };
        }
    }

    private static Side SideOf(byte group) => group >= DarkGames ? Side.Dark : Side.Light;

    private static (byte[] Codes, byte[] Groups) SplitAwards(byte[] bytes)
    {
        var end = Array.IndexOf(bytes, (byte)Award.GameOver) + 1;
        return end == 0 ? (bytes, []) : (bytes[..end], bytes[end..]);
    }

    private static int[] ToColumns(int[] rows) => Shape.ToColumns(rows);

    private static int[] ToRows(int[] columns) =>
        [.. Shape.Form.PlacesByRows.Select(place => columns[Shape.Form.NumberOf(place)])];
}
