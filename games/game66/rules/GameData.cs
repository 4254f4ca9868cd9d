using Games.Kit;

namespace Game66;

/// <summary>All that one bet has brought: the paid board, and the respins of the bonus.</summary>
/// <param name="Money">The player's, once the round is over.</param>
/// <param name="Rounds">The paid one first.</param>
/// <param name="Hits">The kind whose gem is struck after each respin; none after the ninth.</param>
public sealed record GameData(long Money, long? Win, SlotRoundData[] Rounds, int[] Hits) : RoundResult(Win)
{
    /// <summary>A bonus that gets so far is won: nothing is struck any more.</summary>
    public const int MostRespins = 9;
}
