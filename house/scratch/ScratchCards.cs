/*
 * Turns betting into scratch cards: rounds fill a bar, a full bar becomes a card in the hand, and
 * a scratched card pays its prize. The whole state is one Hand behind Now, replaced by a changed
 * copy at each step. Feed only fills the bar; TakeFullBar makes the card at the next round or when
 * the client asks for the state, and a full hand leaves the bar waiting.
 */
using Communication;
using Lobby;
using Lobby.Scratch;

namespace House;

/// <summary>
/// Both scratch events. A card is drawn when it is earned and gets its multiplier when it is first shown; it stays the
/// same until it is scratched and paid.
/// </summary>
[TimedEvent(EActivity.LuckyIrish, "scratch")]
[TimedEvent(EActivity.NationalDay, "fireworks")]
internal sealed class ScratchCards() : BoardGame<ScratchCards.Hand>(EActivity.LuckyIrish, "scratch")
{
    private const int StepsForCard = 30;

    /// <summary>At the highest multiplier, in stakes.</summary>
    private const int MeanPrize = 20;

    private EActivity Id => Run!.Event;

    public override void Feed(SettledRound round)
    {
        TakeFullBar();
        var hand = Now;
        // Thirty steps fill the bar, 3.33 percent each, until the maximum of cards has been
        // earned; from then on MeanPrize / EndlessShare steps do. What goes beyond 100 is lost.
        var steps = hand.Total < DataFactory.maximumTotalCardsAmount ? StepsForCard : MeanPrize / Economy.EndlessShare;
        Now = hand with { Percent = Math.Min(100, hand.Percent + 100 * Steps.Of(round, hand.Stake) / steps) };
        SendHeld(State());
    }

    public override void Received(byte[] payload)
    {
        switch ((EScratchAction)payload.ElementAtOrDefault(3))
        {
            case EScratchAction.MainData or EScratchAction.BarFull:
                TakeFullBar();
                Send(State());
                break;
            case EScratchAction.Card when Now is { Cards: [var next, .. var rest] } hand:
                // The multiplier follows Total, which grows with later cards, so it is fixed at
                // the first showing, and asking again brings the same card.
                if (!hand.IsShown)
                    Now = hand with { Cards = [hand.Raised(next), .. rest], IsShown = true };
                Send(ScratchMessages.Card(Id, Now.Cards[0], hand.Cards.Length, Account.UsualBet));
                break;
            case EScratchAction.Completed:
                if (Now is { IsShown: true } scratched)
                {
                    // The card leaves the hand before it is paid, and the next one counts as
                    // unshown, so a repeated request pays nothing.
                    Now = scratched with { Cards = scratched.Cards[1..], IsShown = false };
                    Account.Coins.Pay(scratched.Cards[0].Win());
                }
                Send(ScratchMessages.Count(Id, Now.Cards.Length));
                break;
        }
    }

    protected override Hand First() => new([], 0, 0, Steps.StakeOf(Account));

    /// <summary>
    /// The first card, if shown, has its multiplier already; the rest are valued as if shown now.
    /// </summary>
    protected override IEnumerable<Gift> Uncollected(Hand state) =>
        [
            new(
                Lobby.Inbox.EGiftIndex.Other,
                state
                    .Cards.Select((card, i) => i == 0 && state.IsShown ? card : state.Raised(card))
                    .Sum(card => card.Win())
            ),
        ];

    private void TakeFullBar()
    {
        if (Now is not { Cards.Length: < DataFactory.maximumCardsInHand } hand || hand.WholePercent() < 100)
            return;
        // The card takes the stake for which its bar was filled; the new bar starts with the
        // present one.
        var card = new DealtCard(Random.Next(DataFactory.CardTypes), Random.Next(DealtCard.Layouts.Length), hand.Stake);
        Now = new(
            [.. hand.Cards, card],
            Math.Min(hand.Total + 1, byte.MaxValue),
            0,
            Steps.StakeOf(Account),
            hand.IsShown
        );
    }

    private 封包解析 State()
    {
        var hand = Now;
        var nextType = hand.Cards.FirstOrDefault()?.Type ?? 0;
        return ScratchMessages.State(Id, hand.Total, hand.Cards.Length, hand.WholePercent(), nextType);
    }

    /// <param name="Stake">Of the card that is being earned.</param>
    /// <param name="IsShown">The player has been sent the first card.</param>
    internal sealed record Hand(DealtCard[] Cards, int Total, double Percent, long Stake, bool IsShown = false)
    {
        public DealtCard Raised(DealtCard card) => card with { Magnitude = DealtCard.MagnitudeAt(Total) };

        /// <summary>Thirty thirtieths must make a whole.</summary>
        public int WholePercent() => (int)Math.Round(Percent, 6);
    }
}
