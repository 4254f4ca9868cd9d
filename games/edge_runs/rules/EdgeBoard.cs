using Games.Kit;

namespace EdgeRuns;

/// <summary>The board of this family: runs start at either edge, and the number beside an edge cell multiplies them.</summary>
public static class EdgeBoard
{
    /// <summary>The icon that opens the plate. Only those on the inner reels count.</summary>
    public const int BoxIcon = 7;

    /// <summary>So many boxes open it.</summary>
    public const int BoxesNeeded = 3;

    private static readonly List<int[]> Pays = Tables.Parse<int>(Tables.Read("edge_runs/tables/pays.txt"));

    public static BoardForm Form { get; } = new(4, 4, 3, 4, 4);

    /// <summary>All cells row by row: so they are sent, and so hits run over the board.</summary>
    public static int[] Sweep { get; } = Array.ConvertAll(Form.PlacesByRows, Form.NumberOf);

    /// <summary>The cells that have a number beside them: the left reel from the top, then the right one.</summary>
    public static int[] Edges { get; } = [.. Form.Reels[0], .. Form.Reels[^1]];

    public static int[] InnerCells { get; } = [.. Form.Reels[1..^1].SelectMany(reel => reel)];

    /// <summary>In hundredths of the total bet, for an edge cell with a 1 and one cell on every other reel.</summary>
    public static int PayOf(int icon, int length) => length < 3 ? 0 : Pays[icon][length - 3];
}
