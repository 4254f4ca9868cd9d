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

    /// <summary>So many coins on a board start the re-spins.</summary>
    public const int Bonus_In_Count = 6;

    /// <summary>So many in a row without a new coin end the bonus.</summary>
    public const int Respins = 3;

    /// <summary>What coins are worth that only pass by; those of a game are never dearer than it deals.</summary>
    public static readonly IReadOnlyList<int> Coin_Icon_Money_Value = [1, 2, 3, 4, 5, 6, 7, 8, 9, 10, 20, 30, 40, 50];

    /// <summary>By the number of jackpot symbols.</summary>
    public static readonly IReadOnlyList<int> FreeGames = [0, 0, 0, 6, 9, 15];

    private readonly CoinBonusRules game;
    private readonly List<int[]> m_listScoreTable;
    private readonly string[] m_iarrCoinIconRandomValue = new string[3];

    public GameData(CoinBonusRules game)
    {
        this.game = game;
        m_listScoreTable = Tables.Parse<int>(game.m_taScoreRatio);
        LineRules = new(
            Tables.Parse<int>(game.m_taLineRules),
            [Wild],
            (icon, length) => m_listScoreTable[icon] is [0, ..] row ? row[m_iBoardWidth - length + 1] : 0
        );
    }

    public int m_iBoardWidth => 5;

    public int m_iBoardHeight => 4;

    public int m_iSlotIconTypeCount => m_listScoreTable.Count;

    public int m_iTotalBetValue { get; private set; }

    /// <summary>They pay in bets of a line.</summary>
    public LineRules LineRules { get; }

    public IReadOnlyList<int[]> Lines => LineRules.Lines;

    private int m_iTotalSlotCount => m_iBoardWidth * m_iBoardHeight;

    public void setBetValue(int totalBet) => m_iTotalBetValue = totalBet;

    /// <summary>What so many jackpot symbols pay anywhere on the board, in total bets.</summary>
    public int JpPayOf(int count) => m_listScoreTable[JACKPOT_INDEX][count == 0 ? 5 : Math.Max(1, 6 - count)];

    public static int GetFreeGameCount(int jpCount) => FreeGames[Math.Min(jpCount, FreeGames.Count - 1)];

    /// <summary>The spin that was left unfinished, if there is one; its bet counts from here on.</summary>
    public SpinResult? parseInitialDataToBoard(byte[] payload)
    {
        var machine = BoardMessages.ReadMachine(payload, m_iTotalSlotCount);
        if (!machine.IsUnfinished)
            return null;
        m_iTotalBetValue = machine.TotalBet;
        return new(Win: null, ProcessRoundData(machine.Boards), machine.FirstWin);
    }

    public SpinResult parseNewGameData(byte[] payload)
    {
        var (win, boards) = BoardMessages.ReadResult(payload, m_iTotalSlotCount);
        var rounds = ProcessRoundData(boards);
        return new(win, rounds)
        {
            HasBonus = Array.Exists(rounds, round => round.g_bHasBonus),
            HasFreeGames = Array.Exists(rounds, round => round.g_bHasFree),
        };
    }

    /// <summary>The win of the whole spin, which stands behind the head and the player's money.</summary>
    public static long ParseSpecialGameData(byte[] payload) => new 封包解析(payload, 7).Get_Long(6);

    /// <summary>Three amounts, drawn anew, for the coins that pass by on the running reels.</summary>
    public string[] GetCoinIconRandomMoney()
    {
        int[] worths = [.. Coin_Icon_Money_Value.Where(worth => worth <= game.DearestCoin)];
        for (var i = 0; i < m_iarrCoinIconRandomValue.Length; i++)
            m_iarrCoinIconRandomValue[i] = ShortAmount.GetStringNumber((long)Maths.RandomOf(worths) * m_iTotalBetValue);
        return m_iarrCoinIconRandomValue;
    }

    /// <summary>A board shows no winning line, no jackpot symbols that count, and no coin.</summary>
    public bool IsBlank(int[] board)
    {
        var jpCount = board.Count(icon => icon == JACKPOT_INDEX);
        return LineRules.Find(board).Length == 0 && JpPayOf(jpCount) == 0 && !board.Contains(Coin);
    }

    /// <param name="cells">As the server sends them.</param>
    /// <param name="isRespin">Only coins count on such a board.</param>
    public RoundData createRoundData(ReadOnlySpan<byte> cells, bool isRespin = false)
    {
        var board = new int[m_iTotalSlotCount];
        var coins = new Dictionary<int, long>();
        for (var i = 0; i < board.Length; i++)
        {
            board[i] = cells[i] < ServerCoinIconBase ? cells[i] : Coin;
            if (cells[i] >= ServerCoinIconBase)
                coins[i] = (long)(cells[i] - ServerCoinIconBase) * m_iTotalBetValue;
        }
        var lines = LineRules.Find(board);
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
            g_lLineScore = isRespin ? 0 : calculateScore(lines),
            g_lJpScore = isRespin ? 0 : (long)JpPayOf(jpCount) * m_iTotalBetValue,
            g_iFreeGameCount = isRespin ? 0 : GetFreeGameCount(jpCount),
            g_bHasBonus = coins.Count >= Bonus_In_Count,
        };
    }

    /// <summary>All boards behind the first one with six coins are re-spins.</summary>
    private RoundData[] ProcessRoundData(byte[][] boards)
    {
        var rounds = new RoundData[boards.Length];
        var isInBonus = false;
        for (var i = 0; i < boards.Length; i++)
        {
            rounds[i] = createRoundData(boards[i], isInBonus);
            isInBonus |= rounds[i].g_bHasBonus;
        }
        if (isInBonus)
            ProcessBonusData(rounds[^1]);
        return rounds;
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
