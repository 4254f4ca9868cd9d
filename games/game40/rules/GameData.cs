using Games.Kit;

namespace Game40;

/// <summary>
/// All that one bet has brought. Cells count row by row. What lines and wheel don't explain of the server's win is the
/// jackpot.
/// </summary>
/// <param name="JP">The pool.</param>
/// <param name="m_lPlayerMoney">After the round.</param>
public sealed record GameData(long JP, long m_lPlayerMoney, long TotalGameMoney, int[] m_Icons, int TotalBet)
    : RoundResult(TotalGameMoney)
{
    public const int Reels = 5;
    public const int Rows = 3;
    public const int Cells = Reels * Rows;

    public const int BonusIcon = 10;
    public const int Wild = 11;

    public const int BonusIconsNeeded = 3;

    private const int WildPay = 60;

    private static readonly List<int[]> rate = Tables.Load<int>(40, "pays.txt");

    private static readonly int[][] ReelCells =
    [
        .. Enumerable
            .Range(0, Reels)
            .Select(reel => Enumerable.Range(0, Rows).Select(row => row * Reels + reel).ToArray()),
    ];

    /// <summary>In the order in which they are shown; the last one is that of the wilds alone.</summary>
    public SymbolLine[] Lines { get; } =
    [.. Enumerable.Range(0, BonusIcon).Append(Wild).Select(symbol => LineOf(m_Icons, symbol, TotalBet))];

    /// <summary>The reels that are full of fire.</summary>
    public bool[] isChangeAllWild { get; } = LitReels(m_Icons);

    /// <summary>The wheel's rounds.</summary>
    public BonusData[] m_BonusDataList { get; init; } = [];

    /// <summary>The cell from which the bonus icons are counted, so that another one gives the first shard each time.</summary>
    public int FirstCell { get; init; }

    /// <summary>The cells of the bonus icons; a fourth has no shard to give.</summary>
    public int[] bonusTri =>
        [
            .. Enumerable
                .Range(FirstCell, Cells)
                .Select(cell => cell % Cells)
                .Where(cell => m_Icons[cell] == BonusIcon)
                .Take(BonusIconsNeeded),
        ];

    public long jpScore =>
        TotalGameMoney - Lines.Sum(line => line.Score) - m_BonusDataList.Sum(round => round.m_iScore);

    public static bool[] LitReels(int[] icons) =>
        Array.ConvertAll(ReelCells, cells => Array.TrueForAll(cells, cell => icons[cell] == Wild));

    public static int Pay(int symbol, int length) =>
        symbol == Wild ? (length == Reels ? WildPay : 0)
        : length < 3 ? 0
        : rate[symbol][length - 3];

    /// <summary>The symbol itself must stand on one of its ways; then those of wilds alone pay with them.</summary>
    private static SymbolLine LineOf(int[] icons, int symbol, int totalBet)
    {
        var ways =
            symbol == Wild
                ? new SymbolWays(ReelCells, cell => icons[cell] == Wild ? 1 : 0)
                : new(ReelCells, cell => icons[cell] == symbol ? 1 : 0, cell => icons[cell] == Wild ? 1 : 0);
        var count = ways.Count > ways.OfWilds ? ways.Count : 0;
        int[] cells = [.. ways.Cells];
        return new(
            symbol,
            count * Pay(symbol, ways.Length) * (totalBet / 10),
            cells,
            symbol == Wild ? [] : [.. cells.Where(cell => icons[cell] == Wild)]
        );
    }
}

/// <summary>What one symbol wins, with the cells on its ways.</summary>
/// <param name="Wilds">Those that stand in for it.</param>
public sealed record SymbolLine(int Symbol, long Score, int[] Cells, int[] Wilds);
