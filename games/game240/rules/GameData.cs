using Games.Kit;

namespace Game240;

/// <summary>
/// The rules: what each board wins. The house's side of the game counts with the same rules.
/// </summary>
public class GameData
{
    private const int FreeGameInCount = 5;
    private const int AddFreeGameCount = 5;
    private const int GetFreeGameMax = 100;

    /// <summary>The free-game icons that count on the board that is being read.</summary>
    private readonly List<int> m_ilistFreeGameIndex = [];
    private List<float[]> m_listScoreTable = [];
    private LineRules rules = null!;
    private int m_iTotalBetValue;

    // set by the scene

    public int m_iBoardWidth { get; set; } = 6;

    public int m_iBoardHeight { get; set; } = 4;

    /// <summary>The reels run with the icons below this one.</summary>
    public int m_iSlotIconTypeCount { get; set; } = 13;

    /// <summary>A line of cells, from the left.</summary>
    public string m_taLineRules { get; set; } = Tables.Read(240, "lines.txt");

    /// <summary>A row for each icon: its pays for a whole line first, then for ever shorter runs.</summary>
    public string m_taScoreRatio { get; set; } = Tables.Read(240, "pays.txt");

    /// <summary>The plain one and the special one, which turns into a special wild.</summary>
    public int[] FREE_GAME_ICON { get; init; } = [12, 13];

    /// <summary>The plain one and the special one, which stays for the rest of the free games.</summary>
    public int[] WILD_INDEXES { get; init; } = [10, 11];

    /// <summary>The icons that win free games celebrate together with the lines, and not in a step of their own.</summary>
    public bool MovesFreeGameIcons { get; init; } = true;

    public IReadOnlyList<int[]> Lines => rules.Lines;

    public int CellCount => m_iBoardWidth * m_iBoardHeight;

    public void initialize()
    {
        m_listScoreTable = Tables.Parse<float>(m_taScoreRatio);
        rules = new(Tables.Parse<int>(m_taLineRules), WILD_INDEXES, PayOf);
    }

    public InitialGameData getInitialGameData() =>
        new(m_iBoardWidth, m_iBoardHeight, m_iSlotIconTypeCount, FREE_GAME_ICON[0], FREE_GAME_ICON[1], WILD_INDEXES[1]);

    /// <summary>What an icon pays for a run of a length, as a multiple of the total bet.</summary>
    public virtual float PayOf(int icon, int length) => m_listScoreTable[icon][m_iBoardWidth - length];

    public RoundData[] ProcessByteToRoundData(byte[][] boards, int totalBet)
    {
        setBetValue(totalBet);
        return Array.ConvertAll(boards, board => createRoundData(Array.ConvertAll(board, icon => (int)icon)));
    }

    public bool HasFreeGameIcon(RoundData round, int column) =>
        Enumerable
            .Range(0, m_iBoardHeight)
            .Any(row => FREE_GAME_ICON.Contains(round.g_iArrIcons[row * m_iBoardWidth + column]));

    public RoundData createRoundData(int[] board)
    {
        var lines = rules.Find(board);
        var moving = LineData.CellsOf(lines, board.Length);
        var staying = Array.ConvertAll(board, icon => icon == WILD_INDEXES[1]);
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
        for (var column = 0; column < m_iBoardWidth; column++)
        {
            var before = m_ilistFreeGameIndex.Count;
            for (var cell = column; cell < board.Length; cell += m_iBoardWidth)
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
