using Engine;

namespace Game23;

/// <summary>
/// What runs by, and what lies beyond the edges of a board that stops: rows for all reels at once, so that giants span
/// them. Each column is counted from the top.
/// </summary>
public static class Strips
{
    private const int Columns = 5;
    private const int Rows = 4;

    /// <summary>The reels have so many rows in common, which hold giants among single symbols.</summary>
    /// <param name="stopped">Reels from the left that take no part any more.</param>
    public static Piece[][] getAGroupRandomIcon(int stopped, bool isFree)
    {
        var group = Empty(Rows);
        for (var full = stopped; full < Columns - 1; )
        {
            var size = DrawSize(Columns - full, isFree);
            if (isFree && size < Rows)
                group = Empty(size);
            full = Place(group, size, full, isFree) + size;
        }
        return FillUp(group);
    }

    /// <summary>What lies above a board: the rest of the giants that its upper edge cuts, or something of its own.</summary>
    public static Piece[][] Above(Piece[][] board, bool isFree)
    {
        var rows = board.Max(column => column[0].RowsAbove);
        return rows == 0
            ? DrawOutside(isFree, isBelow: false)
            : FillUp([
                .. board.Select(column =>
                    Enumerable
                        .Range(-rows, rows)
                        .Select(row => -row <= column[0].RowsAbove ? column[0].Below(row) : (Piece?)null)
                        .ToArray()
                ),
            ]);
    }

    /// <summary>Like <see cref="Above"/>, for the lower edge.</summary>
    public static Piece[][] Below(Piece[][] board, bool isFree)
    {
        var rows = board.Max(column => column[^1].RowsBelow);
        return rows == 0
            ? DrawOutside(isFree, isBelow: true)
            : FillUp([
                .. board.Select(column =>
                    Enumerable
                        .Range(1, rows)
                        .Select(row => row <= column[^1].RowsBelow ? column[^1].Below(row) : (Piece?)null)
                        .ToArray()
                ),
            ]);
    }

    private static Piece[][] DrawOutside(bool isFree, bool isBelow)
    {
        var size = DrawSize(Columns - 1, isFree);
        var group = Empty(isFree ? size : Rows);
        Place(group, size, 0, isFree, atTop: isBelow);
        return FillUp(group);
    }

    private static int DrawSize(int room, bool isFree) =>
        isFree ? Maths.RandomInt(3, 5)
        : room > 1 && Maths.RandomInt(0, 5) > 0 ? 2
        : 1;

    /// <summary>Puts a giant into a group, and tells its left column.</summary>
    private static int Place(Piece?[][] group, int size, int from, bool isFree, bool atTop = false)
    {
        var left = Maths.RandomInt(isFree ? Math.Max(1, from) : from, Columns - size + 1);
        var top = isFree || atTop || size == 1 ? 0 : Maths.RandomInt(0, Rows - size + 1);
        // single symbols of features never run by, and in free games no bonus
        var icon = Maths.RandomInt(
            0,
            size == 1 ? Icons.Free
                : isFree ? Icons.Bonus
                : Icons.Bonus + 1
        );
        for (var column = 0; column < size; column++)
        for (var row = 0; row < size; row++)
            group[left + column][top + row] = new(icon, size, column, row);
        return left;
    }

    private static Piece?[][] Empty(int rows) => [.. Enumerable.Range(0, Columns).Select(_ => new Piece?[rows])];

    private static Piece[][] FillUp(Piece?[][] group) =>
        Array.ConvertAll(
            group,
            column => Array.ConvertAll(column, piece => piece ?? new Piece(Maths.RandomInt(0, Icons.Free)))
        );
}
