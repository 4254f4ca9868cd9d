namespace Game49;

/// <summary>What one symbol wins on a board: the product of its cells on each reel, from the left on.</summary>
/// <param name="Symbol">0 to 7.</param>
/// <param name="Length">So many reels.</param>
/// <param name="Cells">All that match, wilds among them.</param>
public sealed record CWinLineItem(int Symbol, int Length, long Ways, int[] Cells, long Win)
{
    /// <summary>Of one way over three, four and five reels, in hundredths of the total bet.</summary>
    private static readonly int[][] Pays =
    [
        [60, 120, 240],
        [48, 90, 180],
        [40, 80, 150],
        [30, 60, 120],
        [26, 50, 100],
        [14, 26, 50],
        [10, 20, 40],
        [8, 16, 30],
    ];

    public static int PayOf(int symbol, int length) => length < 3 ? 0 : Pays[symbol][length - 3];
}
