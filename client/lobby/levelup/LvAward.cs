using System.Globalization;
using Engine;
using Utility;

/// <summary>Which of the next levels pays a bonus, and how much.</summary>
public sealed class LvAward
{
    private readonly List<Data> m_arrData = [];

    /// <summary>The row that was answered last.</summary>
    private Data m_NowData;

    /// <param name="text">A header, then a level and its award in each line.</param>
    public LvAward(string text)
    {
        parseData(text);
        m_NowData = m_arrData[0];
    }

    private readonly record struct Data(int g_iLevel, int g_iAward);

    /// <summary>The award that comes next, and the level that brings it.</summary>
    public (string Award, string Level) getLevelAward(int level)
    {
        Update(level);
        return (ZibUtility.GetNumberWithComma(m_NowData.g_iAward), getNextAward(level));
    }

    public string getNextAward(int level)
    {
        Update(level);
        return ZibUtility.GetNumberWithComma(m_NowData.g_iLevel);
    }

    private void Update(int level)
    {
        if (level >= m_NowData.g_iLevel)
            m_NowData = getNewData(level);
    }

    private Data getNewData(int level)
    {
        var next = m_arrData.FindIndex(data => data.g_iLevel > level);
        if (next >= 0)
            return m_arrData[next];
        // beyond the table every level pays the last award
        var last = m_arrData[^1];
        return level > last.g_iLevel ? last with { g_iLevel = level + 1 } : last;
    }

    private void parseData(string text)
    {
        foreach (var line in text.Replace('\r', ' ').Split('\n').Skip(1))
        {
            if (line.Split('\t') is not [var level, var award])
            {
                Log.Error("[等級獎勵]資料長度不等於2");
                return;
            }
            if (!int.TryParse(level, CultureInfo.InvariantCulture, out var levelNumber))
            {
                Log.Error("[等級獎勵]等級資料不是整數");
                return;
            }
            if (!int.TryParse(award, CultureInfo.InvariantCulture, out var awardNumber))
            {
                Log.Error("[等級獎勵]獎勵資料不是整數");
                return;
            }
            m_arrData.Add(new(levelNumber, awardNumber));
        }
    }
}
