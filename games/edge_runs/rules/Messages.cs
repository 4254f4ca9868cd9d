using Communication;
using Games.Kit;
using static EdgeRuns.EdgeBoard;

namespace EdgeRuns;

/// <summary>
/// What client and house tell each other. A result is [20][money, 6][win, 6][boards, 18 each][255][turns, 2 each], and the
/// last two parts may be missing. A board has two icons in a byte, row by row, and then the numbers beside its edges.
/// </summary>
public static class Messages
{
    private const int BoardsAt = 13;
    private const int IconBytes = 10;
    private const byte BoardsEnd = 255;
    private static readonly int BoardLength = IconBytes + Edges.Length;

    public static Protocol Protocol { get; } = new();

    public static byte[] WriteBoard(NormalGameData board) =>
        [
            // the last icon stands in the high half of its byte
            .. HalfBytes.PackHighFirst([.. Sweep.Select(cell => board.m_GridIcon[cell]), 0]),
            .. board.m_Ratio.Select(ratio => (byte)ratio),
        ];

    /// <param name="boards">Each with the bytes of its turns behind it.</param>
    public static byte[] WriteResult(long money, long win, IReadOnlyList<byte[]> boards) =>
        [
            Protocol.Result,
            .. 封包解析.數值轉byte_6(money),
            .. 封包解析.數值轉byte_6(win),
            .. boards.SelectMany(board => board[..BoardLength]),
            BoardsEnd,
            .. boards.SelectMany(TurnsOf),
        ];

    /// <summary>The turns behind a board's own bytes.</summary>
    public static byte[] TurnsOf(byte[] board) => board[BoardLength..];

    /// <exception cref="FormatException">It ends within a board, or has an icon that doesn't exist.</exception>
    public static GameData ReadResult(byte[] payload, int totalBet)
    {
        var header = new 封包解析(payload, 1);
        var (money, win) = (header.Get_Long(6), header.Get_Long(6));
        List<NormalGameData> boards = [];
        var at = BoardsAt;
        do
        {
            boards.Add(ReadBoard(payload.AsSpan(at), totalBet));
            at += BoardLength;
        } while (at < payload.Length && payload[at] != BoardsEnd);
        var turns = payload.Skip(at + 1).Chunk(2).Where(turn => turn.Length == 2).ToArray();
        var supply = new Supply<(int, int)>(turns.Select(turn => ((int)turn[0], (int)turn[1])));
        foreach (var board in boards.Where(board => board.m_BonusIconsData.Length > 0))
            board.m_BonusData = BonusData.Play(supply);
        return new(money, win, [.. boards]) { HasBonus = turns.Length > 0 };
    }

    /// <param name="topRound">The most turns that a visit to the plate has brought this player.</param>
    public static byte[] WriteMachine(int number, int topRound, int[] icons) =>
        [
            Heads.Machine,
            .. 封包解析.數值轉byte_2(number),
            (byte)topRound,
            .. 封包解析.數值轉byte_2(Form.Count),
            .. Sweep.Select(cell => (byte)icons[cell]),
        ];

    public static (int Number, int TopRound, int[] Icons) ReadMachine(byte[] payload)
    {
        var header = new 封包解析(payload, 1);
        return (header.Get_UShort_2(), payload[3], ToCells([.. payload.Skip(6).Select(icon => (int)icon)]));
    }

    private static NormalGameData ReadBoard(ReadOnlySpan<byte> bytes, int totalBet)
    {
        if (bytes.Length < BoardLength)
            throw new FormatException($"A board has only {bytes.Length} bytes");
        var icons = HalfBytes.UnpackHighFirst([.. bytes[..IconBytes]], Form.Count + 1);
        int[] ratios = [.. bytes[IconBytes..BoardLength].ToArray().Select(ratio => (int)ratio)];
        return new(ToCells(icons), ratios, totalBet);
    }

    private static int[] ToCells(int[] byRows)
    {
        var icons = new int[Form.Count];
        foreach (var (place, cell) in Sweep.Index())
            icons[cell] =
                byRows[place] <= BoxIcon
                    ? byRows[place]
                    : throw new FormatException($"There is no icon {byRows[place]}");
        return icons;
    }
}
