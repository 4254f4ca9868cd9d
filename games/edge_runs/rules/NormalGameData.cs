using static EdgeRuns.EdgeBoard;

namespace EdgeRuns;

/// <summary>A board of the round and what it wins. The cells that win are hit, and the next board has others there.</summary>
public sealed class NormalGameData
{
    /// <param name="ratios">The numbers beside <see cref="Edges"/>.</param>
    public NormalGameData(int[] icons, int[] ratios, long totalBet)
    {
        (m_GridIcon, m_Ratio) = (icons, ratios);
        m_LineData =
        [
            .. Enumerable.Range(0, BoxIcon).Select(icon => LineData.Find(icon, icons, ratios)).OfType<LineData>(),
        ];
        m_lTotalLineScore = m_LineData.Sum(line => line.Times * totalBet / 100);
        m_BonusIconsData = Array.FindAll(InnerCells, cell => icons[cell] == BoxIcon);
        if (m_BonusIconsData.Length < BoxesNeeded)
            m_BonusIconsData = [];
        m_IsExplode = new bool[Form.Count];
        foreach (var cell in m_LineData.SelectMany(line => line.m_Data).Concat(m_BonusIconsData))
            m_IsExplode[cell] = true;
    }

    public int[] m_GridIcon { get; }

    public int[] m_Ratio { get; }

    public LineData[] m_LineData { get; }

    /// <summary>In money.</summary>
    public long m_lTotalLineScore { get; }

    /// <summary>The boxes that open the plate; none if there are too few.</summary>
    public int[] m_BonusIconsData { get; }

    /// <summary>The turns of the plate that this board has brought.</summary>
    public BonusData[] m_BonusData { get; set; } = [];

    public bool[] m_IsExplode { get; }

    public bool m_HasExplode => m_IsExplode.Contains(true);
}
