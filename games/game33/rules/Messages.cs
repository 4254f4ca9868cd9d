using Communication;
using Games.Kit;

namespace Game33;

/// <summary>
/// The game's messages, for both of its sides.
/// <code>
/// bet      [21][total bet / 100, 4]
/// result   [21][money, 6][win, 6][boards, 10 each: the spin, then the mermaid's runs]
/// refusal  [20]
/// end      [22] and [45] after a mermaid's runs, answered by
/// history  [22][rounds between the mermaids' visits, 10 x 2]
/// machine  [111][number, 2][history, 20][a byte for each cell]
/// </code>
/// A board has half a byte for each cell, the first in the high half, with the icon's number and 1 more; 0 is no icon.
/// </summary>
public static class Messages
{
    public const byte History = 22;
    public const byte JackpotEnd = 45;
    public const int HistoryLength = 10;

    private const int BoardsAt = 13;
    private const int BoardBytes = 10;

    public static Protocol Protocol { get; } = new(Bet: 21, Result: 21, Refusal: 20);

    public static byte[] WriteBoard(int[] icons) => HalfBytes.PackHighFirst(icons.Select(icon => icon + 1));

    /// <summary>A last board that lacks up to four bytes counts, with no icons in their place.</summary>
    /// <exception cref="FormatException">There is no board.</exception>
    public static GameData ReadResult(byte[] payload, long totalBet)
    {
        var count = (payload.Length - BoardsAt + 4) / BoardBytes;
        if (count < 1)
            throw new FormatException("盤面結果封包長度有誤!");
        var amounts = new 封包解析(payload, 1);
        var (money, win) = (amounts.Get_Long(6), amounts.Get_Long(6));
        var missions = Enumerable.Range(0, count).Select(number => ReadMission(payload, number, totalBet));
        return new(win, money, [.. missions]) { HasBonus = count > 1 };
    }

    /// <summary>The bytes of a result that leave a cell without an icon: their places among the boards, and their values.</summary>
    public static IEnumerable<(int Place, byte Value)> FindGaps(byte[] payload) =>
        payload
            .Skip(BoardsAt)
            .Select((value, place) => (place, value))
            .Where(it => it.place % BoardBytes < BoardBytes - 1 && (it.value >> 4 == 0 || (it.value & 0xF) == 0));

    public static byte[] WriteMachine(int number, int[] history, int[] board) =>
        [Heads.Machine, .. 封包解析.數值轉byte_2(number), .. WriteCounts(history), .. board.Select(icon => (byte)icon)];

    public static (int Number, int[] History, int[] Board) ReadMachine(byte[] payload)
    {
        var data = new 封包解析(payload, 1);
        var number = data.Get_UShort_2();
        int[] history = [.. Enumerable.Range(0, HistoryLength).Select(_ => (int)data.Get_UShort_2())];
        return (number, history, [.. Enumerable.Range(0, Court.Form.Count).Select(_ => (int)data.Get_Byte())]);
    }

    public static byte[] WriteHistory(int[] history) => [History, .. WriteCounts(history)];

    public static int[] ReadHistory(byte[] payload)
    {
        var data = new 封包解析(payload, 1);
        return [.. Enumerable.Range(0, HistoryLength).Select(_ => (int)data.Get_UShort_2())];
    }

    private static IEnumerable<byte> WriteCounts(int[] history) =>
        history.SelectMany(count => 封包解析.數值轉byte_2(Math.Min(count, ushort.MaxValue)));

    private static Mission ReadMission(byte[] payload, int number, long totalBet)
    {
        byte[] bytes = [.. payload.Skip(BoardsAt + number * BoardBytes).Take(BoardBytes)];
        // the high half of the last byte means nothing
        int[] board = [.. HalfBytes.UnpackHighFirst(bytes, Court.Form.Count).Select(code => (code & 0xF) - 1)];
        var run =
            number == 0 ? eRunType.eCommon
            : board[Court.SeatsOf(Court.RedMermaid)[0]] == Court.RedMermaid ? eRunType.eBonusRed
            : board[Court.SeatsOf(Court.GoldMermaid)[0]] == Court.GoldMermaid ? eRunType.eBonusGold
            : eRunType.eCommon;
        return new(board, run, ScoreMachine.countScore(board, totalBet, isBonus: number > 0));
    }
}
