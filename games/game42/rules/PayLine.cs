using Games.Kit;
using static Game42.CandyIndex;

namespace Game42;

/// <summary>The sweets of one kind that win on a board, in one group or several, with the wilds that help them.</summary>
/// <param name="Cells">Column by column.</param>
public sealed record PayLine(int Type, int[] Cells)
{
    /// <summary>On the table.</summary>
    public const int LeastCells = 4;

    private static readonly int[][] Neighbours = Form.Neighbours;

    /// <summary>Wilds and bonus sweets begin no group, but a wild belongs to every one that it touches.</summary>
    /// <param name="least">The size of the smallest group that wins.</param>
    public static PayLine[] Find(int[] board, int least = LeastCells) =>
        [
            .. Groups
                .Find(board, Neighbours, (kind, next) => kind < WILD && (next == kind || next == WILD), least)
                .GroupBy(
                    cells => board[cells[0]],
                    (kind, groups) => new PayLine(kind, [.. groups.SelectMany(it => it)])
                ),
        ];
}
