using Communication;
using Games.Kit;

namespace Game28;

/// <summary>
/// The game's messages, for both of its sides. Boards are sent row by row.
/// <code>
/// bet      [21][total bet / 10, 4]
/// result   [21][unused, 3][win, 6][money, 6][steps]
/// step     [unused][a byte for each cell: its suit, and 10 more if it wins][win in parts of the bet, 2]
/// refusal  [20]
/// machine  [111][number, 2][a byte for each cell][unused, 6 x 3]
/// </code>
/// </summary>
public static class Messages
{
    private const int Marked = 10;
    private const int StepBytes = 19;
    private const int StepsAt = 16;
    private const int BoardAt = 3;

    /// <summary>The order in which cells are sent.</summary>
    private static readonly int[] ByRows = [.. Plate.Form.PlacesByRows.Select(Plate.Form.NumberOf)];

    /// <summary>A bet is counted in as many parts as there are lines.</summary>
    public static Protocol Protocol { get; } = new(Bet: 21, Result: 21, Refusal: 20, BetUnit: Plate.Lines.Length);

    public static byte[] WriteResult(long money, long win, IEnumerable<byte[]> steps) =>
        [
            Protocol.Result,
            .. new byte[3],
            .. 封包解析.數值轉byte_6(win),
            .. 封包解析.數值轉byte_6(money),
            .. steps.SelectMany(step => step),
        ];

    public static byte[] WriteStep(Step step) =>
        [
            0,
            .. ByRows.Select(cell => (byte)(step.Kinds[cell] + (step.Marks[cell] ? Marked : 0))),
            .. 封包解析.數值轉byte_2(step.Pay),
        ];

    /// <exception cref="FormatException">The steps end before the round does.</exception>
    public static Lottery ReadResult(byte[] payload, long totalBet)
    {
        var amounts = new 封包解析(payload, 4);
        var (win, money) = (amounts.Get_Long(6), amounts.Get_Long(6));
        var list = payload[StepsAt..];
        var number = 0;
        var steps = Step.PlayAll(act => ReadStep(list, ++number, act));
        return new(win, money, steps, totalBet / Protocol.BetUnit) { HasBonus = steps[^1].Act > 0 };
    }

    public static byte[] WriteMachine(int number, int[] kinds) =>
        [Heads.Machine, .. 封包解析.數值轉byte_2(number), .. ByRows.Select(cell => (byte)kinds[cell]), .. new byte[18]];

    public static (int Number, int[] Kinds) ReadMachine(byte[] payload) =>
        (
            new 封包解析(payload, 1).Get_UShort_2(),
            ToColumns(payload[BoardAt..(BoardAt + ByRows.Length)], cell => cell % Marked)
        );

    /// <param name="number">Counted from 1.</param>
    private static Step ReadStep(byte[] list, int number, int act)
    {
        if (list.Length < StepBytes * number)
            throw new FormatException($"封包錯誤 {StepBytes * number} {list.Length}");
        var step = list[(StepBytes * (number - 1))..(StepBytes * number)];
        var cells = step[1..(1 + ByRows.Length)];
        return new(
            ToColumns(cells, cell => cell % Marked),
            ToColumns(cells, cell => cell >= Marked),
            new 封包解析(step, StepBytes - 2).Get_UShort_2(),
            act
        );
    }

    private static T[] ToColumns<T>(byte[] cells, Func<byte, T> read)
    {
        var board = new T[ByRows.Length];
        foreach (var (at, cell) in ByRows.Index())
            board[cell] = read(cells[at]);
        return board;
    }
}
