/*
 * Serves as the source of rounds when no service is there. GetSpecialBoardData builds the block
 * for m_eSpecialBoard and then moves that property on, so successive calls walk through the enum
 * and start again at its first value. Base and Bonus wrap hand-written boards into a GameBlock:
 * the base board first, then one board for each free spin. A block with awards must bring as many
 * free boards as its last award and any retrigger call for.
 */
namespace Games.CampRoulette;

/// <summary>Fixed rounds for the scene when it runs by itself. Each spin brings the next one.</summary>
public sealed class FakeServerData
{
    /// <summary>
    /// Put on each pool in each block, so a pool that was emptied is full again in the next round.
    /// </summary>
    private const long Extra = 100;

    /// <summary>
    /// Filler for free spins. One array stands for many boards of a block, so a write to one of
    /// them would change them all. In SUN_BG_AND_FG11 the award 3 means 8 + 3 = 11 free spins, and
    /// this board is repeated 11 times.
    /// </summary>
    private static readonly byte[] Empty = new byte[Messages.Cells];

    // csharpier-ignore
    private static readonly byte[] ThreeBonus = [0,1,8,1,0,0, 0,1,8,1,0,0, 0,0,0,8,0,0];

    /// <summary>
    /// The order is the order of play. Values must follow each other without a gap, because the
    /// next one is found by adding one, and each needs its own arm in CreateSpecialBoardData, which
    /// throws for a value it doesn't know.
    /// </summary>
    public enum ESpecialBoard
    {
        NG = 1,
        RED7,
        ANY7,
        SUN_WILD_WITH_BONUS_ICON_AND_RED7_AND_ANY7,
        DIFFERENT_WILD,
        SUN_WILD_WITH_DAY_AND_NIGHT,
        BONUS_ICON_WITH_WILD,
        SUN_JP_WITH_WILD,
        MOON_JP_WITH_WILD,
        WILD_WITH_BONUS_ICON,
        SUN_BG_AND_FG11,
        SUN_JP_X5,
        SUN_JP_X5_WITH_SUN_JP_X5,
        SUN_JP_X5_AND_MONN_JP_X5,
        MOON_BG_AND_MORE_FG_X8,
        SUN_BG_AND_SMALL_ROULETTE_X2_AND_FG_X8,
        MOON_BG_AND_SMALL_ROULETTE_X5_FG_X10,
        TARGET_ERROR,
    }

    /// <summary>Every picture once.</summary>
    public static byte[] InitBoard => [1, 2, 3, 4, 5, 6, 7, 8, 9, 10, 11, 12, 13, 14, 15, 0, 0, 0];

    /// <summary>
    /// Names the round that comes next, not the one on screen. Setting it jumps to that situation,
    /// and the sequence goes on from there.
    /// </summary>
    public ESpecialBoard m_eSpecialBoard { get; set; } = ESpecialBoard.NG;

    // csharpier-ignore
    public static GameBlock CreateSpecialBoardData(ESpecialBoard situation) =>
        situation switch
        {
            ESpecialBoard.NG => Base([0,0,0,8,8,0, 1,1,1,7,6,1, 5,5,5,5,5,0]),
            ESpecialBoard.RED7 => Base([1,1,1,1,6,1, 5,7,0,7,6,0, 6,0,6,7,6,0]),
            ESpecialBoard.ANY7 => Base([1,1,2,1,6,1, 5,7,0,7,6,0, 6,0,6,7,6,0]),
            ESpecialBoard.SUN_WILD_WITH_BONUS_ICON_AND_RED7_AND_ANY7 => Base([9,13,8,1,10,0, 5,1,1,1,0,0, 6,1,1,2,0,0]),
            ESpecialBoard.DIFFERENT_WILD => Base([9,13,14,12,7,0, 5,1,5,1,7,0, 6,7,5,2,7,0]),
            ESpecialBoard.SUN_WILD_WITH_DAY_AND_NIGHT => Base([9,13,12,12,4,0, 5,7,5,1,4,0, 6,7,5,2,4,0]),
            ESpecialBoard.BONUS_ICON_WITH_WILD => Base([8,13,12,12,4,0, 5,7,5,1,4,0, 6,7,5,2,4,0]),
            ESpecialBoard.SUN_JP_WITH_WILD => Base([10,13,12,12,4,0, 5,7,5,1,4,0, 6,7,5,2,4,0]),
            ESpecialBoard.MOON_JP_WITH_WILD => Base([11,13,12,12,4,0, 5,7,5,1,4,0, 6,7,5,2,4,0]),
            ESpecialBoard.WILD_WITH_BONUS_ICON => Base([11,13,12,8,4,0, 5,7,5,1,4,0, 6,7,5,2,4,0]),
            ESpecialBoard.SUN_BG_AND_FG11 => Bonus(EBonusCamp.SUN, [3], [ThreeBonus], 11, Empty),
            ESpecialBoard.SUN_JP_X5 => Base([0,1,10,12,0,0, 5,1,10,13,0,0, 6,1,10,7,0,0]),
            ESpecialBoard.SUN_JP_X5_WITH_SUN_JP_X5 => Bonus(EBonusCamp.SUN, [0],
                [[0,8,10,10,0,0, 5,1,10,10,8,0, 6,1,10,8,0,0], [0,1,10,10,0,0, 5,1,10,10,0,0, 6,1,10,7,0,0]],
                7, [0,1,5,5,0,0, 5,1,5,5,0,0, 6,1,5,5,0,0]),
            ESpecialBoard.SUN_JP_X5_AND_MONN_JP_X5 => Base([0,10,11,11,10,0, 0,10,11,0,10,0, 0,10,11,11,0,0]),
            ESpecialBoard.MOON_BG_AND_MORE_FG_X8 => Bonus(EBonusCamp.MOON, [0],
                [ThreeBonus, [0,0,8,0,0,0, 0,0,0,8,0,0, 0,0,0,8,0,0]], 15, Empty),
            ESpecialBoard.SUN_BG_AND_SMALL_ROULETTE_X2_AND_FG_X8 => Bonus(EBonusCamp.SUN, [15, 0, 0], [ThreeBonus], 8, Empty),
            ESpecialBoard.MOON_BG_AND_SMALL_ROULETTE_X5_FG_X10 => Bonus(EBonusCamp.MOON, [21, 3, 2], [ThreeBonus], 10, Empty),
            ESpecialBoard.TARGET_ERROR => Bonus(EBonusCamp.MOON, [14, 15, 0, 21, 3, 2], [ThreeBonus], 10, Empty),
            _ => throw new ArgumentOutOfRangeException(nameof(situation)),
        };

    public GameBlock GetSpecialBoardData()
    {
        var block = CreateSpecialBoardData(m_eSpecialBoard);
        // After TARGET_ERROR, which is 18, the value 19 is not defined, so the sequence returns to
        // NG.
        m_eSpecialBoard = Enum.IsDefined(m_eSpecialBoard + 1) ? m_eSpecialBoard + 1 : ESpecialBoard.NG;
        return block;
    }

    /// <summary>
    /// A round without a bonus: the empty list of awards makes it so, and the camp is only there to
    /// fill its place. With 0 repeats, the filler board is not used either.
    /// </summary>
    private static GameBlock Base(byte[] board) => Bonus(EBonusCamp.SUN, [], [board], 0, Empty);

    /// <summary>The first boards, and then so many times the same one.</summary>
    private static GameBlock Bonus(EBonusCamp camp, byte[] awards, byte[][] first, int times, byte[] same) =>
        new(
            [.. Enumerable.Repeat(Extra, Pools.JP_TOTAL_COUNT)],
            [.. first, .. Enumerable.Repeat(same, times)],
            camp,
            awards
        );
}
