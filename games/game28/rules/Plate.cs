using Games.Kit;

namespace Game28;

/// <summary>The suits, the board on which they lie, and its lines. Cells count column by column from the top left.</summary>
public static class Plate
{
    /// <summary>Wild; four of them on a line begin the bonus game.</summary>
    public const int Star = 0;

    public const int Kinds = 5;

    /// <summary>Of a cell, or of a line, that does not win.</summary>
    public const int None = -1;

    public static readonly BoardForm Form = BoardForm.Even(4, 4);

    /// <summary>Locked as stars through the bonus game.</summary>
    public static readonly int[] Locked = [0, 3, 12, 15];

    /// <summary>Four rows, four columns and both diagonals.</summary>
    public static readonly int[][] Lines =
    [
        .. Enumerable.Range(0, 4).Select(row => (int[])[row, 4 + row, 8 + row, 12 + row]),
        .. Form.Reels,
        [0, 5, 10, 15],
        [12, 9, 6, 3],
    ];

    private static readonly int[][] Lanes = LanesWithout();
    private static readonly int[][] BonusLanes = LanesWithout(Locked);

    /// <summary>The suit of four equal cells, among which stars stand for any other.</summary>
    public static int JudgeLine(params int[] cells)
    {
        if (cells.Contains(None))
            return None;
        var kind = Array.Find(cells, cell => cell != Star);
        return Array.TrueForAll(cells, cell => cell == Star || cell == kind) ? kind : None;
    }

    /// <summary>The cells down which suits fall, each lane from the bottom. In the bonus game nothing moves the corners.</summary>
    public static int[][] LanesOf(bool isBonus) => isBonus ? BonusLanes : Lanes;

    private static int[][] LanesWithout(params int[] locked) =>
        [.. Form.Reels.Select(cells => cells.Reverse().Except(locked).ToArray())];
}
