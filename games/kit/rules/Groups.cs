namespace Games.Kit;

/// <summary>Finds groups of touching cells.</summary>
public static class Groups
{
    /// <param name="neighbours">The cells that touch each cell, in the order in which a group takes them in.</param>
    /// <param name="joins">
    /// Whether a symbol, the second, joins a group that the first has begun. One that would not join itself begins none. A
    /// wild that joins several kinds belongs to every group that it touches.
    /// </param>
    /// <param name="least">The size of the smallest group that counts.</param>
    /// <returns>The cells of each group, the one that began it first.</returns>
    public static List<int[]> Find<T>(T[] board, int[][] neighbours, Func<T, T, bool> joins, int least)
    {
        List<int[]> groups = [];
        var isTaken = new bool[board.Length];
        for (var start = 0; start < board.Length; start++)
        {
            var kind = board[start];
            if (isTaken[start] || !joins(kind, kind))
                continue;
            List<int> group = [start];
            for (var i = 0; i < group.Count; i++)
                group.AddRange(neighbours[group[i]].Where(cell => joins(kind, board[cell]) && !group.Contains(cell)));
            foreach (var cell in group)
                isTaken[cell] = true;
            if (group.Count >= least)
                groups.Add([.. group]);
        }
        return groups;
    }
}
