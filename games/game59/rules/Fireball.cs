namespace Game59;

/// <summary>The cells that the fireball of a free game can set alight: one, two neighbours or a square.</summary>
public static class Fireball
{
    /// <summary>By the pattern's key; cells 3 to 11 are those of the three middle reels.</summary>
    private static readonly int[][] Patterns =
    [
        [3],
        [6],
        [9],
        [4],
        [7],
        [10],
        [5],
        [8],
        [11],
        [3, 6],
        [6, 9],
        [3, 4],
        [6, 7],
        [9, 10],
        [4, 7],
        [7, 10],
        [4, 5],
        [7, 8],
        [10, 11],
        [5, 8],
        [8, 11],
        [3, 4, 6, 7],
        [6, 7, 9, 10],
        [4, 5, 7, 8],
        [7, 8, 10, 11],
    ];

    /// <summary>The key of each code that servers send.</summary>
    private static readonly int[] clientFireBallIndex =
    [
        0,
        3,
        6,
        1,
        4,
        7,
        2,
        5,
        8,
        11,
        16,
        12,
        17,
        13,
        18,
        9,
        14,
        19,
        10,
        15,
        20,
        21,
        23,
        22,
        24,
    ];

    public static int Count => Patterns.Length;

    public static int[] CellsOf(int key) => Patterns[key];

    public static int KeyOf(int code) =>
        code < Count
            ? clientFireBallIndex[code]
            : throw new FormatException($"There is no fireball {code}, only {Count} of them");
}
