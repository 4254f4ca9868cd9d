namespace Game43;

/// <summary>
/// Lays streaks out on six rows: each runs down a column of its own, and turns right into a tail where it meets the
/// bottom or an earlier tail.
/// </summary>
public sealed class RoadGrid<T>
{
    public const int Rows = 6;

    private readonly Dictionary<(int Column, int Row), T> cells = [];
    private (int Column, int Row) current;
    private bool m_bRightExtend;

    public int ColumnCount { get; private set; }

    /// <summary>The newest mark.</summary>
    public T? Last
    {
        get => this[current.Column, current.Row];
        set => cells[current] = value!;
    }

    /// <summary>The default where there is no mark.</summary>
    public T? this[int column, int row] => cells.GetValueOrDefault((column, row));

    public void Add(T mark, bool continuesStreak)
    {
        if (continuesStreak)
        {
            current = m_bRightExtend ? (current.Column + 1, current.Row) : (current.Column, current.Row + 1);
        }
        else
        {
            (current, m_bRightExtend) = ((0, 0), false);
            while (cells.ContainsKey(current))
                current.Column++;
        }
        cells[current] = mark;
        ColumnCount = Math.Max(ColumnCount, current.Column + 1);
        m_bRightExtend |= current.Row == Rows - 1 || cells.ContainsKey((current.Column, current.Row + 1));
    }
}
