/*
 * Checks which banners are offered on which occasion, what buying or closing them does, and how a
 * guest who runs out of coins or bills is helped or warned. The test framework creates the class
 * anew for each test, so each has its own guest, which Dispose ends. Open brings up the banners of
 * an occasion and waits for a picture, and PageThrough closes them one after another and notes
 * their names. The clock is set before signing in where an offer depends on the date.
 */
using Engine;
using House;
using Lobby;
using Lobby.Banner;
using static BannerData;
using static Tests.Features.Shopping;

namespace Tests.Features;

public sealed class OffersTests : IDisposable
{
    private readonly Guest guest = new();

    private static Lobby.Lobby Hall => Guest.LobbyObject;

    private static BannerPanel Banners => Hall.Feature<OffersFeature>().BannerPanel;

    /// <summary>
    /// Collected anew on each access, so it tells of the banner that is up now. Don't keep it while
    /// another banner takes its place.
    /// </summary>
    private static BannerItem[] Items => [.. Banners.Node.GetBelow<BannerItem>()];

    public void Dispose() => guest.Dispose();

    [Fact]
    public void What_is_offered_follows_what_was_bought()
    {
        guest.SignInToBuy();
        Assert.Equal(["first.png"], PageThrough(EOpportunity.AfterLogin));
        // The same first offer leads here too, but two more wait behind it and come up as each is
        // closed.
        Assert.Equal(["first.png", "steps.png", "wheel.png"], PageThrough(EOpportunity.ClickDealButton));
        Assert.Equal(["limited.png"], PageThrough(EOpportunity.ExitShop));

        guest.Buy("first_099");
        // The offer for a first purchase is used up, and the monthly one moves into its place.
        Assert.Equal(["monthly.png"], PageThrough(EOpportunity.AfterLogin));
        Assert.Equal(["thanks.png"], PageThrough(EOpportunity.ExitShop));

        guest.Buy("monthly_299");
        Assert.NotEqual(["monthly.png"], PageThrough(EOpportunity.AfterLogin));
        // 31 days are enough for the monthly pack to run out, so that it is offered again.
        guest.Restart(TimeSpan.FromDays(31));
        guest.SignInToBuy();
        Assert.Equal(["monthly.png"], PageThrough(EOpportunity.AfterLogin));
        // Paging through must not leave a closed banner's entry behind, which the back key would
        // then meet.
        Assert.False(ScreenMgr.HasScreenEvent);
        Assert.Empty(guest.Errors);
    }

    [Fact]
    public void A_pack_that_has_rested_during_a_sale_can_be_bought_from_its_banner_afterwards()
    {
        guest.Now = new DateTime(2027, 3, 2, 12, 0, 0, DateTimeKind.Utc);
        guest.SignInToBuy();
        guest.Buy("first_099");
        Open(EOpportunity.ExitShop);
        Items[0].DoClickAction();
        guest.Press("付款");
        guest.Confirm("獲得 6,000,000 金幣");
    }

    [Fact]
    public void A_double_click_turns_one_offer_down()
    {
        guest.SignInToBuy();
        Open(EOpportunity.ClickDealButton);
        guest.Seconds(1);
        // Closing first.png brings steps.png up under the pointer; the second click of the pair
        // must not close that one as well.
        guest.DoubleClick(Banners.m_goCloseButton);
        Assert.Equal("steps.png", Banners.Shown?.sDownloadImageName);
    }

    [Fact]
    public void Three_packs_are_bought_in_their_order()
    {
        guest.SignInToBuy();
        guest.Buy("step_1");
        Open(EOpportunity.ClickDealButton);
        // Each triple says whether the pack can be pressed, is locked and is complete. The first
        // has been bought, the second is now for sale and the third stays locked until then.
        Assert.Equal(
            [(false, false, true), (true, false, false), (false, true, false)],
            Items.Select(item => (item.m_btnButton.Interactable, item.m_goLock.Active, item.m_goComplete.Active))
        );
        Items[1].DoClickAction();
        // The banner has to make way before the payment is confirmed.
        Assert.False(Banners.Node.Active);
        guest.Press("付款");
        guest.Confirm("獲得 3,000,000 金幣");
    }

    [Fact]
    public void Places_that_a_row_does_not_reach_stay_empty_and_a_missing_picture_leaves_nothing_behind()
    {
        guest.SignInToBuy();
        // Replaces the table of banners: a heading, a row that fills one of three places, and a
        // row whose picture doesn't exist.
        Utility.ZibUtility.InitBannerData(
            "header\nsteps.png\tFalse\t\t\tClickDealButton\tGoToShop\t\t0\t\t1\tFalse\nnone.png\tFalse\t\t\tExitShop\tGoToShop\t\t0\t\t0\tFalse\n"
        );
        Open(EOpportunity.ClickDealButton);
        Assert.Equal([true, false, false], Items.Select(item => item.m_btnButton.Node.Active));
        // Not by way of Open, which would wait for a picture that never comes.
        Hall.OpenBannerPanel(EOpportunity.ExitShop);
        guest.Until(() => !Banners.Node.Active, "the end of the banner without a picture");
        Assert.False(ScreenMgr.HasScreenEvent);
    }

    [Fact]
    public void A_banner_that_leads_into_a_game_does_not_keep_the_next_greetings_waiting()
    {
        guest.SignInToBuy();
        guest.Now = new DateTime(2027, 1, 10, 12, 0, 0, DateTimeKind.Utc);
        guest.Buy("monthly_299");
        // Must be set before the restart, since the greetings come with the login that follows.
        guest.MeetsOffers = true;
        guest.Restart(TimeSpan.FromDays(1));
        guest.Press("略過");
        Stage.Persistent.GetBelow<Lobby.DailyBonus.BonusBar>().Single().m_btnCollect.Click.Call();
        guest.Press("立即前往");
        guest.Press("下載");
        guest.UntilSeated();
        guest.PassMidnight();
        guest.Leave();
        // This press is the check: it needs a new greeting with its skip button, which would not
        // come if the banner that led into the game still held its place in the queue.
        guest.Press("略過");
    }

    [Fact]
    public void The_house_keeps_a_valid_address_and_the_form_shows_it_at_the_next_login()
    {
        guest.Now = new DateTime(2099, 12, 6, 12, 0, 0, DateTimeKind.Utc);
        var form = OpenForm();
        // Has no @, so the form must answer that the format is not right.
        form.emailFiled.Value = "nobody";
        guest.Press("Send");
        guest.Confirm("格式不正確");
        form.emailFiled.Value = "player@example.com";
        guest.Press("Send");
        // Right after the press the client has not yet taken the address over.
        Assert.Equal("", form.parser.email);
        guest.Confirm("謝謝");
        Assert.False(Banners.Node.Active);

        guest.Restart();
        form = OpenForm();
        // The kept address is filled in, the button for changing it is shown, and the field is
        // locked.
        Assert.Equal(
            ("player@example.com", true, false),
            (form.emailFiled.Value, form.updateBtn.Active, form.emailFiled.Enabled)
        );

        // Used before and after the restart. The cast and Single make it fail if the date brings
        // any other banner, or more than one.
        BannerItemEndGame OpenForm()
        {
            guest.SignInToBuy();
            guest.Seconds(1);
            Open(EOpportunity.AfterLogin);
            return (BannerItemEndGame)Items.Single();
        }
    }

    [Fact]
    public void Who_is_out_of_coins_is_sent_to_the_shop_and_relief_brings_spins_that_cost_nothing()
    {
        guest.SignInToBuy();
        guest.Enter();
        // Leaves exactly one bet, so the next plain round brings him down to zero.
        guest.LoseAllBut(guest.Panel.TotalBetValue);
        guest.Spin("plain");
        var relief = guest.MeetRelief();
        relief.OnClickWatchAD();
        guest.Seconds(1);
        // He breaks off the advertisement. That pays nothing, but the button must become usable
        // again.
        StandInSheet.Current!.Back();
        guest.Until(() => relief.watchAD.Interactable, "a second chance");
        Assert.Equal(0, guest.Account.Coins.Balance);

        relief.OnClickWatchAD();
        guest.Until(() => BasicInfo.Money > 0, "the coins");
        guest.AssertBarShowsBalance();
        var coins = guest.Account.Coins.Balance;
        guest.Spin("plain");
        guest.UntilRoundEnds();
        guest.AssertBarShowsBalance();
        var badge = Scenes.Current.GetBelow<ExtraSpin>().Single();
        // The balance is the same as before the spin, because an extra spin was used up instead;
        // four are left, and the badge must say so.
        Assert.Equal(
            (coins, 4, "4"),
            (guest.Account.Coins.Balance, guest.Account.ExtraSpins, badge.m_lbExtraSpinNum.Text)
        );

        // he is sent to his friends as long as one is left to ask
        Socialising.Friends.NeedFriendTutorial = false;
        // The same button leads to two places: first to the friends, where he asks for help, and
        // then, with nobody left to ask, to the shop.
        Hall.OpenPanelBankrupt();
        guest.Press("好的");
        guest.Press("求助");
        ScreenMgr.DoScreenEvent();
        Hall.OpenPanelBankrupt();
        guest.Press("好的");
        guest.Until(() => Hall.Feature<ShopFeature>().Controller.shopPanel is { Node.Active: true }, "the shop");
        Assert.False(Hall.IsShowingBankrupt);
    }

    /// <summary>
    /// The limit itself still counts as hardly any: 100 coins bring the warning, 101 don't.
    /// </summary>
    [Theory]
    [InlineData(101, false)]
    [InlineData(100, true)]
    public void A_player_with_hardly_any_coins_is_warned_before_he_sits_down(long coins, bool isWarned)
    {
        guest.SignInToBuy();
        var sits = false;
        Hall.basicInfo!.setCoins(coins);
        // Registered before the check, because checkCoin calls it at once if there is nothing to
        // warn of; the assertion below waits for nothing.
        Jux.RemindCoin.instance.signOriginallyCoinCall(_ => sits = true);
        Jux.RemindCoin.instance.checkCoin(Hall.Node);
        Assert.Equal(!isWarned, sits);
        if (isWarned)
        {
            // Refusing leaves him standing, and the next check has to warn him again instead of
            // remembering the answer.
            guest.Confirm("金幣不多", agrees: false);
            Assert.False(sits);
            Jux.RemindCoin.instance.checkCoin(Hall.Node);
            guest.Confirm("金幣不多");
        }
        Assert.True(sits);
    }

    [Fact]
    public void A_player_with_hardly_any_bills_sits_down_all_the_same_or_leaves_for_the_shop_and_has_them_back_tomorrow()
    {
        guest.Enter();
        // A count and not a flag: the callback is registered once and has to serve several checks.
        var sat = 0;
        Jux.RemindCoin.instance.signOriginallyBillsCall(_ => sat++);
        Jux.RemindCoin.instance.checkGoldCoin(Hall.Node);
        Assert.Equal((1, ""), (sat, Box));

        // Takes all but 100 bills in the house's books, so a round is played before the client's
        // own figure matters.
        guest.Account.Bills.TryCharge(guest.Account.Bills.Balance - 100);
        guest.Spin("plain");
        guest.UntilRoundEnds();
        Jux.RemindCoin.instance.checkGoldCoin(Hall.Node);
        guest.Press("直接入座");
        Assert.Equal(2, sat);

        Jux.RemindCoin.instance.checkGoldCoin(Hall.Node);
        guest.Press("前往商城");
        guest.Until(() => Hall.Feature<ShopFeature>().Controller.shopPanel is { Node.Active: true }, "the shop");
        // Going to the shop must not also seat him, so the count stays at 2.
        Assert.Equal((2, true), (sat, XMain.instance!.IsInLobby));

        Assert.Equal(100, Hall.basicInfo!.getBills());
        guest.PassMidnight();
        guest.Until(() => Hall.basicInfo.getBills() == Economy.StartBills, "the new day's bills");
    }

    [Fact]
    public void The_reliefs_keys_work_for_a_tester_only_and_a_repeated_request_adds_nothing_to_the_bar()
    {
        guest.SignIn();
        guest.LoseAllBut(0);
        Hall.g_BankruptPacketParse.AskForOffer();
        // OpenBanner itself is the condition: it is called again and again until it reports that
        // the offer could be opened.
        guest.Until(Hall.g_BankruptPacketParse.OpenBanner, "the offer");
        Type(Key.F);
        Assert.Equal(0, guest.Account.Coins.Balance);

        Hall.Node.Add<BankruptTester>(tester => tester.BetValue = 500);
        Type(Key.F);
        // The second request for the same relief must add nothing: 100,000 coins, not 200,000.
        Type(Key.F);
        guest.AssertBarShowsBalance();
        Assert.Equal(100_000, guest.Account.Coins.Balance);

        Type(Key.A);
        Type(Key.S);
        // The two keys together bring 5,000 more on top of the 100,000.
        Assert.Equal(105_000, BasicInfo.Money);

        // A press needs both the down and the up; the five seconds leave time for the reply.
        void Type(Key key)
        {
            Input.InjectKey(key, true);
            Input.InjectKey(key, false);
            guest.Seconds(5);
        }
    }

    private void Open(EOpportunity occasion)
    {
        Hall.OpenBannerPanel(occasion);
        guest.Until(() => Banners.Shown?.ttImage != null, "a banner");
    }

    private List<string> PageThrough(EOpportunity occasion)
    {
        List<string> seen = [];
        // DoScreenEvent closes the banner that is up and lets the next one come, and the loop ends
        // when none is shown. Open waits for the first picture only, so each banner is awaited
        // again before its name is noted. Three banners in the queue give three names, in the
        // order of their appearance.
        for (Open(occasion); Banners.Shown is { } banner; ScreenMgr.DoScreenEvent())
        {
            guest.Until(() => banner.ttImage != null, "its picture");
            seen.Add(banner.sDownloadImageName);
        }
        return seen;
    }
}
