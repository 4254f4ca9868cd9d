namespace Game34;

/// <summary>Six reels of two to seven cells, numbered reel by reel from the top, and which cells follow each other.</summary>
public static class Board
{
    public const int Reels = 6;
    public const int Cells = 27;

    public const int Snake = 0;
    public const int Horse = 9;
    public const int Bonus = 10;

    /// <summary>The cells of each reel.</summary>
    public static readonly int[][] m_DataMap =
    [
        .. Enumerable.Range(0, Reels).Select(reel => Enumerable.Range(reel * (reel + 3) / 2, reel + 2).ToArray()),
    ];

    private static readonly int[] ReelsOfCells = [.. m_DataMap.SelectMany((cells, reel) => cells.Select(_ => reel))];

    private static readonly int[][] Forwards = [.. Enumerable.Range(0, Cells).Select(FindNext)];

    private static readonly int[][] Backwards =
    [
        .. Enumerable
            .Range(0, Cells)
            .Select(cell => Enumerable.Range(0, Cells).Where(other => Forwards[other].Contains(cell)).ToArray()),
    ];

    public static int ReelOf(int cell) => ReelsOfCells[cell];

    public static int RowOf(int cell) => cell - m_DataMap[ReelOf(cell)][0];

    /// <summary>Where a line may go on: towards the long reel, or in a bonus round away from it.</summary>
    public static int[] Next(int cell, bool isBonus) => (isBonus ? Backwards : Forwards)[cell];

    /// <summary>In a bonus round a snake makes a whole reel wild, except the outer ones.</summary>
    public static bool IsSnakeReel(int[] icons, int reel) =>
        reel is > 0 and < Reels - 1 && icons.AsSpan(m_DataMap[reel][0], reel + 2).Contains(Snake);

    private static int[] FindNext(int cell) =>
        ReelOf(cell) switch
        {
            Reels - 1 => [],
            < 2 and var reel => m_DataMap[reel + 1],
            var reel => m_DataMap[reel + 1][RowOf(cell)..(RowOf(cell) + 2)],
        };
}
