/*
 * Plays a gambler's account against a running house and measures whether rewards, gifts and
 * receipts can be drawn more often than allowed. Worth, coins plus waiting gifts, is the common
 * yardstick: a test notes it, sends requests and compares. Short tests send raw packets through
 * Gambler.Pester and jump the house's date in between. The long ones let a Miser live for twenty
 * days, day by day through Live, or stake thousands of spins by hand to set the rewards against
 * the stakes.
 */
using System.Text;
using System.Text.Json;
using Communication;
using House;
using Lobby;
using Lobby.GameQuest;
using Xunit.Abstractions;
using EGiftIndex = Lobby.Inbox.EGiftIndex;

namespace Tests.House;

/// <summary>A client of somebody else's making, which asks for every reward again and again.</summary>
public sealed class GreedTests(ITestOutputHelper output) : IDisposable
{
    private const byte Quest = (byte)EActivity.GameQuest;

    private readonly Gambler gambler = new(house => house.Calendar.Run(EActivity.GameQuest));

    private Account Account => gambler.Account;

    /// <summary>What he has, and what waits for him.</summary>
    private long Worth => Account.Coins.Balance + Account.Gifts.Waiting(gambler.Now).Sum(gift => gift.Amount);

    public void Dispose() => gambler.Dispose();

    [Theory]
    [InlineData(30, new byte[] { 0, 33, 1, 1 })] // free coins
    [InlineData(60, new byte[] { 0, 254, 100, 2 })] // the inbox's advert
    [InlineData(8 * 60, new byte[] { 2, 30, 1 })] // the shop's bonus
    [InlineData(24 * 60, new byte[] { 0, 36, 1 }, new byte[] { 0, 36, 3, 1 })] // the daily bonus
    [InlineData(24 * 60, new byte[] { 0, 31 })] // a post
    [InlineData(24 * 60, new byte[] { 0, 6, 255, 0 })] // the friends' gifts
    [InlineData(null, new byte[] { 0, 12, 1, 1 })] // the survey
    [InlineData(null, new byte[] { 0, 38, 1 }, new byte[] { 0, 38, 18 })] // the tutorial
    [InlineData(null, new byte[] { 0, 15, 22, 0, 0, 3, 234 })] // achievement 1002
    public void A_reward_comes_once_until_its_wait_is_over_also_after_a_restart(int? minutes, params byte[][] requests)
    {
        // Starting at the beginning of a house day makes the daily rewards exact: 24 * 60 - 3
        // minutes later it is still the same day, and 3 more minutes reach the next one.
        gambler.World.Date.UtcNow = Days.StartOf(Days.Of(gambler.Now).AddDays(1));
        Tutorial.Enrol(Account);
        (Account.SocialId, Account.Level) = ("7", 10);
        Account.Friends.Add(People.All[0].UserId);
        gambler.Pester();
        Assert.True(Gain() > 0);
        Assert.Equal(0, Gain());

        gambler.Restart();
        // Subtraction binds tighter than ??, so a null wait stays null and becomes 1,000 minutes,
        // while 30 becomes 27, three short of the end. Rewards without a wait get 3,000 more below
        // and must still bring nothing.
        gambler.World.Date.UtcNow += TimeSpan.FromMinutes(minutes - 3 ?? 1_000);
        Assert.Equal(0, Gain());
        gambler.World.Date.UtcNow += TimeSpan.FromMinutes(minutes == null ? 3_000 : 3);
        Assert.Equal(minutes != null, Gain() > 0);

        long Gain()
        {
            var before = Worth;
            for (var i = 0; i < 10; i++)
                gambler.Pester(requests);
            return Worth - before;
        }
    }

    [Theory]
    [InlineData(200)]
    [InlineData(1_000)]
    public void Who_claims_everything_never_has_more_than_500_of_his_highest_bets(int spins)
    {
        var miser = new Miser(gambler);
        for (var day = 1; day <= 20; day++)
            Live(miser, day, spins);
        // Richest is the peak noted whenever the miser passes time or claims, so a fortune that he
        // loses again before the day ends still counts.
        Assert.InRange(miser.Richest, 0, 500);
    }

    /// <summary>The highest bet grows no more, so nothing else makes the money worth less.</summary>
    [Theory]
    [InlineData(200)]
    [InlineData(1_000)]
    public void From_level_150_on_all_gifts_together_are_less_than_what_the_games_keep(int spins)
    {
        Account.Level = 150;
        Account.Coins.Pay(400 * Economy.TopBet(150));
        var miser = new Miser(gambler);
        // at first he takes what there is only once, and wins on boards that know him as a beginner
        Live(miser, 1, spins);
        Live(miser, 2, spins);
        var before = Account.Coins.Balance;
        for (var day = 3; day <= 20; day++)
            Live(miser, day, spins);
        Assert.InRange(Account.Coins.Balance, 0, before);
    }

    [Fact]
    public void A_gift_is_paid_once_in_whichever_way_it_is_asked_for()
    {
        Account.Friends.Add(People.All[0].UserId);
        gambler.Pester([0, 6, 255, 0]);
        gambler.Listener.Give(new(EGiftIndex.Other, 777));
        // Taken while the gifts still wait, so it already holds their amounts; paying each of them
        // once moves value into coins and leaves Worth as it is.
        var worth = Worth;
        var keys = Account
            .Gifts.Waiting(gambler.Now)
            .Select(gift => Encoding.Unicode.GetBytes($"{gift.Key}"))
            .ToArray();
        // Each gift is asked for by its key, then with 254, 41, then the friends are asked again,
        // three times over. If Worth is unchanged and equals the coins alone, nothing waits and
        // nothing was paid twice.
        for (var i = 0; i < 3; i++)
            gambler.Pester([.. keys.Select(key => (byte[])[0, 254, 34, .. key]), [0, 254, 41], [0, 6, 255, 0]]);
        Assert.Equal((worth, worth), (Worth, Account.Coins.Balance));
    }

    [Theory]
    [InlineData("coins_199", 2, 17)] // 5 dollars, and ten days later 30 more
    [InlineData("monthly_299", 1, 1)]
    [InlineData("first_099", 1, 1)]
    public void Receipts_of_his_own_making_buy_no_more_than_the_store_could_have_sold(string id, int first, int later)
    {
        Assert.Equal(first, Credited());
        gambler.World.Date.UtcNow += TimeSpan.FromDays(10);
        Assert.Equal(later - first, Credited());

        // Sends twenty receipts and counts the answers whose third byte is 1. For coins_199 the
        // first call gives 2, and the one after ten days 17 - 2 = 15.
        int Credited() => Enumerable.Range(0, 20).Count(_ => gambler.Ask(Receipt())[2] == 1);

        byte[] Receipt()
        {
            // A new Guid makes each receipt an order of its own, so none of the twenty repeats
            // another. The signature is made over this exact text, so the same string must be
            // sent.
            var json = JsonSerializer.Serialize(new StorePurchase.Order($"{Guid.NewGuid()}", id));
            var receipt = new 封包解析();
            receipt.Add_Bytes([2, 52]);
            receipt.Add_String_含長度(json);
            receipt.Add_String_含長度(StorePurchase.Sign(json));
            return receipt.ToByteArray();
        }
    }

    /// <summary>He plays the best game there may be, where the journey wants him, at double experience, and doubles all.</summary>
    [Fact]
    public void Endless_staking_loses_money_with_every_reward_collected()
    {
        const int spins = 4_000;
        var stages = new DataFactory(File.ReadLines(Path.Combine(SourceTree.GameTable, "..", "quest.txt")));
        var journey = gambler.World.Client.Join(ServiceId.Activity);
        gambler.World.Until(() => journey.Received.Count > 0, "the event");
        (Account.Level, Account.DoubleExperienceUntil) = (150, gambler.Now.AddYears(1));
        Account.Coins.Pay(1_000_000_000_000);
        long bet = Economy.TopBet(Account.Level);

        Stake(); // uses up what has a limit: the day's missions, achievements, the early stages
        var (before, stage) = (Worth, Place("Stage"));
        Stake();
        // The games' wins return 1 - HouseEdge of the stakes, so adding the edge to the net change
        // leaves the part that the rewards paid.
        var share = (Worth - before) / (double)(spins * bet) + Economy.HouseEdge;
        output.WriteLine($"rewards pay back {share:P2} of the stakes, in {Place("Stage") - stage} stages");
        Assert.True(Place("Stage") - stage >= 3);
        Assert.InRange(share, 0.005, 2 * Economy.EndlessShare);

        int Place(string name) => Account.Kept.TryGetValue("quest", out var at) ? at.GetProperty(name).GetInt32() : 0;

        void Stake()
        {
            for (var spin = 1; spin <= spins; spin++)
            {
                var game = stages.GetCurrentStage(Math.Max(1, Place("Stage"))).gameQuestDatas[Place("Station")].iGameID;
                // Nineteen wins of 1 and one of 20 * bet * (1 - edge) - 19 add up to 20 * bet * (1
                // - edge), so each block of twenty spins returns the same share.
                var win = spin % 20 == 0 ? (long)(20 * bet * (1 - Economy.HouseEdge)) - 19 : 1;
                Assert.True(gambler.Listener.TryBet(bet));
                Account.Coins.Pay(win);
                gambler.Listener.Settle(new(game, bet, win) { Feats = ["free games", "bonus game"] });
                if (spin % 20 == 0)
                    CollectAll();
            }
        }

        void CollectAll()
        {
            // Old replies go first, since the wait below looks for a 145 reply and would end at
            // once on one from an earlier collection.
            journey.Received.Clear();
            foreach (
                var request in (byte[][])
                    [
                        [2, 1, 1, 1],
                        [2, 1, 1, 1],
                        [2, 1, 2],
                        [2, 2],
                        [2, 2],
                    ]
            )
                journey.Offer([0, 147, Quest, .. request]);
            journey.Offer(0, 145, 1);
            gambler.World.Until(() => journey.Received.Exists(reply => reply[1] == 145), "the journey's rewards");
            gambler.Pester([
                .. Account.Career.Waiting.Select(id => (byte[])[0, 15, 22, .. 封包解析.數值轉byte_4(id)]),
                [0, 254, 41],
            ]);
        }
    }

    private void Live(Miser miser, int day, int spins)
    {
        // What was given is worked out as the growth of the purse plus what the games kept: from
        // 1,000 to 1,100 coins with 300 kept makes 400 given.
        var (coins, kept) = (Account.Coins.Balance, miser.Kept);
        miser.LiveDay(spins);
        kept = miser.Kept - kept;
        var given = Account.Coins.Balance - coins + kept;
        output.WriteLine(
            $"Day {day}: level {Account.Level}, {InBets(Account.Coins.Balance)} highest bets after "
                + $"{InBets(given)} given and {InBets(kept)} kept; never more than {miser.Richest:0}"
        );

        string InBets(long amount) => $"{(double)amount / miser.TopBet:0.0}";
    }
}
