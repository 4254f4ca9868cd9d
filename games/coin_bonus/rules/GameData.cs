using Communication;
using Engine;
using Games.Kit;

namespace Games.CoinBonus;

/// <summary>
/// The rules: turns the boards of the server's messages into rounds and works out what each of them wins. The house's
/// side of the game counts with the same rules.
/// </summary>
public sealed class GameData
{
    public const int JACKPOT_INDEX = 9;
    public const int Wild = 10;
    public const int Coin = 11;

    /// <summary>A cell from here on is a coin; what is above it is its worth in total bets.</summary>
    public const int ServerCoinIconBase = 20;

    public const int BetUnit = 100;

    /// <summary>So many coins on a board start the re-spins.</summary>
    public const int Bonus_In_Count = 6;

    private const int Server_Start_Board_Index = 3;
    private const int ResultBoardIndex = 13;

    /// <summary>What coins are worth that only pass by.</summary>
    private static readonly int[] Coin_Icon_Money_Value = [1, 2, 3, 4, 5, 6, 7, 8, 9, 10, 20, 30, 40, 50];

    private readonly CoinBonusRules game;
    private readonly LineRules rules;
    private readonly List<int[]> m_listScoreTable;
    private readonly string[] m_iarrCoinIconRandomValue = new string[3];
    private List<RoundData> m_listRoundData = [];

    /// <summary>The remaining boards of the packet are re-spins: only coins count there.</summary>
    private bool m_bInBonus;

    private long m_lPlayerMoney;
    private long m_lGameScore;

    public GameData(CoinBonusRules game)
    {
        this.game = game;
        m_listScoreTable = Tables.Parse<int>(game.m_taScoreRatio);
        rules = new(Tables.Parse<int>(game.m_taLineRules), [Wild], PayOf);
    }

    public int m_iBoardWidth => 5;

    public int m_iBoardHeight => 4;

    public int m_iSlotIconTypeCount => m_listScoreTable.Count;

    public int m_iTotalBetValue { get; private set; }

    public IReadOnlyList<int[]> Lines => rules.Lines;

    private int m_iTotalSlotCount => m_iBoardWidth * m_iBoardHeight;

    public InitialGameData getInitialGameData() =>
        new(m_iBoardWidth, m_iBoardHeight, m_iSlotIconTypeCount, Coin, Wild, JACKPOT_INDEX, BetUnit, Lines);

    public void setBetValue(int totalBet) => m_iTotalBetValue = totalBet;

    public long GetServerGameScore() => m_lGameScore;

    public long GetPlayerMoney() => m_lPlayerMoney;

    public List<RoundData> getRoundData() => m_listRoundData;

    public bool HasFreeGame() => m_listRoundData.Exists(round => round.g_bHasFree);

    public bool HasBonusGame() => m_listRoundData.Exists(round => round.g_bHasBonus);

    /// <summary>What an icon pays on a line, in bets of a line.</summary>
    public float PayOf(int icon, int length) =>
        m_listScoreTable[icon] is [0, ..] row ? row[m_iBoardWidth - length + 1] : 0;

    /// <summary>What so many jackpot symbols pay anywhere on the board, in total bets.</summary>
    public int JpPayOf(int count) => m_listScoreTable[JACKPOT_INDEX][count == 0 ? 5 : Math.Max(1, 6 - count)];

    public static int GetFreeGameCount(int jpCount) =>
        jpCount switch
        {
            >= 5 => 15,
            4 => 9,
            3 => 6,
            _ => 0,
        };

    /// <exception cref="FormatException">The packet is no login data of this game.</exception>
    public InitBoardData parseInitialDataToBoard(byte[] payload)
    {
        m_listRoundData = [];
        var data = Read(payload, Server_Start_Board_Index + m_iTotalSlotCount, 1);
        if (!data.Get_Bool())
            return new([]);
        data = Read(payload, data.取得指標(), 14);
        var bet = data.Get_UShort_2() * BetUnit;
        m_iTotalBetValue = bet;
        var (first, total) = (data.Get_Long(6), data.Get_Long(6));
        ProcessRoundData(payload.AsSpan(data.取得指標()));
        m_lGameScore = total;
        return new([.. m_listRoundData], first, total, bet);
    }

    /// <exception cref="FormatException">The packet is no result of this game; nothing has changed.</exception>
    public void parseNewGameData(byte[] payload)
    {
        var data = Read(payload, 1, ResultBoardIndex - 1);
        ProcessRoundData(payload.AsSpan(ResultBoardIndex));
        (m_lPlayerMoney, m_lGameScore) = (data.Get_Long(6), data.Get_Long(6));
    }

    public void ParseSpecialGameData(byte[] payload)
    {
        var data = Read(payload, 1, ResultBoardIndex - 1);
        (m_lPlayerMoney, m_lGameScore) = (data.Get_Long(6), data.Get_Long(6));
    }

    /// <summary>Three amounts, drawn anew, for the coins that pass by on the running reels.</summary>
    public string[] GetCoinIconRandomMoney()
    {
        for (var i = 0; i < m_iarrCoinIconRandomValue.Length; i++)
            m_iarrCoinIconRandomValue[i] = ShortAmount.GetStringNumber(
                (long)Maths.RandomOf(Coin_Icon_Money_Value) * m_iTotalBetValue
            );
        return m_iarrCoinIconRandomValue;
    }

    /// <summary>Reads a board that stands by itself.</summary>
    /// <param name="cells">As the server sends them.</param>
    public RoundData createRoundData(ReadOnlySpan<byte> cells)
    {
        var board = new int[m_iTotalSlotCount];
        var coins = new Dictionary<int, long>();
        for (var i = 0; i < board.Length; i++)
        {
            board[i] = cells[i] < ServerCoinIconBase ? cells[i] : Coin;
            if (cells[i] >= ServerCoinIconBase)
                coins[i] = (long)(cells[i] - ServerCoinIconBase) * m_iTotalBetValue;
        }
        var lines = rules.Find(board);
        var winning = LineData.CellsOf(lines, board.Length);
        var jackpots = Array.ConvertAll(board, icon => icon == JACKPOT_INDEX);
        var jpCount = jackpots.Count(isJackpot => isJackpot);
        return new()
        {
            g_iArrIcons = board,
            g_listLineData = lines,
            g_bArrLineAniData = winning,
            g_bArrJPLocations = jackpots,
            g_iarrSpIconIndex = GetSpecialIcon(board, winning),
            g_iarrNeedEnableIconIndex = FindIcons(board, game.m_ilistEnableIconType),
            g_dicCoinValue = coins,
            g_dicCoinViewValue = coins.ToDictionary(coin => coin.Key, coin => ShortAmount.GetStringNumber(coin.Value)),
            g_iarrCoinIndex = SetCoinIndex(coins),
            g_bHasJp = JpPayOf(jpCount) > 0,
            g_lLineScore = m_bInBonus ? 0 : calculateScore(lines),
            g_lJpScore = m_bInBonus ? 0 : (long)JpPayOf(jpCount) * m_iTotalBetValue,
            g_iFreeGameCount = m_bInBonus ? 0 : GetFreeGameCount(jpCount),
            g_bHasBonus = coins.Count >= Bonus_In_Count,
        };
    }

    /// <summary>Starts to read where at least so many bytes must follow.</summary>
    private static 封包解析 Read(byte[] payload, int start, int length) =>
        payload.Length >= start + length
            ? new(payload, start)
            : throw new FormatException($"A packet of {payload.Length} bytes ends before its {start + length}th");

    private void ProcessRoundData(ReadOnlySpan<byte> boards)
    {
        if (boards.Length == 0 || boards.Length % m_iTotalSlotCount != 0)
            throw new FormatException($"{boards.Length} bytes are no whole boards");
        // the view goes on with the rounds of the message before
        m_listRoundData = [];
        m_bInBonus = false;
        for (var start = 0; start < boards.Length; start += m_iTotalSlotCount)
        {
            var round = createRoundData(boards.Slice(start, m_iTotalSlotCount));
            m_listRoundData.Add(round);
            m_bInBonus |= round.g_bHasBonus;
        }
        if (m_bInBonus)
            ProcessBonusData(m_listRoundData[^1]);
        m_bInBonus = false;
    }

    private static void ProcessBonusData(RoundData last)
    {
        last.g_lBonusScore = last.g_dicCoinValue.Values.Sum();
        Array.Clear(last.g_bArrLineAniData);
    }

    /// <summary>The bet of a line is cut to whole coins.</summary>
    private long calculateScore(LineData[] lines)
    {
        var lineBet = (long)m_iTotalBetValue / Lines.Count;
        return lines.Sum(line => (long)line.g_fLineScore * lineBet);
    }

    /// <summary>In each column the wilds that stand together from the first or second row on, if there are two or more.</summary>
    private int[][] GetSpecialIcon(int[] board, bool[] winning)
    {
        var groups = new List<int[]>();
        for (var column = 0; column < m_iBoardWidth; column++)
        {
            var cells = GetSpecialIconIndex(board, column);
            if (cells.Length > 1 && (!game.StacksMustWin || cells.Any(cell => winning[cell])))
                groups.Add(cells);
        }
        return [.. groups];
    }

    private int[] GetSpecialIconIndex(int[] board, int column)
    {
        var first = board[column] == Wild ? column : column + m_iBoardWidth;
        var end = first;
        while (end < board.Length && board[end] == Wild)
            end += m_iBoardWidth;
        return [.. Enumerable.Range(0, (end - first) / m_iBoardWidth).Select(row => first + row * m_iBoardWidth)];
    }

    private static int[] FindIcons(int[] board, IReadOnlyList<int> icons) =>
        icons.Count == 0 ? [] : [.. Enumerable.Range(0, board.Length).Where(cell => icons.Contains(board[cell]))];

    private int[] SetCoinIndex(Dictionary<int, long> coins) =>
        [.. coins.Keys.OrderBy(cell => cell % m_iBoardWidth).ThenBy(cell => cell)];
}
