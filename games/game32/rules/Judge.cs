using Games.Kit;

namespace Game32;

/// <summary>What a board wins. Cells are numbered row by row, icons from 1 to 9.</summary>
public static class Judge
{
    public const int Game = 32;
    public const int Columns = 5;
    public const int Rows = 3;
    public const int Cells = Columns * Rows;
    public const int Icons = 9;
    public const int Wild = 1;

    /// <summary>A bet is so many line bets.</summary>
    public const int Lines = 9;

    /// <summary>Pay as an icon of its own for a board of 4, 5 and 6 alone.</summary>
    public const int FullGarage = 10;

    /// <summary>The same for 7, 8 and 9.</summary>
    public const int FullTattoo = 11;

    private const int Shortest = 3;

    private static readonly List<int[]> pays = Tables.Load<int>(Game, "pays.txt");

    /// <summary>The cells of each line, from the left.</summary>
    public static List<int[]> lineFieldMap { get; } = Tables.Load<int>(Game, "lines.txt");

    /// <summary>In line bets.</summary>
    public static int RatingScore(int icon, int count) =>
        icon switch
        {
            FullGarage => 200,
            FullTattoo => 100,
            _ => count < Shortest ? 0 : pays[icon - 1][count - Shortest],
        };

    /// <summary>All wins of a board in the order in which they are shown.</summary>
    public static LineData[] Examine(int[] board) =>
        [
            .. CheckFull(board),
            .. lineFieldMap.SelectMany((cells, line) => ExameLine(line, Array.ConvertAll(cells, cell => board[cell]))),
        ];

    /// <summary>How many games on the ring the runs of wilds open: one for three in a row, two for four.</summary>
    public static int BonusTimes(IEnumerable<LineData> wins) =>
        wins.Where(win => win.IsWildRun).Sum(run => run.conti - Shortest + 1);

    /// <summary>Either end of a line pays by itself, and a wild counts for both.</summary>
    /// <param name="icons">From the left.</param>
    public static IEnumerable<LineData> ExameLine(int line, int[] icons)
    {
        int[] reversed = [.. icons.Reverse()];
        var (leading, trailing) = (LeadingWilds(icons), LeadingWilds(reversed));
        if (Math.Max(leading, trailing) is (Shortest or Shortest + 1) and var wilds)
            yield return new(0, line, Wild, wilds, leading > trailing);

        var (left, right) = (RunOf(icons), RunOf(reversed));
        // a run of one icon that both ends see pays once, and five alike count from the right
        if (
            (left.Icon != right.Icon || left.Count > right.Count) && RatingScore(left.Icon, left.Count) is > 0 and var a
        )
            yield return new(a, line, left.Icon, left.Count, leftCount: true);
        if (
            (left.Icon != right.Icon || left.Count <= right.Count)
            && RatingScore(right.Icon, right.Count) is > 0 and var b
        )
            yield return new(b, line, right.Icon, right.Count, leftCount: false);
    }

    private static IEnumerable<LineData> CheckFull(int[] board)
    {
        int[] kinds = [.. board.Distinct().Order()];
        if (kinds is [4, 5, 6])
            yield return new(RatingScore(FullGarage, Cells), 0, FullGarage, 0, leftCount: false);
        else if (kinds is [7, 8, 9])
            yield return new(RatingScore(FullTattoo, Cells), 0, FullTattoo, 0, leftCount: false);
    }

    private static int LeadingWilds(int[] icons) => icons.TakeWhile(icon => icon == Wild).Count();

    /// <summary>A run takes the first icon that is no wild.</summary>
    private static (int Icon, int Count) RunOf(int[] icons)
    {
        var kind = Array.Find(icons, icon => icon != Wild);
        return kind == 0 ? (Wild, icons.Length) : (kind, icons.TakeWhile(icon => icon == kind || icon == Wild).Count());
    }
}
