/*
 * Checks how a 7 by 7 board of Game14 pays its runs, refills itself and is unpacked from a
 * message. Begin builds a game from raw values and has it take its first 49 as the board, which
 * must happen before score, lines or keys are read. Tests lay their lines over Plain, whose cells
 * form no run, so that nothing else pays.
 */
using Game14;

namespace Tests.Games;

public sealed class Game14Tests
{
    /// <summary>
    /// Four 0s pay 100 at a bet of 1000 and four 1s pay 150, so 0006111 gives 250. The seven 5s pay
    /// 135 bets, 6,750,000,000, and floats of that size lie 512 apart, hence the 128 at the end.
    /// </summary>
    [Theory]
    [InlineData("0006111", false, 1000, 250, 0)] // two lines share the wild
    [InlineData("0011112", false, 1000, 150, 0)]
    [InlineData("6666666", false, 1000, 0, 0)]
    [InlineData("6666000", false, 1000, 18_000, 4)]
    [InlineData("3336333", false, 1000, 45_000, 1)]
    [InlineData("5555555", false, 50_000_000, 6_750_000_128, 0)] // in single precision, and beyond 32 bits
    [InlineData("0000121", false, 5, 1, 0)]
    [InlineData("1808021", false, 1000, 100, 0)] // a key does not break a run
    [InlineData("7777012", false, 1000, 0, 0)]
    [InlineData("4454401", true, 1000, 3000, -1)]
    [InlineData("0000000", true, 1000, 3000, -1)]
    public void Runs_pay_in_columns_and_in_rows(string run, bool isBonus, int bet, long win, int jackpot)
    {
        // A step of 1 lays the run along the top row, a step of 7 down the first column.
        foreach (var step in (int[])[1, 7])
        {
            var board = Plain();
            foreach (var (i, digit) in run.Index())
                board[i * step] = (byte)(digit - '0');
            var game = Begin(board, bet, isBonus);
            Assert.Equal((win, jackpot), (game.GetScore(), game.m_iJPType));
        }
    }

    [Fact]
    public void Of_two_jackpot_lines_the_greater_counts_and_their_common_cell_pays_twice()
    {
        var board = Plain();
        for (var i = 0; i < 7; i++)
            (board[21 + i], board[3 + 7 * i]) = (1, 3);
        // Row and column cross at cell 24, so a wild there completes both; 7 + 7 cells less the
        // shared one make 13.
        board[24] = 6;
        var game = Begin(board, 100);
        Assert.Equal((2700 + 4500, 1, 13), (game.GetScore(), game.m_iJPType, game.LineCells.Length));
    }

    [Fact]
    public void Lines_and_their_neighbours_are_refilled_in_the_order_of_the_cells_until_the_values_run_out()
    {
        var board = Plain();
        (board[2], board[9], board[16], board[23]) = (5, 5, 13, 5);
        (board[3], board[4], board[5], board[6]) = (4, 12, 4, 4);
        // The eight line cells with their neighbours above, below, left and right, but not
        // diagonally: 29 and 31 beside the end of the column stay.
        int[] burst = [1, 2, 3, 4, 5, 6, 8, 9, 10, 11, 12, 13, 15, 16, 17, 22, 23, 24, 30];
        // the highest bits mark each refill, and make no icon
        byte[] refills = [.. burst.Select((_, i) => (byte)(8 * (i + 2)))];
        var game = Begin([.. board, .. refills], 100);
        Assert.Equal([2, 9, 16, 23, 3, 4, 5, 6], game.LineCells);
        // Icons 13 and 12 are 5 and 4 with a key, so they still belong to their lines. Taking the
        // keys uses them up.
        Assert.Equal([16, 4], game.TakeKeys());
        Assert.Empty(game.TakeKeys());

        Assert.True(game.CheckNext());
        Assert.Equal(refills, burst.Select(cell => game.Board[cell]));
        Assert.False(game.CheckNext());
    }

    [Fact]
    public void A_last_odd_value_takes_a_whole_byte_and_one_more_byte_makes_a_bonus_board()
    {
        // The count 49 is followed by 24 bytes of two values each, high half first, and the last
        // value has the byte 0x23 to itself.
        byte[] payload = [20, .. new byte[12], 0, 49, 0x12, .. new byte[23], 0x23];
        var plain = Messages.ReadResult(payload, 100);
        Assert.True(plain.Normal.CheckNewGame());
        Assert.Equal(
            (1, 2, 0x23, null),
            (plain.Normal.Board[0], plain.Normal.Board[1], plain.Normal.Board[48], plain.Bonus)
        );

        var bonus = Messages.ReadResult([.. payload, 0x34], 100).Bonus!;
        Assert.True(bonus.CheckNewGame());
        Assert.Equal([3, 4, .. new byte[47]], bonus.Board);
        Assert.False(bonus.CheckNewGame());
        // The last value, 0x23, is 35 in one log, and 3 in the other, where its higher bits are
        // gone.
        Assert.EndsWith(",0,35,", plain.Normal.GetLog());
        Assert.EndsWith(",0,3,", plain.Normal.GetPointLog());
    }

    /// <summary>No two neighbours are alike.</summary>
    private static byte[] Plain() => [.. Enumerable.Range(0, 49).Select(cell => (byte)((cell / 7 + cell % 7) % 3))];

    private static CGameData Begin(byte[] values, int bet, bool isBonus = false)
    {
        var game = new CGameData(new(values), bet, isBonus);
        Assert.True(game.CheckNewGame());
        return game;
    }
}
