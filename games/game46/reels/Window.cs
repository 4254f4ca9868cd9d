using System.Numerics;
using Games.Kit;

namespace Game46;

/// <summary>Where one of the two windows lies. Its reels count in units of their own, which the speeds are made for.</summary>
/// <param name="Middle">From the middle of the board.</param>
/// <param name="Units">The window in the units of its reels.</param>
/// <param name="Scale">From these units to the canvas.</param>
/// <param name="Pictures">How the sprites of the two tall characters begin.</param>
public sealed record Window(bool IsRight, Vector2 Middle, BoardShape Units, float Scale, int IconSize, string Pictures)
{
    public static Window Left { get; } = new(false, new(-272, 0), new(5, 4, 128, 122), 0.84f, 122, "broad_");

    public static Window Right { get; } = new(true, new(245, 38), new(5, 12, 84, 44), 0.92f, 50, "slim_");

    public Vector2 Size => Units.Size * Scale;

    /// <summary>The middle of a cell of either window, from the middle of the board.</summary>
    public static Vector2 PlaceOf(int cell)
    {
        var (window, reel, row) = Find(cell);
        return window.Middle + window.UnitsOf(reel, row) * window.Scale;
    }

    public static (Window Window, int Reel, int Row) Find(int cell)
    {
        var (window, index) = cell < CDataMgr.LeftCells ? (Left, cell) : (Right, cell - CDataMgr.LeftCells);
        return (window, index / window.Units.Rows, index % window.Units.Rows);
    }

    /// <summary>The middle of a cell, from the window's own and in its units.</summary>
    public Vector2 UnitsOf(int reel, int row) =>
        new((reel - (Units.Columns - 1) / 2f) * Units.CellWidth, ((Units.Rows - 1) / 2f - row) * Units.CellHeight);
}
