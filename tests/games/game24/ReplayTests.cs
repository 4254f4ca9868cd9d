/*
 * Spends an account's last coins on one spin and checks that the free game it wins can be played
 * from an empty balance.
 */
using Games.Kit;

namespace Tests.Games;

public sealed class ReplayTests : IDisposable
{
    private readonly Guest guest = new(GameBook.Find(24)!);

    public ReplayTests() => guest.Enter();

    public void Dispose() => guest.Dispose();

    [Fact]
    public void Who_has_won_a_free_game_with_his_last_coins_can_play_it()
    {
        var coins = guest.Account.Coins;
        // Keeps exactly one bet, so the first spin brings the balance to 0.
        guest.LoseAllBut(guest.Panel.TotalBetValue);
        guest.Spin("replay");
        guest.UntilRoundEnds();
        Assert.Equal(0, coins.Balance);
        guest.Spin("bells");
        guest.UntilRoundEnds();
        Assert.InRange(coins.Balance, 150_000, 190_000);
        guest.AssertMoney("the free game");
        Assert.Empty(guest.Errors);
    }
}
