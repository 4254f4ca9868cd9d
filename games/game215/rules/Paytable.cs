using Games.Kit;

namespace Game215;

/// <summary>What symbols pay and free-game icons and coins bring, and the bets that gild a symbol.</summary>
public static class Paytable
{
    private const int ShortestWin = 3;

    private static readonly decimal[][] pays = [.. Tables.Load<decimal>(215, "pays.txt").Select(row => row[1..])];

    private static readonly int[] winFreeGameCountInNormalGame = [0, 0, 0, 8, 10, 12];
    private static readonly int[] winFreeGameCountInFreeGame = [0, 0, 8, 10, 12, 15];

    /// <summary>In the order of <see cref="GoldSymbol"/>.</summary>
    private static readonly int[] minBets = [500_000, 200_000, 100_000, 50_000, 10_000];

    /// <summary>The pay of one way, as a multiple of the total bet.</summary>
    /// <param name="count">The reels that it reaches.</param>
    public static decimal GetPayRatio(Icon icon, int count) =>
        icon < Icon.Wild && count >= ShortestWin ? pays[(int)icon][count - ShortestWin] : 0;

    /// <param name="reels">With free-game icons, one after the other from the first.</param>
    public static int GetWinFreeGameCount(int reels, bool isInFreeGame) =>
        reels < 1 ? 0 : (isInFreeGame ? winFreeGameCountInFreeGame : winFreeGameCountInNormalGame)[reels - 1];

    public static int GetWinFreeGameCount(CoinType coin) =>
        coin switch
        {
            CoinType.GreenCoin => 10,
            CoinType.BlueCoin => 12,
            _ => 15,
        };

    /// <summary>The factor with which free games begin.</summary>
    public static int GetWinMultiplier(CoinType coin) =>
        coin switch
        {
            CoinType.GreenCoin => 6,
            CoinType.BlueCoin => 4,
            _ => 2,
        };

    public static int GetMinBetValueOfSymbol(GoldSymbol symbol) => minBets[(int)symbol];

    /// <summary>The dearest symbol that this bet gilds. All cheaper ones are golden too, and the coin always is.</summary>
    public static GoldSymbol GetFirstGolden(int totalBet) =>
        (GoldSymbol)Array.FindIndex(minBets, bet => totalBet >= bet || bet == minBets[^1]);

    /// <summary>The symbol as it stands on the reels with this bet.</summary>
    public static Icon Gild(Icon icon, int totalBet) =>
        icon is >= Icon.Tree and <= Icon.Ingot && icon - Icon.Tree >= (int)GetFirstGolden(totalBet)
            ? (Icon)(icon - Icon.Tree)
            : icon;
}
