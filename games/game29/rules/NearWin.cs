namespace Game29;

/// <summary>
/// Four reels promise something great, and the middle one keeps the player waiting: a large wild on a line that goes on,
/// or two bonus icons.
/// </summary>
/// <param name="Index">How early it shows, in the order in which the reels stop: the earlier, the longer the wait.</param>
/// <param name="Cells">Those that promise it.</param>
public sealed record NearWin(int Index, bool[] Cells)
{
    private const int Rows = 3;
    private const int Middle = 2;
    private const int LastColumn = 4;

    /// <summary>A wild is large from three times the pay on.</summary>
    private const int LargeMultiple = 3;

    private const int WildIndex = 2;

    /// <summary>The order in which the reels stop.</summary>
    private static readonly int[] StopOrder = [0, LastColumn, 1, 3, Middle];

    /// <param name="read">All lines of the sides that are bet on, whether they win or not.</param>
    public static NearWin? Find(int[] board, SingleLine[] read)
    {
        SingleLine[] going = Array.FindAll(read, line => line.IsOwn && line.Cells.Length > 1);
        var cells = new bool[board.Length];
        var bonus = FindBonus(board);
        // the last wild of a line tells whether the line is worth the wait
        if (!going.Any(line => IsLarge(LastWild(line)) && line.Cells.Where((_, place) => place != Middle).Any(IsWild)))
        {
            MarkBonus(StopOrder.Take(bonus + 1));
            return bonus < 0 ? null : new(bonus, cells);
        }

        // both promises may be there: what is met first on the way from the edges to the middle counts
        var counted = going.SelectMany(line => line.Cells).ToHashSet();
        var (index, hasWild, hasBonus) = (WildIndex, false, false);
        for (var column = 0; column < index; column++)
            Look(column);
        for (var column = LastColumn; column > index; column--)
            Look(column);
        if (hasBonus)
            // what the middle reel brings stays hidden
            MarkBonus(Enumerable.Range(0, index + 1).Where(column => column != Middle));
        return hasWild || hasBonus ? new(index, cells) : null;

        void Look(int column)
        {
            for (var cell = column * Rows; cell < (column + 1) * Rows; cell++)
                if (!hasBonus && counted.Contains(cell) && IsLarge(board[cell]))
                    cells[cell] = hasWild = true;
                else if (!hasWild && bonus >= 0 && column != Middle && board[cell] == Icons.Bonus)
                    (cells[cell], hasBonus, index) = (true, true, bonus);
        }

        void MarkBonus(IEnumerable<int> columns)
        {
            foreach (var column in columns)
                for (var cell = column * Rows; cell < (column + 1) * Rows; cell++)
                    cells[cell] |= board[cell] == Icons.Bonus;
        }

        bool IsWild(int cell) => Icons.IsWild(board[cell]);

        int LastWild(SingleLine line) => line.Cells.Select(cell => board[cell]).LastOrDefault(Icons.IsWild);
    }

    private static bool IsLarge(int icon) => Icons.MultipleOf(icon) >= LargeMultiple;

    /// <summary>With which reel the second bonus icon comes; -1 if the middle one has nothing to decide.</summary>
    private static int FindBonus(int[] board)
    {
        var seen = 0;
        var second = -1;
        foreach (var (place, reel) in StopOrder.SkipLast(1).Index())
        {
            seen += board[(reel * Rows)..((reel + 1) * Rows)].Count(icon => icon == Icons.Bonus);
            if (second < 0 && seen >= 2)
                second = place;
        }
        return seen < 3 ? second : -1;
    }
}
