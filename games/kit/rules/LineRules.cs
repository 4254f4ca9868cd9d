namespace Games.Kit;

/// <summary>Finds the lines that pay on a board. Runs begin at the left; each line pays once.</summary>
/// <param name="lines">The cells of each line, from the left.</param>
/// <param name="wilds">
/// In the order in which they are tried: at the start of a line a wild becomes the next symbol that differs, further on
/// it continues the run.
/// </param>
/// <param name="payOf">What a symbol pays for a run of a length; 0 for nothing.</param>
public sealed class LineRules(IReadOnlyList<int[]> lines, int[] wilds, Func<int, int, float> payOf)
{
    /// <summary>The rows, columns and diagonals of three by three cells, which are numbered row by row.</summary>
    public static readonly int[][] OfNineCells =
    [
        [0, 1, 2],
        [3, 4, 5],
        [6, 7, 8],
        [0, 3, 6],
        [1, 4, 7],
        [2, 5, 8],
        [0, 4, 8],
        [6, 4, 2],
    ];

    public IReadOnlyList<int[]> Lines => lines;

    /// <summary>Icons that end a run of wilds, and never become its symbol.</summary>
    public int[] Scatters { get; init; } = [];

    /// <summary>The winning lines of a board in the order of the table.</summary>
    public LineData[] Find(ReadOnlySpan<int> board)
    {
        var won = new List<LineData>();
        for (var line = 0; line < lines.Count; line++)
        {
            var cells = lines[line];
            var symbol = board[cells[0]];
            var length = 1;
            while (length < cells.Length && Continues(ref symbol, board[cells[length]]))
                length++;
            if (payOf(symbol, length) is > 0 and var pay)
                won.Add(new(line, symbol, pay, cells[..length]));
        }
        return [.. won];
    }

    /// <summary>
    /// What a symbol pays for a length if a board can bring that run, and 0 otherwise: wilds alone win only over a whole
    /// line, or in front of a scatter.
    /// </summary>
    /// <param name="reels">What may stand on each of them.</param>
    public Func<int, int, float> PaysOn(IReadOnlyList<IReadOnlyCollection<int>> reels)
    {
        var runs = new HashSet<(int Symbol, int Length)>();
        IReadOnlyCollection<int> open = reels[0];
        for (var length = 1; length < reels.Count; length++)
        {
            var longer = new HashSet<int>();
            foreach (var symbol in open)
            foreach (var next in reels[length])
            {
                var continued = symbol;
                if (Continues(ref continued, next))
                    longer.Add(continued);
                else
                    runs.Add((symbol, length));
            }
            open = longer;
        }
        runs.UnionWith(open.Select(symbol => (symbol, reels.Count)));
        return (symbol, length) => runs.Contains((symbol, length)) ? payOf(symbol, length) : 0;
    }

    private bool Continues(ref int symbol, int next)
    {
        if (next == symbol)
            return true;
        foreach (var wild in wilds)
        {
            if (symbol == wild && !Scatters.Contains(next))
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
