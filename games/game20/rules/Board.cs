using Games.Kit;

namespace Game20;

/// <summary>
/// A board of dishes on coloured plates, and what it wins. Cells count column by column from the top left. A cell is a byte:
/// nine times the plate's colour, and the dish.
/// </summary>
public sealed class Board
{
    public const int Game = 20;

    /// <summary>Pays wherever it lies, and is no dish of a line.</summary>
    public const int Star = 0;

    public const int Icons = 9;
    public const int Colours = 3;

    /// <summary>A bet is so many single bets.</summary>
    public const int BetParts = 20;

    /// <summary>What a line of plates in one colour pays, whatever lies on them.</summary>
    public const int ColourPay = 2;

    /// <summary>Fewer equal dishes in a row, or stars, pay nothing.</summary>
    public const int Fewest = 3;

    /// <summary>Further ones add nothing.</summary>
    public const int MostStars = 5;

    public const int MostRate = 5;

    public static readonly BoardForm Form = new(4, 3, 4, 3, 4);

    private static readonly List<int[]> Pays = Tables.Load<int>(Game, "pays.txt");

    private static readonly int[] StarPays = [10, 400, 1200];

    private static readonly LineRules Rules = new(Tables.Load<int>(Game, "lines.txt"), [], (icon, n) => PayOf(icon, n));

    /// <summary>Plates that are taken away are replaced where they stood.</summary>
    private static readonly Cascade Belt = new(lanes: [], order: [.. Enumerable.Range(0, Form.Count)]);

    /// <param name="number">How often plates have been replaced in this round.</param>
    public Board(byte[] cells, int number)
    {
        (Cells, Number, Rate) = (cells, number, RateOf(number));
        int[] icons = [.. cells.Select(IconOf)];
        Wins = Rules.Find(icons);
        Stars = [.. Enumerable.Range(0, Form.Count).Where(cell => icons[cell] == Star)];
        ColourLines = [.. Lines.Where(line => line.All(cell => ColourOf(cells[cell]) == ColourOf(cells[line[0]])))];
        Pay =
            Rate * ((int)Wins.Sum(win => win.g_fLineScore) + PayOfStars(Stars.Length)) + ColourPay * ColourLines.Length;
    }

    /// <summary>The cells of each line, from the left.</summary>
    public static IReadOnlyList<int[]> Lines => Rules.Lines;

    public byte[] Cells { get; }

    public int Number { get; }

    public int Rate { get; }

    /// <summary>The lines of equal dishes; their pays are before the rate.</summary>
    public LineData[] Wins { get; }

    /// <summary>Their cells, also when they are too few to pay.</summary>
    public int[] Stars { get; }

    /// <summary>The lines whose plates have one colour: they are taken away.</summary>
    public int[][] ColourLines { get; }

    /// <summary>In single bets.</summary>
    public int Pay { get; }

    /// <summary>The cells that get a new plate.</summary>
    public bool[] Taken =>
        [.. Enumerable.Range(0, Form.Count).Select(cell => Array.Exists(ColourLines, line => line.Contains(cell)))];

    public static int IconOf(byte cell) => cell % Icons;

    public static int ColourOf(byte cell) => cell / Icons;

    /// <summary>Of equal dishes in a row, in single bets.</summary>
    public static int PayOf(int icon, int count) =>
        icon == Star || count < Fewest ? 0 : Pays[icon - 1][count - Fewest + 1];

    /// <summary>Of stars anywhere, in single bets.</summary>
    public static int PayOfStars(int count) => count < Fewest ? 0 : StarPays[Math.Min(count, MostStars) - Fewest];

    /// <summary>What lines and stars are multiplied by when plates have been replaced so often.</summary>
    public static int RateOf(int number) => Math.Min(number + 1, MostRate);

    /// <summary>All boards of a round.</summary>
    /// <param name="next">What comes onto a cell.</param>
    public static List<Board> Play(Func<int, byte> next)
    {
        var number = 0;
        return Belt.Play(next, cells => new Board(cells, number++), board => board.Taken);
    }
}
