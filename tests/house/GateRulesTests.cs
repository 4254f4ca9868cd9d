/*
 * Checks that a middle card wins only strictly between the gate's ranks, and more in a narrower
 * gate: with one rank between, 30 bets in one suit (3, 4, 5), otherwise 10 (3, 17, 5).
 */
using House;

namespace Tests.House;

public sealed class GateRulesTests
{
    /// <summary>Spades are 0 to 12 from the ace on, hearts 13 to 25.</summary>
    [Theory]
    [InlineData(3, 4, 5, 30)]
    [InlineData(3, 17, 5, 10)]
    [InlineData(3, 4, 6, 6)]
    [InlineData(3, 19, 20, 4)]
    [InlineData(3, 4, 8, 2)]
    [InlineData(0, 11, 12, 2)]
    [InlineData(3, 16, 8, 0)]
    [InlineData(3, 21, 8, 0)]
    [InlineData(3, 2, 5, 0)]
    [InlineData(3, 12, 18, 0)]
    public void A_middle_card_pays_by_the_gates_width(byte left, byte middle, byte right, int bets) =>
        Assert.Equal(bets, GateRules.PayOf(GateRules.OfMiddle(new(left), new(middle), new(right))));
}
