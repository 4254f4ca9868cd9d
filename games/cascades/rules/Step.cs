using Games.Kit;

namespace Cascades;

/// <summary>One board of a cascade, and what follows from it. Cells count row by row from the top left.</summary>
public abstract class Step(Face[] faces)
{
    public const int Columns = 5;
    public const int CellCount = 15;

    /// <summary>The order in which cells are filled: from the bottom row up.</summary>
    public static readonly int[] m_IconsIndex = [10, 11, 12, 13, 14, 5, 6, 7, 8, 9, 0, 1, 2, 3, 4];

    /// <summary>The cells of each reel, from the bottom.</summary>
    protected static readonly int[][] Reels =
    [
        .. m_IconsIndex[..Columns].Select(bottom => (int[])[bottom, bottom - Columns, bottom - 2 * Columns]),
    ];

    private static readonly Cascade Board = new(Reels, m_IconsIndex);

    public Face[] Faces => faces;

    /// <summary>In money.</summary>
    public long m_iScore { get; protected init; }

    /// <summary>The cells that are emptied after it.</summary>
    public bool[] m_IsExplode { get; } = new bool[CellCount];

    /// <summary>Plays a board until nothing explodes any more.</summary>
    public static List<T> Play<T>(Func<int, Face> next, Func<Face[], T> judge)
        where T : Step => Board.Play(next, judge, step => step.m_IsExplode);
}
