/*
 * Starts a house with a named deal and checks the first spin's net gain: 49 bets means a win of at
 * least 50, -Bet that only the stake is lost.
 */
namespace Tests.House;

public sealed class DealTests
{
    private const int Bet = 1000;

    [Theory]
    [InlineData("mega win", 49 * Bet)]
    [InlineData("jackpot 8", -Bet)] // of another game: chance deals
    public void A_game_begins_with_the_named_deal_if_it_has_it(string deal, long leastGain)
    {
        using var gambler = new Gambler(house => house.Deal = deal);
        var before = gambler.Account.Coins.Balance;

        Assert.True(gambler.Spin(Bet));

        Assert.InRange(gambler.Account.Coins.Balance - before, leastGain, long.MaxValue);
    }
}
