using Games.Kit;

namespace Game77;

/// <summary>Counts the ways of a board. Each pays for its first symbol that is no wild; wilds alone pay too.</summary>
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
    private static readonly int[][] Reels = BoardForm.Even(Columns, Rows).Reels;

    private readonly SortedSet<int> cells = [];

    public Ways(int[] board)
    {
        for (var symbol = 0; symbol < WildA; symbol++)
            Add(symbol, new(Reels, Showing(symbol), Showing(WildA)));
        Add(WildA, new(Reels, Showing(WildA)));

        Func<int, int> Showing(int symbol) => cell => board[cell] == symbol ? 1 : 0;
    }

    /// <summary>In hundredths of the bet.</summary>
    public int Pay { get; private set; }

    /// <summary>The length of the longest way; 0 without any.</summary>
    public int Longest { get; private set; }

    public int[] Cells => [.. cells];

    public static int GetLineScore(int symbol, int length) =>
        length < Shortest ? 0 : m_RatioMap[symbol][length - Shortest + 1];

    private void Add(int symbol, SymbolWays ways)
    {
        var count = (int)(ways.Count - ways.OfWilds);
        if (ways.Length < Shortest || count == 0)
            return;
        Pay += count * GetLineScore(symbol, ways.Length);
        Longest = Math.Max(Longest, ways.Length);
        cells.UnionWith(ways.Cells);
    }
}
