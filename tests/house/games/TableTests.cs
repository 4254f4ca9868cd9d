/*
 * Sits a player at the dice table of game 27 in a simulated World and checks bets, payment and the
 * daily filling of his bills. Tests at the table call SitDown first, which sets table; Ask then
 * sends a packet and Next waits for a new one with the wanted first byte. Of these, 23 carries a
 * refusal, 33 answers an accepted bet, 27 closes the betting and 28 brings the result. The
 * constructor and Dispose give each test a world of its own.
 */
using System.Text;
using Communication;
using Game27;
using House;

namespace Tests.House;

/// <summary>The house's tables, at the dice table.</summary>
public sealed class TableTests : IDisposable
{
    private const long Purse = 1_000_000;

    /// <summary>10,000 on big: 20,200 with the deal "win".</summary>
    private static readonly byte[] OnBig = [22, 49, 0, 0, 0x27, 0x10];

    private readonly World world;
    private Client.Receiver table = null!;
    /// <summary>
    /// The house asks for this through a lambda, so a test can change it after the world is built.
    /// </summary>
    private string deal = "win";

    public TableTests()
    {
        world = new(house => GameHall.Open(house, SourceTree.GameTable, () => deal));
        world.UntilClientStands();
    }

    private Account Account => world.House.Accounts.All.First();

    public void Dispose() => world.Dispose();

    [Fact]
    public void A_table_has_a_past_and_plays_on_with_nobody_s_bet()
    {
        var entry = SitDown();
        Assert.All(entry[155..305], die => Assert.InRange(die, 1, 6));
        Assert.InRange(Encoding.Unicode.GetString(entry[305..]).Split(',').Length, 8, 30);
        Assert.Equal(7, Next(28).Length);
        Assert.Contains(table.Received, packet => packet[0] == 22);
        Assert.Equal(0, table.Received.Last(packet => packet[0] == 26)[1]);
        Assert.Equal(30, Next(26)[1]);
    }

    /// <summary>
    /// The bytes are 22, then an area and a four-byte amount for each bet. 0x7530 is 30,000, over
    /// the limit; 20,000 and 10,000 on the same area add up to the same 30,000; 0xFFFFD8F0 reads as
    /// -10,000. The last two are cut short and empty.
    /// </summary>
    [Theory]
    [InlineData(new byte[] { 22, 0, 0, 0, 0x75, 0x30 }, BetFailure.AreaLimit)]
    [InlineData(new byte[] { 22, 0, 0, 0, 0x4E, 0x20, 0, 0, 0, 0x27, 0x10 }, BetFailure.AreaLimit)]
    [InlineData(new byte[] { 22, 0, 0xFF, 0xFF, 0xD8, 0xF0 }, BetFailure.Other)]
    [InlineData(new byte[] { 22, 50, 0, 0, 0x27, 0x10 }, BetFailure.Other)]
    [InlineData(new byte[] { 22, 49, 0, 0, 0, 1 }, BetFailure.Other)]
    [InlineData(new byte[] { 22, 49, 0, 0 }, BetFailure.Other)]
    [InlineData(new byte[] { 22 }, BetFailure.Other)]
    public void A_bad_bet_is_refused(byte[] bet, BetFailure reason)
    {
        SitDown();
        Assert.Equal([23, (byte)reason], Ask(bet, 23));
        Assert.Equal(Purse, Account.Coins.Balance);
    }

    [Fact]
    public void A_bet_that_is_not_covered_or_late_is_refused()
    {
        SitDown();
        // Leaves 9,999 coins, one too few for the bet of 10,000. The 1 paid in below makes it
        // enough, so the second refusal can only come from being late.
        Account.Coins.TryCharge(Purse - 9_999);
        Assert.Equal((byte)BetFailure.NoMoney, Ask(OnBig, 23)[1]);
        Account.Coins.Pay(1);
        Next(27);
        Assert.Equal((byte)BetFailure.Late, Ask(OnBig, 23)[1]);
        Assert.Equal(10_000, Account.Coins.Balance);
    }

    [Fact]
    public void Bills_are_charged_and_paid_in_place_of_coins()
    {
        SitDown(withCoins: false);
        Ask(OnBig, 33);
        Assert.Equal(Purse - 10_000, Account.Bills.Balance);
        Assert.Equal(Purse + 10_200, Messages.Body(Next(28)[12..]).Number(6));
        Assert.Equal((Purse, Purse + 10_200), (Account.Coins.Balance, Account.Bills.Balance));
    }

    [Fact]
    public void Each_new_day_fills_the_bills_up_once_and_never_down()
    {
        AssertBills(Purse, () => { });
        AssertBills(100, () => Account.Bills.TryCharge(Purse - 100));
        AssertBills(100, StartAnew);
        AssertBills(Purse, () => world.Date.UtcNow += TimeSpan.FromDays(1));
        Assert.Contains(
            world.Client.Main.Received,
            news => news.AsSpan().SequenceEqual((byte[])[0, 33, 1, .. 封包解析.數值轉byte_6(Purse)])
        );
        AssertBills(0, () => Account.Bills.TryCharge(Purse));
        // Going back a day and forward again reaches a day that has had its filling, so the bills
        // stay at 0.
        AssertBills(0, () => world.Date.UtcNow -= TimeSpan.FromDays(1));
        AssertBills(0, () => world.Date.UtcNow += TimeSpan.FromDays(1));
        world.Date.UtcNow += TimeSpan.FromDays(5);
        AssertBills(Purse, StartAnew);
        AssertBills(Purse + 1, () => Account.Bills.Pay(1));
        // One above the purse: a filling raises the bills to 1,000,000 but takes nothing away.
        AssertBills(Purse + 1, () => world.Date.UtcNow += TimeSpan.FromDays(1));

        void AssertBills(long expected, Action after)
        {
            after();
            Pass(1);
            Assert.Equal(expected, Account.Bills.Balance);
        }
    }

    [Theory]
    [InlineData("win", Purse + 10_200)]
    [InlineData("no win", Purse)]
    public void Bills_that_lie_on_a_table_at_midnight_are_waited_for(string outcome, long expected)
    {
        deal = outcome;
        SitDown(withCoins: false);
        Ask(OnBig, 33);
        // Midnight falls while 10,000 lie on the table. Filling up at once would end in 1,020,200
        // after the win; waiting gives 990,000 + 20,200 = 1,010,200, above the purse, so nothing
        // is added. Without a win the 990,000 are filled up to 1,000,000.
        world.Date.UtcNow += TimeSpan.FromDays(1);
        Pass(60);
        Assert.Equal(expected, Account.Bills.Balance);
    }

    [Fact]
    public void Who_covers_both_sides_at_the_limit_gains_no_more_experience_than_ten_spins_bring()
    {
        SitDown();
        Account.Level = 50;
        Account.Coins.Pay(10_000_000);
        // Two areas take 5,000,000 each, so 11,000,000 coins fall back to 1,000,000. The
        // experience is read as soon as the bet is taken, without waiting for the result.
        Ask([22, .. Messages.Records([.. Area.All.Select(area => area.Kind >= AreaKind.Small ? 5_000_000 : 0)])], 33);
        Assert.Equal((Purse, 50, 100_000), (Account.Coins.Balance, Account.Level, Account.Experience));
    }

    [Fact]
    public void Who_covers_both_sides_under_a_discount_saves_no_more_than_the_table_keeps()
    {
        SitDown();
        Account.GrantDiscount(50, 60, world.Clock.UtcNow);
        long[] bets = [.. Area.All.Select(area => area.Kind >= AreaKind.Small ? 10_000 : 0)];
        Ask([22, .. Messages.Records(bets)], 33);
        // Two bets of 10,000 cost 19,800: the discount spares him only 200 of the 20,000.
        Assert.Equal(Purse - 19_800, Account.Coins.Balance);
    }

    [Theory]
    [InlineData("stays")]
    [InlineData("stands up and comes back")]
    [InlineData("leaves the game")]
    [InlineData("loses the line")]
    [InlineData("the house starts anew")]
    public void A_bet_is_paid_once_and_not_before_betting_closes(string fate)
    {
        SitDown();
        Ask(OnBig, 33);
        switch (fate)
        {
            case "stands up and comes back":
                Ask([34], 120);
                Ask([11, 0, 1], 11);
                // His first bet still lies there, and a second one in the same round is refused.
                Assert.Equal((byte)BetFailure.Other, Ask(OnBig, 23)[1]);
                break;
            case "leaves the game":
                world.Client.Leave(ServiceId.Game(27));
                break;
            case "loses the line":
                world.Line.Cut();
                break;
            case "the house starts anew":
                // The accounts as a crash would leave them already hold the stake with its win of
                // 20,200, so the new house can still pay it.
                using (var books = world.AccountsAfterCrash())
                    Assert.Equal(20_200, books.All.Single().TableStakes.Single().Win);
                StartAnew();
                break;
        }
        Pass(2);
        Assert.Equal(Purse - 10_000, Account.Coins.Balance);
        Pass(60);
        Assert.Equal(Purse + 10_200, Account.Coins.Balance);
        // With the list emptied, no later round or restart finds the stake to pay it again.
        Assert.Empty(Account.TableStakes);
    }

    [Theory]
    [InlineData(-365)]
    [InlineData(365)]
    public void A_bet_is_paid_with_its_result_though_the_clock_was_set(int days)
    {
        SitDown();
        Ask(OnBig, 33);
        // Only the date jumps. The table keeps to its own sequence, so the money is still out at
        // packet 27 and comes with 28.
        world.Date.UtcNow += TimeSpan.FromDays(days);
        Next(27);
        Assert.Equal(Purse - 10_000, Account.Coins.Balance);
        Next(28);
        Assert.Equal(Purse + 10_200, Account.Coins.Balance);
    }

    [Fact]
    public void Who_has_left_his_bet_gets_its_win_though_the_clock_was_set_back()
    {
        SitDown();
        Ask(OnBig, 33);
        world.Client.Leave(ServiceId.Game(27));
        world.Date.UtcNow -= TimeSpan.FromDays(365);
        Pass(60);
        Assert.Equal(Purse + 10_200, Account.Coins.Balance);
    }

    [Fact]
    public void Two_players_see_each_other_come_bet_and_go_and_get_the_same_dice()
    {
        SitDown();
        var second = new Client(world.Clock, $"127.0.0.1:{world.House.Port}");
        Both(() => second.Stands);
        var his = second.Join(ServiceId.Game(27));
        his.Offer(11, 0, 1);
        Both(() => table.Received.Exists(packet => IsAboutHim(packet, 30)));

        // no made-up player bets on so many areas
        long[] bets = [.. Area.All.Select(_ => 10_000)];
        his.Offer([22, .. Messages.Records(bets)]);
        Both(() =>
            table.Received.Exists(packet => packet[0] == 22 && Messages.ReadCounted(packet).SequenceEqual(bets))
        );
        Both(() => ResultOf(his) != null && ResultOf(table) != null);
        // A result is seven bytes long for a player without a bet; his is compared only up to
        // there, since he has bet.
        Assert.Equal(ResultOf(table), ResultOf(his)![..7]);
        his.Offer(34);
        Both(() => table.Received.Exists(packet => IsAboutHim(packet, 31)));
        second.Dispose();

        static byte[]? ResultOf(Client.Receiver player) => player.Received.Find(packet => packet[0] == 28);

        // The colon ends the id, so a longer id that merely begins with his does not match.
        bool IsAboutHim(byte[] packet, byte command) =>
            packet[0] == command && Encoding.Unicode.GetString(packet[1..]).StartsWith(second.UserId + ":");

        void Both(Func<bool> done) =>
            world.Until(
                () =>
                {
                    second.Step();
                    return done();
                },
                "what the other player does"
            );
    }

    private byte[] SitDown(bool withCoins = true)
    {
        world.TimeStep = TimeSpan.FromMilliseconds(250);
        table = world.Client.Join(ServiceId.Game(27));
        Next(120);
        return Ask(withCoins ? [11, 0, 1] : [11, 0], 11);
    }

    private byte[] Ask(byte[] request, byte answer)
    {
        table.Offer(request);
        return Next(answer);
    }

    private byte[] Next(byte command)
    {
        // Packets already received are skipped, so an old one with the same command cannot pass
        // for the new.
        var known = table.Received.Count;
        world.Until(() => table.Received.Skip(known).Any(packet => packet[0] == command), $"packet {command}");
        return table.Received.Skip(known).First(packet => packet[0] == command);
    }

    private void StartAnew()
    {
        // The secret brings him back to the same account. The field table still belongs to the old
        // client afterwards, so a test that wants to bet again must call SitDown.
        var secret = world.Client.Secret;
        world.Client.Dispose();
        world.RestartHouse();
        world.Client = new(world.Clock, $"127.0.0.1:{world.Line.Port}") { Secret = secret };
        world.UntilClientStands();
    }

    private void Pass(int seconds)
    {
        // Measured on the running clock and not on the date, which tests set forwards and back.
        var end = world.Clock.Elapsed + TimeSpan.FromSeconds(seconds);
        world.Until(() => world.Clock.Elapsed >= end, "time passing");
    }
}
