/*
 * Checks how the messages of games 234 and 237 become boards, line wins and wheel spins, and on
 * which piece a wheel stops. Most tests build a play, which is a run of wheel records followed by
 * boards of 24 icons, and pass it to Read, which puts a message head before it and has it parsed
 * by the rules of the game. The wheel tests at the end skip the message and ask the layouts
 * directly.
 */
using Games.CupWheels;

namespace Tests.Games;

public sealed class CupWheelRulesTests
{
    private const int Bet = 3_000_000;

    /// <summary>No line pays here.</summary>
    private static readonly byte[] Plain = [.. Enumerable.Range(0, 24).Select(cell => (byte)(4 + cell % 6))];

    /// <summary>
    /// The leading 0 ends the wheel records at once, and the row replaces the first six cells of
    /// Plain. Each row of Plain runs 4 5 6 7 8 9, so neighbouring columns share no icon and wins
    /// come from lines that start in the given row.
    /// </summary>
    [Theory]
    // the game, the top row of a plain board, and what the board pays for a bet of 1,000
    [InlineData(234, new[] { 0, 0, 0, 0, 0, 0 }, 10_000 + 500)] // one more line runs through the first three cells
    [InlineData(234, new[] { 1, 14, 13, 2, 1, 1 }, 2 * 400 + 2 * 200)] // and two leave the second row for the wilds
    [InlineData(237, new[] { 3, 3, 3, 3, 8, 9 }, 500 + 250)]
    [InlineData(237, new[] { 10, 10, 10, 7, 8, 9 }, 0)]
    [InlineData(237, new[] { 99, 99, 99, 99, 99, 99 }, 0)] // no such icon
    public void Lines_pay_by_the_table(int game, int[] row, long win) =>
        Assert.Equal(
            win,
            Read(2, [0, .. row.Select(icon => (byte)icon), .. Plain[6..]], game, 1000).Rounds[0].g_lScore
        );

    [Fact]
    public void Free_game_icons_count_in_neighbouring_columns_and_do_not_move_with_the_lines()
    {
        // Icons 10 and 11 count together, which gives 5 over five neighbouring columns, but 11
        // alone is marked as special, here in cells 1 and 3.
        var round = Read(2, [0, 10, 11, 10, 11, 10, .. Plain[5..]]).Rounds[0];
        Assert.Equal((5, false), (round.g_iAddFreeGameCount, round.g_bHasAni));
        Assert.Equal([0, 1, 2, 3, 4], CellsOf(round.g_bArrEnterFreeGameIcon));
        Assert.Equal([1, 3], CellsOf(round.g_barrSpecialFreeGameIcon));
    }

    /// <summary>
    /// The level is the one after the round, so the spins begin one wheel earlier: 2 starts on
    /// wheel 1, 3 on wheel 2, and 1 on wheel 3. In 1 0 2 5 2 5 3 10 the first pair climbs to wheel
    /// 2 and wins nothing, each 2 5 wins five bets and spins again, and 3 10 wins ten and ends the
    /// records without a 0. The 40 in 1 40 is ignored, and the unknown kind 7 is played as a prize.
    /// </summary>
    [Theory]
    // the cup level after the round, the records, and for each spin its wheel and its win in bets
    [InlineData(2, new byte[] { 1, 0, 2, 5, 2, 5, 3, 10 }, "1:0 2:5 2:5 2:10")]
    [InlineData(2, new byte[] { 1, 40, 2, 5, 0 }, "1:0 2:5")]
    [InlineData(3, new byte[] { 7, 12 }, "2:12")]
    [InlineData(1, new byte[] { 1, 0, 3, 40 }, "3:0 3:40")] // there is no fourth wheel
    [InlineData(1, new byte[] { 2, 5 }, "3:5")] // no end mark
    [InlineData(1, new byte[] { 0 }, "")]
    public void Wheel_records_end_before_the_boards(int level, byte[] records, string spins)
    {
        var result = Read(level, [.. records, .. Plain]);
        // Dividing by the bet turns the win back into the odds of the record.
        Assert.Equal(
            spins,
            string.Join(' ', result.Wheel.Select(spin => $"{spin.g_iWheelLevel}:{spin.ScoreFor(Bet) / Bet}"))
        );
        // Shows that the records took exactly their own bytes: one too many or too few would shift
        // the icons.
        Assert.Equal(Plain.Select(icon => (int)icon), Assert.Single(result.Rounds).g_iArrIcons);
    }

    /// <summary>
    /// 40 times 100,000,000 is 4,000,000,000, while an int ends at 2,147,483,647.
    /// </summary>
    [Fact]
    public void A_wheel_s_prize_may_exceed_32_bits() =>
        Assert.Equal(4_000_000_000, new WheelRound(WGType.Normal, 3, 40).ScoreFor(100_000_000));

    /// <summary>
    /// Five bytes left over after a whole board are ignored, but a play without one whole board is
    /// refused.
    /// </summary>
    [Fact]
    public void A_board_that_is_cut_short_is_dropped()
    {
        Assert.Single(Read(2, [0, .. Plain, .. Plain[..5]]).Rounds);
        Assert.Throws<FormatException>(() => Read(2, [0, .. Plain[..5]]));
    }

    [Fact]
    public void Test_data_can_always_be_read()
    {
        var source = new global::Games.CupWheels.FakeServerData { m_iType = 5 };
        for (var i = 0; i < 100; i++)
        {
            var rounds = Read(2, source.GetSpecialBoardData()).Rounds;
            Assert.Equal([6, 7, 9], CellsOf(rounds[0].g_barrSpecialFreeGameIcon));
            Assert.All(rounds, round => Assert.DoesNotContain(12, round.g_iArrIcons));
        }
    }

    [Theory]
    [InlineData(234)]
    [InlineData(237)]
    public void Every_wheel_stops_on_the_label_of_its_record(int game)
    {
        WheelLayout layout = game == 234 ? new Game234.Layout() : new Game237.Layout();
        for (var level = 1; level <= 3; level++)
            foreach (var prize in Rules.GetLevelOdds(level))
                for (var again = 0; again < 30; again++)
                {
                    var reSpin = new WheelRound(WGType.ReSpin, level, Rules.GetReSpinOdd(level));
                    // The chain has 0, 1 or 2 spins that grant another, then the prize, so 30
                    // repeats try each length ten times. Every spin is laid out with the odds
                    // derived from the whole chain, not just its own.
                    WheelRound[] chain = [.. Enumerable.Repeat(reSpin, again % 3), new(WGType.Normal, level, prize)];
                    var spins = chain
                        .Select((spin, i) => layout.SetWheelGameRoundData(spin, WheelLayout.FinalOddsOf(chain, i)))
                        .ToList();
                    Assert.Equal(
                        chain.Select(spin => spin.g_iAwardOdds),
                        spins.Select(spin => spin.Odds[spin.g_iTargetIndex])
                    );
                    // Spins before the last must stop on the piece for another spin. The last may
                    // stop neither there nor on piece 0, even where the odds on the label would
                    // agree.
                    Assert.All(spins.SkipLast(1), spin => Assert.Equal(layout.ReSpinPiece(level), spin.g_iTargetIndex));
                    Assert.DoesNotContain(spins[^1].g_iTargetIndex, (int[])[0, layout.ReSpinPiece(level)]);
                    // The labels may not change between the spins of a chain; a prize of 5 is
                    // exempt from this.
                    if (prize != 5)
                        Assert.All(spins, spin => Assert.Equal(spins[0].Odds, spin.Odds));
                }
    }

    /// <summary>
    /// The test above accepts any piece whose label is right; here the piece itself is fixed, for
    /// instance piece 6 for odds of 10 on the first wheel.
    /// </summary>
    [Theory]
    [InlineData(1, 10, 6)]
    [InlineData(2, 15, 7)]
    [InlineData(2, 20, 10)]
    [InlineData(3, 30, 4)]
    [InlineData(3, 40, 9)]
    public void The_best_prizes_of_234_have_their_own_pieces(int level, int odds, int piece) =>
        Assert.Equal(
            piece,
            new Game234.Layout().SetWheelGameRoundData(new(WGType.Normal, level, odds), 0).g_iTargetIndex
        );

    private static IEnumerable<int> CellsOf(bool[] flags) => Enumerable.Range(0, 24).Where(cell => flags[cell]);

    private static CupResult Read(int level, byte[] play, int game = 234, int bet = Bet)
    {
        var rules = Rules.DataOf(game);
        // The level is at index 37, behind the byte 20 and 36 zero bytes, and the play starts at
        // index 38.
        return Messages.ParseNewGameData([20, .. new byte[12 + 24], (byte)level, .. play], rules, bet);
    }
}
