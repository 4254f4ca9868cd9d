namespace Game37;

/// <summary>The spin, or one round of the bonus game: a chain of boards, of which only the last one wins nothing.</summary>
/// <param name="bonusLine">The line whose four wilds open the bonus game; -1 for none.</param>
public sealed record RoundData(BoardData[] Boards, int bonusLine);

/// <summary>One board of a round.</summary>
/// <param name="rollItem">All gems of each ring. Those that no line ever shows are there for the eye only.</param>
/// <param name="lineWin">Line by line, in the order in which they are shown.</param>
public sealed record BoardData(int[][] rollItem, LineWin[] lineWin)
{
    public long totalWin => lineWin.Sum(win => win.Pay);

    /// <summary>What the lines show.</summary>
    public IEnumerable<int> Shown(int rings) =>
        Enumerable
            .Range(0, rings)
            .SelectMany(ring =>
                Enumerable.Range(0, Dial.Lines).Select(line => rollItem[ring][Dial.PlaceOf(ring, line)])
            );

    public bool Wins(int line) => lineWin.Any(win => win.Line == line);

    /// <summary>The gem takes part in a win, and bursts in the bonus game.</summary>
    public bool Wins(int ring, int line) => lineWin.Any(win => win.Line == line && win.Rings.Contains(ring));
}
