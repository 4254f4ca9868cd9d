/*
 * Checks the rules of the coin-bonus games on hand-made boards, without a scene. A board goes
 * through createRoundData, or several go through parseNewGameData behind a 13-byte head, and the
 * fields of the resulting rounds are compared. Many tests share a small rule set with two lines,
 * in which the first four pays are 50, 40, 30 and 20 for five to two icons. Others load a game's
 * own table or let the croupier deal. Boards have 20 cells, row by row in five columns.
 */
using Games.CoinBonus;
using Games.Kit;

namespace Tests.Games;

public sealed class CoinBonusRulesTests
{
    private const int Bet = 1000;

    /// <summary>No line pays here.</summary>
    private static readonly byte[] Nothing = [0, 1, 2, 3, 4, 5, 6, 7, 8, 0, 1, 2, 3, 4, 5, 6, 7, 8, 0, 1];

    // two lines: the first and the second row
    private readonly GameData rules = new(
        new()
        {
            m_taLineRules = "cells\n0,1,2,3,4\n5,6,7,8,9",
            m_taScoreRatio =
                "flag and pays\n"
                + string.Join(
                    '\n',
                    Enumerable.Range(0, 13).Select(icon => icon is 9 or 11 ? "1,20,5,1,0,0" : "0,50,40,30,20,0")
                ),
        }
    );

    /// <summary>
    /// The bet is set before any board is read, as the wins are worked out from it. xUnit builds a
    /// new instance for each case, so a test may change the bet without touching the others.
    /// </summary>
    public CoinBonusRulesTests() => rules.setBetValue(Bet);

    [Theory]
    [InlineData(new[] { 10, 10, 3, 3, 4 }, 3, 4)]
    [InlineData(new[] { 3, 10, 4, 4, 4 }, 3, 2)]
    [InlineData(new[] { 10, 10, 10, 10, 10 }, 10, 5)]
    [InlineData(new[] { 10, 10, 21, 3, 3 }, -1, 0)] // wilds become the coin, which pays on no line
    [InlineData(new[] { 10, 10, 9, 3, 3 }, -1, 0)]
    public void A_line_pays_for_the_first_icon_that_is_no_wild(int[] row, int icon, int length)
    {
        // The row under test lies on the first line. The rest comes from Nothing, so the second
        // line reads 5, 6, 7, 8, 0 and adds no win.
        var round = Read([.. row.Select(cell => (byte)cell), .. Nothing[5..]]);
        if (length == 0)
        {
            Assert.Empty(round.g_listLineData);
            return;
        }
        var line = Assert.Single(round.g_listLineData);
        Assert.Equal((icon, length), (line.g_iRepeatIcon, line.g_iListLinePosition.Length));
        // The table pays ten times the length, and the bet is split over two lines: four icons
        // give 40 * 500 = 20,000.
        Assert.Equal(length * 10 * Bet / 2, round.g_lLineScore);
    }

    /// <summary>
    /// The jackpot pays in total bets, not line bets, and more than five symbols count as five. Two
    /// symbols give neither games nor pay.
    /// </summary>
    [Theory]
    [InlineData(2, 0, 0)]
    [InlineData(3, 6, 1)]
    [InlineData(4, 9, 5)]
    [InlineData(5, 15, 20)]
    [InlineData(7, 15, 20)]
    public void Jackpot_symbols_count_anywhere(int symbols, int freeGames, int pay)
    {
        byte[] board = [.. Nothing];
        // The symbols go to cells 1, 3, 5 and so on, up to 13 for seven of them, so they lie on no
        // common line.
        for (var i = 0; i < symbols; i++)
            board[i * 2 + 1] = 9;
        var round = Read(board);
        Assert.Equal((freeGames, pay * Bet, pay > 0), (round.g_iFreeGameCount, round.g_lJpScore, round.g_bHasJp));
    }

    [Fact]
    public void Coins_start_re_spins_in_which_only_coins_count()
    {
        byte[] start = [.. Nothing];
        // Cell 19 is named before 14, yet the result must list 14 first: coins are ordered by
        // column and then by row.
        foreach (var cell in (int[])[0, 2, 7, 17, 19, 14])
            start[cell] = 21;
        // Five wilds fill the second row and would pay a line in a normal round. They also cover
        // the coin in cell 7, which leaves five coins of one bet.
        byte[] full = [.. start];
        (full[5], full[6], full[8], full[9], full[7]) = (10, 10, 10, 10, 10);
        // 255 - 20 makes a coin of 235 bets, shown as 235K at a bet of 1000.
        full[1] = 255;
        var result = rules.parseNewGameData([20, .. new byte[12], .. start, .. start, .. full]);
        var rounds = result.Rounds;
        Assert.True(result.HasBonus);
        Assert.Equal([0, 2, 7, 17, 14, 19], rounds[0].g_iarrCoinIndex);
        // The coins are paid once, with the last board: (5 + 235) * 1000 = 240,000.
        Assert.Equal([0, 0, 5 * Bet + 235 * Bet], rounds.Select(round => round.g_lBonusScore));
        Assert.Equal((0, "235K"), (rounds[2].g_lLineScore, rounds[2].g_dicCoinViewValue[1]));
        // the next result begins anew
        result = rules.parseNewGameData([20, .. new byte[12], 10, 10, 10, 10, 10, .. Nothing[5..]]);
        // Five wilds pay a line again, so the coins-only reading of the bonus must not outlast its
        // own message.
        Assert.NotEqual(0, result.Rounds[0].g_lLineScore);
    }

    [Theory]
    [InlineData(223)]
    [InlineData(235)]
    [InlineData(241)]
    [InlineData(244)]
    public void A_dealt_bonus_ends_with_the_third_re_spin_in_a_row_without_a_new_coin(int number)
    {
        var (croupier, random) = ((SlotCroupier)Croupier.Create(number), new Random(Casino.Seed));
        for (var bonus = 0; bonus < 100; bonus++)
        {
            var boards = croupier.Draw(random, Bet, "bonus game").Rounds;
            // how many boards in a row have the same coins: one that brings a new coin, and the re-spins that bring none
            var coins = boards
                .CountBy(board => board.Cells.Count(cell => cell >= GameData.ServerCoinIconBase))
                .ToArray();
            // A count that is later exceeded may stand for at most three boards: the one that
            // brought it and two empty re-spins. A third empty one would have ended the bonus.
            Assert.All(coins[..^1], same => Assert.InRange(same.Value, 1, GameData.Respins));
            var (count, last) = coins[^1];
            // The last count stands for 1 + 3 = 4 boards, unless every cell holds a coin and
            // nothing more can land.
            Assert.True(
                last == 1 + GameData.Respins || count == boards[0].Cells.Length,
                $"With {count} coins the bonus ends after {last - 1} re-spins without a new one."
            );
        }
    }

    [Fact]
    public void The_greatest_bets_win_more_than_two_billion()
    {
        // The bet itself still fits into an int, but the wins do not: the line pays 50 *
        // 1,000,000,000 and the coin 235 * 2,000,000,000.
        rules.setBetValue(2_000_000_000);
        byte[] board = [10, 10, 10, 10, 10, .. Nothing[5..]];
        board[7] = 255;
        var round = Read(board);
        Assert.Equal((50_000_000_000, 470_000_000_000), (round.g_lLineScore, round.g_dicCoinValue[7]));
    }

    /// <summary>
    /// All these cells lie in the first column. A stack must begin in row one or two and have no
    /// gap: 0, 10, 15 is broken at cell 5, and 10, 15 begins too low.
    /// </summary>
    [Theory]
    [InlineData(new[] { 0, 5 }, new[] { 0, 5 })]
    [InlineData(new[] { 5, 10, 15 }, new[] { 5, 10, 15 })]
    [InlineData(new[] { 0, 10, 15 }, new int[0])]
    [InlineData(new[] { 10, 15 }, new int[0])]
    public void Wilds_join_from_the_first_or_second_row_on(int[] wilds, int[] stack)
    {
        var loose = new GameData(CoinBonusRules.Load(241, lineCount: 20) with { StacksMustWin = false });
        byte[] board = [.. Nothing];
        foreach (var cell in wilds)
            board[cell] = 10;
        Assert.Equal(stack, loose.createRoundData(board).g_iarrSpIconIndex.SelectMany(cells => cells));
    }

    /// <summary>
    /// Up to three decimals are kept and zeros at the end are dropped, so no digit of these amounts
    /// is lost.
    /// </summary>
    [Theory]
    [InlineData(999, "999")]
    [InlineData(1000, "1K")]
    [InlineData(1005, "1.005K")]
    [InlineData(1_050_000, "1.05M")]
    [InlineData(1_234_000, "1.234M")]
    public void Amounts_fit_on_a_coin(long amount, string text) =>
        Assert.Equal(text, ShortAmount.GetStringNumber(amount));

    /// <summary>
    /// After the 13 bytes of the head there must be at least one board and no part of another. An
    /// empty rest is refused too.
    /// </summary>
    [Theory]
    [InlineData(0)]
    [InlineData(12)]
    [InlineData(19)]
    [InlineData(21)]
    public void Only_whole_boards_are_read(int cells) =>
        Assert.Throws<FormatException>(() => rules.parseNewGameData([20, .. new byte[12], .. new byte[cells]]));

    /// <summary>
    /// The look is found from the short text, so K, M and the decimals have to be read back into an
    /// amount.
    /// </summary>
    [Theory]
    [InlineData("1K", 11)]
    [InlineData("4K", 13)]
    [InlineData("5K", 14)]
    [InlineData("1.05M", 15)]
    public void Richer_coins_look_richer(string text, int look) => Assert.Equal(look, rules.LookOfCoin(text));

    /// <summary>
    /// Worked out by hand from the games' own tables, at a bet of 10,000. A board of icon 0 pays five of it on every line.
    /// The mixed one has icon 2 and wilds in three columns, three jackpot symbols in the fourth and a coin of 7 bets in the
    /// fifth: every line pays three of icon 2.
    /// </summary>
    [Theory]
    [InlineData(223, false, 50 * 800 * 200, 0)]
    [InlineData(235, false, 25 * 600 * 400, 0)]
    [InlineData(241, false, 20 * 350 * 500, 0)]
    [InlineData(244, false, 40 * 500 * 250, 0)]
    [InlineData(223, true, 50 * 30 * 200, 20_000)]
    [InlineData(235, true, 25 * 30 * 400, 20_000)]
    [InlineData(241, true, 20 * 15 * 500, 20_000)]
    [InlineData(244, true, 40 * 25 * 250, 10_000)]
    public void Each_game_pays_by_its_own_table(int number, bool isMixed, int lines, int jackpot)
    {
        var game = new GameData(((CoinBonusGame)GameBook.Find(number)!).Rules);
        game.setBetValue(10_000);
        var round = game.createRoundData(
            isMixed ? [10, 2, 2, 9, 27, 2, 10, 2, 9, 4, 2, 2, 2, 9, 4, 10, 2, 2, 5, 4] : new byte[20]
        );
        // Lines times pay times line bet. Game 223 splits 10,000 over 50 lines, which makes 200 a
        // line, and three jackpot symbols bring two total bets there.
        Assert.Equal((lines, jackpot), (round.g_lLineScore, round.g_lJpScore));
        Assert.Equal(isMixed ? 70_000 : 0, round.g_dicCoinValue.Values.Sum());
    }

    private RoundData Read(byte[] board) => rules.createRoundData(board);
}
