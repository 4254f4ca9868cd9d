/*
 * Checks the offline seller of scratch cards: it gets an order as bytes and settles with a Seat,
 * whose purse and sent packets show the outcome.
 */
using Communication;
using Game79;

namespace Tests.Games;

public sealed class ScratchCroupierTests
{
    /// <summary>The third card costs 5,000.</summary>
    [Theory]
    [InlineData(50, 5_000)]
    [InlineData(10, 0)] // the price of another card
    [InlineData(0, 0)]
    [InlineData(-50, 0)]
    public void A_card_is_sold_for_its_own_price_and_paid_at_once(int hundreds, int paid)
    {
        var seat = new Seat { Deal = "plain" };
        var croupier = new Game79.Croupier { Seat = seat };
        // The price goes out in hundreds, 50 for 5,000; the second byte of the answer is 1 for a
        // sale.
        byte[] order = [(byte)EServiceCommand.BuyCard, .. 封包解析.數值轉byte_4(hundreds), 0, 3, 1];
        croupier.Received(order);
        Assert.Equal((Seat.Purse - paid, paid > 0 ? 1 : 0), (seat.Money, seat.Sent[^1].ElementAtOrDefault(1)));
        croupier.Received([(byte)EServiceCommand.CloseCard]);
        croupier.Received([(byte)EServiceCommand.SpecialWinFinished]);
        Assert.Equal(Seat.Purse - paid, seat.Money);
    }
}
