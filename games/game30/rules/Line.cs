namespace Game30;

/// <summary>Balls of one colour in a row that burst together.</summary>
/// <param name="m_iLinePos">Its place among <see cref="All"/>.</param>
/// <param name="m_iStartPos">The first cell.</param>
/// <param name="m_iColor">What each ball is worth, too.</param>
public sealed record Line(int m_iLinePos, int m_iStartPos, int m_iAmount, int m_iColor, long m_iScore)
{
    public const int Least = 3;

    /// <summary>The cells of all lines: rows, columns, then diagonals that fall to the left and to the right.</summary>
    public static readonly int[][] All =
    [
        .. Lay(step: 1, 0, 6, 12, 18, 24, 30),
        .. Lay(step: 6, 0, 1, 2, 3, 4, 5),
        .. Lay(step: 5, 2, 3, 4, 5, 11, 17, 23),
        .. Lay(step: 7, 18, 12, 6, 0, 1, 2, 3),
    ];

    public IEnumerable<int> Cells => All[m_iLinePos].SkipWhile(cell => cell != m_iStartPos).Take(m_iAmount);

    public static long WinOf(int color, int amount, long bet) => color * amount * bet / 10;

    /// <summary>White balls and empty cells form no line. One line may hold two.</summary>
    public static Line[] Find(int[] colors, long bet)
    {
        List<Line> found = [];
        foreach (var (number, cells) in All.Index())
            for (int first = 0, next; first < cells.Length; first = next)
            {
                var color = colors[cells[first]];
                for (next = first + 1; next < cells.Length && colors[cells[next]] == color; )
                    next++;
                if (color != Step.White && next - first >= Least)
                    found.Add(new(number, cells[first], next - first, color, WinOf(color, next - first, bet)));
            }
        return [.. found];
    }

    /// <summary>Those of one direction; the diagonals are shorter towards the corners.</summary>
    private static IEnumerable<int[]> Lay(int step, params int[] starts) =>
        starts.Select(
            (start, number) =>
                Enumerable
                    .Range(0, step is 1 or 6 ? 6 : 6 - Math.Abs(3 - number))
                    .Select(place => start + place * step)
                    .ToArray()
        );
}
