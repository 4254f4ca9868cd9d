using Games.Kit;

namespace Games.StayingWilds;

/// <summary>
/// The rules: what each board wins. The house's side of the game counts with the same rules.
/// </summary>
public class GameData
{
    public const int Columns = 6;
    public const int Rows = 4;
    public const int CellCount = Columns * Rows;

    /// <summary>The reels run with the icons below this one.</summary>
    public const int Fillers = 13;

    /// <summary>So many free-game icons win as many free games, and each further one adds some.</summary>
    public const int FreeGameInCount = 5;
    public const int AddFreeGameCount = 5;

    private const int GetFreeGameMax = 100;

    /// <summary>The free-game icons that count on the board that is being read.</summary>
    private readonly List<int> m_ilistFreeGameIndex = [];

    /// <summary>A row for each icon: its pays for a whole line first, then for ever shorter runs.</summary>
    private readonly List<float[]> m_listScoreTable;
    private int m_iTotalBetValue;

    /// <param name="game">Has a table of its own pays.</param>
    /// <param name="freeGameIcons">The plain one and the special one, which turns into a special wild.</param>
    /// <param name="wilds">The plain one and the special one, which stays for the rest of the free games.</param>
    public GameData(int game, int[] freeGameIcons, int[] wilds)
    {
        (FREE_GAME_ICON, WILD_INDEXES) = (freeGameIcons, wilds);
        m_listScoreTable = Tables.Load<float>(game, "pays.txt");
        LineRules = new(Tables.Parse<int>(Tables.Read("staying_wilds/tables/lines.txt")), wilds, PayOf);
    }

    public int[] FREE_GAME_ICON { get; }

    public int[] WILD_INDEXES { get; }

    public int SpecialWild => WILD_INDEXES[1];

    /// <summary>The icons that win free games celebrate together with the lines, and not in a step of their own.</summary>
    public bool MovesFreeGameIcons { get; init; } = true;

    /// <summary>They pay in total bets.</summary>
    public LineRules LineRules { get; }

    public IReadOnlyList<int[]> Lines => LineRules.Lines;

    /// <summary>What an icon pays for a run of a length, as a multiple of the total bet.</summary>
    public virtual float PayOf(int icon, int length) => m_listScoreTable[icon][Columns - length];

    public RoundData[] ProcessByteToRoundData(byte[][] boards, int totalBet)
    {
        setBetValue(totalBet);
        return Array.ConvertAll(boards, board => createRoundData(Array.ConvertAll(board, icon => (int)icon)));
    }

    public bool HasFreeGameIcon(int[] icons, int column) =>
        Enumerable.Range(0, Rows).Any(row => FREE_GAME_ICON.Contains(icons[row * Columns + column]));

    public RoundData createRoundData(int[] board)
    {
        var lines = LineRules.Find(board);
        var moving = LineData.CellsOf(lines, board.Length);
        var staying = Array.ConvertAll(board, icon => icon == SpecialWild);
        var (counted, special) = (new bool[board.Length], new bool[board.Length]);
        var hasFreeGame = CheckFreeGame(board);
        if (hasFreeGame)
            foreach (var cell in m_ilistFreeGameIndex)
            {
                counted[cell] = true;
                moving[cell] |= MovesFreeGameIcons;
                special[cell] = board[cell] == FREE_GAME_ICON[1];
                staying[cell] |= special[cell];
            }
        return new()
        {
            g_iArrIcons = board,
            g_bArrAnimatingStatus = moving,
            g_bArrEnterFreeGameIcon = counted,
            g_barrSpecialFreeGameIcon = special,
            g_barrDonCloseIcon = staying,
            g_listLineData = lines,
            g_bHasAni = moving.Contains(true),
            g_bHasFreeGame = hasFreeGame,
            g_iAddFreeGameCount = hasFreeGame ? GetAddFreeGameCount() : 0,
            g_lScore = CalculateScore(lines, m_iTotalBetValue),
        };
    }

    public void setBetValue(int totalBet) => m_iTotalBetValue = totalBet;

    /// <summary>Each line is cut to whole coins before they are added up.</summary>
    private static long CalculateScore(LineData[] lines, int bet) => lines.Sum(line => (long)(line.g_fLineScore * bet));

    /// <summary>Free-game icons count from the left, up to the first column without one.</summary>
    private bool CheckFreeGame(int[] board)
    {
        m_ilistFreeGameIndex.Clear();
        for (var column = 0; column < Columns; column++)
        {
            var before = m_ilistFreeGameIndex.Count;
            for (var cell = column; cell < board.Length; cell += Columns)
                if (FREE_GAME_ICON.Contains(board[cell]))
                    m_ilistFreeGameIndex.Add(cell);
            if (m_ilistFreeGameIndex.Count == before)
                break;
        }
        return m_ilistFreeGameIndex.Count >= FreeGameInCount;
    }

    private int GetAddFreeGameCount() =>
        Math.Min(FreeGameInCount + AddFreeGameCount * (m_ilistFreeGameIndex.Count - FreeGameInCount), GetFreeGameMax);
}
