namespace Games.Kit;

/// <summary>The start of a line that pays.</summary>
/// <param name="Line">Its place in the table of lines.</param>
/// <param name="Symbol">What it pays for, once wilds have taken the symbol beside them.</param>
/// <param name="Length">Cells from the left.</param>
public readonly record struct LineRun(int Line, int Symbol, int Length, float Pay);

/// <summary>Finds the lines that pay on a board. Runs begin at the left; each line pays once.</summary>
/// <param name="lines">The cells of each line, from the left.</param>
/// <param name="wilds">
/// In the order in which they are tried: at the start of a line a wild becomes the next symbol that differs, further on
/// it continues the run.
/// </param>
/// <param name="payOf">What a symbol pays for a run of a length; 0 for nothing.</param>
public sealed class LineRules(IReadOnlyList<int[]> lines, int[] wilds, Func<int, int, float> payOf)
{
    public IReadOnlyList<int[]> Lines => lines;

    /// <summary>Adds the board's runs in the order of the lines.</summary>
    public void Evaluate(ReadOnlySpan<int> board, List<LineRun> runs)
    {
        for (var line = 0; line < lines.Count; line++)
        {
            var cells = lines[line];
            var symbol = board[cells[0]];
            var length = 1;
            while (length < cells.Length && Continues(ref symbol, board[cells[length]]))
                length++;
            if (payOf(symbol, length) is > 0 and var pay)
                runs.Add(new(line, symbol, length, pay));
        }
    }

    private bool Continues(ref int symbol, int next)
    {
        if (next == symbol)
            return true;
        foreach (var wild in wilds)
        {
            if (symbol == wild)
            {
                symbol = next;
                return true;
            }
            if (next == wild)
                return true;
        }
        return false;
    }
}
