namespace Games.Kit;

/// <summary>
/// The symbols of each reel in their order. A reel stops anywhere with the same chance, so a symbol comes as often as it
/// stands on the strip, and neighbours come together.
/// </summary>
public sealed class ReelStrips
{
    private readonly int[][] strips;

    /// <param name="table">
    /// A row for each symbol: its number, how many of it stand together, and how often it is on each reel.
    /// </param>
    public ReelStrips(IReadOnlyList<int[]> table) =>
        strips = [.. Enumerable.Range(2, table[0].Length - 2).Select(column => Lay(table, column))];

    public static ReelStrips Load(int game, string table) => new(Read(game, table));

    /// <summary>The symbols on each reel of a game, in whichever of its tables "reels.txt", "free_reels.txt" and so on.</summary>
    public static int[][] SymbolsOf(int game)
    {
        List<int[]> rows = [.. Tables.NamesOf(game, "reels.txt").SelectMany(name => Read(game, name))];
        return
        [
            .. Enumerable
                .Range(2, rows[0].Length - 2)
                .Select(column => rows.Where(row => row[column] > 0).Select(row => row[0]).Distinct().ToArray()),
        ];
    }

    /// <summary>Fills a board of so many rows, row by row.</summary>
    public void Deal(Random random, int rows, Span<int> board)
    {
        for (var column = 0; column < strips.Length; column++)
        {
            var strip = strips[column];
            var stop = random.Next(strip.Length);
            for (var row = 0; row < rows; row++)
                board[row * strips.Length + column] = strip[(stop + row) % strip.Length];
        }
    }

    /// <summary>A board of so many rows that counts reel by reel, each from the top.</summary>
    public int[] DealColumns(Random random, int rows)
    {
        var byRows = new int[rows * strips.Length];
        Deal(random, rows, byRows);
        return new BoardShape(strips.Length, rows, 0, 0).ToColumns(byRows);
    }

    /// <summary>Whoever changes a strip by hand soon leaves out a number.</summary>
    private static List<int[]> Read(int game, string table)
    {
        var rows = Tables.Load<int>(game, table);
        return rows.Find(row => row.Length != rows[0].Length) is { } odd
            ? throw new FormatException(
                $"{table} of game {game} has {odd.Length} numbers for symbol {odd[0]}, and {rows[0].Length} for symbol {rows[0][0]}"
            )
            : rows;
    }

    /// <summary>Spreads the groups of each symbol evenly over the strip.</summary>
    private static int[] Lay(IReadOnlyList<int[]> table, int column)
    {
        // any order will do, as long as it is always the same one
        var random = new Random(column);
        var groups = new List<(double Place, int Symbol, int Size)>();
        foreach (var row in table)
        {
            var (symbol, size, count) = (row[0], row[1], row[column]);
            var start = random.NextDouble();
            var number = (count + size - 1) / size;
            for (var i = 0; i < number; i++)
                groups.Add(((start + i) / number, symbol, Math.Min(size, count - i * size)));
        }
        return
        [
            .. groups.OrderBy(group => group.Place).SelectMany(group => Enumerable.Repeat(group.Symbol, group.Size)),
        ];
    }
}
