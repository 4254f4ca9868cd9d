namespace Game23;

/// <summary>
/// Melts equal neighbours of a board into giants: squares of two cells in the base game, of three and four in free games.
/// A giant may be cut by the upper or lower edge; its other rows lie outside.
/// </summary>
public sealed class MergeMegaIconMgr
{
    private const int Columns = 5;
    private const int Rows = 4;

    /// <summary>In the base game. Giants of free games and the bonus are always made, but count.</summary>
    private const int m_MaxMergeCount = 4;

    private readonly int[] icons;
    private readonly bool isFree;
    private readonly Piece?[] m_ChangeResult = new Piece?[Columns * Rows];
    private int m_MergeCount;

    private MergeMegaIconMgr(int[] icons, bool isFree)
    {
        (this.icons, this.isFree) = (icons, isFree);
        int[] sizes = isFree ? [4, 3] : [2];
        if (icons.Contains(Icons.Free))
            foreach (var size in sizes)
                checkMegaIcon(size, Icons.Free);
        if (icons.Contains(Icons.Bonus))
            checkMegaIcon(2, Icons.Bonus);
        foreach (var size in sizes)
            checkMegaIcon(size, null);
    }

    public static Piece[] changeIcons(int[] icons, bool isFree) =>
        [
            .. new MergeMegaIconMgr(icons, isFree).m_ChangeResult.Select(
                (piece, cell) => piece ?? new Piece(icons[cell])
            ),
        ];

    /// <param name="wanted">None for any symbol; free games melt any in any case.</param>
    private void checkMegaIcon(int size, int? wanted)
    {
        foreach (var column in Enumerable.Range(0, Columns - size + 1).Skip(isFree ? 1 : 0))
            for (var row = 0; row <= Rows - size; row++)
                if (IsSame(column, row, size, size, wanted))
                    Fill(column, row, size, size, firstRow: 0);
        CheckSplit(size, wanted, isTop: true);
        CheckSplit(size, wanted, isTop: false);
    }

    /// <summary>Shows as many rows of a giant as are equal at the edge.</summary>
    private void CheckSplit(int size, int? wanted, bool isTop)
    {
        foreach (var column in Enumerable.Range(0, Columns - size + 1).Skip(isFree ? 1 : 0))
        {
            var shown = 0;
            while (shown < size - 1 && IsSame(column, isTop ? 0 : Rows - shown - 1, size, shown + 1, wanted))
                shown++;
            if (shown > 0)
                Fill(column, isTop ? 0 : Rows - shown, size, shown, isTop ? size - shown : 0);
        }
    }

    private bool IsSame(int column, int row, int width, int height, int? wanted)
    {
        var isAny = isFree || wanted == null;
        if (isAny && !isFree && m_MergeCount >= m_MaxMergeCount)
            return false;
        var icon = isAny ? icons[CellOf(column, row)] : wanted;
        for (var x = column; x < column + width; x++)
        for (var y = row; y < row + height; y++)
            if (m_ChangeResult[CellOf(x, y)] != null || icons[CellOf(x, y)] != icon)
                return false;
        return true;
    }

    private void Fill(int column, int row, int size, int height, int firstRow)
    {
        for (var x = 0; x < size; x++)
        for (var y = 0; y < height; y++)
        {
            var cell = CellOf(column + x, row + y);
            m_ChangeResult[cell] = new(icons[cell], size, x, firstRow + y);
        }
        m_MergeCount++;
    }

    private static int CellOf(int column, int row) => column * Rows + row;
}
