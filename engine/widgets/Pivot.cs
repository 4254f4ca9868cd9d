using System.Numerics;

namespace Engine;

/// <summary>Which point of a widget lies on its node.</summary>
public enum Pivot
{
    TopLeft,
    Top,
    TopRight,
    Left,
    Center,
    Right,
    BottomLeft,
    Bottom,
    BottomRight,
}

public static class Pivots
{
    /// <summary>The pivot's place as shares of width and height, from the lower left.</summary>
    public static Vector2 Share(this Pivot pivot) => new((int)pivot % 3 * 0.5f, 1 - (int)pivot / 3 * 0.5f);
}
