using System.Collections;

namespace Games.Kit;

/// <summary>
/// The course of free games whose boards all came with the result: board after board, a notice wherever games were won,
/// and the count of those that are left. What each step looks like is the game's.
/// </summary>
/// <example>
/// <code>
/// yield return new FreeGames
/// {
///     Announce = (board, left) => board == 0 ? Begin(left) : ShowMore(left),
///     ShowLeft = Panel.setFreeSpinCount,
///     PlayBoard = PlayBoard,
/// }.Play([.. Result.Boards.Select(board => board.FreeGames)]);
/// </code>
/// </example>
public sealed class FreeGames
{
    /// <summary>Told the number of a board that has won free games, and how many are left with them.</summary>
    public required Func<int, int, IEnumerator> Announce { get; init; }

    /// <summary>Told how many are left after the one that begins.</summary>
    public required Action<int> ShowLeft { get; init; }

    /// <summary>Spins a board, and shows what it wins.</summary>
    public required Func<int, IEnumerator> PlayBoard { get; init; }

    /// <summary>Comes between two boards, after any notice: told the one that still stands on the reels.</summary>
    public Func<int, IEnumerator>? Between { get; init; }

    /// <summary>All that were won so far.</summary>
    public int Total { get; private set; }

    /// <param name="won">The free games that each board wins; the first one is that of the paid spin.</param>
    public IEnumerator Play(int[] won)
    {
        var left = 0;
        for (var board = 0; board < won.Length - 1; board++)
        {
            (left, Total) = (left + won[board], Total + won[board]);
            if (won[board] > 0)
                yield return Announce(board, left);
            ShowLeft(left = Math.Max(0, left - 1));
            if (Between != null)
                yield return Between(board);
            yield return PlayBoard(board + 1);
        }
    }
}
