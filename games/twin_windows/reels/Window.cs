using System.Numerics;
using Games.Kit;

namespace TwinWindows;

/// <summary>Where one of the two windows lies. Its reels count in units of their own, which the speeds are made for.</summary>
/// <param name="Middle">From the middle of the board.</param>
/// <param name="Units">The window in the units of its reels.</param>
/// <param name="Scale">From these units to the canvas.</param>
/// <param name="Pictures">How the sprites of the two tall characters begin.</param>
public sealed record Window(bool IsRight, Vector2 Middle, BoardShape Units, float Scale, int IconSize, string Pictures)
{
    public Vector2 Size => Units.Size * Scale;

    /// <summary>The middle of a cell, from the window's own and in its units.</summary>
    public Vector2 UnitsOf(int reel, int row) =>
        new((reel - (Units.Columns - 1) / 2f) * Units.CellWidth, ((Units.Rows - 1) / 2f - row) * Units.CellHeight);
}
