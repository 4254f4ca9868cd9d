/*
 * Supplies fixed answers for BingoGameRoot when it has no Parser: a state for each request and a
 * draw for each click on play.
 */
using static Lobby.Bingo.DataType;

namespace Lobby.Bingo;

/// <summary>What the page plays when it runs by itself: always the same board, and always a bingo.</summary>
public static class FakeData
{
    private static BingoCardData Card => new([.. Enumerable.Range(1, 25)], [2, 10, 15], [18, 23, 24]);

    public static InitialData createInitData()
    {
        // The total below adds the last two entries: 16,000,000 + 18,000,000 = 34,000,000.
        long[] rewards = [8_000_000, 10_000_000, 12_000_000, 14_000_000, 16_000_000, 18_000_000];
        return new()
        {
            iStage = 5,
            lStageClearReward = rewards,
            iBingoBalls = 15,
            dtEndTime = new(2020, 3, 30),
            bingoCardData = Card,
            lTotalReward = rewards[4] + rewards[5],
            iArrBingoNumber = [1],
        };
    }

    /// <summary>
    /// The ball, 8, is among the card's numbers 1 to 25. The count falls from 15 to 10 and stays
    /// there, so play never runs out.
    /// </summary>
    public static PlayBingoData createPlayBingoData() =>
        new()
        {
            iBingoNumber = 8,
            iBingoBalls = 10,
            bIsBingo = true,
            iItemRewardQuantity = 1000,
            lStageRewardQuantity = 2000,
            bingoCardData = Card,
        };
}
