using Games.Kit;

namespace Game22;

/// <summary>
/// The board of both games: twenty-five cubes in two rings round a middle one. Cells are numbered along the rings:
/// <code>
/// 15 14 13 12 11
///  0 16 23 22 10
///  1 17 24 21  9
///  2 18 19 20  8
///  3  4  5  6  7
/// </code>
/// </summary>
public static class Rings
{
    public const int Count = 25;
    public const int Side = 5;
    public const int Outer = 16;
    public const int Centre = 24;

    /// <summary>The last of the icons that pay; the first, the sun, is 0.</summary>
    public const int Earth = 5;

    public const int Wild = 6;
    public const int Bonus = 7;

    /// <summary>The emblems that the cubes of the second board bear until it opens, one for each column.</summary>
    public const int Emblem = 8;

    /// <summary>The cells row by row from the top left: the order in which messages tell them and new cubes come.</summary>
    public static readonly int[] m_iCubeContrast =
    [
        15,
        14,
        13,
        12,
        11,
        0,
        16,
        23,
        22,
        10,
        1,
        17,
        24,
        21,
        9,
        2,
        18,
        19,
        20,
        8,
        3,
        4,
        5,
        6,
        7,
    ];

    public static readonly Place[] Places =
    [
        .. Enumerable
            .Range(0, Count)
            .Select(cell => Array.IndexOf(m_iCubeContrast, cell))
            .Select(place => new Place(place % Side, place / Side)),
    ];

    public static readonly int[][] Neighbours =
    [
        .. Places.Select(place =>
            place
                .Beside.Where(it => it.Column is >= 0 and < Side && it.Row is >= 0 and < Side)
                .Select(it => m_iCubeContrast[it.Row * Side + it.Column])
                .ToArray()
        ),
    ];

    /// <summary>The sides of the outer ring, along which cubes slide away from the corner at the end.</summary>
    public static readonly int[][] Sides =
    [
        [0, 1, 2, 3],
        [4, 5, 6, 7],
        [8, 9, 10, 11],
        [12, 13, 14, 15],
    ];

    /// <summary>The inner ring moves on by two cells: a quarter turn with the clock.</summary>
    public static T[] TurnInner<T>(T[] board) => TurnInner(board, 2);

    /// <summary>The rings move by one cell, the outer one against the clock and the inner one with it.</summary>
    public static T[] TurnBoth<T>(T[] board)
    {
        var turned = TurnInner(board, 1);
        for (var cell = 0; cell < Outer; cell++)
            turned[(cell + 1) % Outer] = board[cell];
        return turned;
    }

    private static T[] TurnInner<T>(T[] board, int steps)
    {
        var turned = board.ToArray();
        const int length = Centre - Outer;
        for (var cell = 0; cell < length; cell++)
            turned[Outer + cell] = board[Outer + (cell + steps) % length];
        return turned;
    }
}
