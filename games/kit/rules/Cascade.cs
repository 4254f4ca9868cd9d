namespace Games.Kit;

/// <summary>
/// A board whose cells burst: what is left moves up into the gaps, new symbols come in behind it, and the board is judged
/// again.
/// </summary>
/// <param name="lanes">
/// The cells along which symbols move, each lane from the end where they come to rest: the columns from the bottom, where
/// they fall. A cell without a lane is filled where it stands.
/// </param>
/// <param name="order">All cells, in the order in which they are filled.</param>
public sealed class Cascade(int[][] lanes, int[] order)
{
    /// <summary>Fills a board, and refills it until one has nothing to burst.</summary>
    /// <param name="next">What comes into an empty cell; see <see cref="Supply{T}"/>.</param>
    /// <param name="judge">Makes a step of each board.</param>
    /// <param name="burstOf">Marks the cells that are empty after a step.</param>
    public List<TStep> Play<T, TStep>(Func<int, T> next, Func<T[], TStep> judge, Func<TStep, bool[]> burstOf)
    {
        List<TStep> steps = [];
        var (board, burst) = (new T[order.Length], Enumerable.Repeat(true, order.Length).ToArray());
        while (burst.Contains(true))
        {
            board = Refill(board, burst, next);
            steps.Add(judge(board));
            burst = burstOf(steps[^1]);
        }
        return steps;
    }

    /// <summary>The next board.</summary>
    public T[] Refill<T>(T[] board, bool[] burst, Func<int, T> next)
    {
        var (refilled, isEmpty) = (board.ToArray(), burst.ToArray());
        foreach (var lane in lanes)
        {
            var left = Array.FindAll(lane, cell => !burst[cell]);
            foreach (var (place, cell) in lane.Index())
            {
                isEmpty[cell] = place >= left.Length;
                if (!isEmpty[cell])
                    refilled[cell] = board[left[place]];
            }
        }
        foreach (var cell in order)
            if (isEmpty[cell])
                refilled[cell] = next(cell);
        return refilled;
    }
}
