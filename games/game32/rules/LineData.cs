namespace Game32;

/// <summary>A win of the board, or a run of wilds that opens the ring.</summary>
/// <param name="score">In line bets.</param>
/// <param name="linePosition">The line's place in <see cref="Judge.lineFieldMap"/>; 0 for a full board.</param>
/// <param name="destination">The icon that pays.</param>
/// <param name="conti">How many cells the run has; none for a full board.</param>
/// <param name="leftCount">The run begins at the left end of the line.</param>
public sealed record LineData(long score, int linePosition, int destination, int conti, bool leftCount)
{
    /// <summary>All cells win together.</summary>
    public bool full => destination > Judge.Icons;

    public bool IsWildRun => destination == Judge.Wild && score == 0;

    /// <summary>From the end at which the run begins.</summary>
    public int[] Cells
    {
        get
        {
            var line = Judge.lineFieldMap[linePosition];
            return full ? [.. Enumerable.Range(0, Judge.Cells)]
                : leftCount ? line[..conti]
                : [.. line.Reverse().Take(conti)];
        }
    }
}
