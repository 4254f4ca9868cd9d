using Games.Kit;

namespace Game59;

/// <summary>
/// A free game: the outer reels stand as wilds, the three between them spin, and a fireball turns some of their cells wild.
/// </summary>
public sealed class FreeGameMission
{
    /// <summary>The first cell of the reels that spin.</summary>
    public const int FirstCell = 3;

    public const int SpinningCells = 9;

    private readonly SingleMission mission;

    /// <param name="icons">Of the three middle reels.</param>
    /// <param name="key">Of the <see cref="Fireball"/>.</param>
    public FreeGameMission(int[] icons, int key, long totalBet)
    {
        int[] wall = [.. Enumerable.Repeat(Ballpark.Wild, FirstCell)];
        (m_aryFreeGameResultBefore, m_iFireBallAniIndex) = ([.. wall, .. icons, .. wall], key);
        m_aryFreeGameResultAfter = [.. m_aryFreeGameResultBefore];
        foreach (var cell in Fireball.CellsOf(key))
            if (m_aryFreeGameResultAfter[cell] != Ballpark.Free)
                m_aryFreeGameResultAfter[cell] = Ballpark.Wild;
        mission = Game59JudgeLines.JudgeCommonLine(m_aryFreeGameResultAfter, totalBet, isFreeGame: true);
    }

    /// <summary>As the reels stop.</summary>
    public int[] m_aryFreeGameResultBefore { get; }

    /// <summary>The board that wins. Scatters don't burn.</summary>
    public int[] m_aryFreeGameResultAfter { get; }

    public int m_iFireBallAniIndex { get; }

    public long m_lFreeGameWinMoney => mission.m_lSingleMissionWinScore;

    public LineData[] m_listLineData => mission.m_listSingleMissionLineData;

    public int AddedSpins => Ballpark.GetFreeGameTimes(m_aryFreeGameResultBefore);
}
