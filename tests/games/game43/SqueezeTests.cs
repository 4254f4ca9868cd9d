/*
 * Runs the planners that decide how far cards are bent, and the squeeze that plays their plans.
 * Plan writes its decision into the CardData it was given, so it must run before the cards are
 * read or played. Play steps the coroutine by hand, without an engine loop, and lists sounds and
 * openings with the frame they came in.
 */
using System.Collections;
using Engine;
using Game43;

namespace Tests.Games;

public sealed class SqueezeTests
{
    /// <summary>
    /// The pair 9 and 14 shows the effect of toBeat: against 7 both cards are bent to stage 3,
    /// against 9 only to stage 2.
    /// </summary>
    [Theory]
    [InlineData(33, 49, 1, null, "3 Certain, 1 Early")]
    [InlineData(49, 33, 1, null, "1 SetAside, 3 Certain")]
    [InlineData(49, 5, 1, null, "1 Together, 1 Together")]
    [InlineData(27, 30, 1, null, "4 Certain, 4 Certain")]
    [InlineData(27, 30, 2, null, "4 Certain, 3 Certain")]
    [InlineData(5, 18, 1, null, "3 Together, 2 Together")]
    [InlineData(9, 14, 1, 7, "3 Certain, 3 Certain")]
    [InlineData(9, 14, 1, 9, "2 Together, 2 Together")]
    public void A_hand_is_squeezed_while_it_is_in_doubt(int first, int second, int secondEnd, int? toBeat, string plan)
    {
        CardData[] cards = [new(first, 1), new(second, secondEnd)];
        new PairPlanner(cards[0], cards[1], toBeat).Plan();
        Assert.Equal(plan, string.Join(", ", cards.Select(card => $"{card.stage} {card.openType}")));
    }

    /// <summary>
    /// Card 27 has five steps at 0 to 0 but stops after 9 and 12 when the player already has 5.
    /// </summary>
    [Theory]
    [InlineData(13, Side.Player, 3, 5, "10 13 17")]
    [InlineData(27, Side.Player, 0, 0, "9 12 14 100 14")]
    [InlineData(27, Side.Player, 5, 0, "9 12")]
    [InlineData(45, Side.Banker, 4, 4, "8")]
    [InlineData(6, Side.Banker, 1, 3, "9")]
    [InlineData(7, Side.Banker, 6, 3, "9 13 16")]
    public void A_third_card_is_bent_as_far_as_it_matters(int code, Side side, int player, int banker, string script)
    {
        var card = new CardData(code, 1);
        new ThirdCardPlanner(card, side, player, banker).Plan();
        Assert.Equal(script, string.Join(' ', SqueezePlan.ScriptOf(card)));
    }

    [Fact]
    public void A_court_card_that_is_set_aside_opens_while_the_other_is_squeezed_on()
    {
        // fade 7, hold 10; the king bends 7 frames of 3, holds 20; swap 30; the nine bends 9 of 3, holds 20; fade 5
        string[] expected = ["32 card_c_1", "58 card_e", "103 card_c_1", "140 open 0", "199 open 1"];
        Assert.Equal(expected, Play([new(49, 1), new(33, 1)], null));
    }

    [Fact]
    public void Every_hand_is_squeezed_to_its_end_with_each_card_opened_once()
    {
        // One code of each rank, 1, 5, 9 up to 49, and a second one for the ranks 6, 7 and 8,
        // which are tried from both ends below.
        var codes = Enumerable.Range(1, 52).Where(code => code % 4 == 1 || code is 24 or 28 or 32);
        var ends = codes.SelectMany(code =>
            Hand.RankOf(code) is >= 6 and <= 8 ? [(code, 1), (code, 2)] : new[] { (code, 1) }
        );
        foreach (var toBeat in (int?[])[null, 6, 7, 8, 9])
        foreach (var (first, firstEnd) in ends)
        foreach (var (second, secondEnd) in ends)
        {
            var opened = Play([new(first, firstEnd), new(second, secondEnd)], toBeat)
                .Where(line => line.Contains("open"));
            // An opening line ends in its card's number, so the sorted digits read 01 only if both
            // cards opened exactly once; their order is free.
            Assert.Equal("01", string.Concat(opened.Select(line => line[^1]).Order()));
        }
    }

    /// <summary>What happens in the squeeze, each with its frame.</summary>
    private static List<string> Play(CardData[] plans, int? toBeat)
    {
        new PairPlanner(plans[0], plans[1], toBeat).Plan();
        var (frame, heard) = (0, new List<string>());
        PeepCard[] cards = [new Node().Add<PeepCard>(), new Node().Add<PeepCard>()];
        Step(new Squeeze(cards, Pace.Fast, Hear, card => Hear($"open {card}")).PlayPair(plans));
        return heard;

        void Hear(string what) => heard.Add($"{frame} {what}");

        void Step(IEnumerator routine)
        {
            // A nested routine runs to its end here and costs no frame of its own; any other
            // yielded value counts as one frame.
            while (routine.MoveNext())
                if (routine.Current is IEnumerator nested)
                    Step(nested);
                else
                    Assert.True(++frame < 1000, "The squeeze does not end.");
        }
    }
}
