using Games.Kit;

namespace Tests.Games;

public sealed class LineRulesTests
{
    /// <summary>A pay tells the symbol and the length: 504 for four of symbol 5.</summary>
    private static readonly LineRules Rules = new(
        [
            [0, 1, 2, 3, 4, 5],
        ],
        wilds: [10, 11],
        (symbol, length) => symbol == 9 || length < 2 ? 0 : symbol * 100 + length
    );

    [Theory]
    [InlineData(new[] { 10, 11, 5, 5, 7, 1 }, 504)] // wilds take the first symbol after them
    [InlineData(new[] { 3, 10, 11, 3, 2, 3 }, 304)] // and go on with any further on
    [InlineData(new[] { 5, 10, 6, 6, 6, 6 }, 502)]
    [InlineData(new[] { 10, 5, 6, 6, 6, 6 }, 502)]
    [InlineData(new[] { 10, 10, 10, 10, 10, 10 }, 1006)]
    [InlineData(new[] { 11, 10, 10, 10, 10, 10 }, 1106)] // the second wild stands above the first
    [InlineData(new[] { 10, 11, 10, 10, 10, 10 }, 1106)]
    [InlineData(new[] { 9, 9, 9, 9, 9, 9 }, 0)] // pays nothing on lines
    [InlineData(new[] { 1, 2, 2, 2, 2, 2 }, 0)]
    public void A_line_pays_the_run_from_its_left(int[] board, int pay) =>
        Assert.Equal(pay, Rules.Find(board).Sum(line => line.g_fLineScore));

    /// <summary>What a help page may promise is what some board wins, whichever reels the wilds and the scatter are on.</summary>
    [Theory]
    [InlineData("1 2", "1 2 10", "1 2 10", "1 2 10")]
    [InlineData("1 10", "1 2 10", "1 2 10 11", "1 2 10")]
    [InlineData("1 11", "2 10", "1 9 10", "2 10 11")]
    [InlineData("9 10", "10 11", "9 11", "2 9 10 11")]
    public void A_pay_table_promises_what_the_reels_bring(params string[] reels)
    {
        int[][] symbols = Array.ConvertAll(reels, reel => Array.ConvertAll(reel.Split(' '), int.Parse));
        foreach (
            var scatters in (int[][])
                [
                    [],
                    [9],
                ]
        )
        {
            var rules = new LineRules(
                [
                    [0, 1, 2, 3],
                ],
                [10, 11],
                (symbol, length) => symbol * 100 + length
            )
            {
                Scatters = scatters,
            };
            IEnumerable<int[]> boards =
            [
                [],
            ];
            foreach (var reel in symbols)
                boards = boards.SelectMany(board => reel.Select(symbol => (int[])[.. board, symbol]));
            var won = boards.SelectMany(board => rules.Find(board)).Select(line => line.g_fLineScore).Distinct();
            var pays = rules.PaysOn(symbols);
            var promised = Enumerable
                .Range(0, 12)
                .SelectMany(symbol => Enumerable.Range(1, 4).Select(length => pays(symbol, length)));
            Assert.Equal(won.Order(), promised.Where(pay => pay > 0).Order());
        }
    }
}
