using System.Numerics;
using Engine;

/// <summary>Measures how much of a cover is gone, by points that disappear as the brush passes.</summary>
/// <param name="reach">So near a stamp has to come to a point.</param>
public sealed class ScratchPercentHandler(Vector2[] points, float reach, int targetPercent)
{
    private readonly List<Vector2> m_v2ListPoint = [.. points];

    public bool achieveScratchPercent =>
        points.Length > 0 && (points.Length - m_v2ListPoint.Count) * 100 >= targetPercent * points.Length;

    /// <summary>Spreads points over an area, column by column from the upper left.</summary>
    /// <param name="margin">So far they keep from its right and lower edges.</param>
    public static IEnumerable<Vector2> Spread(Rect range, float apart, float margin)
    {
        for (var x = range.MinX + apart; x < range.MaxX - margin; x += apart)
        for (var y = range.MaxY - apart; y > range.MinY + margin; y -= apart)
            yield return new(x, y);
    }

    public void checkPointDistance(Vector2 stamp) =>
        m_v2ListPoint.RemoveAll(point => Vector2.Distance(point, stamp) <= reach);
}
