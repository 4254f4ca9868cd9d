/*
 * Judges progress by counting: the constructor lays a grid of points over the range, each stamp
 * removes the points within its radius, and the share removed is compared with the target.
 */
using System.Numerics;
using Engine;

namespace Lobby.Scratch;

/// <summary>Measures how much of a card is scratched, by a grid of points that the stamps take away.</summary>
public sealed class ScratchPercentHandler
{
    private readonly List<Vector2> m_v2ListPoint = [];
    private readonly int m_iTotalCount;
    private readonly float brushRadius;
    private readonly int targetPercent;

    public ScratchPercentHandler(Rect range, float brushDiameter, int percent)
    {
        (brushRadius, targetPercent) = (brushDiameter / 2, percent);
        // The points stand a brush radius apart and keep off the rim: from 0 to 100 with a brush
        // of 20, x runs from 10 to 80.
        for (var x = range.MinX + brushRadius; x < range.MaxX - brushRadius; x += brushRadius)
        for (var y = range.MaxY - brushRadius; y > range.MinY + brushRadius; y -= brushRadius)
            m_v2ListPoint.Add(new(x, y));
        m_iTotalCount = m_v2ListPoint.Count;
    }

    /// <summary>
    /// Without the first test a range too small for any point would count as done, as 0 &gt;= 0
    /// holds.
    /// </summary>
    public bool achieveScratchPercent =>
        m_iTotalCount > 0 && (m_iTotalCount - m_v2ListPoint.Count) * 100 >= targetPercent * m_iTotalCount;

    public void checkPointDistance(Vector2 stamp) =>
        m_v2ListPoint.RemoveAll(point => Vector2.Distance(point, stamp) <= brushRadius);
}
