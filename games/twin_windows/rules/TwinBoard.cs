using Games.Kit;

namespace TwinWindows;

/// <summary>
/// A broad window of four rows and a tall one of twelve. Cells count reel by reel from the top: 0 to 19 in the left
/// window, 20 to 79 in the right one.
/// </summary>
public static class TwinBoard
{
    public const int IconCount = 13;

    /// <summary>The icons below this one are the two characters, each a picture as tall as its reel.</summary>
    public const int FirstPlainIcon = 2;

    /// <summary>From here on icons stand on no line: they open free games and the bonus.</summary>
    public const int FirstScatter = 11;

    public const int Reels = 5;
    public const int LeftRows = 4;
    public const int RightRows = 12;
    public const int LeftCells = Reels * LeftRows;
    public const int Cells = LeftCells + Reels * RightRows;

    /// <summary>The cells of each line.</summary>
    public static IReadOnlyList<int[]> Lines { get; } =
    [
        // the table has the row on each reel
        .. Tables
            .Parse<int>(Tables.Read("twin_windows/tables/lines.txt"))
            .Select((rows, line) => rows.Select((row, reel) => Cell(IsRightLine(line), reel, row)).ToArray()),
    ];

    public static bool IsRightLine(int line) => line % 4 != 0;

    public static int Cell(bool isRight, int reel, int row) =>
        isRight ? LeftCells + reel * RightRows + row : reel * LeftRows + row;

    public static int[] CellsOf(int[] icons, int icon) =>
        [.. Enumerable.Range(0, Cells).Where(cell => icons[cell] == icon)];

    /// <summary>Each reel shows a character from head to foot or none, and one stands in the left window.</summary>
    public static bool IsGoodStart(int[] icons) =>
        icons[..LeftCells].Min() < FirstPlainIcon
        && icons
            .Index()
            .GroupBy(cell => StripOf(cell.Index), cell => cell.Item)
            .All(strip => strip.Min() >= FirstPlainIcon || strip.Distinct().Count() == 1);

    /// <summary>0 to 4 for the left window's reels, 5 to 9 for the right one's.</summary>
    public static int StripOf(int cell) => cell < LeftCells ? cell / LeftRows : Reels + (cell - LeftCells) / RightRows;
}
