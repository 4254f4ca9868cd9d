using Games.Kit;

namespace Game56;

/// <summary>What one icon wins: it pays for each way from the first reel on.</summary>
/// <param name="m_iWinCount">So many reels.</param>
/// <param name="m_WinLineIndex">All cells that match, wilds too.</param>
public sealed record CWinLineItem(int m_iType, int m_iWinCount, long Ways, int[] m_WinLineIndex)
{
    /// <summary>Of one way over 3, 4 and 5 reels, in hundredths of the total bet.</summary>
    private static readonly int[][] m_aryMoney =
    [
        [150, 300, 750],
        [100, 200, 500],
        [80, 160, 400],
        [50, 100, 250],
        [40, 80, 200],
        [30, 60, 150],
        [20, 40, 100],
        [10, 20, 50],
        [0, 0, 750],
    ];

    public static int PayOf(int icon, int reels) => reels < 3 || icon > Den.Wild ? 0 : m_aryMoney[icon][reels - 3];

    public long WinOf(long totalBet) => totalBet * Ways * PayOf(m_iType, m_iWinCount) / 100;

    /// <summary>A way needs its icon once at least: wilds alone pay as such, and only on all five reels.</summary>
    public static CWinLineItem Find(int[] board, int icon)
    {
        var ways = new SymbolWays(
            Den.Reels,
            cell => board[cell] == icon ? 1 : 0,
            cell => icon != Den.Wild && board[cell] == Den.Wild ? 1 : 0
        );
        return new(icon, ways.Length, ways.Count - ways.OfWilds, [.. ways.Cells]);
    }
}
