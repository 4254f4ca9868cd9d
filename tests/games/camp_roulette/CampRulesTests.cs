/*
 * Checks the rules without a scene: line pays, camp jackpots, their pools, the layout of the wheel
 * and the bytes of the messages. Most boards go through Parse, which writes a test block to bytes,
 * reads it back and evaluates it at the fixed bet, so these cases depend on the message format
 * too. The others call CreateRoundData directly, with the usual tables or with the simplified ones
 * from OnTopRow. Evaluating a round changes the pools handed to it, so every case starts with new
 * ones.
 */
using Games.CampRoulette;
using Games.Kit;
using static Games.CampRoulette.FakeServerData;

namespace Tests.Games;

/// <summary>Boards and awards that were worked out by hand. The pools hold an extra of 100 each.</summary>
public sealed class CampRulesTests
{
    private const int Bet = 1000;

    /// <summary>
    /// Each access creates new pools, so a jackpot won in one test cannot empty those of another.
    /// </summary>
    private static Pools FullPools => new(Enumerable.Repeat(100L, 10));

    /// <summary>
    /// Icon 9 joins the run of its neighbours: 9, 5, 9, 5 is four of icon 5, and the 3 after it
    /// ends the run. Different icons can share a row: 1, 9, 2, 1 pays as row 15. A 9 followed by 8
    /// stays a run of one.
    /// </summary>
    [Theory]
    [InlineData(new byte[] { 1, 9, 2, 1, 5, 4 }, 15, 4)]
    [InlineData(new byte[] { 13, 9, 9, 12, 9, 14 }, 13, 6)]
    [InlineData(new byte[] { 9, 8, 9, 9, 9, 9 }, 9, 1)]
    [InlineData(new byte[] { 9, 5, 9, 5, 3, 5 }, 5, 4)]
    [InlineData(new byte[] { 9, 3, 3, 14, 6, 3 }, 3, 4)]
    [InlineData(new byte[] { 10, 10, 13, 10, 4, 4 }, 10, 1)]
    public void A_line_pays_on_its_row(byte[] top, int row, int length)
    {
        // Board bytes come row by row, so the first six are the top row, whereas line positions
        // count down the columns: 0, 3, 6 and so on.
        var line = OnTopRow(lines: 1, odds: 1)
            .CreateRoundData([.. top, .. new byte[12]], Bet, FullPools)
            .g_listLineData[0];
        Assert.Equal((row, length), (line.g_iRepeatIcon, line.g_iListLinePosition.Length));
    }

    /// <summary>
    /// A bet of 1000 on 30 lines gives 33 a line, and 33 * 2.5 = 82.5 pays 82. Rounding only the
    /// total would give 2500 instead of 2460.
    /// </summary>
    [Fact]
    public void The_bet_of_a_line_and_each_pay_are_rounded_down() =>
        Assert.Equal(
            30 * 82,
            OnTopRow(lines: 30, odds: 2.5f).CreateRoundData(new byte[18], Bet, FullPools).g_lNormalScore
        );

    [Theory]
    // four red sevens on the top line, 80 line bets of 50
    [InlineData(ESpecialBoard.RED7, 4000, 0)]
    // the same, mixed: 10 line bets
    [InlineData(ESpecialBoard.ANY7, 500, 0)]
    // 10 bets and the extra, for one camp and for both
    [InlineData(ESpecialBoard.SUN_JP_X5, 0, 10_100)]
    [InlineData(ESpecialBoard.SUN_JP_X5_AND_MONN_JP_X5, 0, 20_200)]
    // 2 bets for three bonus symbols, and three lines of three crystal balls
    [InlineData(ESpecialBoard.SUN_BG_AND_FG11, 2000 + 3 * 400, 0)]
    // a line that begins with the sun pays nothing; its four symbols pay 3 bets, its wilds make two lines of four telescopes
    [InlineData(ESpecialBoard.SUN_JP_WITH_WILD, 3000 + 2 * 750, 0)]
    public void A_board_pays(ESpecialBoard situation, long lines, long jackpot)
    {
        var round = Parse(situation).Rounds[0];
        Assert.Equal((lines, jackpot), (round.g_lNormalScore, round.g_JackpotData?.g_lScore ?? 0));
    }

    [Fact]
    public void Wilds_count_for_their_camps_and_only_the_won_pool_is_emptied()
    {
        // Held in a variable because the property would return new, full pools to the last
        // assertion.
        var pools = FullPools;
        var round = GameData.Usual.CreateRoundData(
            CreateSpecialBoardData(ESpecialBoard.SUN_JP_X5).Boards[0],
            Bet,
            pools
        );
        Assert.Equal([0, 5, 6, 1, 1, 1, 10, 10, 10, 12, 13, 7, 0, 0, 0, 0, 0, 0], round.g_iArrIcon);
        // Cells 6 to 10 hold the icons 10, 10, 10, 12 and 13, and all five count towards the
        // jackpot.
        Assert.Equal([6, 7, 8, 9, 10], Enumerable.Range(0, 18).Where(cell => round.g_bArrJPLocation[cell]));
        Assert.Equal([0, 100, 100, 100, 100, 100, 100, 100, 100, 100], pools.Extras);
    }

    /// <summary>
    /// A wheel's factor covers the extra as well: 5 * (300 bets + 100) = 1,500,500. In the third
    /// case the first win has already taken the extra, so the last one multiplies 300,000 only.
    /// </summary>
    [Theory]
    [InlineData(ESpecialBoard.SUN_BG_AND_SMALL_ROULETTE_X2_AND_FG_X8, 8, new long[] { 2 * 1000 })]
    [InlineData(ESpecialBoard.MOON_BG_AND_SMALL_ROULETTE_X5_FG_X10, 10, new long[] { 5 * 300_100 })]
    // a pool that is won twice pays its extra once
    [InlineData(ESpecialBoard.TARGET_ERROR, 10, new long[] { 300_100, 2 * 1000, 5 * 300_000 })]
    [InlineData(ESpecialBoard.SUN_JP_X5_WITH_SUN_JP_X5, 8, new long[] { 10_100, 10_000 })]
    public void Jackpots_are_paid_in_their_order(ESpecialBoard situation, int freeSpins, long[] jackpots)
    {
        var result = Parse(situation);
        Assert.Equal(jackpots, result.Jackpots.Select(jackpot => jackpot.g_lScore));
        // The base board adds one round to the free spins that the last bonus states.
        Assert.Equal((freeSpins, freeSpins + 1), (result.Bonus[^1].g_iFreeSpinCount, result.Rounds.Length));
    }

    [Theory]
    [InlineData(236, new[] { 3, 5, 10, 14 })]
    [InlineData(232, new[] { 3, 7, 12, 14 })]
    public void The_wheel_shows_every_award_that_is_won_on_a_slot_of_its_kind(int game, int[] smallWheelSlots)
    {
        var slots = ((CampRouletteGame)GameBook.Find(game)!).Slots;
        // Award 14 is won twice but needs one slot, as the sixteen awards of a layout must all
        // differ.
        BonusData[] won = [new(14), new(15), new(14), new(21), new(0)];
        // Repeated so that a layout that varies from call to call has many chances to break a
        // rule.
        for (var i = 0; i < 50; i++)
        {
            var layout = slots.ParseRouletteAwardData(won);
            Assert.Equal(16, layout.Distinct().Count());
            Assert.All(
                won,
                award => Assert.Contains(Array.IndexOf(layout, award.g_iBonusIndex), slots.Of(award.g_eBonusType))
            );
            Assert.Equal(smallWheelSlots, Enumerable.Range(0, 16).Where(slot => layout[slot] >= 15));
            Assert.Contains(RouletteSlots.FindSmallRouletteAwardIndex(5), (int[])[3, 7]);
        }
    }

    [Fact]
    public void Messages_have_their_fields_in_their_places()
    {
        var block = CreateSpecialBoardData(ESpecialBoard.MOON_BG_AND_SMALL_ROULETTE_X5_FG_X10);
        var result = Messages.WriteResult(1, 258, block);
        // After the leading 20, numbers take six bytes with the highest first: 258 is 0, 0, 0, 0,
        // 1, 2. Ten extras fill bytes 13 to 72, so the board count, 11, stands at 73 and the
        // boards of 18 bytes follow it.
        Assert.Equal([20, 0, 0, 0, 0, 0, 1, 0, 0, 0, 0, 1, 2, 0, 0, 0, 0, 0, 100], result[..19]);
        Assert.Equal([11, 0, 1, 8], result[73..77]);
        Assert.Equal([1, 21, 3, 2], result[(74 + 11 * 18)..]);

        var machine = Messages.WriteMachine(block.Boards[0], new(EPauseStatus.FREE_GAME, 5000, 3, 4, block));
        // A saved round ends with the same bytes as a result from its extras onwards, so both must
        // change together.
        Assert.Equal([2, 0, 50, 0, 0, 0, 0, 0, 3, 0, 0, 0, 0, 0, 4, .. result[13..]], machine[21..]);

        // The two appended bytes must not be read as an award, since this board wins no bonus.
        byte[] plain = [.. Messages.WriteResult(0, 0, CreateSpecialBoardData(ESpecialBoard.NG)), 1, 21];
        Assert.Empty(Messages.ReadResult(plain).Block.Awards);
    }

    /// <summary>Every line is the top row, every run pays the same, and nothing pays elsewhere.</summary>
    private static GameData OnTopRow(int lines, float odds) =>
        new(
            [.. Enumerable.Repeat<int[]>([0, 3, 6, 9, 12, 15], lines)],
            [.. Enumerable.Repeat<float[]>([.. Enumerable.Repeat(odds, 6)], 16)],
            [.. Enumerable.Repeat(new int[5], 12)]
        );

    /// <summary>
    /// The pools are built from the extras that were read back, so these must survive the trip
    /// through the bytes.
    /// </summary>
    private static SpinResult Parse(ESpecialBoard situation)
    {
        var (_, block) = Messages.ReadResult(Messages.WriteResult(0, 0, CreateSpecialBoardData(situation)));
        return GameData.Usual.ParseGameData(block, Bet, new(block.Extras));
    }
}
