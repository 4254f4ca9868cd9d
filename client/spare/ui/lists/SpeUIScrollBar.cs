using System.Numerics;
using Engine;

/// <summary>A scroll bar whose thumb keeps its length, however long the list.</summary>
public class SpeUIScrollBar : Slider
{
    /// <summary>Lengths of the thumb and of the track.</summary>
    public float fixedBarSize,
        totalLength;

    public float scrollValue
    {
        get => Value;
        set => Value = value;
    }

    /// <summary>The thumb's share of the track.</summary>
    public float barSize => totalLength > 0 ? Math.Clamp(fixedBarSize / totalLength, 0, 1) : 1;

    protected override float PointToValue(Vector2 local) =>
        barSize >= 1 ? Value : (base.PointToValue(local) - barSize / 2) / (1 - barSize);

    protected override void Redraw()
    {
        var from = (1 - barSize) * Value;
        Draw(from, from + barSize, from + barSize / 2);
    }
}
