using Games.Kit;

namespace Game03;

/// <summary>How the cells of a board run.</summary>
public enum RunType
{
    Common,
    Sevens,
    Bars,
    AfterLogo,
}

/// <summary>What a board wins besides its own prizes.</summary>
public enum Bounty
{
    Logo,
    Bell,
    Cherry,
}

/// <summary>
/// One board of a round, row by row from the top left, and all that it wins by itself. House and client judge it alike.
/// </summary>
public sealed class MissionObj
{
    public const int Cells = 9;

    /// <summary>The cells that show the shop's flag when its bounty is won.</summary>
    public static readonly int[] BigX = [0, 2, 4, 6, 8];

    public static readonly int[][] m_nLineMapData = LineRules.OfNineCells;

    public MissionObj(int[] icons, int totalBet)
    {
        m_nResult = icons;
        m_bSameColor = Array.TrueForAll(icons, icon => icon == icons[0]);
        m_bKindFruit = !m_bSameColor && Array.TrueForAll(icons, Icon.IsFruit);
        m_bKindBar = !m_bSameColor && Array.TrueForAll(icons, Icon.IsBar);
        m_bKind7 = !m_bSameColor && Array.TrueForAll(icons, Icon.IsSeven);
        if (IsFull)
            m_nAllSameScore = (long)Pays.OfFullBoard(icons[0], m_bSameColor) * totalBet;

        int[] sevens = [.. icons.Where(Icon.IsSeven)];
        m_bHasScatter7 = sevens.Length is >= Pays.FewestSevens and < Cells;
        if (m_bHasScatter7)
        {
            m_bScatter7Pos = Array.ConvertAll(icons, Icon.IsSeven);
            m_nScatter7Score = (long)Pays.OfSevens(sevens) * totalBet;
        }
        if (m_bSameColor || m_bKind7 || m_bKindBar)
            return;
        m_LineDatas = [.. Enumerable.Range(0, m_nLineMapData.Length).Select(CheckLine).OfType<LineData>()];
        m_bLinePrizePos = LineData.CellsOf(m_LineDatas, Cells);
        m_nLineScore = m_LineDatas.Sum(line => (long)line.g_fLineScore) * totalBet / m_nLineMapData.Length;
    }

    public int[] m_nResult { get; }

    /// <summary>Each with the cells from its start that hold the same icon, or BARs or sevens of any kind.</summary>
    public LineData[] m_LineDatas { get; } = [];

    public bool[] m_bLinePrizePos { get; } = new bool[Cells];

    public bool[] m_bScatter7Pos { get; } = new bool[Cells];

    /// <summary>Sevens win wherever they stand.</summary>
    public bool m_bHasScatter7 { get; }

    public bool m_bSameColor { get; }

    public bool m_bKindFruit { get; }

    public bool m_bKindBar { get; }

    public bool m_bKind7 { get; }

    /// <summary>The board wins as a whole.</summary>
    public bool IsFull => m_bSameColor || m_bKindFruit || m_bKindBar || m_bKind7;

    public long m_nLineScore { get; }

    public long m_nScatter7Score { get; }

    public long m_nAllSameScore { get; }

    public long Score => m_nLineScore + m_nScatter7Score + m_nAllSameScore;

    public bool m_bGetTwoLitchi =>
        m_LineDatas.Any(line => line is { g_iRepeatIcon: Icon.Cherry, g_iListLinePosition.Length: 2 });

    public bool m_bGetThreeBell => m_LineDatas.Any(line => line.g_iRepeatIcon == Icon.Bell);

    /// <summary>The flag stands on the whole cross.</summary>
    public bool HasBigX => Array.TrueForAll(BigX, cell => m_nResult[cell] == Icon.Flag);

    private LineData? CheckLine(int index)
    {
        var line = m_nLineMapData[index];
        var first = m_nResult[line[0]];
        int[] run = [.. line.TakeWhile(cell => Icon.Matches(first, m_nResult[cell]))];
        var isSame = Array.TrueForAll(run, cell => m_nResult[cell] == first);
        var pay = Pays.OfLine(first, run.Length, isSame);
        return pay > 0 ? new(index, first, pay, run) : null;
    }
}
