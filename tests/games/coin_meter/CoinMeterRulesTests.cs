/*
 * Checks how boards of six reels and four rows are read, and how messages turn into outcomes and
 * back. A board goes to CreateRoundData together with its bet. A message goes through ReadResult
 * or ReadInitialData and must come out of the matching Write method byte for byte. Boards travel
 * row by row, while the cells in a result are counted column by column, so the top of reel 2 is
 * cell 2 on the wire and cell 8 in a result.
 */
using Engine;
using Games.CoinMeter;
using Games.Kit;
using Games.WeeklyMeter;

namespace Tests.Games;

/// <summary>Boards and messages worked out by hand. Boards are written row by row, as they travel.</summary>
public sealed class CoinMeterRulesTests
{
    private const byte W = 11;
    private const byte G = 12;

    private static readonly GameData Stags = new(225);
    private static readonly Game228.GameData Wolves = new();

    /// <summary>No line pays on it: each reel has its own icon.</summary>
    private static byte[] Plain => [.. Enumerable.Range(0, 24).Select(cell => (byte)(5 + cell % 6))];

    /// <summary>
    /// Icon 0 stands in for others, so 0, 0, 3, 3 is a run of four 3s. It does not replace a coin
    /// or a stag: before 13 or 21 the run ends and pays as icon 0.
    /// </summary>
    [Theory]
    [InlineData(new byte[] { 0, 0, 3, 3, 5, 3 }, 3, 4, 120)]
    [InlineData(new byte[] { 0, 0, 13, 0, 0, 0 }, 0, 2, 20)]
    [InlineData(new byte[] { 0, 0, 0, 21, 0, 0 }, 0, 3, 100)]
    [InlineData(new byte[] { 3, 0, 3, 0, 3, 3 }, 3, 6, 1000)]
    [InlineData(new byte[] { 0, 0, 0, 0, 0, 0 }, 0, 6, 3000)]
    public void The_top_line_pays_for_its_run(byte[] row, int icon, int run, int pay)
    {
        // The wilds of the top row can win on other lines too, so the first line is picked out
        // instead of asking for a single one.
        var line = Stags.CreateRoundData([.. row, .. Plain[6..]], 100).g_listLineData[0];
        Assert.Equal((0, icon, pay), (line.g_iLineIndex, line.g_iRepeatIcon, (int)line.g_fLineScore));
        Assert.Equal(Enumerable.Range(0, run).Select(reel => reel * 4), line.g_iListLinePosition);
    }

    [Theory]
    [InlineData(225, 3000)]
    [InlineData(228, 6000)]
    [InlineData(230, 10000)]
    public void A_board_of_wilds_pays_fifty_lines_beyond_32_bits(int game, int pay)
    {
        var rules = ((CoinMeterGame)global::Games.Kit.GameBook.Find(game)!).CreateRules();
        // A line bet is a hundredth of the total bet, here 1,000,000. Game 225 thus pays 50 * 3000
        // * 1,000,000 = 150,000,000,000.
        Assert.Equal(50L * pay * 1_000_000, rules.CreateRoundData(new byte[24], 100_000_000).g_lScore);
    }

    /// <summary>
    /// 21 to 40 carry 1 to 20 games. From 41 on the count begins at one again and the cell also
    /// turns wild: 21, 40, 41, 43 give 1 + 20 + 1 + 3 = 25. Bare 11s and 12s carry no games and do
    /// not count towards the five that pay.
    /// </summary>
    [Theory]
    [InlineData(new byte[] { 21, 40, 41, 43, 9, 10 }, 25, 0, new[] { 8, 12 })]
    [InlineData(new byte[] { 21, 22, 41, 21, 21, 10 }, 6, 5, new[] { 8 })]
    [InlineData(new byte[] { 11, 11, 12, 11, 11, 12 }, 0, 0, new int[0])]
    public void Stags_carry_their_games_and_five_of_them_pay(byte[] row, int games, int bets, int[] wilds)
    {
        var round = Stags.CreateRoundData([.. row, .. Plain[6..]], 2500);
        Assert.Equal((games, bets * 2500L), (round.g_iFreeGameCount, round.g_lScore));
        Assert.Equal(wilds, round.NewWildCells);
        // After reading, the number of games is gone from the cell and a plain 11 or 12 is left.
        Assert.All(round.FreeGameCells, cell => Assert.InRange(round.g_iArrIcons[cell], W, G));
    }

    /// <summary>Here the cells are counted column by column.</summary>
    [Theory]
    [InlineData(new[] { 0, 4, 8 }, new[] { 12 }, 0, 4, "001110", new int[0])]
    [InlineData(new[] { 0, 4, 12, 13, 14 }, new[] { 15 }, 0, 2, "001000", new int[0])]
    [InlineData(new[] { 0, 1, 2 }, new int[0], 0, 3, "010000", new int[0])]
    [InlineData(new[] { 4, 5, 8, 9, 12 }, new int[0], 0, 0, "000000", new int[0])]
    [InlineData(new[] { 0, 4, 8, 12, 16 }, new int[0], 5, 5, "001111", new int[0])]
    [InlineData(new[] { 0, 1, 4, 8 }, new[] { 2, 9, 20 }, 10, 6, "011100", new[] { 2, 9 })]
    public void Wolves_count_from_the_left(
        int[] wolves,
        int[] grannies,
        int games,
        int counted,
        string omens,
        int[] wilds
    )
    {
        var board = Plain;
        // Turns a cell counted by column into its place on the wire: cell 9 is row 1 of reel 2, so
        // 1 * 6 + 2 = 8.
        foreach (var cell in wolves.Concat(grannies))
            board[cell % 4 * 6 + cell / 4] = grannies.Contains(cell) ? G : W;
        var round = Wolves.CreateRoundData(board, 2500);
        // Counting stops at the first reel without a wolf or granny, and several on one reel all
        // count. Five give 5 games and six give 10.
        Assert.Equal((games, counted, 0L), (round.g_iFreeGameCount, round.FreeGameCells.Length, round.g_lScore));
        // A reel has an omen when every reel before it holds a counted icon and these are at least
        // two. Three on reel 0 mark reel 1, and an empty reel 1 ends it there.
        Assert.Equal(omens, string.Concat(Game228.GameData.FindOmenFramePos(round).Select(omen => omen ? 1 : 0)));
        // Grannies turn wild only when free games are won, and only if they were counted: cell 20
        // lies beyond the empty reel 3.
        Assert.Equal(wilds, round.NewWildCells);
    }

    [Fact]
    public void The_timed_games_send_a_small_meter_and_one_multiplier()
    {
        var messages = new Messages();
        // The meter takes five bytes here: amount 4, then 10, then the award in three bytes, 1 *
        // 256 + 44 = 300. The 5 is the whole multiplier, so the bonus wins 1500.
        byte[] result = [20, .. Six(0), .. Six(9), 4, 10, 0, 1, 44, 5, .. Plain];
        var outcome = messages.ReadResult(result);
        Assert.Equal((9, new Meter(4, 10, 300), 1500), (outcome.Win, outcome.Meter, outcome.BonusWin));
        Assert.Equal(result, messages.WriteResult(0, outcome));

        byte[] login =
        [
            111,
            0,
            24,
            .. Plain,
            .. Six(77),
            4,
            10,
            0,
            1,
            44,
            1,
            0,
            25,
            .. Six(8),
            .. Six(9),
            1,
            .. Plain,
            .. Plain,
        ];
        var machine = messages.ReadInitialData(login);
        // The bet travels in hundreds, so 25 means 2500. The multiplier of 1 gives a bonus of 300.
        Assert.Equal((77, 2500, 8), (machine.ResetSeconds, machine.TotalBet, machine.FirstWin));
        Assert.Equal((300, 2), (machine.Outcome.BonusWin, machine.Outcome.Boards.Length));
        Assert.Equal(login, messages.WriteInitialData(machine));
        // The byte after the first 38 tells whether an earlier round follows. With 0 the message
        // ends there and the bet stays 0.
        Assert.Equal(0, messages.ReadInitialData([.. login[..38], 0]).TotalBet);
    }

    [Fact]
    public void The_countdown_never_says_more_than_its_seven_days_also_when_the_clock_was_set_back()
    {
        var seat = new Seat();
        var (clock, croupier) = ((ManualClock)seat.Clock, Croupier.Create(225));
        croupier.Seat = seat;
        Assert.Equal(WeeklyCroupier.START_TIMER_TIME, SecondsLeft());
        clock.Advance(TimeSpan.FromDays(6));
        Assert.Equal(24 * 3600, SecondsLeft());
        // The clock now stands 54 days before the start, which would leave 61 days. The answer is
        // cut to seven.
        clock.Advance(TimeSpan.FromDays(-60));
        Assert.Equal(WeeklyCroupier.START_TIMER_TIME, SecondsLeft());

        // Asks the croupier anew each time and reads the last message that the seat was sent, so
        // the value is the one a player would get.
        long SecondsLeft()
        {
            croupier.Received([11, 1]);
            return new Messages().ReadInitialData(seat.Sent[^1]).ResetSeconds;
        }
    }

    [Fact]
    public void The_garden_game_sends_a_wide_meter_and_its_picks()
    {
        var messages = new Game228.Messages();
        // Amount and goal take two bytes each here: 1, 4 is 260 and 1, 0 is 256. Two picks follow
        // the award, and 500 * (1 + 2 + 3) = 3000.
        byte[] result = [20, .. Six(0), .. Six(9), 1, 4, 1, 0, .. Six(500), 2, 2, 3, 0, .. Plain];
        var outcome = messages.ReadResult(result);
        Assert.Equal((new Meter(260, 256, 500), 3000), (outcome.Meter, outcome.BonusWin));
        Assert.Equal(result, messages.WriteResult(0, outcome));
        // With one byte missing the board is not whole, and the message is refused.
        Assert.Throws<FormatException>(() => messages.ReadResult(result[..^1]));

        byte[] login = [111, 0, 24, .. Plain, 0, 4, 0, 9, .. Six(500), 1, 0, 25, .. Six(8), .. Six(9), 0, 0, .. Plain];
        var machine = messages.ReadInitialData(login);
        Assert.Equal(
            (2500, 8, 9, 0),
            (machine.TotalBet, machine.FirstWin, machine.Outcome.Win, machine.Outcome.BonusWin)
        );
        Assert.Equal(login, messages.WriteInitialData(machine));
    }

    [Fact]
    public void The_test_spins_have_a_board_for_each_free_game()
    {
        byte[][][] spins =
        [
            [.. Game225.FakeData.GenerateGoldFreeGame().Chunk(24)],
            [.. Game225.FakeData.GenerateNormalFreeGame().Chunk(24)],
            new Game230.FakeData { type = Game230.FakeData.EType.FG }
                .GetSpecialBoardData()
                .Boards,
        ];
        // One board for the spin that wins, and one for each game: 1 + 6, 1 + 12 and 1 + 30. The
        // sums below run over all boards, so games won on the way are included.
        Assert.Equal([7, 13, 31], spins.Select(boards => boards.Length));
        Assert.Equal(
            [6, 12, 30],
            spins.Select(boards => boards.Sum(board => Stags.CreateRoundData(board, 100).g_iFreeGameCount))
        );
    }

    /// <summary>
    /// Writes a number in six bytes, highest first. Only the lower two are filled, so values must
    /// stay between 0 and 65,535: 300 becomes 0, 0, 0, 0, 1, 44.
    /// </summary>
    private static byte[] Six(int value) => [0, 0, 0, 0, (byte)(value >> 8), (byte)value];
}
