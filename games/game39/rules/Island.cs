namespace Game39;

/// <summary>
/// The board: five columns of 3, 5, 4, 5 and 3 cells, counted column by column from the top left. The four special cells
/// round its middle have reels of their own.
/// </summary>
public static class Island
{
    public const int Cells = 20;
    public const int Columns = 5;

    public const int Wild = 9;
    public const int Bonus = 10;

    // what may stand on the special cells

    /// <summary>Two cells high, so it always fills both cells of the middle column.</summary>
    public const int TreeHouse = 21;
    public const int Genius = 22;
    public const int Totem = 23;

    /// <summary>The first of three wilds that multiply a line by 1, 2 and 3.</summary>
    public const int RateWild = 24;
    public const int BoneEye = 27;
    public const int Empty = 28;

    public static int[] SpecialCells { get; } = [5, 9, 10, 14];

    /// <summary>The other sixteen, by column.</summary>
    public static int[][] rowData { get; } =
    [
        [0, 1, 2],
        [3, 4, 6, 7],
        [8, 11],
        [12, 13, 15, 16],
        [17, 18, 19],
    ];

    public static int[] RegularCells { get; } = [.. rowData.SelectMany(cells => cells)];

    /// <summary>What a wild multiplies its lines by; 0 for any other icon.</summary>
    public static int RateOf(int icon) => icon is >= RateWild and < BoneEye ? icon - RateWild + 1 : 0;
}
