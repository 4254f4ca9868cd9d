using Games.Kit;
using static Game50.GameData;

namespace Game50;

/// <summary>A spin, paid or free, and what it wins.</summary>
public sealed class NormalData
{
    /// <param name="unit">A hundredth of the total bet.</param>
    public NormalData(int[] stops, long unit)
    {
        m_TargetIcons = Spread(stops);
        m_Icons = stops;
        m_LineDataList = PayLines.NormalLines.Find(m_TargetIcons);
        m_iScore = PayLines.ScoreOf(m_LineDataList, unit);
        m_iFreeGameCount = 5 * Math.Clamp(m_TargetIcons.Count(icon => icon == FREEICON) - 2, 0, 3);
    }

    /// <summary>Where the reels stop.</summary>
    public int[] m_Icons { get; }

    /// <summary>What counts: the board after its wilds have spread.</summary>
    public int[] m_TargetIcons { get; }

    public LineData[] m_LineDataList { get; }

    public long m_iScore { get; }

    /// <summary>The free spins that this one awards.</summary>
    public int m_iFreeGameCount { get; }

    /// <summary>On each reel the highest wild takes the cell above it, and the lowest the one below.</summary>
    private static int[] Spread(int[] stops)
    {
        int[] board = [.. stops];
        foreach (var reel in PayLines.NormalForm.Reels)
            if (Array.FindAll(reel, cell => stops[cell] == WILDICON) is [var highest, ..] and [.., var lowest])
                board[Math.Max(highest - 1, reel[0])] = board[Math.Min(lowest + 1, reel[^1])] = WILDICON;
        return board;
    }
}
