using Communication;
using Engine;
using Games.Kit;

namespace Game240;

/// <summary>
/// The rules: reads the boards of the server's messages and works out what each of them wins. The house's side of the
/// game counts with the same rules.
/// </summary>
public sealed class GameData
{
    public const int BetUnit = 100;

    private const int Initial_Data_To_Board_Data_Index = 3;
    private const int ResultBoardIndex = 13;
    private const int FreeGameInCount = 5;
    private const int AddFreeGameCount = 5;
    private const int GetFreeGameMax = 100;

    /// <summary>The free-game icons that count on the board that is being read.</summary>
    private readonly List<int> m_ilistFreeGameIndex = [];
    private List<RoundData> m_listRoundData = [];
    private List<float[]> m_listScoreTable = [];
    private LineRules rules = null!;
    private int m_iTotalSlotCount;
    private int m_iTotalBetValue;
    private long m_lServerGameScore;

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
    public int[] FREE_GAME_ICON { get; } = [12, 13];

    /// <summary>The plain one and the special one, which stays for the rest of the free games.</summary>
    public int[] WILD_INDEXES { get; } = [10, 11];

    public IReadOnlyList<int[]> Lines => rules.Lines;

    /// <summary>The player's money after the latest spin, as the server has it.</summary>
    public long ServerMoney { get; private set; }

    public void initialize()
    {
        m_iTotalSlotCount = m_iBoardWidth * m_iBoardHeight;
        m_listScoreTable = Tables.Parse<float>(m_taScoreRatio);
        rules = new(Tables.Parse<int>(m_taLineRules), WILD_INDEXES, PayOf);
    }

    public InitialGameData getInitialGameData() =>
        new(m_iBoardWidth, m_iBoardHeight, m_iSlotIconTypeCount, FREE_GAME_ICON[0], FREE_GAME_ICON[1], WILD_INDEXES[1]);

    /// <summary>What an icon pays for a run of a length, as a multiple of the total bet.</summary>
    public float PayOf(int icon, int length) => m_listScoreTable[icon][m_iBoardWidth - length];

    public InitialBoradData ParseInitialDataToBoard(byte[] payload)
    {
        Log.Info(string.Join(',', payload));
        var data = new 封包解析(payload, Initial_Data_To_Board_Data_Index + m_iTotalSlotCount);
        if (!data.Get_Bool())
            return new(ProcessByteToRoundData(payload.AsSpan(Initial_Data_To_Board_Data_Index, m_iTotalSlotCount)));
        m_iTotalBetValue = data.Get_UShort_2() * BetUnit;
        var firstScore = data.Get_Long(6);
        m_lServerGameScore = data.Get_Long(6);
        return new(ProcessByteToRoundData(payload.AsSpan(data.取得指標())), firstScore, m_iTotalBetValue);
    }

    /// <summary>False if the message holds no whole boards.</summary>
    public bool ParseNewGameData(byte[] payload)
    {
        if (payload.Length <= ResultBoardIndex || (payload.Length - ResultBoardIndex) % m_iTotalSlotCount != 0)
            return false;
        var data = new 封包解析(payload, 1);
        ServerMoney = data.Get_Long(6);
        m_lServerGameScore = data.Get_Long(6);
        ProcessByteToRoundData(payload.AsSpan(ResultBoardIndex));
        return true;
    }

    public RoundData createRoundData(int[] board)
    {
        var lines = rules.Find(board);
        var moving = LineData.CellsOf(lines, board.Length);
        var staying = Array.ConvertAll(board, icon => icon == WILD_INDEXES[1]);
        var special = new bool[board.Length];
        var hasFreeGame = CheckFreeGame(board);
        if (hasFreeGame)
            foreach (var cell in m_ilistFreeGameIndex)
            {
                moving[cell] = true;
                special[cell] = board[cell] == FREE_GAME_ICON[1];
                staying[cell] |= special[cell];
            }
        return new()
        {
            g_iArrIcons = board,
            g_bArrAnimatingStatus = moving,
            g_barrSpecialFreeGameIcon = special,
            g_barrDonCloseIcon = staying,
            g_listLineData = lines,
            g_bHasAni = moving.Contains(true),
            g_bHasFreeGame = hasFreeGame,
            g_iAddFreeGameCount = hasFreeGame ? GetAddFreeGameCount() : 0,
            g_lScore = CalculateScore(lines, m_iTotalBetValue),
        };
    }

    public long GetServerScore() => m_lServerGameScore;

    public List<RoundData> getRoundData() => m_listRoundData;

    public void setBetValue(int totalBet) => m_iTotalBetValue = totalBet;

    /// <summary>Each line is cut to whole coins before they are added up.</summary>
    private static long CalculateScore(LineData[] lines, int bet) => lines.Sum(line => (long)(line.g_fLineScore * bet));

    private List<RoundData> ProcessByteToRoundData(ReadOnlySpan<byte> boards)
    {
        // the view goes on with the rounds of the message before
        m_listRoundData = [];
        for (var start = 0; start + m_iTotalSlotCount <= boards.Length; start += m_iTotalSlotCount)
        {
            var board = new int[m_iTotalSlotCount];
            for (var i = 0; i < board.Length; i++)
                board[i] = boards[start + i];
            m_listRoundData.Add(createRoundData(board));
        }
        return m_listRoundData;
    }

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
