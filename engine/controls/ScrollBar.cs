using System.Numerics;

namespace Engine;

/// <summary>A slider whose foreground is a handle, as long as the visible part of what it scrolls.</summary>
public sealed class ScrollBar : Slider
{
    /// <summary>However long the list, the handle can still be grabbed.</summary>
    private const float ShortestHandle = 28;

    private float barSize = 1;

    /// <summary>The handle's length as a share of the track's.</summary>
    public float BarSize
    {
        get => barSize;
        set
        {
            barSize = Math.Clamp(value, 0, 1);
            Redraw();
        }
    }

    private float HandleStart => (1 - Handle) * Value;

    private float Handle
    {
        get
        {
            var length =
                Track is not { } track ? 0
                : IsHorizontal ? track.Width
                : track.Height;
            return length <= 0 ? 1 : Math.Clamp(Math.Max(BarSize, ShortestHandle / length), 0, 1);
        }
    }

    protected override float PointToValue(Vector2 local) =>
        Handle >= 1 ? Value : (base.PointToValue(local) - Handle / 2) / (1 - Handle);

    protected override bool IsOnHandle(Vector2 local) =>
        Math.Abs(base.PointToValue(local) - HandleStart - Handle / 2) <= Handle / 2;

    protected override void Redraw()
    {
        var from = HandleStart;
        Draw(from, from + Handle, from + Handle / 2);
    }
}
