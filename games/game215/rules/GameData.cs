using Games.Kit;

namespace Game215;

/// <summary>
/// One board: six reels of 2 to 7 cells, and as the seventh the lying one. Its cells count from the end where symbols enter,
/// and each lies over a reel: the first over the fifth, the last over the second.
/// </summary>
/// <param name="icons">Reel by reel.</param>
/// <param name="replenishIcons">What comes into the gaps, in its order.</param>
/// <param name="isTriggerChooseGame">The board ends with a pick of coins.</param>
public sealed record GameData(BoardForm Form, Icon[] icons, Icon[] replenishIcons, bool isTriggerChooseGame)
{
    /// <summary>The reels that stand. The number of the lying one follows theirs.</summary>
    public const int verticleReelCount = 6;

    public const int horizontalDataIndex = verticleReelCount;
    public const int reelCount = verticleReelCount + 1;
    public const int LyingCells = 4;
    public const int LeastCells = 2;
    public const int MostCells = 7;

    /// <param name="heights">Of the reels that stand.</param>
    public static BoardForm FormOf(IEnumerable<int> heights) => new([.. heights, LyingCells]);

    /// <summary>The reel under a cell of the lying one.</summary>
    public static int ReelUnder(int lyingCell) => LyingCells - lyingCell;
}
