/*
 * Drives purchases from both ends: a guest buys in the shop with play money, or a finished
 * purchase is put straight into InAppPurchase.ProcessPurchase. Either way a receipt goes to a
 * server, whose reply credits coins and brings up a box. The tests then compare the account's
 * balance, the money left in Till, and IsFree, which has to be true again when a purchase is over.
 * Until and Seconds let the game run, so whatever arrives later is checked only after one of them.
 */
using System.Text.Json;
using Communication;
using Engine;
using House;
using Lobby;
using Lobby.Inbox;
using static Tests.Features.Shopping;

namespace Tests.Features;

public sealed class PurchaseTests : IDisposable
{
    private const long Start = Economy.StartCoins;
    private const long Pack = 600_000;

    /// <summary>
    /// xUnit builds a new instance for each test, so no test meets another's guest. One test
    /// replaces the guest midway, and Dispose then closes the replacement.
    /// </summary>
    private Guest guest = new();

    private static Lobby.Lobby Hall => Guest.LobbyObject;

    private static ShopPanel? Shop => Hall.Feature<ShopFeature>().Controller.shopPanel;

    public void Dispose()
    {
        // The fault is not held by the guest and would otherwise still be set in the next test.
        Store.Fault = null;
        guest.Dispose();
    }

    [Fact]
    public void A_purchase_is_cancelled_out_of_reach_or_confirmed_by_the_players_own_doing()
    {
        OpenShop();
        guest.Press("免費領取");
        guest.AssertBarShowsBalance();
        // Read after the free coins are taken, so that they don't pass for bought ones.
        var before = guest.Account.Coins.Balance;

        Card("coins_199").OnClickBuyButton();
        guest.Press("取消");
        Assert.True(IsFree);

        Card("coins_999").OnClickBuyButton();
        Assert.True(Seen.Text("餘額不足") && !Seen.Text("付款"));
        guest.Press("取消");
        guest.Seconds(1);
        Assert.Equal((true, before, 5m), (IsFree, guest.Account.Coins.Balance, Till.Money));

        Card("coins_199").OnClickBuyButton();
        // The button is fetched once and called twice, like a hasty double press. One Pack more
        // and 5 − 1.99 = 3.01 left show that the second call bought nothing.
        var pay = StandInSheet.Current!.Node.GetBelow<Button>().Last();
        pay.Click.Call();
        pay.Click.Call();
        guest.Confirm("獲得 600,000 金幣");
        guest.AssertBarShowsBalance();
        Assert.Equal((true, before + Pack, 3.01m), (IsFree, guest.Account.Coins.Balance, Till.Money));
        Assert.Empty(guest.Errors);
    }

    [Fact]
    public void Who_presses_on_after_paying_buys_nothing_more_until_the_coins_have_landed()
    {
        guest.SignInToBuy();
        guest.FillPurse();
        foreach (var isCutShort in (bool[])[false, true])
        {
            Purchases.Buy("coins_199");
            guest.Press("付款");
            // PressOn comes first in the condition, so another purchase is tried at each check. It
            // returns true in every case and leaves the decision to the animation.
            guest.Until(() => PressOn() && Hall.CoinInjectionMgr!.m_animationCallBack.getIsPlay(), "the coins");
            PressOn();
            Assert.Null(StandInSheet.Current);
            if (isCutShort)
                Hall.CoinInjectionMgr!.play(CoinInjectionMgr.ECoinInjection.Lobby);
            guest.Confirm("購買成功");
            guest.Seconds(1); // the store hears that it is done
        }
        PressOn();
        Assert.NotNull(StandInSheet.Current);

        // a cover takes the press
        static bool PressOn()
        {
            if (!XMain.instance!.loadingMgr.IsLoading)
                Purchases.Buy("coins_199");
            return true;
        }
    }

    /// <summary>
    /// The payment leaves 4 − 1 = 3 in both cases. A day brings 3, as 5 + 2 × 3 = 11 shows, so the
    /// purse dated a year ahead ends at 6. The purse dated one day ahead has already had the day
    /// that is then reached and stays at 3.
    /// </summary>
    [Theory]
    [InlineData(365, 6)]
    [InlineData(1, 3)] // that day brings nothing twice, as in the house
    public void Play_money_grows_from_the_first_login_on_though_the_clock_was_ahead(int days, int money)
    {
        guest.SignIn();
        var today = DateOnly.FromDateTime(Stage.Clock.UtcNow.ToLocalTime());
        PassDays(2);
        Assert.Equal(11m, Till.Money);
        Till.Purse = new(4, today.AddDays(days));
        guest.Restart(); // on the first day again
        Till.Purse = Till.Purse.After(payment: 1, today);
        PassDays(1);
        Assert.Equal(money, Till.Money);

        static void PassDays(int days) => ((ManualClock)Stage.Clock).Advance(TimeSpan.FromDays(days));
    }

    [Fact]
    public void The_house_believes_what_the_store_was_paid_though_the_clock_was_far_behind_for_one_login()
    {
        foreach (var day in new[] { 10, 0, 11 })
        {
            guest.Reopen();
            ((ManualClock)Stage.Clock).Advance(TimeSpan.FromDays(day));
            guest.Now = Stage.Clock.UtcNow;
            guest.SignInToBuy();
        }
        // This pack is out of reach with the 5 of a first day, so it can be bought only if the
        // money has grown and the house accepts the sum.
        Purchases.Buy("coins_999");
        guest.Press("付款");
        guest.Confirm("購買成功");
    }

    /// <summary>
    /// The end comes either before the house has the receipt or after it has credited the coins,
    /// but before the reply is read. In the first case the coins come after the restart; in the
    /// second the box only reports them.
    /// </summary>
    [Theory]
    [InlineData(false, "還沒有完成")]
    [InlineData(true, "已經送到")]
    public void A_purchase_that_the_programs_end_interrupts_is_credited_exactly_once(bool hasReachedHouse, string box)
    {
        guest.SignInToBuy();
        Purchases.Buy("coins_199");
        if (!hasReachedHouse)
            guest.SilenceLine();
        Purchases.CancelLater(); // no reply is read any more
        guest.Press("付款");
        guest.Seconds(1);
        Assert.Equal(hasReachedHouse ? Start + Pack : Start, guest.Account.Coins.Balance);

        guest.Restart();
        guest.Confirm(box);
        if (!hasReachedHouse)
            guest.Confirm("購買成功");
        guest.AssertBarShowsBalance();

        // Another restart would bring a second credit or a leftover box to light.
        guest.Restart();
        guest.Seconds(2);
        Assert.Equal((true, Start + Pack, 3.01m), (IsFree, guest.Account.Coins.Balance, Till.Money));
    }

    [Fact]
    public void A_receipt_that_is_sent_again_forged_or_for_goods_that_nobody_delivers_credits_nothing()
    {
        guest.SignInToBuy();
        var paid = StorePurchase.Of(Purchases.GetProductData("coins_199")!);
        InAppPurchase._instance.ProcessPurchase(paid);
        guest.Confirm("購買成功");
        guest.Restart();
        guest.SignInToBuy();

        InAppPurchase._instance.ProcessPurchase(paid);
        guest.Confirm("已經送到 " + guest.Account.Name);
        Assert.True(IsFree);

        var other = StorePurchase.Of(Purchases.GetProductData("coins_199")!);
        var forged = other with { Receipt = other.Receipt.Replace("coins_199", "coins_9999") };
        foreach (var refused in (StorePurchase[])[forged, StorePurchase.Of(Purchases.GetProductData("pig_4999")!)])
        {
            InAppPurchase._instance.ProcessPurchase(refused);
            // Agreeing brings the same box again; only declining ends the wait.
            guest.Confirm("無法確認"); // tries again
            guest.Confirm("無法確認", agrees: false);
            Assert.True(IsFree);
        }
        Assert.Equal(Start + Pack, guest.Account.Coins.Balance);

        // The order is entered under another account before its unaltered receipt arrives. The
        // house must therefore look beyond the account that sends a receipt, or one order could be
        // credited to two players.
        var buyer = guest.House.Accounts.Open("another player's secret");
        buyer.Keep("purchases", new[] { new { Order = other.TransactionId } });
        InAppPurchase._instance.ProcessPurchase(other);
        guest.Confirm("已經送到 " + buyer.Name);
    }

    /// <summary>
    /// Verdicts 0 and 10 finish the purchase, while 3 and 4 leave it pending. Of these, only 10 and
    /// 4 show a box.
    /// </summary>
    [Theory]
    [InlineData(0, null, false)]
    [InlineData(10, "已經送到 Ann", false)]
    [InlineData(4, "無法確認", true)]
    [InlineData(3, null, true)]
    public void The_other_stores_receipt_goes_out_decoded_and_has_its_own_verdicts(
        byte verdict,
        string? box,
        bool stays
    )
    {
        var server = Deliver("AppleAppStore", Convert.ToBase64String([1, 2, 255]));
        guest.Until(() => server.Heard != null, "the receipt");
        // After 2 and 53, the message's number, come a length of 2 for the text "7" with a closing
        // zero, then a length of 3 for the decoded bytes 1, 2, 255. Each length takes two bytes,
        // the high one first.
        Assert.Equal([2, 53, 0, 2, (byte)'7', 0, 0, 3, 1, 2, 255], server.Heard);
        Assert.False(IsFree);
        var reply = new 封包解析();
        reply.Add_Bytes([2, 53, verdict]);
        reply.Add_String("7\tAnn");
        server.Send(reply);
        if (box != null)
            guest.Confirm(box, agrees: !stays);
        guest.Until(() => IsFree, "the end of the wait");
        Assert.Equal(stays, InAppPurchase._instance.GetFirstPendingProduct() != null);
    }

    [Fact]
    public void The_test_stores_receipt_names_the_product_and_its_coins_lift_the_cover()
    {
        var server = Deliver("fake", "anything");
        guest.Until(() => server.Heard != null, "the receipt");
        Assert.Equal((152, "coins_199"), (server.Heard![1], new 封包解析(server.Heard, 2).Get_String_含長度()));
        // The coins gained and the new balance, six bytes each. No verdict follows, so this
        // message has to end the wait.
        server.Send([2, 40, .. 封包解析.數值轉byte_6(Pack), .. 封包解析.數值轉byte_6(Start + Pack), 0]);
        guest.Confirm("獲得 600,000 金幣");
        Assert.True(IsFree);
    }

    /// <summary>
    /// Broken Base64, an empty payload and an unknown store leave nothing to send. The purchase
    /// stays pending, so it isn't lost, and the player can go on.
    /// </summary>
    [Theory]
    [InlineData("AppleAppStore", "not Base64!")]
    [InlineData("AppleAppStore", "")]
    [InlineData("another", "AAAA")]
    public void A_receipt_that_no_server_could_check_is_kept_and_locks_nothing(string store, string payload)
    {
        var server = Deliver(store, payload);
        guest.Seconds(1);
        Assert.Equal((null, true), (server.Heard, IsFree));
        Assert.NotNull(InAppPurchase._instance.GetFirstPendingProduct());
    }

    [Fact]
    public void A_message_of_success_that_was_never_confirmed_comes_again_and_a_garbled_one_is_dropped()
    {
        guest.SignInToBuy();
        Purchases.Buy("coins_199");
        guest.Press("付款");
        // The message is left unanswered on purpose, so that the restart finds it unconfirmed.
        guest.Until(() => Box != "", "the message");
        guest.Restart();
        guest.Confirm("獲得 600,000 金幣");

        XMain.instance!.localSetting.LogBuySuccessMsg = "45000";
        Purchases.CheckAndShowBuySuccessMsg();
        Assert.Equal(("", ""), (Box, XMain.instance.localSetting.LogBuySuccessMsg));
    }

    [Fact]
    public void A_bought_discount_is_charged_and_bought_experience_counts_double()
    {
        guest.SignInToBuy();
        guest.Enter();
        guest.Buy("bet50_12h");
        guest.Buy("xp_8h");
        guest.Until(() => Hall.Discount.BetCostRatio == 0.5f, "the discount");
        guest.AssertBarShowsBalance();
        var (coins, bet) = (guest.Account.Coins.Balance, guest.Panel.TotalBetValue);
        guest.Spin("plain");
        guest.UntilRoundEnds();
        // Half the bet is charged, but experience counts from the whole: a bet of 1,000 costs 500
        // and brings 1,000 / 10 × 2 = 200.
        Assert.Equal((coins - bet / 2, bet / 10 * 2), (guest.Account.Coins.Balance, guest.Account.Experience));
        guest.AssertBarShowsBalance();
        guest.Now += TimeSpan.FromHours(12);
        Assert.False(guest.Account.Discount.RunsAt(guest.Now));
    }

    [Fact]
    public void Seven_days_of_coins_bring_seven_gifts_also_to_a_player_who_stays_away()
    {
        guest.SignInToBuy();
        guest.Buy("daily_7d");
        guest.PassMidnight();
        guest.Seconds(1);
        Assert.Equal([1, 2], Days());
        guest.Buy("daily_7d"); // one more for each of seven days
        // The second purchase falls on day 2, so six days later its seventh day is reached. The
        // absences after that must add no eighth gift and lose none that is waiting.
        guest.Restart(TimeSpan.FromDays(6));
        guest.Restart(TimeSpan.FromHours(12));
        guest.Restart(TimeSpan.FromDays(60));
        Assert.Equal([1, 1, 2, 2, 3, 3, 4, 4, 5, 5, 6, 6, 7, 7], Days());

        IEnumerable<int> Days() =>
            guest
                .Account.Gifts.Waiting(guest.Now)
                .Where(gift => gift.Kind == EGiftIndex.ExtraDayCoin)
                .Select(gift => gift.Detail!.Value)
                .Order();
    }

    [Fact]
    public void The_shops_bonus_is_paid_once_in_eight_hours_and_its_cards_follow_what_is_left()
    {
        OpenShop();
        Shop!.OnClickCollectBonus();
        Shop.OnClickCollectBonus();
        guest.Until(() => IsFree, "the bonus");
        guest.AssertBarShowsBalance();
        Assert.Equal((Start + 20_000, false), (guest.Account.Coins.Balance, Purchases.CanCollectBouns));
        Assert.DoesNotContain(Shop.Node.GetBelow<ProductItem>(), card => card.data.id.StartsWith("pig"));

        var left = Card("limited_399").data.RemainAmount;
        guest.Buy("limited_399");
        Assert.Equal($"{left - 1}/100", Card("limited_399").remainAmount.Text);

        // Slightly more than the eight hours, so the check doesn't sit on the boundary.
        guest.Now += TimeSpan.FromHours(8.1);
        guest.Until(() => Purchases.CanCollectBouns && Hall.g_TopBar!.shopGiftSign.Node.Active, "the next bonus");
    }

    [Fact]
    public void The_new_years_sale_takes_the_place_of_the_everyday_packs_and_one_paid_before_still_counts()
    {
        // A date without a kind is converted as local time, so the sale starts at local midnight,
        // one minute from here.
        guest.Now = new DateTime(2027, 2, 4).ToUniversalTime() - TimeSpan.FromMinutes(1);
        OpenShop();
        var paid = StorePurchase.Of(Purchases.GetProductData("coins_199")!);
        // The query runs anew at each use, so it shows the everyday packs now and the sale's packs
        // after midnight. With a ToList here the wait below would keep looking at the old cards.
        var packs = Shop!.Node.GetBelow<ProductItem>().Where(card => card.Node.Active).Select(card => card.data.id);
        Assert.Equal(6, packs.Count(id => id.StartsWith("coins_")));
        guest.Until(() => packs.Count(id => id.StartsWith("newyear_")) == 6, "the sale, at midnight in the open shop");
        Assert.DoesNotContain(packs, id => id.StartsWith("coins_"));

        guest.Buy("newyear_199");
        // A fifth more than the everyday pack: 600,000 × 6 / 5 = 720,000.
        Assert.Equal(Start + Pack * 6 / 5, guest.Account.Coins.Balance);
        InAppPurchase._instance.ProcessPurchase(paid);
        guest.Confirm("獲得 600,000 金幣");
        guest.AssertBarShowsBalance();
        Assert.Equal(Start + Pack * 6 / 5 + Pack, guest.Account.Coins.Balance);
    }

    [Fact]
    public void A_store_that_fails_says_so_and_locks_nothing()
    {
        // The failure is set up between two guests, so that the new one starts with it.
        guest.Dispose();
        StandIns.Failures["store"]();
        guest = new();
        OpenShop();
        Assert.True(Shop!.m_lblErrorMessage.IsVisible);
        ScreenMgr.DoScreenEvent();
        Assert.False(Shop.Node.Active);
        Purchases.Buy("coins_199");
        guest.Confirm("無法連上商店");
        Assert.True(IsFree);
    }

    /// <summary>
    /// Single throws when the product has no card or more than one, so either fails the test here.
    /// </summary>
    private static ProductItem Card(string product) =>
        Shop!.Node.GetBelow<ProductItem>().Single(card => card.data.id == product);

    /// <summary>Another store than ours delivers a purchase, to a server that the test plays.</summary>
    private OtherServer Deliver(string store, string payload)
    {
        var server = new OtherServer();
        // Both numbers have the high byte 2, and the low byte 53 or 152 tells the two kinds of
        // receipt apart. The factory returns one and the same instance, so the caller can read
        // what it heard.
        guest.House.AddToLobby(() => server, 0x0200 + 53, 0x0200 + 152);
        guest.SignInToBuy();
        var receipt = JsonSerializer.Serialize(
            new
            {
                Store = store,
                TransactionID = "7",
                Payload = payload,
            }
        );
        InAppPurchase._instance.ProcessPurchase(new("coins_199", "Coins", "$1.99", "7", receipt));
        return server;
    }

    private void OpenShop()
    {
        guest.SignInToBuy();
        Hall.OpenShopPanel();
        guest.Until(() => Shop != null, "the shop");
        guest.Seconds(1.5);
    }

    /// <summary>
    /// Answers nothing by itself: a test sends each reply and can check the state in between. Heard
    /// is null until a message comes and then holds the latest.
    /// </summary>
    private sealed class OtherServer : HouseService
    {
        public byte[]? Heard { get; private set; }

        public override void Received(byte[] payload) => Heard = payload;
    }
}
