using Games.Kit;

namespace Game56;

/// <summary>Judges a board: what it wins, and what its fifth reel opens.</summary>
public sealed class CMissionList
{
    /// <summary>Of the bonus icons, the one on the fifth reel included.</summary>
    private const int Needed = 3;

    private readonly int[] board;

    public CMissionList(int[] board, long totalBet)
    {
        this.board = board;
        m_aryWin =
        [
            .. Enumerable
                .Range(0, Den.Bonus)
                .Select(icon => CWinLineItem.Find(board, icon))
                .Where(win => win.WinOf(totalBet) > 0),
        ];
        m_NormalWinMoney = m_aryWin.Sum(win => win.WinOf(totalBet));
    }

    public CWinLineItem[] m_aryWin { get; }

    public long m_NormalWinMoney { get; }

    /// <summary>The dragon's age on the fifth reel, which opens the free games; none for any other icon.</summary>
    public int? m_iSpecialMode => board[Den.Special] <= Den.Egg ? board[Den.Special] : null;

    /// <summary>The chests open.</summary>
    public bool m_bBonus => board[Den.Special] == Den.Bonus && board.Count(icon => icon == Den.Bonus) >= Needed;

    /// <summary>Great dragons win, and the ground shakes.</summary>
    public bool m_bIconSpecial => m_aryWin is [{ m_iType: Den.GreatDragon }, ..];

    /// <summary>The reel whose bonus icon leaves only the fifth one to wait for; none if there are too few.</summary>
    public int? m_iExpectIndex =>
        Enumerable.Range(0, Den.Special).Where(cell => board[cell] == Den.Bonus).Skip(Needed - 2).ToArray()
            is [var second, ..]
            ? Den.Form.Places[second].Column
            : null;

    public bool[] getGridAni() =>
        [.. Enumerable.Range(0, Den.Cells).Select(cell => m_aryWin.Any(win => win.m_WinLineIndex.Contains(cell)))];

    public bool[] getGridBonusAni() => [.. board.Select(icon => icon == Den.Bonus)];

    /// <summary>Each way by itself, to be shown one after the other.</summary>
    public LineData[] g_listLineData() =>
        [
            .. m_aryWin
                .SelectMany(win => WaysOf(win).Select(cells => (win.m_iType, win.m_iWinCount, Cells: cells)))
                .Select((way, i) => new LineData(i, way.m_iType, PayOf(way.m_iType, way.m_iWinCount), way.Cells)),
        ];

    private static float PayOf(int icon, int reels) => CWinLineItem.PayOf(icon, reels) / 100f;

    private IEnumerable<int[]> WaysOf(CWinLineItem win)
    {
        IEnumerable<int[]> ways =
        [
            [],
        ];
        foreach (var reel in Den.Reels.Take(win.m_iWinCount))
            ways = ways.SelectMany(way => reel.Intersect(win.m_WinLineIndex).Select(cell => (int[])[.. way, cell]));
        return ways.Where(way => way.Any(cell => board[cell] == win.m_iType));
    }
}
