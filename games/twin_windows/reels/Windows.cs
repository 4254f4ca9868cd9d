using System.Numerics;

namespace TwinWindows;

/// <summary>Both windows of a game.</summary>
public sealed record Windows(Window Left, Window Right)
{
    public (Window Window, int Reel, int Row) Find(int cell)
    {
        var (window, index) = cell < TwinBoard.LeftCells ? (Left, cell) : (Right, cell - TwinBoard.LeftCells);
        return (window, index / window.Units.Rows, index % window.Units.Rows);
    }

    /// <summary>The middle of a cell of either window, from the middle of the board.</summary>
    public Vector2 PlaceOf(int cell)
    {
        var (window, reel, row) = Find(cell);
        return window.Middle + window.UnitsOf(reel, row) * window.Scale;
    }
}
