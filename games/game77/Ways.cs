using Games.Kit;

namespace Game77;

/// <summary>Counts the ways of a board: every chain of matching cells from the first column on pays by itself.</summary>
public sealed class Ways
{
    public const int Columns = 5;
    public const int Rows = 4;
    public const int CellCount = Columns * Rows;
    public const int WildA = 8;

    /// <summary>Stands for a cell under a rock.</summary>
    public const int Covered = -1;

    private const int Shortest = 3;

    private static readonly List<int[]> m_RatioMap = Tables.Load<int>(77, "pays.txt");

    private readonly int[] board;

    /// <summary>How many columns from the first on hold a wild.</summary>
    private readonly int wildColumns;

    /// <summary>A bit for each cell.</summary>
    private int winning;

    public Ways(int[] board)
    {
        this.board = board;
        while (wildColumns < Columns && board.AsSpan(wildColumns * Rows, Rows).Contains(WildA))
            wildColumns++;
        Follow(length: 0, WildA, path: 0);
    }

    /// <summary>In hundredths of the bet.</summary>
    public int Pay { get; private set; }

    /// <summary>The length of the longest way; 0 without any.</summary>
    public int Longest { get; private set; }

    public int[] Cells => [.. Enumerable.Range(0, CellCount).Where(cell => (winning >> cell & 1) == 1)];

    public static int GetLineScore(int symbol, int length) =>
        length < Shortest ? 0 : m_RatioMap[symbol][length - Shortest + 1];

    /// <param name="symbol">The first that is no wild; the wild as long as there is none.</param>
    private void Follow(int length, int symbol, int path)
    {
        var goesOn = false;
        for (var cell = length * Rows; length < Columns && cell < (length + 1) * Rows; cell++)
        {
            var next = board[cell];
            if (next == Covered || (symbol != WildA && next != WildA && next != symbol))
                continue;
            goesOn = true;
            Follow(length + 1, symbol == WildA ? next : symbol, path | 1 << cell);
        }
        // wilds that reach as far as wilds can also pay as a way of their own
        if (length >= Shortest && (!goesOn || (symbol == WildA && length == wildColumns)))
            (Pay, Longest, winning) = (Pay + GetLineScore(symbol, length), Math.Max(Longest, length), winning | path);
    }
}
