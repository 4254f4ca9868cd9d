using System.Numerics;
using Engine;
using Games.Kit;
using static TwinWindows.TwinBoard;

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

    /// <summary>The kit's cabinet goes to the left window, and a tall one stands round the right.</summary>
    public void AddCabinets(SlotScene kit)
    {
        foreach (var part in (Sprite[])[kit.ReelGround, kit.Frame])
            part.Node.LocalPosition += new Vector3(Left.Middle, 0);
        var ground = kit.Board.AddSprite("reels_tall", Right.Middle.X, Right.Middle.Y, atlas: kit.Bundle);
        var frame = kit.Frame.Node.Parent!.AddSprite("frame_tall", Right.Middle.X, Right.Middle.Y, atlas: kit.Bundle);
        frame.IsHollow = true;
        kit.Worlds.AddCabinetPart(ground);
        kit.Worlds.AddCabinetPart(frame);
    }

    /// <summary>The help's pages with the lines of either window.</summary>
    public IEnumerable<Action<Node>> LinePages(HelpPages pages)
    {
        const int onPage = 25;
        var lines = Lines.Index().ToLookup(line => IsRightLine(line.Index), line => line.Item);
        return
        [
            pages.Lines([.. lines[false]], title: "左窗 25 條連線，由左至右"),
            .. lines[true]
                .Select(line => Array.ConvertAll(line, cell => cell - LeftCells))
                .Chunk(onPage)
                .Select(
                    (chunk, page) => pages.Lines(chunk, Right.Units, $"右窗 75 條連線（{page + 1}／3）", onPage * page)
                ),
        ];
    }
}
