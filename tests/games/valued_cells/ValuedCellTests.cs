/*
 * Checks the rules, symbol looks and running behaviour of games 239, 243 and 247, whose boards are
 * 20 bytes in reading order, five cells to a row. Rule tests go through Evaluate, which lays
 * special codes over a board that wins nothing and has Rules turn it into a RoundData. Tests of
 * timing, free games, labels and cues instead drive a SeriesMachine, feeding it boards and
 * watching what the running game does. Code 11 is wild, 12 is the free-game icon, and from 21 on a
 * code is a cash cell worth its excess over 20 in bets, so 25 is worth 5000.
 */
using Engine;
using Games.ValuedCells;

namespace Tests.Games;

public sealed class ValuedCellTests
{
    /// <summary>
    /// Split over the two lines of Rules, this stakes 500 on each, hence the factor 500 in the
    /// expected wins.
    /// </summary>
    private const int Bet = 1000;

    /// <summary>The top row and the bottom row; from three on, a run pays its length and ten times its icon.</summary>
    private static readonly GameData Rules = new(
        [
            [0, 4, 8, 12, 16],
            [3, 7, 11, 15, 19],
        ],
        [.. Enumerable.Range(0, 13).Select(icon => new[] { 10 * icon + 5, 10 * icon + 4, 10 * icon + 3, 0, 0 })]
    );

    /// <summary>
    /// The first row runs 21, 11, 5, 5: four of icon 5 pay 54 line stakes, and the cash cell adds
    /// 1000. Wilds alone count as icon 11, so the second row pays 115. A leading cash cell does not
    /// join the free-game icons after it, but one between two of them completes a run of three,
    /// which pays 123.
    /// </summary>
    [Theory]
    [InlineData(new byte[] { 21, 11, 5, 5, 3 }, 54 * 500 + 1000)]
    [InlineData(new byte[] { 11, 22, 22, 22, 22 }, 115 * 500 + 8000)]
    [InlineData(new byte[] { 21, 12, 12, 12, 12 }, 1000)]
    [InlineData(new byte[] { 12, 219, 12, 1, 1 }, 123 * 500 + 199_000)]
    public void Cash_cells_pay_for_themselves_and_are_wild(byte[] topRow, long win) =>
        Assert.Equal(win, Evaluate([.. topRow.Index()]).g_lScore);

    [Fact]
    public void The_first_cash_cell_in_reading_order_gives_all_their_value()
    {
        // Code 25 comes first, so both cells count 5000 and make 10,000; the 30 of the second is
        // ignored.
        var round = Evaluate((3, 25), (10, 30));
        Assert.Equal((5000, 10_000), (round.g_iFastCash, round.g_iFastCashScore));
        // The result numbers cells down the columns, four to each, as the lines in Rules do.
        // Reading cell 3 is the top of column 3, thus 3 * 4 = 12, and reading cell 10 is row 2 of
        // column 0, thus 2.
        Assert.Equal([2, 12], Enumerable.Range(0, 20).Where(cell => round.g_bArrAnimatingStatus[cell]));
        // The limit lies between 70 bets (code 90) and 71 (code 91).
        Assert.False(Evaluate((0, 90)).g_bNeedIncrease);
        Assert.True(Evaluate((0, 91)).g_bNeedIncrease);
    }

    [Fact]
    public void Only_four_cash_cells_make_a_full_column()
    {
        // Cells 1, 6, 11 and 16 are column 1 from top to bottom. In the second board a plain wild
        // fills the last one, which is not enough.
        Assert.Equal([1], Evaluate((1, 21), (6, 21), (11, 21), (16, 21)).FullColumns);
        Assert.Empty(Evaluate((1, 21), (6, 21), (11, 21), (16, 11)).FullColumns);
    }

    /// <summary>
    /// The forecast is the column after the one where the count from the left reaches two, or -1 if
    /// that is the last column. Cells 5 to 10 put two icons in column 0, so it is 1. Three icons
    /// give 10 free games, four give 15 and six give 25.
    /// </summary>
    [Theory]
    // cells of free-game icons in the server's order; the free games, and the first column of the forecast
    [InlineData(new[] { 0, 2 }, 0, 3)]
    [InlineData(new[] { 1, 6 }, 0, 2)]
    [InlineData(new[] { 3, 4 }, 0, -1)]
    [InlineData(new[] { 3, 4, 9 }, 10, -1)]
    [InlineData(new[] { 5, 6, 7, 8 }, 15, 2)]
    [InlineData(new[] { 5, 6, 7, 8, 9, 10 }, 25, 1)]
    public void Free_game_icons_count_anywhere(int[] cells, int freeGames, int forecast)
    {
        var round = Evaluate([.. cells.Select(cell => (cell, (byte)12))]);
        Assert.Equal((freeGames, forecast), (round.g_iFreeGameCount, round.g_iForecastIndex));
    }

    /// <summary>
    /// With cuts, a lone symbol at the top edge becomes a lower half and one at the bottom edge an
    /// upper half, as if the rest lay outside the window. Without cuts it stays small, and a pair
    /// moves to the bottom if need be: 4000 becomes 40UL. A lone symbol between others stays small
    /// either way.
    /// </summary>
    [Theory]
    // a column from the top: U and L are the halves, 0 is the small form
    [InlineData("0057", "UL57", "UL57")]
    [InlineData("0444", "L444", "0444")]
    [InlineData("4000", "4ULU", "40UL")]
    [InlineData("0004", "LUL4", "0UL4")]
    [InlineData("0440", "L44U", "0440")]
    [InlineData("0000", "ULUL", "ULUL")]
    [InlineData("4044", "4044", "4044")]
    public void Tall_symbols_pair_up(string column, string cut, string whole)
    {
        Assert.Equal(Looks(cut), TallSymbol.Pair(Looks(column), cuts: true));
        Assert.Equal(Looks(whole), TallSymbol.Pair(Looks(column), cuts: false));

        // The position in the text is the look's number, so U is 13 and L is 14; the dots only
        // fill 10 to 12.
        static int[] Looks(string text) => [.. text.Select(sign => "0123456789...UL".IndexOf(sign))];
    }

    [Theory]
    [InlineData(2000, "2,000")]
    [InlineData(12_500, "12.5K")]
    [InlineData(150_000, "150K")]
    [InlineData(2_500_000, "2.5M")]
    public void Values_are_short(long value, string text) => Assert.Equal(text, ViewData.formatNumber(value));

    /// <summary>
    /// The gaps are frames between the landings of neighbouring reels. Free-game icons in columns 0
    /// and 2 forecast column 3, so only the third and fourth gaps can grow.
    /// </summary>
    [Theory]
    [InlineData(239, new[] { 8, 8, 8, 8 })]
    [InlineData(243, new[] { 8, 8, 8 + 38, 38 })]
    [InlineData(247, new[] { 8, 8, 8 + 10 + 8, 8 })]
    public void Each_game_stops_a_forecast_in_its_own_way(int number, int[] gaps)
    {
        var machine = new SeriesMachine<RoundData>(number);
        machine.Spin(machine.Board((5, 12), (7, 12)));
        // a reel takes a few frames more or less to bring its icons in
        Assert.All(machine.LandingGaps().Zip(gaps), gap => Assert.InRange(gap.First, gap.Second - 4, gap.Second + 4));
    }

    [Theory]
    [InlineData(239)]
    [InlineData(243)]
    [InlineData(247)]
    public void Free_games_end_when_their_boards_do_and_all_boards_are_counted(int number)
    {
        var machine = new SeriesMachine<RoundData>(number);
        // all in the top row, which leaves the great moon of 243 no cell to choose
        var awarding = machine.Board((1, 12), (2, 12), (3, 12), (19, 22));
        // The last board awards free games once more, but no board follows it and the round must
        // end there. Codes 22, 100 and 22 pay 2, 80 and 2 bets.
        machine.Spin(awarding, machine.Board((19, 100)), awarding);
        Assert.Equal((2 + 80 + 2) * machine.Root.Panel.TotalBetValue, machine.Finish());
    }

    [Fact]
    public void Cash_cells_that_run_by_show_what_the_game_pays()
    {
        var machine = new SeriesMachine<RoundData>(243);
        var pays = Enumerable.Range(1, 100).Select(times => ViewData.LabelOf(times * machine.Root.Panel.TotalBetValue));
        HashSet<string> shown = [];
        for (var spin = 0; spin < 8; spin++)
        {
            machine.Spin(machine.Board());
            // The condition gathers the labels as a side effect each time it is checked, so texts
            // that show only while the reels turn are caught too.
            Machine.Until(() =>
            {
                shown.UnionWith(
                    Machine.All<Reel>().SelectMany(reel => reel.Node.GetBelow<Label>()).Select(label => label.Text)
                );
                return machine.Root.Panel.IsGameIdle();
            });
        }
        shown.Remove("");
        // An empty set would pass the subset check below without proving anything.
        Assert.NotEmpty(shown);
        Assert.Subset(pays.ToHashSet(), shown);
    }

    [Theory]
    [InlineData(
        239,
        "music whole_wild anticipation reel_stop scatter_1 scatter_2 reel_stop scatter_3 reel_stop upgrade wild_pot "
            + "scatter_5 free_intro free transform pick reel_stop win_small scatter_5 transform "
            + "reel_stop free_end transform pick"
    )]
    [InlineData(
        243,
        "dew reel_stop anticipation reel_stop fireflies coin collect scatter_5 rustle free free_intro pick rustle "
            + "reel_stop win_small coin panda collect scatter_5 rustle free_intro rustle "
            + "reel_stop rustle free_intro pick rustle music"
    )]
    [InlineData(
        247,
        "spin rainbow_column reel_stop anticipation reel_stop rainbow fast_cash scatter_5 free_intro pick "
            + "spin reel_stop win_small scatter_5 free_intro "
            + "spin reel_stop collect spin reel_stop free_end pick"
    )]
    public void Each_game_has_its_own_cues(int number, string cues)
    {
        var machine = new SeriesMachine<RoundData>(number, isHeard: true);
        // Column 4 is full of cash cells above the limit of 70 bets, and the free-game icons in
        // columns 1, 1 and 3 bring a forecast.
        var fullColumn = machine.Board((4, 91), (9, 91), (14, 91), (19, 91), (1, 12), (6, 12), (3, 12));
        // Three of icon 0 start the top row. The free-game icons all stand in the last column, so
        // they award games without a forecast.
        var lineAndMore = machine.Board((0, 0), (1, 0), (2, 0), (14, 12), (19, 12), (9, 12));
        Assert.Equal(cues, machine.Listen(fullColumn, lineAndMore, machine.Board(), machine.Board()));
    }

    private static RoundData Evaluate(params (int Cell, byte Code)[] cells)
    {
        // Each column holds one icon of its own, 4 to 8, so no row has a run until cells are
        // replaced.
        byte[] board = [.. Enumerable.Range(0, 20).Select(cell => (byte)(4 + cell % 5))];
        foreach (var (cell, code) in cells)
            board[cell] = code;
        return Rules.createRoundData(board, Bet);
    }
}
