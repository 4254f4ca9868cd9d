using Games.Kit;

namespace Game69;

/// <summary>One round: where its reels stop, and what its line wins. The house's side counts with it too.</summary>
public sealed class MainData
{
    public const int NONE = 0;
    public const int WILD_MAN = 1;
    public const int WILD_BULL = 7;

    /// <summary>The outer reels carry the symbols 1 to 6.</summary>
    public const int OuterKinds = 6;

    /// <summary>Pays are counted in hundredths of the total bet.</summary>
    private const int BetUnit = 100;
    private const int FirstMix = 7;

    /// <summary>From pay index 1 on: three of a symbol, then the mixes.</summary>
    private static readonly int[] m_Base = [2000, 1000, 600, 400, 300, 200, 200, 150, 100];

    private static readonly int[][] m_LineGroupMap =
    [
        [2, 3, WILD_MAN, WILD_BULL],
        [3, 4, 5, 6, WILD_MAN, WILD_BULL],
        [4, 5, 6, WILD_MAN, WILD_BULL],
    ];

    public MainData(ReelStop[] stops, int totalBet, int wildBase)
    {
        (m_Icon, m_TargetIcon, m_iWildBase) = (stops, ReelStop.LineOf(stops), wildBase);
        m_iBaseIndex = CheckLine(m_TargetIcon);
        m_lScore = m_iBaseIndex < 0 ? 0 : (long)(totalBet / BetUnit) * m_Base[m_iBaseIndex - 1] * wildBase;
    }

    public static PayRow[] Pays { get; } =
    [
        .. (
            (int[][])
                [
                    [1, 1, 1],
                    [2, 2, 2],
                    [3, 3, 3],
                    [4, 4, 4],
                    [5, 5, 5],
                    [6, 6, 6],
                    [2, 3, 2],
                    [3, 4, 5],
                    [4, 5, 6],
                ]
        ).Select((icons, i) => new PayRow(i + 1, icons, (decimal)m_Base[i] / BetUnit)),
    ];

    public ReelStop[] m_Icon { get; }

    /// <summary>What stands on the line.</summary>
    public int[] m_TargetIcon { get; }

    /// <summary>Multiplies the win.</summary>
    public int m_iWildBase { get; }

    /// <summary>The pay index, from 1 to 9; -1 for no win.</summary>
    public int m_iBaseIndex { get; }

    public bool IsWinning => m_iBaseIndex > 0;

    public long m_lScore { get; }

    public bool m_bHugeWin => m_iBaseIndex is >= 1 and <= 3;

    /// <summary>The third reel keeps the player waiting.</summary>
    public bool m_bDelayStop3 => m_TargetIcon is [not NONE, WILD_BULL, _] or [WILD_MAN, WILD_MAN, _];

    public bool HasBull => m_TargetIcon[1] == WILD_BULL;

    /// <summary>The symbol on which the middle reel's respin ends; the bull itself where no symbol has that multiplier.</summary>
    public int RespinIcon =>
        m_iWildBase switch
        {
            5 => 8,
            7 => 9,
            10 => 10,
            _ => WILD_BULL,
        };

    private static int CheckLine(int[] line)
    {
        if (line.Contains(NONE))
            return -1;
        var plain = Array.FindAll(line, symbol => symbol is not (WILD_MAN or WILD_BULL));
        if (plain.Length == 0)
            return WILD_MAN;
        if (plain[0] <= OuterKinds && !plain.AsSpan().ContainsAnyExcept(plain[0]))
            return plain[0];
        var group = Array.FindLastIndex(m_LineGroupMap, group => !line.AsSpan().ContainsAnyExcept(group));
        return group < 0 ? -1 : FirstMix + group;
    }
}
