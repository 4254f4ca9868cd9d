using Games.Kit;
using static Game73.enuRatioKind;

namespace Game73;

/// <summary>The rows of the pay table. The first nine are the symbols, from the highest to the lowest.</summary>
public enum enuRatioKind
{
    SevenBlue,
    SevenRed,
    Bar,
    Star,
    Bell,
    Watermelon,
    Grape,
    Orange,
    Litchi,
    SevenAny,
    AllDifferent,
}

/// <summary>Wins that are shown together: those of the lines, those of symbols anywhere, or that of the whole board.</summary>
public sealed record WinRecord(long Score, int[] Cells, int[] Lines, enuRatioKind? OverAll = null);

/// <summary>Cells that win together.</summary>
/// <param name="g_iLineIndex">-1 for symbols that stand anywhere.</param>
public sealed record LineData(enuRatioKind Kind, int[] g_iWinIndex, int g_iLineIndex);

/// <summary>A round and the rules that count it. The nine cells are numbered in reading order.</summary>
public sealed record GameData(long? Win, int[] Board, WinRecord[] Records) : RoundResult(Win)
{
    public const int Cells = 9;
    public const int Symbols = 9;

    /// <summary>Pays are counted in so many parts of the total bet.</summary>
    public const int BetUnit = 80;

    public static readonly int[][] m_LineMap = LineRules.OfNineCells;

    private static readonly List<int[]> m_RatioMap = Tables.Load<int>(73, "pays.txt");
    private static readonly int[] AllCells = [.. Enumerable.Range(0, Cells)];

    /// <summary>The player's money, once the server has closed the round.</summary>
    public long? PlayerGold { get; init; }

    public static int LinePay(enuRatioKind kind) => m_RatioMap[(int)kind][0];

    /// <summary>For so many anywhere; nine are the whole board.</summary>
    public static int CountPay(enuRatioKind kind, int count) => count < 3 ? 0 : m_RatioMap[(int)kind][count - 2];

    /// <summary>What all these icons are, if they agree.</summary>
    public static enuRatioKind? KindOf(ReadOnlySpan<int> icons) =>
        !icons.ContainsAnyExcept(icons[0]) ? (enuRatioKind)icons[0]
        : !icons.ContainsAnyExcept((int)SevenBlue, (int)SevenRed) ? SevenAny
        : null;

    /// <summary>Only the last cell is missing for a whole board.</summary>
    public static bool HasForecast(int[] board) => KindOf(board.AsSpan(0, Cells - 1)) != null;

    /// <summary>The whole board's record alone; or that of the lines and then that of the symbols anywhere.</summary>
    public static WinRecord[] CheckSlotGame(int[] board, int totalBet)
    {
        long unit = totalBet / BetUnit;
        WinRecord[] records = (board.Distinct().Count() == Cells ? AllDifferent : KindOf(board)) is { } kind
            ? [new(CountPay(kind, Cells) * unit, AllCells, [], kind)]
            :
            [
                Join([.. Lines(board)], line => LinePay(line.Kind) * unit),
                Join([.. AnyCounts(board)], group => CountPay(group.Kind, group.g_iWinIndex.Length) * unit),
            ];
        return Array.FindAll(records, record => record.Score > 0);
    }

    /// <summary>What is shown by turns until the next spin: the sevens, the other symbols, the lines.</summary>
    public static LineData[] LoopGroups(int[] board) =>
        [.. AnyCounts(board).OrderBy(group => group.Kind != SevenAny), .. Lines(board)];

    private static IEnumerable<LineData> Lines(int[] board)
    {
        foreach (var (line, cells) in m_LineMap.Index())
            if (KindOf([board[cells[0]], board[cells[1]], board[cells[2]]]) is { } kind)
                yield return new(kind, cells, line);
    }

    /// <summary>Anywhere, sevens count together whatever their colours.</summary>
    private static IEnumerable<LineData> AnyCounts(int[] board)
    {
        for (var kind = Bar; kind <= SevenAny; kind++)
        {
            var count = kind == SevenAny ? board.Count(IsSeven) : board.AsSpan().Count((int)kind);
            if (CountPay(kind, count) > 0)
                yield return new(kind, CellsOf(board, kind), -1);
        }
    }

    private static int[] CellsOf(int[] board, enuRatioKind kind) =>
        Array.FindAll(AllCells, cell => kind == SevenAny ? IsSeven(board[cell]) : board[cell] == (int)kind);

    private static bool IsSeven(int icon) => icon <= (int)SevenRed;

    private static WinRecord Join(LineData[] wins, Func<LineData, long> pay) =>
        new(
            wins.Sum(pay),
            [.. wins.SelectMany(win => win.g_iWinIndex).Distinct().Order()],
            [.. wins.Select(win => win.g_iLineIndex).Where(line => line >= 0)]
        );
}
