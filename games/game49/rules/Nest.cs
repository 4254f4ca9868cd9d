namespace Game49;

/// <summary>
/// The board: two reels of three cells on either side, and between them the nest, sixteen cells that each spin by themselves.
/// <code>
///            6  7  8  9
/// 0  3      10 11 12 13      22 25
/// 1  4      14 15 16 17      23 26
/// 2  5      18 19 20 21      24 27
/// </code>
/// </summary>
public static class Nest
{
    public const int Cells = 28;

    /// <summary>The nest's first cell. Places in the nest are counted from it, row by row.</summary>
    public const int First = 6;

    public const int Size = 16;

    /// <summary>The last goal of the free games: the four cells in the middle, as one. This is the first of them.</summary>
    public const int Heart = 5;

    /// <summary>The ways run through these five.</summary>
    public static readonly int[][] Reels =
    [
        [0, 1, 2],
        [3, 4, 5],
        [.. Enumerable.Range(First, Size)],
        [22, 23, 24],
        [25, 26, 27],
    ];

    /// <summary>Places along the spiral from the upper left corner inwards: so messages send the nest.</summary>
    public static readonly int[] Spiral = [0, 1, 2, 3, 7, 11, 15, 14, 13, 12, 8, 4, 5, 6, 10, 9];

    /// <summary>The place that each free game aims at; after the last one all begins anew.</summary>
    public static readonly int[] Goals = Spiral[..13];

    /// <summary>The places that a goal covers.</summary>
    public static readonly int[] HeartPlaces = [5, 6, 9, 10];

    public static bool IsInside(int cell) => cell is >= First and < First + Size;

    /// <summary>The goal of a free game, counted from 0.</summary>
    public static int GoalOf(int game) => Goals[game % Goals.Length];
}
