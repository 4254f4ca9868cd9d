/*
 * Checks what the betting areas of the dice table pay, without a client. An area is known by its
 * index in Area.All, and WinOf turns a bet, a throw and an add into what comes back, stake
 * included. Some tests take single throws; others go over the 216 possible ones to check counts
 * and the mean return.
 */
using Game27;

namespace Tests.Games;

public sealed class DicePayoutTests
{
    private const long Bet = 10_000;

    /// <summary>
    /// Reads i as three digits to base 6 and adds 1 to each: 8 is 0, 1, 2 and gives the throw 1, 2,
    /// 3.
    /// </summary>
    private static readonly Throw[] AllThrows =
    [
        .. Enumerable.Range(0, 216).Select(i => new Throw(i / 36 + 1, i / 6 % 6 + 1, i % 6 + 1)),
    ];

    /// <summary>Each throw with its winning areas, and what 10,000 on each brings.</summary>
    [Theory]
    [InlineData(2, 2, 2, "1:2110000 6:350000 8:132000 15:210000 43:130000")]
    [InlineData(1, 1, 1, "0:2110000 6:350000 7:132000 42:130000")]
    [InlineData(6, 6, 6, "5:2110000 6:350000 12:132000 47:130000")]
    [InlineData(1, 2, 3, "15:210000 27:70000 28:70000 32:70000 42:20000 43:20000 44:20000 48:20200")]
    [InlineData(4, 5, 4, "10:132000 22:100000 39:70000 45:33000 46:20000 49:20200")]
    [InlineData(6, 1, 3, "19:78000 28:70000 31:70000 38:70000 42:20000 44:20000 47:20000 48:20200")]
    [InlineData(5, 6, 1, "21:84500 30:70000 31:70000 41:70000 42:20000 46:20000 47:20000 49:20200")]
    public void A_throw_pays_its_areas(int a, int b, int c, string expected)
    {
        var wins = Area.All.Select(area => area.WinOf(Bet, new(a, b, c), 0)).Index().Where(win => win.Item > 0);
        Assert.Equal(expected, string.Join(' ', wins.Select(win => $"{win.Index}:{win.Item}")));
    }

    [Fact]
    public void Over_all_throws_each_area_wins_as_often_and_as_much_as_counted_by_hand()
    {
        (int Ways, long Pay)[] lowTotals =
        [
            (3, 700_000),
            (6, 350_000),
            (10, 210_000),
            (15, 140_000),
            (21, 100_000),
            (25, 84_500),
            (27, 78_000),
        ];
        (int, long)[] expected =
        [
            .. Enumerable.Repeat((1, 2_110_000L), 6),
            (6, 6 * 350_000),
            .. Enumerable.Repeat((16, 16 * 132_000L), 6),
            .. lowTotals.Concat(lowTotals.Reverse()).Select(total => (total.Ways, total.Ways * total.Pay)),
            .. Enumerable.Repeat((30, 30 * 70_000L), 15),
            .. Enumerable.Repeat((91, 75 * 20_000L + 15 * 33_000 + 130_000), 6),
            .. Enumerable.Repeat((105, 105 * 20_200L), 2),
        ];
        // Both lists must run in the order of Area.All. A pair comes in 3 * 5 + 1 = 16 throws, a
        // single number in 216 - 125 = 91.
        Assert.Equal(
            expected,
            Area.All.Select(area => (AllThrows.Count(area.Wins), AllThrows.Sum(dice => area.WinOf(Bet, dice, 0))))
        );
    }

    /// <summary>
    /// The add is a multiple of the bet: 5 * 10,000 lifts area 1 from 2,110,000 to 2,160,000, while
    /// pairs and small stay as they were.
    /// </summary>
    [Theory]
    [InlineData(1, 2, 2, 2, 2_160_000)]
    [InlineData(6, 2, 2, 2, 400_000)]
    [InlineData(27, 1, 2, 2, 120_000)]
    [InlineData(8, 1, 2, 2, 132_000)]
    [InlineData(48, 1, 2, 2, 20_200)]
    public void An_add_of_5_raises_triples_and_combinations_only(int area, int a, int b, int c, long win) =>
        Assert.Equal(win, Area.All[area].WinOf(Bet, new(a, b, c), 5));

    [Fact]
    public void With_the_adds_that_the_house_gives_no_area_makes_money()
    {
        var random = new Random(1);
        foreach (var area in Area.All)
        {
            var meanAdd = Enumerable.Range(0, 20_000).Average(_ => DiceTable.DrawAdd(area, random));
            // Without an add, area 27 returns 30 * 70,000 / 216 / 10,000 = 0.972 of the bet; the
            // mean add raises each winning throw.
            var won = AllThrows.Where(area.Wins).Sum(dice => area.WinOf(Bet, dice, 0) + meanAdd * Bet);
            Assert.InRange(won / AllThrows.Length / Bet, 0.96, 0.99);
        }
    }

    /// <summary>
    /// Level 0 counts as 1 and 80 as 50: 50 * 20,000 = 1,000,000 on area 41, and five times that on
    /// area 42.
    /// </summary>
    [Theory]
    [InlineData(0, 20_000, 100_000)]
    [InlineData(7, 140_000, 700_000)]
    [InlineData(80, 1_000_000, 5_000_000)]
    public void Limits_grow_with_the_level_up_to_50(int level, long narrow, long wide) =>
        Assert.Equal((narrow, wide), (Area.All[41].Limit(level), Area.All[42].Limit(level)));
}
