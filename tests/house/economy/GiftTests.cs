/*
 * Follows gifts from Give, which returns a key, to Collect, which delivers by that key and returns
 * null if there is nothing to deliver. The tests look at the account afterwards, at what is still
 * waiting, and at the books as they would be read after a crash.
 */
using House;
using Lobby;
using Lobby.Inbox;

namespace Tests.House;

public sealed class GiftTests : IDisposable
{
    private readonly Gambler gambler = new();

    private Account Account => gambler.Account;

    public void Dispose() => gambler.Dispose();

    [Fact]
    public void A_gift_is_delivered_once_by_its_kind_and_not_after_its_time()
    {
        var house = gambler.Listener;
        long[] keys =
        [
            house.Give(new(EGiftIndex.Mission, 500)),
            house.Give(new(EGiftIndex.FreeSpinTime, 3)),
            house.Give(new(EGiftIndex.BetDiscount, 60) { Detail = 80 }),
            house.Give(new(EGiftIndex.FrameReward, 1440) { Detail = 2 }),
            house.Give(new(EGiftIndex.MothersDayFoodIngredient, 7) { Detail = 101 }),
            house.Give(new(EGiftIndex.Other, 9), TimeSpan.FromHours(1)),
        ];
        gambler.World.Date.UtcNow += TimeSpan.FromHours(2);
        // Each key is tried twice. The first five are delivered in the first pass only, and the
        // sixth in neither, as its hour is over.
        Assert.Equal([1, 2, 3, 4, 5], keys.Concat(keys).Where(key => house.Collect(key) != null));
        Assert.Equal(
            (Economy.StartCoins + 500, 3, 80, 2),
            (Account.Coins.Balance, Account.ExtraSpins, Account.Discount.Percent, Account.Frame.Kind)
        );
    }

    [Fact]
    public void Who_has_won_two_frames_wears_the_better_one()
    {
        int[] worn = [Collect(3), Collect(1), Collect(2)];
        // A lower number is the better frame: 1 replaces 3, and 2 does not replace 1.
        Assert.Equal([3, 1, 1], worn);
        // The frames were given for 3 * 1,440 minutes, which are three days, so the better one has
        // run out and 2 can be worn.
        gambler.World.Date.UtcNow += TimeSpan.FromDays(3);
        Assert.Equal(2, Collect(2));

        int Collect(int frame)
        {
            gambler.Listener.Collect(gambler.Listener.Give(new(EGiftIndex.FrameReward, 3 * 1440) { Detail = frame }));
            return Account.Frame.Kind;
        }
    }

    [Fact]
    public void All_daily_missions_together_bring_each_award_once_and_it_waits_for_four_weeks()
    {
        var missions = gambler.Listener.Find<DailyMissions>()!;
        // Counts each goal's whole target at once, so that all of them are complete without a
        // round being played.
        foreach (var goal in Account.Kept["missions.daily"].GetProperty("Goals").EnumerateArray())
            missions.Count(
                (DailyMissionType)goal.GetProperty("Kind").GetInt32(),
                goal.GetProperty("Target").GetInt64()
            );
        gambler.World.Date.UtcNow += TimeSpan.FromDays(28);
        var awards = Account.Gifts.Waiting(gambler.Now).Where(gift => gift.Kind == EGiftIndex.Mission);
        Assert.Equal([10_000, 25_000, 75_000], awards.Select(gift => gift.Amount).Order());
    }

    [Fact]
    public void A_thousand_gifts_cost_a_spin_no_writing_and_survive_a_crash()
    {
        gambler.Spin(1_000);
        // The measure for later: how much a bet adds to the file while there are few gifts.
        var bare = WrittenBySpin();
        for (var i = 0; i < 1_000; i++)
            gambler.Listener.Give(new(EGiftIndex.Other, i));
        gambler.Spin(1_000);
        // a lucky spin completes a mission, whose gift takes a key too
        var newest = Account.Gifts.Waiting(gambler.Now).Max(gift => gift.Key);
        gambler.Listener.Collect(newest);
        // If the waiting gifts were written along with each bet, a thousand of them would go far
        // beyond twice the bare amount.
        Assert.InRange(WrittenBySpin(), 1, bare * 2);

        using var book = gambler.World.AccountsAfterCrash();
        var gifts = book.All.Single().Gifts;
        Assert.Equal(Account.Gifts.Waiting(gambler.Now), gifts.Waiting(gambler.Now));
        // The newest gift has been collected and is no longer among those waiting, yet its key
        // must not be given out again after the crash.
        Assert.Equal(newest + 1, gifts.Add(new(EGiftIndex.Other, 1), gambler.Now));

        long WrittenBySpin()
        {
            // Writes whatever is still pending first, so that the growth of the file comes from
            // the bet alone.
            gambler.World.House.Accounts.Save([Account]);
            var before = new FileInfo(gambler.World.AccountsFile).Length;
            Assert.True(gambler.Listener.TryBet(1_000));
            gambler.World.House.Accounts.Save([Account]);
            return new FileInfo(gambler.World.AccountsFile).Length - before;
        }
    }
}
