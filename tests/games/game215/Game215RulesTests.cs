/*
 * Checks how Game215 bursts and refills its boards, awards free games, raises its factor and
 * counts the coins in its bowl. Boards are written as signs, which Read turns into a GameData;
 * AnalyseGameData then returns one step for each board, the last of which wins nothing.
 * BetResult.Play is tested without icons, on queued steps with known ratios. The message tests pin
 * the byte layout as well as the reading.
 */
using Game215;
using Games.Kit;

namespace Tests.Games;

public sealed class Game215RulesTests
{
    /// <summary>
    /// The place of a sign is the number of its icon, which both directions of the conversion and
    /// the bytes of the messages depend on: A is 9, W is 15. Reordering the signs breaks them all.
    /// </summary>
    private const string Signs = "TSFICtsfiAKQJ90W*";

    /// <summary>
    /// Reels are written from the top, the lying one last; capitals are golden, * is the free-game icon. Steps are the pay in
    /// thousandths of the bet with the cells that burst, as reel and row.
    /// </summary>
    [Theory]
    [InlineData("A9 A0 AJ 99 99 99 KQJK", "QJT", "40 00 10 20|0")] // one way over three reels
    [InlineData("AA AA WJ 99 99 99 KQJK", "QQJJT", "160 00 01 10 11 20|0")] // a shared wild bursts once
    [InlineData("A9 A0 QJ 99 99 99 KQAK", "QJT", "40 00 10 62|0")] // this lying cell is over the third reel
    [InlineData("A9 A0 QJ 99 99 99 KAQK", "", "0")]
    [InlineData("WW W0 WJ QQ 99 99 KQJK", "", "0")] // wilds begin no way
    [InlineData("T9 T0 WJ T9 T9 T9 KQJK", "QJTTTT", "5150 00 10 20 30 40 50|0")]
    [InlineData("A9 A0 AJ 99 99 99 KQJK", "KKKQTTT", "40 00 10 20|80 00 10 20 63|0")] // what falls in wins too
    public void Boards_burst_until_nothing_wins(string board, string refills, string steps)
    {
        // AA AA WJ has 2 * 2 * 1 ways of 40, which makes 160 from five cells. The lying reel,
        // number 6, runs against the others: its cell 62 is over reel 2, and 63 counts among the
        // first three reels where 60 does not.
        var found = GameResultAnalyser.AnalyseGameData(Read(board, refills));
        Assert.Equal(steps, string.Join('|', found.Select(Tell)));

        // A step reads as its pay, then the cells that burst in it; a lone 0 is the last board.
        static string Tell(GameResultAnalyser.Result step) =>
            string.Join(
                ' ',
                [
                    $"{step.winRatio * 1000:0}",
                    .. NamesOf(step.Form.Places.Where(place => step.Bursting[step.Form.NumberOf(place)])),
                ]
            );
    }

    [Fact]
    public void What_is_left_falls_and_new_wilds_are_told()
    {
        // The As and the wild burst five cells. In the first reel Q, J and 9 keep their order and
        // sink, and the first two refills, J and W, land above them.
        var steps = GameResultAnalyser.AnalyseGameData(Read("QAJA9 A0 AWJ 99 99 99 WQJK", "JWKTT"));
        Assert.Equal("QAJA9", Write(steps[0], 0));
        Assert.Equal("JWQJ9", Write(steps[1], 0));
        Assert.Equal(["21", "60"], NamesOf(steps[0].NewWilds));
        // Wilds that were there before are not told again, so the one at 60 is missing here.
        Assert.Equal(["01"], NamesOf(steps[1].NewWilds));
    }

    /// <summary>
    /// What counts is the number of reels in a row from the left that show the icon, the lying
    /// cells included: 62 fills the gap over reel 2. Three reels give nothing in a paid game but 8
    /// games within free ones.
    /// </summary>
    [Theory]
    [InlineData("*9 Q* K0 J9 99 99 QQJK", "00 11", 0, 0)]
    [InlineData("** Q* W0 J9 99 99 QQJK", "00 11", 0, 0)] // no wild stands for it
    [InlineData("** Q* K0 J9 99 99 QQ*K", "00 11 62", 0, 8)]
    [InlineData("9* Q* K* J* 99 99 QQ*K", "01 11 21 31", 8, 10)]
    [InlineData("9* Q* K* J* *9 9* QQJK", "01 11 21 31 40 51", 12, 15)]
    public void Free_games_come_by_neighbouring_reels(string board, string cells, int paid, int free)
    {
        // None of these boards bursts, so the last step is the board as written.
        var step = GameResultAnalyser.AnalyseGameData(Read(board, ""))[^1];
        Assert.Equal(cells, string.Join(' ', NamesOf(step.FreeGameIcons)));
        Assert.Equal(paid, Paytable.GetWinFreeGameCount(step.continuousFreeGameIconCount, isInFreeGame: false));
        Assert.Equal(free, Paytable.GetWinFreeGameCount(step.continuousFreeGameIconCount, isInFreeGame: true));
    }

    /// <summary>
    /// With a rising bet the symbols turn golden from the right: i by 50,000, f by 199,999, and s
    /// and t by 500,000. C is golden at the lowest bet too.
    /// </summary>
    [Theory]
    [InlineData(9_999, "tsfiC")]
    [InlineData(50_000, "tsfIC")]
    [InlineData(199_999, "tsFIC")]
    [InlineData(500_000, "TSFIC")]
    public void The_bet_gilds_symbols(int totalBet, string symbols) =>
        Assert.Equal(
            symbols,
            string.Concat("tsfiC".Select(sign => Signs[(int)Paytable.Gild(ReadIcon(sign), totalBet)]))
        );

    /// <summary>Three winning steps from factor 4 on pay 4, 5 and 6 times; the next free game goes on with 7.</summary>
    [Fact]
    public void The_factor_grows_with_every_winning_step_and_stays()
    {
        // One entry serves one game: the paid one, then 27 free ones. The second free game opens
        // another pick, so the 12 games of one coin and the 15 of the other are played in a single
        // run.
        Queue<(string Ratios, bool OpensPick)> boards = new([
            ("0.04 0", true),
            ("0.04 0.04 0.04 0", false),
            ("0", true),
            .. Enumerable.Repeat(("0", false), 24),
            ("0.1 0", false),
        ]);
        Queue<CoinType> coins = new([CoinType.BlueCoin, CoinType.RedCoin]);
        // 0.04 of 10,010 is 400.4. It is cut to 400 before the factor is applied, which is why the
        // round wins 400 * 15 = 6000 and not some coins more.
        var result = BetResult.Play(10_010, _ => Next(), coins.Dequeue);
        Assert.Equal(400, result.Paid.Win);
        Assert.Equal([4, 5, 6, 7], result.ByCoin!.Rounds[0].Steps.Select(step => step.Multiplier));
        Assert.Equal(400 * (4 + 5 + 6), result.ByCoin.Rounds[0].Win);
        // The last game wins with factor 7, which 25 games without a win and a second coin have
        // not changed.
        Assert.Equal((12 + 15, 1001 * 7), (result.ByCoin.Rounds.Count, result.ByCoin.Rounds[^1].Win));
        Assert.Null(result.ByIcons);

        (List<GameResultAnalyser.Result>, bool) Next()
        {
            // Play must ask for no more games than are queued, or the empty queue throws.
            var (ratios, opensPick) = boards.Dequeue();
            var steps = ratios
                .Split(' ')
                .Select(ratio => new GameResultAnalyser.Result(
                    BoardForm.Even(1, 1),
                    [],
                    decimal.Parse(ratio),
                    [],
                    0,
                    []
                ));
            return ([.. steps], opensPick);
        }
    }

    [Fact]
    public void Messages_hold_whole_boards()
    {
        var game = Read("A9 A0 AJ 99 99 99 KQJK", "QJT") with { isTriggerChooseGame = true };
        var sent = Messages.WriteResult(
            5,
            7,
            [
                Messages.WriteGame(game),
                .. Enumerable.Repeat(Messages.WriteGame(game with { isTriggerChooseGame = false }), 10),
            ],
            [0]
        );
        // The type 20, then win and money in six bytes each. Every reel is led by its length, as
        // are the refills (03 0B 0C 00 for QJT), and the final 01 says that the pick opens.
        Assert.Equal(
            "14000000000005000000000007" + "02090D02090E02090C020D0D020D0D020D0D" + "040A0B0C0A030B0C0001",
            Convert.ToHexString(sent)[..82]
        );
        var result = Messages.ReadResult(sent, 1000);
        Assert.Equal(
            (5, 7, CoinType.GreenCoin, 10),
            (result.Win, result.Money, result.Paid.Coin, result.ByCoin!.Rounds.Count)
        );
        // The last byte is the coin, and 3 stands for none. A message cut short may fail with any
        // exception.
        Assert.Throws<FormatException>(() => Messages.ReadResult([.. sent[..^1], 3], 1000));
        Assert.ThrowsAny<Exception>(() => Messages.ReadResult(sent[..^2], 1000));
    }

    /// <summary>Coins of low bets open the bowl for no high one.</summary>
    [Fact]
    public void A_bowl_opens_for_what_its_coins_have_cost()
    {
        // The bowl holds 150 coins, and this one has 149 that cost 149,000 together.
        var pot = new Pot(0, 0).With(Pot.Capacity - 1, 1000);
        Assert.False(pot.OpensFor(1000));
        Assert.True(pot.With(3, 1000).OpensFor(1000));
        // 152 coins for 152,000, less 150 at 1000 each, leave 2 for 2000.
        Assert.Equal(new Pot(2, 2000), pot.With(3, 1000).Emptied(1000));
        // The cost is now 449,000, which is worth just 4 coins at this bet, however many lie in
        // the bowl.
        Assert.False(pot.With(3, 100_000).OpensFor(100_000));
        Assert.Equal((149, 1), (pot.CoinsFor(1000), pot.CoinsFor(100_000)));
        // 149,000 + 15,000,000 is worth 151 coins of 100,000.
        Assert.True(pot.With(Pot.Capacity, 100_000).OpensFor(100_000));
    }

    /// <summary>A house need not say what the coins in the bowl have cost.</summary>
    [Fact]
    public void A_bowl_of_untold_cost_counts_for_every_bet()
    {
        const int costBytes = 6;
        var told = Messages.WriteMachine(new(140, 1000), Pot.Capacity, board: null);
        // 140 coins that cost 1000 in all count as one at a bet of 1000. Without the last six
        // bytes the cost is unknown, and the number of coins stands.
        Assert.Equal(1, Messages.ReadMachine(told).Pot.CoinsFor(1000));
        Assert.Equal(140, Messages.ReadMachine(told[..^costBytes]).Pot.CoinsFor(1000));
    }

    private static GameData Read(string board, string refills)
    {
        var reels = board.Split(' ');
        return new(
            new([.. reels.Select(reel => reel.Length)]),
            [.. string.Concat(reels).Select(ReadIcon)],
            [.. refills.Select(ReadIcon)],
            false
        );
    }

    private static Icon ReadIcon(char sign) => (Icon)Signs.IndexOf(sign);

    private static string Write(GameResultAnalyser.Result step, int reel) =>
        string.Concat(step.Form.Column(step.icons, reel).Select(icon => Signs[(int)icon]));

    /// <summary>
    /// The name is the reel followed by the row, so 62 is the third cell of the lying reel.
    /// </summary>
    private static string[] NamesOf(IEnumerable<Place> places) =>
        [.. places.Select(place => $"{place.Column}{place.Row}")];
}
