/*
 * Checks the rules of baccarat without a scene: card codes, drawing, odds, payments and the signs
 * and pile derived from them. Hands are built from ranks through `Ranks` and `Spade`, then passed
 * to `Coup`, either as a finished coup or through `Coup.Complete`, which draws the third cards.
 * Payments are in coins, with 50,000 to a bet unit.
 */
using Game43;

namespace Tests.Games;

/// <summary>Hands, pays and piles that were worked out by hand.</summary>
public sealed class BaccaratRulesTests
{
    /// <summary>Spades of these ranks.</summary>
    internal static Hand Ranks(params int[] ranks) =>
        new(Spade(ranks[0]), Spade(ranks[1]), ranks.Length > 2 ? Spade(ranks[2]) : default);

    /// <summary>
    /// Four codes to a rank, in the order spades, clubs, hearts, diamonds. Code 27: 26 / 4 = 6
    /// makes rank 7, and the remainder 2 makes hearts.
    /// </summary>
    [Theory]
    [InlineData(1, 1, Suit.Spades)]
    [InlineData(4, 1, Suit.Diamonds)]
    [InlineData(27, 7, Suit.Hearts)]
    [InlineData(38, 10, Suit.Clubs)]
    [InlineData(52, 13, Suit.Diamonds)]
    public void A_code_names_a_card(int code, int rank, Suit suit) => Assert.Equal(new(rank, suit), Hand.FaceOf(code));

    [Fact]
    public void Every_card_shows_as_many_pips_as_its_rank()
    {
        for (var rank = 1; rank <= 10; rank++)
            Assert.Equal(
                rank,
                new CardFace(rank, Suit.Hearts).Picture().Distinct().Count(mark => mark.Sprite == "hearts")
            );
    }

    /// <summary>The table of the drawing rules: the player's third card from 0 to 9, then a player who stands.</summary>
    [Theory]
    [InlineData(2, "DDDDDDDDDD D")]
    [InlineData(3, "DDDDDDDD-D D")]
    [InlineData(4, "--DDDDDD-- D")]
    [InlineData(5, "----DDDD-- D")]
    [InlineData(6, "------DD-- -")]
    [InlineData(7, "---------- -")]
    [InlineData(8, "---------- -")]
    public void The_banker_draws_by_the_table(int banker, string row)
    {
        // A queen, rank 12, stands for a third card worth 0. 2 + 3 makes the player draw on five,
        // 2 + 4 lets him stand on six.
        var afterThird = Enumerable.Range(0, 10).Select(third => Play(Ranks(2, 3), third == 0 ? 12 : third));
        Assert.Equal(row, $"{string.Concat(afterThird)} {Play(Ranks(2, 4), 1)}");

        string Play(Hand player, int third)
        {
            // The king counts nothing, so the banker starts with exactly `banker` points. At 8
            // neither side draws, which is why that row has no D.
            var coup = Coup.Complete(Ranks(banker, 13), player, _ => Spade(third));
            Assert.Equal(player.FirstPoint == 5 && banker < 8, coup.Player.HasThird);
            return coup.Banker.HasThird ? "D" : "-";
        }
    }

    [Fact]
    public void Shoes_give_the_known_odds_and_no_card_more_than_eight_times()
    {
        var random = new Random(43);
        var coups = new List<Coup>();
        for (var i = 0; i < 3000; i++)
        {
            var (shoe, first) = (new Shoe(random), coups.Count);
            while (!shoe.IsSpent)
                coups.Add(shoe.Deal());
            // Code 0 marks a third card that was not dealt.
            var dealt = coups[first..].SelectMany(coup => coup.Codes).Where(code => code != 0).ToArray();
            Assert.Equal(Shoe.Size - shoe.Remaining, dealt.Length);
            // Equality asks for more than the limit: in every shoe some card must have come out
            // all eight times.
            Assert.Equal(8, dealt.CountBy(code => code).Max(card => card.Value));
        }
        // In the order of the areas: banker, player, tie and the two pairs. The shoes yield over
        // 200,000 coups, which keeps chance well inside the tolerance.
        double[] known = [0.4586, 0.4462, 0.0952, 0.0747, 0.0747];
        foreach (var (area, share) in known.Index())
            Assert.Equal(share, coups.Count(coup => coup.Wins(area)) / (double)coups.Count, tolerance: 0.003);
    }

    /// <summary>
    /// Returns include the stake. First case: the tie gives back 2 units on the banker and brings
    /// 10 for 1 on the tie (stake, eight, and one from the bonus), so 12 x 50,000. A banker's win
    /// with six brings 1.5 units without commission and 1.95 with it.
    /// </summary>
    [Theory]
    [InlineData(new[] { 1, 3, 10 }, new[] { 2, 2, 13 }, new[] { 2, 0, 1, 0, 0 }, 0x10, true, 600_000)]
    [InlineData(new[] { 2, 4 }, new[] { 2, 3, 10 }, new[] { 1, 0, 0, 0, 0 }, 0, false, 75_000)]
    [InlineData(new[] { 2, 4 }, new[] { 2, 3, 10 }, new[] { 1, 0, 0, 0, 0 }, 0, true, 97_500)]
    [InlineData(new[] { 3, 4 }, new[] { 2, 4 }, new[] { 1, 0, 1, 0, 0 }, 0x30, false, 100_000)]
    [InlineData(new[] { 3, 3 }, new[] { 4, 5 }, new[] { 0, 200, 0, 1, 1 }, 0x0b, true, 20_700_000)]
    [InlineData(new[] { 10, 13 }, new[] { 9, 9 }, new[] { 5, 0, 0, 40, 40 }, 0x0b, true, 30_000_000)]
    public void A_bet_brings(int[] banker, int[] player, int[] units, byte bonus, bool commission, long coins) =>
        Assert.Equal(
            coins,
            new Coup(Ranks(banker), Ranks(player), Bonus.Of(bonus)).ReturnOf(units, 50_000, commission)
        );

    [Fact]
    public void The_tables_winnings_are_counted_in_its_bet_unit_and_kept_within_the_pile()
    {
        var (six, tie) = (new Coup(Ranks(2, 4), Ranks(2, 3, 10)), new Coup(Ranks(4, 4), Ranks(3, 5), new(2, 0, 0)));
        // Winnings leave out the stake: 10 units are 500,000, and a six pays half.
        Assert.Equal(250_000, FlowControl.WinningsOn(Area.Banker, 10, six, takesCommission: false));
        Assert.Equal(1_500_000, FlowControl.WinningsOn(Area.Tie, 3, tie, takesCommission: false));
        Assert.Equal(0, FlowControl.WinningsOn(Area.Banker, 10, tie, takesCommission: false));
        // Ten times 400 units would be 200,000,000; the result stops at 70,000,000.
        Assert.Equal(70_000_000, FlowControl.WinningsOn(Area.Tie, 400, tie, takesCommission: false));
    }

    [Fact]
    public void The_signs_and_the_discard_pile_follow_the_cards()
    {
        (int, int)[] bankers = [(4, -1), (6, -1), (3, 8), (9, 2), (5, 3), (6, 7)];
        Assert.Equal([9, 13, 7, 4, 11, 12], bankers.Select(it => AddCardInfo.SignOfBanker(it.Item1, it.Item2)));
        (int, int)[] players = [(7, 6), (6, 9), (5, 7), (6, 5)];
        Assert.Equal([3, 4, 1, 2], players.Select(it => AddCardInfo.SignOfPlayer(it.Item1, it.Item2)));
        // Layers are rounded up, so a single card already makes one; 416 cards, eight packs, make
        // 22.
        Assert.Equal([0, 1, 11, 11, 22], ((int[])[0, 1, 200, 208, 416]).Select(PokerStop.LayersOf));
    }

    private static byte Spade(int rank) => (byte)(4 * rank - 3);
}
