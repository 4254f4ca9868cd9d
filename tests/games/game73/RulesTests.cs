/*
 * Checks the rules of machine 73 without running it: board payouts, settling of the double-up, its
 * average return, message formats and the maker of ordered results. Boards are written as strings
 * of digits, which Board turns into icons. For the double-up the first digit is the house's cell
 * and the other three are the player's.
 */
using Game73;
using Games.Kit;

namespace Tests.Games;

public sealed class Game73RulesTests
{
    /// <summary>A record is written as units, cells, lines and the kind of a whole board.</summary>
    [Theory]
    [InlineData("000000000", true, "15000 012345678 SevenBlue")]
    [InlineData("888888888", true, "500 012345678 Litchi")]
    [InlineData("000000001", true, "10000 012345678 SevenAny")]
    [InlineData("203856741", false, "1200 012345678 AllDifferent")]
    [InlineData("156178123", false, "800 036 3; 4 036")]
    [InlineData("567010823", false, "600 345 1; 4 345")]
    [InlineData("222567834", false, "500 012 0; 4 012")]
    [InlineData("888888882", true, "250 01234567 01347; 100 01234567")]
    [InlineData("010101018", true, "3400 01234567 01347; 1200 01234567")]
    [InlineData("556587234", false, "")]
    [InlineData("556557234", false, "2 0134")]
    [InlineData("334344008", false, "4 012345")]
    [InlineData("678867234", false, "")]
    public void Boards_pay_for_lines_for_symbols_anywhere_or_as_a_whole(string icons, bool forecast, string records)
    {
        // A unit is an eightieth of the bet, rounded down: 80_000_079 / 80 gives 1,000,000, so
        // dividing the score by 1e6 shows the units. A bet of 79 has no whole unit and gives no
        // records.
        var board = Board(icons);
        var found = GameData
            .CheckSlotGame(board, totalBet: 80_000_079)
            .Select(it => $"{it.Score / 1e6} {string.Concat(it.Cells)} {string.Concat(it.Lines)}{it.OverAll}".Trim());
        Assert.Equal((records, forecast), (string.Join("; ", found), GameData.HasForecast(board)));
        Assert.Empty(GameData.CheckSlotGame(board, totalBet: 79));
    }

    /// <summary>
    /// The lower icon number wins. "4563" with cell 3 sets 3 against the house's 4 and doubles 100
    /// to 200, while cell 1 loses with its 5. A line pays by the first win and also empties the
    /// bank, even if the pick loses: "0444" gives 0 + 5 * 100 + 30 = 530.
    /// </summary>
    [Theory]
    [InlineData("4456", 1, 5, 5, 0, 3, 2)] // a draw keeps the greater half
    [InlineData("4563", 3, 100, 100, 30, 200, 30)]
    [InlineData("4563", 1, 100, 400, 30, 0, 30)]
    [InlineData("0444", 2, 100, 100, 30, 530, 0)]
    [InlineData("4444", 2, 100, 200, 30, 730, 0)] // the half that is put aside comes back at once
    [InlineData("8101", 1, 100, 400, 0, 1600, 0)] // a line pays for the first win, not for the stake
    [InlineData("1000", 1, 100, 100, 0, 1200, 0)]
    [InlineData("7888", 1, 100, 100, 0, 100, 0)]
    public void A_round_of_the_double_up_settles_stake_and_bank(
        string icons,
        int cell,
        long baseWin,
        long stake,
        long bank,
        long total,
        long bankAfter
    )
    {
        var round = new DoubleGameData(Board(icons), cell, baseWin, stake, new(bank, []));
        Assert.Equal((total, bankAfter), (round.TotalMoney, round.BankAfter.Score));
    }

    [Fact]
    public void Doubling_returns_nearly_its_stake_and_never_more()
    {
        // Goes through all 9 * 9 * 9 * 9 = 6561 boards, reading i as four digits in base 9. The
        // house's cell is weighted by column 3 and the player's by column 2. The weights need not
        // add up to 1, since only the ratio of the two sums counts. What goes to the bank is
        // counted as returned.
        var weights = Tables.Load<int>(73, "reels.txt");
        var (all, back) = (0.0, 0.0);
        for (var i = 0; i < 9 * 9 * 9 * 9; i++)
        {
            int[] board = [i % 9, i / 9 % 9, i / 81 % 9, i / 729];
            var chance = board[1..].Aggregate((double)weights[board[0]][3], (so, icon) => so * weights[icon][2]);
            var round = new DoubleGameData(board, 1, 100, 100, Bank.Empty);
            (all, back) = (all + chance * 100, back + chance * (round.TotalMoney + round.BankAfter.Score));
        }
        Assert.InRange(back / all, 0.98, 1);
    }

    [Fact]
    public void Messages_are_read_as_a_server_writes_them_and_refused_when_they_are_broken()
    {
        // The win has its low byte first: 0x16E360 is 1,500,000. The 5 at index 26 is the number
        // of icon bytes, two icons in each, low half first. Below, a wrong count and an icon 9,
        // beyond the highest icon 8, are refused.
        byte[] result = [120, .. new byte[16], 0x60, 0xE3, 0x16, 0, 0, 0, 0, 0, 0, 5, 0x10, 0x32, 0x54, 0x76, 8];
        var (win, board) = Messages.ReadResult(result);
        Assert.Equal((1_500_000, "012345678"), (win, string.Concat(board)));
        Assert.Throws<FormatException>(() => Messages.ReadResult([.. result[..26], 4, .. result[27..]]));
        Assert.Throws<FormatException>(() => Messages.ReadResult([.. result[..^1], 9]));

        // Here the number has its high byte first: 0x2537 is 9527.
        var (number, first) = Messages.ReadMachine([11, 9, 0, 0x25, 0x37, 0, 5, 8, 7, 6, 5, 4]);
        Assert.Equal((9527, "87654"), (number, string.Concat(first)));

        // The sum has its low byte first, 44 + 256 = 300, but the amounts of the two entries have
        // their high byte first. The entries are read in reverse, so the last one written heads
        // the history.
        byte[] bank = [30, 44, 1, 0, 0, 0, 0, 0, 0, 0, 2, 4, 0, 0, 1, 0, 7, 0, 0, 0, 44];
        Assert.Equal(300, Messages.ReadBank(bank).Score);
        Assert.Equal([new(7, 44), new(4, 256)], Messages.ReadBank(bank).History);
        Assert.Equal(bank, Messages.WriteBank(Messages.ReadBank(bank)));
        Assert.Throws<FormatException>(() => Messages.ReadBank(bank[..^1]));
        Assert.Throws<FormatException>(() => Messages.ReadDoubleBoard([31, 1, 2, 3]));
    }

    [Fact]
    public void The_offline_maker_gives_the_result_and_the_line_that_are_ordered()
    {
        foreach (var result in Enum.GetValues<enuDGResult>())
        foreach (var line in Stall.AllKinds)
        foreach (var cell in DoubleGameData.PlayerCells)
        {
            var round = new DoubleGameData(CreateDoubleGameData.Create(result, line, cell), cell, 1, 1, Bank.Empty);
            // Two orders can't be met. Nothing beats the player's 0, so a loss with three blue
            // sevens becomes one with red ones. An 8 beats nothing, so a win with three litchis
            // becomes a draw.
            var possible = (result, line) switch
            {
                (enuDGResult.Lose, enuRatioKind.SevenBlue) => (result, enuRatioKind.SevenRed),
                (enuDGResult.Win, enuRatioKind.Litchi) => (enuDGResult.Draw, line),
                _ => (result, line),
            };
            Assert.Equal(possible, (round.Result, round.LineKind!.Value));
        }
    }

    private static int[] Board(string icons) => [.. icons.Select(icon => icon - '0')];
}
