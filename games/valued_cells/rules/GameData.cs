using Games.Kit;

namespace Games.ValuedCells;

/// <summary>The rules: a cash cell pays its value and is wild too. The house counts with the same rules.</summary>
public sealed class GameData : SeriesRules<RoundData>
{
    public const int Columns = 5;
    public const int Rows = 4;

    public const int BIG_ICON_INDEX = 0;
    public const int FAST_CASH_INDEX = 10;
    public const int Wild = 11;
    public const int FREE_GAME_INDEX = 12;
    public const int m_iSlotIconTypeCount = 13;

    /// <summary>On the wire a cash cell is this plus its value in total bets.</summary>
    public const int CashCode = 20;
    public const int MostTimes = 199;

    /// <summary>Values above so many total bets are counted up.</summary>
    public const int IncreaseAbove = 70;

    /// <summary>The value of a board that tells none.</summary>
    public const int DefaultFastCash = 2000;

    /// <summary>Free games by the number of free-game icons.</summary>
    public static readonly IReadOnlyList<int> FREE_GAME_COUNT = [0, 0, 0, 10, 15, 25];

    private static readonly int[] WILD_INDEXES = [FAST_CASH_INDEX, Wild];

    public GameData(IReadOnlyList<int[]> lines, IReadOnlyList<int[]> pays)
        : base(new(Columns, Rows, 132, 110), lines, pays) =>
        LineRules = new(lines, WILD_INDEXES, PayOf) { Scatters = [FREE_GAME_INDEX] };

    public LineRules LineRules { get; }

    /// <summary>The game's own pays on the first so many lines of the family.</summary>
    public static GameData Load(int game, int lineCount) =>
        new(
            Tables.Parse<int>(Tables.Read("valued_cells/tables/lines.txt"))[..lineCount],
            Tables.Load<int>(game, "pays.txt")
        );

    public override RoundData createRoundData(byte[] board, int totalBet)
    {
        var icons = Array.ConvertAll(
            Shape.ToColumns(board),
            code => code - CashCode is >= 1 and <= MostTimes ? FAST_CASH_INDEX : code
        );
        var value = checkFastCash(board, totalBet);
        var lines = LineRules.Find(icons);
        var cash = Array.ConvertAll(icons, icon => icon == FAST_CASH_INDEX);
        var free = Array.ConvertAll(icons, icon => icon == FREE_GAME_INDEX);
        var cashScore = value * cash.Count(isCash => isCash);
        var lineBet = totalBet / m_listLines.Count;
        return new()
        {
            g_iArrIcons = icons,
            g_listLineData = lines,
            g_bArrAnimatingStatus =
            [
                .. LineData.CellsOf(lines, CellCount).Zip(cash, (onLine, isCash) => onLine || isCash),
            ],
            g_bArrFreeGameLocations = free,
            g_iFreeGameCount = FREE_GAME_COUNT[Math.Min(free.Count(isFree => isFree), FREE_GAME_COUNT.Count - 1)],
            g_bArrFastCashLocations = cash,
            g_iFastCash = value,
            g_bNeedIncrease = totalBet > 0 && value / totalBet > IncreaseAbove,
            g_iFastCashScore = cashScore,
            FullColumns =
            [
                .. Enumerable.Range(0, Columns).Where(column => !cash.AsSpan(column * Rows, Rows).Contains(false)),
            ],
            g_iForecastIndex = calculateForecast(free),
            g_lScore = lines.Sum(line => (long)line.g_fLineScore * lineBet) + cashScore,
        };
    }

    /// <summary>The first cash cell in reading order gives its value to all of them.</summary>
    private static long checkFastCash(byte[] board, int totalBet) =>
        Array.Find(board, code => code > CashCode) is > 0 and var first
            ? (long)totalBet * (first - CashCode)
            : DefaultFastCash;

    /// <summary>
    /// <see cref="BoardForm.Awaiting"/> is not used, since it ends with the third icon: here a fourth and a fifth bring more
    /// free games.
    /// </summary>
    private static int calculateForecast(bool[] free)
    {
        var second = Array.IndexOf(free, true, Array.IndexOf(free, true) + 1);
        return second is >= 0 and < (Columns - 1) * Rows ? second / Rows + 1 : -1;
    }
}
