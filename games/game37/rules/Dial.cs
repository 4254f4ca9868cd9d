using Games.Kit;

namespace Game37;

/// <summary>
/// The rings, which five lines cross from the middle outwards, their gems and what they pay. A board is what the lines
/// show: ring by ring from the innermost, and on each ring from the leftmost line.
/// </summary>
public static class Dial
{
    public const int Lines = 5;

    public const int Rings = 5;

    /// <summary>The outermost ring is locked until the bonus game.</summary>
    public const int OpenRings = 4;

    public const int Wild = 5;

    private static readonly List<int[]> score = Tables.Load<int>(37, "pays.txt");

    /// <summary>Of each ring, the places that stand on the lines. New gems come in at place 0.</summary>
    private static readonly int[][] rollIndex =
    [
        [0, 1, 2, 3, 4],
        [1, 3, 5, 7, 9],
        [1, 4, 7, 10, 13],
        [2, 6, 10, 14, 18],
        [2, 7, 12, 17, 22],
    ];

    public static int LengthOf(int ring) => 5 * ring + 5 + ring % 2;

    /// <summary>The place of a ring that stands on a line.</summary>
    public static int PlaceOf(int ring, int line) => rollIndex[ring][line];

    /// <summary>In tenths of the total bet, for three gems or more of a colour on one line.</summary>
    public static int PayOf(int gem, int count) => score[gem][count - 3];
}
