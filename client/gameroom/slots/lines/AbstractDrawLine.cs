using System.Numerics;
using Engine;
using Public;

namespace Game.Tool;

/// <summary>Win lines through the cells of a board, drawn a little beyond its outer reels.</summary>
public abstract class AbstractDrawLine : LineDrawer
{
    /// <summary>All lines that were asked for are there.</summary>
    public Signal onAllLinesEnded => AllEnded;

    /// <param name="cells">The places of all cells.</param>
    /// <param name="lines">The cells of each line, from left to right.</param>
    /// <param name="reach">How far a line goes on beyond its first and last cell.</param>
    public virtual void initLines(Vector3[] cells, List<int[]> lines, float reach)
    {
        foreach (var line in lines)
            addLine(PathOf(cells, line, reach));
    }

    /// <summary>Draws lines; numbers without a line are left out.</summary>
    public virtual void runLine(List<int> lines) => Reveal(lines);

    public virtual void stopLine() => HideAll();

    /// <summary>A line that leaves the board stays empty, so that those after it keep their numbers.</summary>
    private static Vector3[] PathOf(Vector3[] cells, int[] line, float reach)
    {
        if (line.Length == 0 || line.Any(cell => cell < 0 || cell >= cells.Length))
        {
            Log.Error("DrawLine新增線失敗");
            return [];
        }
        var aside = new Vector3(reach, 0, 0);
        return [cells[line[0]] - aside, .. line.Select(cell => cells[cell]), cells[line[^1]] + aside];
    }
}
