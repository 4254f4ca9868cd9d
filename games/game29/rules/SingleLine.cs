using Games.Kit;

namespace Game29;

/// <summary>How far an icon reaches along a line, from the edge of the side that reads it.</summary>
/// <param name="Icon">A wild if there is nothing else on it.</param>
/// <param name="Cells">In the order in which they are read.</param>
public sealed record SingleLine(Side Side, int Line, int Icon, int[] Cells)
{
    private const int Least = 3;

    /// <summary>The cells of each line from the left.</summary>
    public static IReadOnlyList<int[]> Lines { get; } = Tables.Load<int>(29, "lines.txt");

    /// <summary>A line that leads with an icon of the other side doesn't count.</summary>
    public bool IsOwn => !Icons.Of(Side == Side.Dark ? Side.Light : Side.Dark).Contains(Icon);

    /// <summary>Wilds alone win too, and so do wilds that run into a bonus icon; but they pay nothing.</summary>
    public bool Wins => IsOwn && Cells.Length >= Least;

    public static SingleLine Read(int[] board, Side side, int line)
    {
        int[] cells = side == Side.Dark ? Lines[line] : [.. Lines[line].Reverse()];
        var (icon, length) = (board[cells[0]], 1);
        for (; length < cells.Length; length++)
        {
            var next = board[cells[length]];
            if (Icons.IsWild(icon))
                icon = next;
            else if (icon == Icons.Bonus || (next != icon && !Icons.IsWild(next)))
                break;
        }
        return new(side, line, icon, cells[..length]);
    }

    /// <summary>The product of its wilds.</summary>
    public int MultipleOn(int[] board) =>
        Cells.Aggregate(1, (product, cell) => product * Icons.MultipleOf(board[cell]));

    /// <param name="bet">Of its side.</param>
    public long PayOn(int[] board, int bet) =>
        Wins ? (long)bet * Icons.PayOf(Icon, Cells.Length) / 100 * MultipleOn(board) : 0;
}
