using Games.Kit;

namespace Game222;

/// <summary>The rules: what boards and coins win. The house's side of the game counts with the same rules.</summary>
public static class GameData
{
    public const int Width = 5;
    public const int Height = 3;
    public const int Cells = Width * Height;

    public const int FreeGame_INDEX = 11;
    public const int BONUS_INDEX = 12;
    public const int Wild_Index = 13;

    public const int FreeGameInCount = 3;
    public const int FreeGameWinMagn = 5;
    public const int FG_Game_Count = 15;
    public const int FG_StartBoard_Count = 2;
    public const int MostBoards = 4;

    public const int BonusInCount = 5;
    public const int BonusRewardCount = 10;

    /// <summary>The first of the reels that coins turn wild.</summary>
    public const int FirstWildReel = 2;

    private static readonly List<int[]> m_listScoreTable = Tables.Load<int>(222, "pays.txt");

    /// <summary>They pay in bets of a line.</summary>
    public static readonly LineRules LineRules = new(
        Tables.Load<int>(222, "lines.txt"),
        [Wild_Index],
        (icon, length) => m_listScoreTable[icon][Width - length]
    )
    {
        Scatters = [FreeGame_INDEX, BONUS_INDEX],
    };

    /// <summary>So many coins of the free games each turn one more reel wild; the first two also open a board.</summary>
    public static IReadOnlyList<int> CoinGoals { get; } = [7, 14, 28];

    public static IReadOnlyList<int[]> Lines => LineRules.Lines;

    public static bool WinsFreeGames(ReadOnlySpan<int> board) => board.Count(FreeGame_INDEX) >= FreeGameInCount;

    public static BoardData CreateBoardData(int[] board, int totalBet)
    {
        var lines = LineRules.Find(board);
        var score = lines.Sum(line => (long)line.g_fLineScore) * (totalBet / Lines.Count);
        return new(board, lines, score, WinsFreeGames(board) ? (long)totalBet * FreeGameWinMagn : 0);
    }

    /// <summary>What a coin of a reward pays, as a multiple of the total bet.</summary>
    public static int GetBonusRewardMagin(int rewardType) =>
        rewardType switch
        {
            8 => 88,
            9 => 888,
            _ => rewardType + 1,
        };

    /// <param name="coins">Of each reward.</param>
    public static long BonusScore(int[] coins, int totalBet) =>
        coins.Select((count, reward) => (long)count * GetBonusRewardMagin(reward)).Sum() * totalBet;

    /// <summary>The boards of all free games. They grow in number and in wilds with the coins that they show.</summary>
    /// <param name="dealBoard">Any board, without free-game icons.</param>
    public static List<int[][]> DealFreeGames(Func<int[]> dealBoard)
    {
        var rounds = new List<int[][]>();
        for (
            var coins = 0;
            rounds.Count < FG_Game_Count;
            coins += rounds[^1].Sum(board => board.AsSpan().Count(BONUS_INDEX))
        )
        {
            var reached = CoinGoals.Count(goal => coins >= goal);
            var boards = Math.Min(FG_StartBoard_Count + reached, MostBoards);
            rounds.Add([.. Enumerable.Range(0, boards).Select(_ => WithWildReels(dealBoard(), reached))]);
        }
        return rounds;
    }

    private static int[] WithWildReels(int[] board, int count) =>
        [
            .. board.Select(
                (icon, cell) => cell % Width - FirstWildReel is >= 0 and var reel && reel < count ? Wild_Index : icon
            ),
        ];
}
