namespace Game41;

/// <summary>
/// The great triangle: rows of 1, 3, 5, 7 and 9 cells, numbered row by row from the apex. Every second cell of a row stands
/// on its point.
/// </summary>
public static class Triangles
{
    public const int Rows = 5;
    public const int Count = Rows * Rows;

    /// <summary>The edges that two cells share, by their numbers: each row's upper edges first, then those inside the row.</summary>
    public static (int First, int Second)[] Lines { get; } = [.. Enumerable.Range(1, Rows - 1).SelectMany(LinesOf)];

    /// <summary>The cells beside each one: the one before it, the one after it, the one in the next row.</summary>
    public static int[][] Neighbours { get; } =
    [
        .. Enumerable
            .Range(0, Count)
            .Select(cell =>
                ((int[])[cell - 1, cell + 1, AcrossOf(cell)]).Where(other => GetLineIndex(cell, other) >= 0).ToArray()
            ),
    ];

    public static (int Row, int Position) PlaceOf(int cell)
    {
        var row = (int)MathF.Sqrt(cell);
        return (row, cell - row * row);
    }

    public static bool StandsOnPoint(int cell) => PlaceOf(cell).Position % 2 == 1;

    /// <returns>The number of the edge between two cells, in either order; -1 if they share none.</returns>
    public static int GetLineIndex(int cell, int other) =>
        Array.IndexOf(Lines, (Math.Min(cell, other), Math.Max(cell, other)));

    private static int AcrossOf(int cell)
    {
        var (row, position) = PlaceOf(cell);
        return position % 2 == 0 ? cell + 2 * row + 2 : cell - 2 * row;
    }

    private static IEnumerable<(int, int)> LinesOf(int row)
    {
        var first = row * row;
        for (var position = 1; position < 2 * row; position += 2)
            yield return (first + position - 2 * row, first + position);
        for (var position = 0; position < 2 * row; position++)
            yield return (first + position, first + position + 1);
    }
}
