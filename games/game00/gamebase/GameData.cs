using Communication;
using Games.Kit;

namespace GameBase;

/// <summary>The rules of a plain line slot: reads the boards of the server's messages and works out what they win.</summary>
public sealed class GameData
{
    public const int BetUnit = 100;

    private const int Initial_Data_To_Board_Data_Index = 3;
    private const int ResultBoardIndex = 13;

    /// <summary>Also the first wild.</summary>
    private const int JACKPOT_INDEX = 10;

    /// <summary>In the order in which they are tried.</summary>
    private static readonly int[] WILD_INDEXES = [JACKPOT_INDEX, 11];

    private LineRules rules = null!;
    private List<int[]> m_listScoreTable = [];
    private int m_iTotalBetValue;

    // set by the scene

    public int m_iBoardWidth { get; set; } = 5;

    public int m_iBoardHeight { get; set; } = 4;

    public int m_iSlotIconTypeCount { get; set; } = 13;

    /// <summary>A line of cells, from the left.</summary>
    public string m_taLineRules { get; set; } = Tables.Read(0, "lines.txt");

    /// <summary>A row for each icon: what a whole line pays, then ever shorter ones.</summary>
    public string m_taScoreRatio { get; set; } = Tables.Read(0, "pays.txt");

    /// <summary>The rounds of the latest message.</summary>
    public IReadOnlyList<RoundData> Rounds { get; private set; } = [];

    /// <summary>The player's money after the latest spin, as the server has it.</summary>
    public long ServerMoney { get; private set; }

    /// <summary>What the server says that the latest spin wins.</summary>
    public long ServerWin { get; private set; }

    private int TotalSlotCount => m_iBoardWidth * m_iBoardHeight;

    public void Initialize()
    {
        m_listScoreTable = Tables.Parse<int>(m_taScoreRatio);
        rules = new(
            Tables.Parse<int>(m_taLineRules),
            WILD_INDEXES,
            (icon, length) => m_listScoreTable[icon][m_iBoardWidth - length]
        );
    }

    public InitialGameData GetInitialGameData() =>
        new(m_iBoardWidth, m_iBoardHeight, m_iSlotIconTypeCount, rules.Lines);

    /// <summary>The total bet of the spin that comes next; the pays are multiples of it.</summary>
    public void SetBetValue(int totalBet) => m_iTotalBetValue = totalBet;

    /// <summary>None if the message holds no whole boards.</summary>
    public InitialBoardData? ParseInitialDataToBoard(byte[] payload)
    {
        var afterBoard = Initial_Data_To_Board_Data_Index + TotalSlotCount;
        if (payload.Length <= afterBoard)
            return null;
        var data = new 封包解析(payload, afterBoard);
        if (!data.Get_Bool())
            return ReadRounds(payload.AsSpan(Initial_Data_To_Board_Data_Index, TotalSlotCount)) ? new(Rounds) : null;
        var bet = data.Get_UShort_2() * BetUnit;
        var (first, total) = (data.Get_int_4(), data.Get_int_4());
        return ReadRounds(payload.AsSpan(data.取得指標())) ? new(Rounds, first, total, bet) : null;
    }

    /// <summary>False if the message holds no whole boards.</summary>
    public bool ParseNewGameData(byte[] payload)
    {
        var data = new 封包解析(payload, 1);
        (ServerMoney, ServerWin) = (data.Get_Long(6), data.Get_Long(6));
        return payload.Length > ResultBoardIndex && ReadRounds(payload.AsSpan(ResultBoardIndex));
    }

    private bool ReadRounds(ReadOnlySpan<byte> cells)
    {
        if (cells.Length == 0 || cells.Length % TotalSlotCount != 0)
            return false;
        foreach (var icon in cells)
            if (icon >= m_iSlotIconTypeCount)
                return false;
        var rounds = new List<RoundData>();
        for (var start = 0; start < cells.Length; start += TotalSlotCount)
            rounds.Add(CreateRoundData(ParseBoard(cells.Slice(start, TotalSlotCount))));
        Rounds = rounds;
        return true;
    }

    /// <summary>The server counts the cells row by row.</summary>
    private int[] ParseBoard(ReadOnlySpan<byte> rows)
    {
        var board = new int[rows.Length];
        for (var cell = 0; cell < board.Length; cell++)
            board[cell] = rows[cell % m_iBoardHeight * m_iBoardWidth + cell / m_iBoardHeight];
        return board;
    }

    private RoundData CreateRoundData(int[] board)
    {
        var lines = rules.Find(board);
        return new(
            board,
            LineData.CellsOf(lines, board.Length),
            Array.ConvertAll(board, icon => icon == JACKPOT_INDEX),
            lines,
            lines.Sum(line => (long)line.g_fLineScore * m_iTotalBetValue)
        );
    }
}
