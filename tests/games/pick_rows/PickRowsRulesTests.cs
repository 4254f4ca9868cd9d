/*
 * Checks how the bytes of a round become wins, free games and bonus rows, without a scene. Rules
 * builds a small parser whose pay table can be read at sight: it holds icon + count / 10, from
 * five of a kind down to one, so four 4s pay 4.4 bets. Its one line names cells 0, 3, 6, 9 and 12,
 * counted down the reels, while the boards handed to it are in rows. Plain and OnReels make such
 * boards, for the round tests too. One test loads the games' own tables instead.
 */
using Games.PickRows;

namespace Tests.Games;

public sealed class PickRowsRulesTests
{
    /// <summary>
    /// OnReels takes a cell below this number as still free to overwrite, so both scatters have to
    /// stay above the ordinary icons and the wild, 9.
    /// </summary>
    private const int Free = 10;
    private const int Bonus = 11;

    /// <summary>No line pays here.</summary>
    internal static byte[] Plain => [1, 2, 3, 4, 5, 1, 2, 3, 4, 5, 1, 2, 3, 4, 5];

    /// <summary>A plain board with an icon on each of these reels, from the top down.</summary>
    internal static byte[] OnReels(byte icon, int[] reels, byte[]? board = null)
    {
        // Plain builds a new array at each read, so writing into it spoils no other test. A board
        // passed in is changed in place and returned, which lets calls be nested.
        board ??= Plain;
        // Takes the highest cell of the reel without a scatter: reels [1, 1] fill cells 1 and 6. A
        // fourth icon on one reel finds no cell, and First throws.
        foreach (var reel in reels)
            board[Enumerable.Range(0, 3).Select(row => row * 5 + reel).First(cell => board[cell] < Free)] = icon;
        return board;
    }

    /// <summary>
    /// In 9 9 4 4 7 the wilds join the 4s and pay 4.4 bets. Two wilds before a bonus icon pay as
    /// 9s, but a single one before a free icon pays nothing. The lines of zeros pin the rounding:
    /// 1.5 and 2.5 both become 2, the even neighbour. The last win, 9.5 times 2 to the power of 30,
    /// no longer fits an int.
    /// </summary>
    [Theory]
    [InlineData(new byte[] { 9, 9, 4, 4, 7 }, 1000, 4_400)]
    [InlineData(new byte[] { 9, 9, 9, 9, 9 }, 1000, 9_500)]
    [InlineData(new byte[] { 4, 9, 4, 9, 3 }, 1000, 4_400)]
    [InlineData(new byte[] { 4, 3, 4, 4, 4 }, 1000, 4_100)]
    [InlineData(new byte[] { 9, 9, Bonus, 4, 4 }, 1000, 9_200)]
    [InlineData(new byte[] { 9, Free, 9, 9, 9 }, 1000, 0)]
    [InlineData(new byte[] { Bonus, 9, 9, 9, 9 }, 1000, 0)]
    [InlineData(new byte[] { 0, 0, 0, 0, 0 }, 3, 2)]
    [InlineData(new byte[] { 0, 0, 0, 0, 0 }, 5, 2)]
    [InlineData(new byte[] { 9, 9, 9, 9, 9 }, 1 << 30, 19L << 29)]
    public void A_line_pays_for_its_run(byte[] line, int bet, long win) =>
        Assert.Equal(win, Rules().CreateRoundData([.. line, .. Plain[5..]], bet).g_lScore);

    /// <summary>
    /// The first factor counts the lines with three icons, the second those with two, together 30,
    /// 20 and 10 lines. At a bet of 10,000, a win of 14,000 is 1.4 bets.
    /// </summary>
    [Theory]
    [InlineData(233, 10 * 14_000 + 20 * 1_000)]
    [InlineData(226, 6 * 25_000 + 14 * 2_000)]
    [InlineData(229, 3 * 60_000 + 7 * 5_000)]
    public void Each_game_pays_by_its_own_tables(int game, long win)
    {
        // the highest icon fills two reels and the top of the third, so every line through that cell has three of it, any other two
        byte[] board = [0, 0, 0, 1, 2, 0, 0, 3, 4, 5, 0, 0, 6, 7, 8];
        var round = GameDataParser.Load(game, NearWin.Never).CreateRoundData(board, 10_000);
        Assert.Equal(win, round.g_lScore);
    }

    /// <summary>
    /// The last number is the first reel to stop late, or -1. Two icons on reel 0 already make reel
    /// 1 late; two on reel 4 leave no reel to wait for; with 0, 1, 1 the third lands together with
    /// the second. Three free icons bring 5 games, four 10 and six 20.
    /// </summary>
    [Theory]
    [InlineData(NearWin.BonusOrFreeGames, new[] { 0, 1 }, new int[0], 0, 2)]
    [InlineData(NearWin.BonusOrFreeGames, new[] { 0, 1, 3 }, new int[0], 5, 2)]
    [InlineData(NearWin.BonusOrFreeGames, new[] { 0, 0 }, new int[0], 0, 1)]
    [InlineData(NearWin.BonusOrFreeGames, new[] { 0, 1, 1 }, new int[0], 5, -1)]
    [InlineData(NearWin.BonusOrFreeGames, new[] { 4, 4 }, new int[0], 0, -1)]
    [InlineData(NearWin.BonusOrFreeGames, new[] { 0, 1 }, new[] { 2, 3, 4 }, 0, 4)]
    [InlineData(NearWin.Bonus, new[] { 0, 1, 2, 3 }, new[] { 0, 1 }, 10, -1)]
    [InlineData(NearWin.Bonus, new int[0], new[] { 0, 1, 3 }, 0, 2)]
    [InlineData(NearWin.Bonus, new int[0], new[] { 0, 1, 1 }, 0, -1)]
    [InlineData(NearWin.Never, new[] { 0, 1, 2, 3, 4, 4 }, new[] { 0, 1, 3 }, 20, -1)]
    public void Scatters_bring_free_games_and_late_reels(NearWin kind, int[] free, int[] bonus, int games, int lateReel)
    {
        // The free icons are laid first, so a bonus icon on the same reel goes into a row below
        // them.
        var round = Rules(kind).CreateRoundData(OnReels(Bonus, bonus, OnReels(Free, free)), 100);
        Assert.Equal((games, lateReel), ((int)round.g_bFG_Status, round.g_iStartShowFrameReelIndex));
    }

    [Fact]
    public void The_rows_of_a_bonus_add_up_and_are_filled_round_the_opened_lantern()
    {
        // Three rows follow the board: 25; then 2 with the five odds it collects, 10 + 40 + 35 +
        // 40 + 35 = 160; then 1, which wins nothing and ends the bonus. Together 185 bets of
        // 100,000,000 make the total below.
        var game = Rules()
            .Analyze([.. OnReels(Bonus, [0, 1, 2]), 25, 2, 10, 40, 35, 40, 35, 1], 100_000_000, new Random(1));
        var rows = game.g_listBonusData;
        Assert.Equal([25, 160, 0], rows.Select(row => row.WonOdds));
        Assert.Equal(18_500_000_000, game.TotalWinScore);
        Assert.Equal([1, 10, 35, 35, 40, 40], rows[1].m_iArrOdds.Order());
        // The opened lantern stands at place 3 of seven. Row 0 shows no 1, row 1 shows one, and
        // row 2 shows two, its opened one included.
        foreach (var (row, shown) in rows.Select(row => row.ShownAround(3)).Index())
        {
            Assert.Equal(
                (rows[row].g_iOdds, 1, row),
                (shown[3], shown.Count(it => it == 2), shown.Count(it => it == 1))
            );
            Assert.Equal(7, shown.Length);
        }
        // The last row brings no odds of its own, so its other lanterns are filled from the seeded
        // Random.
        Assert.All(
            rows[2].m_iArrOdds.Where(odds => odds > 2),
            odds => Assert.Contains(odds, (int[])[10, 15, 20, 25, 30, 35])
        );
    }

    /// <summary>
    /// A seventh 5 cannot close a bonus, nothing may follow the 2 in the seventh row, and 5, 2, 10,
    /// 10 breaks off after two of the five odds that a 2 needs there.
    /// </summary>
    [Theory]
    [InlineData(new byte[] { 5, 5, 5, 5, 5, 5, 5 })]
    [InlineData(new byte[] { 5, 5, 5, 5, 5, 5, 2, 1 })]
    [InlineData(new byte[] { 5, 2, 10, 10 })]
    public void Rows_that_cannot_be_are_an_error(byte[] rows) =>
        Assert.Throws<FormatException>(() =>
            Rules().Analyze([.. OnReels(Bonus, [0, 1, 2]), .. rows], 100, new Random(1))
        );

    /// <summary>
    /// Plain starts no bonus, so the three bytes behind it can be neither rows nor a board of 15.
    /// </summary>
    [Fact]
    public void Half_a_board_is_an_error() =>
        Assert.Throws<FormatException>(() => Rules().Analyze([.. Plain, 1, 2, 3], 100, new Random(1)));

    /// <summary>One line along the top, on which so many of an icon pay "icon.count" bets.</summary>
    private static GameDataParser Rules(NearWin nearWin = NearWin.Never) =>
        new(
            [
                [0, 3, 6, 9, 12],
            ],
            [
                .. Enumerable
                    .Range(0, 13)
                    .Select(icon => new[] { 5, 4, 3, 2, 1 }.Select(count => icon + count / 10f).ToArray()),
            ],
            new([.. Enumerable.Repeat<int[]>([200, 200, 100, 100, 12, 38], 7)]),
            nearWin
        );
}
