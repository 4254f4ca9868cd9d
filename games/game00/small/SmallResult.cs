using Games.Kit;

namespace Games.Samples;

/// <summary>A spin: its own board, and one for each free game.</summary>
public sealed record SmallResult(SmallBoard[] Boards) : RoundResult(Boards.Sum(board => board.Win))
{
    private const int Wild = 11;
    public const int Crown = 12;

    /// <summary>Columns of three, four and five cells.</summary>
    public static readonly BoardForm Form = new(3, 4, 5, 4, 3);

    /// <summary>The rows of each line.</summary>
    private static readonly int[][] rows =
    [
        [1, 1, 2, 1, 1],
        [0, 1, 1, 1, 0],
        [2, 2, 3, 2, 2],
        [0, 0, 0, 0, 0],
        [2, 3, 4, 3, 2],
    ];

    private static readonly LineRules rules = new(
        [.. rows.Select(line => line.Select((row, column) => Form.NumberOf(new(column, row))).ToArray())],
        [Wild],
        (_, length) => length > 2 ? length - 2 : 0
    )
    {
        Scatters = [Crown],
    };

    public static IReadOnlyList<int[]> Lines => rules.Lines;

    /// <summary>Counts the boards of a message, which holds them one behind the other.</summary>
    public static SmallResult Read(byte[] payload, int totalBet) =>
        new([
            .. payload
                .Skip(1)
                .Chunk(Form.Count)
                .Select(cells => Evaluate(Array.ConvertAll(cells, Convert.ToInt32), totalBet)),
        ]);

    public static int FreeGamesOf(int[] icons) => icons.Count(icon => icon == Crown) > 2 ? 3 : 0;

    private static SmallBoard Evaluate(int[] icons, int totalBet)
    {
        var lines = rules.Find(icons);
        return new(icons, lines, (long)(lines.Sum(line => line.g_fLineScore) * totalBet), FreeGamesOf(icons));
    }
}
