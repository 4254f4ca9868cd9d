using System.Numerics;
using Engine;

namespace Game22;

/// <summary>Where the cubes float: each row lies one step higher than the one before it, so that all fronts are seen.</summary>
public static class Pool
{
    /// <summary>Half an edge of a cube.</summary>
    public const float Half = 44.5f;

    /// <summary>The height of the water.</summary>
    public const float Water = -105;

    private const float Rise = 20;
    private const float Bottom = Water - 75;

    private static readonly Vector2 Pitch = new(110, 100);

    /// <summary>A cell's middle, in cells to the right of the board's middle and away from the player.</summary>
    public static Vector2 CellOf(int cell) => new(Rings.Places[cell].Column - 2, 2 - Rings.Places[cell].Row);

    /// <param name="lift">Units above its own height.</param>
    /// <param name="sunk">From 0 to 1, where it is under water.</param>
    public static Vector3 PlaceOf(Vector2 cell, float lift = 0, float sunk = 0) =>
        new(cell * Pitch, Maths.Lerp(cell.Y * Rise + lift, Bottom, sunk));
}
