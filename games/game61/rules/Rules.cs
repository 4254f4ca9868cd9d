using Games.Kit;

namespace Game61;

/// <param name="LineCount">The cells that pay, from the left.</param>
public readonly record struct SLineData(int LineIndex, int IconIndex, int LineCount);

/// <summary>
/// What three boards pay. Cells count board by board and reel by reel, from the top: 0 to 59. Symbols 0 to 2 are the gods,
/// each on the board of his number. The base bet is a hundredth of the total bet.
/// </summary>
public static class Rules
{
    public const int Game = 61;

    public const int WILD_ICON = 10;
    public const int DICE_ICON = 11;
    public const int Slot_Count = 10;

    public const int Boards = 3;
    public const int Reels = 5;
    public const int Rows = 4;
    public const int BoardCells = Reels * Rows;
    public const int Cells = Boards * BoardCells;

    /// <summary>Of either kind.</summary>
    public const int FeatureSpins = 5;

    private const int ShortestRun = 3;

    private static readonly List<int[]> Pays = Tables.Load<int>(Game, "pays.txt");

    /// <summary>The cells of each line on a board.</summary>
    public static int[][] m_LineMap { get; } =
    [.. Tables.Load<int>(Game, "lines.txt").Select(rows => rows.Select((row, reel) => reel * Rows + row).ToArray())];

    public static int LinesOn(int board) => board == 0 ? 40 : 30;

    public static IEnumerable<int> CellsOf(int board) => Enumerable.Range(board * BoardCells, BoardCells);

    /// <summary>Times the base bet.</summary>
    public static int Pay(enuGameType type, int icon, int length) =>
        length < ShortestRun ? 0 : Pays[icon][length - ShortestRun + (type == enuGameType.Normal ? 0 : 3)];

    /// <summary>The cell of each board's first die, or -1.</summary>
    public static int[] DiceCells(int[] icons) =>
        [
            .. Enumerable
                .Range(0, Boards)
                .Select(board => Array.IndexOf(icons, DICE_ICON, board * BoardCells, BoardCells)),
        ];

    /// <summary>One of a board's plain symbols: its god for 2, otherwise the number itself.</summary>
    public static int OnBoard(int icon, int board) => icon == 2 ? board : icon;

    /// <param name="wilds">Cells that count as wilds, whatever they show.</param>
    public static NormalGameData Count(enuGameType type, int[] icons, int baseBet, params int[] wilds)
    {
        Span<int> counted = [.. icons];
        foreach (var cell in wilds)
            counted[cell] = WILD_ICON;
        var (lines, pay) = (new List<SLineData>[Boards], 0L);
        for (var board = 0; board < Boards; board++)
        {
            lines[board] = [];
            for (var line = 0; line < LinesOn(board); line++)
                pay += GetLinePay(counted[(board * BoardCells)..], type, line, lines[board]);
        }
        return new(icons, lines, pay * baseBet);
    }

    /// <summary>A line that begins with three wilds or more pays twice: for them, and for the symbol that they lead to.</summary>
    private static int GetLinePay(ReadOnlySpan<int> board, enuGameType type, int line, List<SLineData> paid)
    {
        var cells = m_LineMap[line];
        var (icon, length, pay) = (board[cells[0]], 1, 0);
        if (icon == DICE_ICON)
            return 0;
        var hasWild = icon == WILD_ICON;
        for (; length < Reels; length++)
        {
            var next = board[cells[length]];
            if (next == WILD_ICON)
            {
                hasWild = true;
            }
            else if (icon == WILD_ICON && next != DICE_ICON)
            {
                PayRun();
                icon = next;
            }
            else if (next != icon)
            {
                break;
            }
        }
        PayRun();
        return pay;

        void PayRun()
        {
            if (length < ShortestRun)
                return;
            paid.Add(new(line, icon, length));
            pay += Pay(type, icon, length) * (type == enuGameType.Free && hasWild ? 2 : 1);
        }
    }
}
