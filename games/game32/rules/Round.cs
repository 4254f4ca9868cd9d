using Games.Kit;

namespace Game32;

/// <param name="Win">What the server says that the spin has won; once the round is closed, what it has come to.</param>
/// <param name="Board">An icon for each cell, row by row.</param>
/// <param name="Marry">The stops on the ring, if the spin opens it.</param>
public sealed record Round(long? Win, int[] Board, MarryByteData[] Marry) : RoundResult(Win)
{
    /// <summary>From so much on a win is taken, and no longer doubled.</summary>
    public const long MostToDouble = 100_000_000;

    public LineData[] Lines { get; } = Judge.Examine(Board);

    /// <summary>The player's money after the whole round; none until the server has closed it.</summary>
    public long? FinalMoney { get; init; }
}
