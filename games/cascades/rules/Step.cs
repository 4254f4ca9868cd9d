using Games.Kit;

namespace Cascades;

/// <summary>One board of a cascade, and what follows from it. Cells count row by row from the top left.</summary>
public abstract class Step(Face[] faces)
{
    public const int Columns = 5;
    public const int CellCount = 15;

    /// <summary>The order in which cells are filled: from the bottom row up.</summary>
    public static readonly int[] m_IconsIndex = [10, 11, 12, 13, 14, 5, 6, 7, 8, 9, 0, 1, 2, 3, 4];

    public Face[] Faces => faces;

    /// <summary>In money.</summary>
    public long m_iScore { get; protected init; }

    /// <summary>The cells that are emptied after it.</summary>
    public bool[] m_IsExplode { get; } = new bool[CellCount];

    /// <summary>Fills a board and evaluates it, and again after every drop, until nothing explodes.</summary>
    /// <param name="before">What stood on the board before.</param>
    /// <param name="next">What comes into an empty cell; none lets it show what it showed last.</param>
    public static List<T> Cascade<T>(Face[] before, Func<int, Face?> next, Func<Face[], T> evaluate)
        where T : Step
    {
        var steps = new List<T>();
        var survivors = new Face?[CellCount];
        while (true)
        {
            var board = new Face[CellCount];
            foreach (var cell in m_IconsIndex)
                board[cell] = survivors[cell] ?? next(cell) ?? before[cell];
            steps.Add(evaluate(board));
            if (!steps[^1].m_IsExplode.Contains(true))
                return steps;
            (before, survivors) = (board, steps[^1].Drop());
        }
    }

    /// <summary>The board after what has not exploded has fallen to the bottom.</summary>
    private Face?[] Drop()
    {
        var fallen = new Face?[CellCount];
        for (var bottom = CellCount - Columns; bottom < CellCount; bottom++)
        for (var (cell, to) = (bottom, bottom); cell >= 0; cell -= Columns)
            if (!m_IsExplode[cell])
                (fallen[to], to) = (faces[cell], to - Columns);
        return fallen;
    }
}
