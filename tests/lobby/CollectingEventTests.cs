/*
 * Plays four kinds of collecting event from the guest's side and checks the house's books against
 * the client's bar. Tests mostly begin with During, which signs a guest in as a run begins, then
 * use Change to put the kept state one step short of the moment under test. Real buttons and
 * pointer moves do the rest, and Until lets the client run on to a named condition. What the house
 * keeps is read back through Kept, the account's balance and LateReward. Order matters: a page is
 * opened after the event is known, and a request is cut off after the page it should strand has
 * loaded.
 */
using System.Numerics;
using System.Text.Json.Nodes;
using Engine;
using House;
using Lobby;
using Lobby.DragonGatePoker;
using Lobby.Inbox;
using Lobby.MothersDay;
using Lobby.Scratch;
using Public;
using static Tests.Features.Celebrating;

namespace Tests.Features;

/// <summary>Scratch cards, cooking, the dragon gate and the gifts, played by the real client against the house.</summary>
public sealed class CollectingEventTests
{
    /// <summary>
    /// Two cards are played: one dealt here with a known prize, and one earned by the spin. The
    /// first is left half rubbed over a restart, so a prize paid too early, twice or not at all
    /// would show in the balance.
    /// </summary>
    [Theory]
    [InlineData(EActivity.LuckyIrish)]
    [InlineData(EActivity.NationalDay)]
    public void A_spin_earns_a_card_and_cards_are_rubbed_free_and_paid_once(EActivity id)
    {
        using var guest = During(id);
        // Nine cards so far and a share just short of full: the plain spin brings the tenth card,
        // and with it the threefold prize expected below.
        Change(guest, "scratch", ("Cards", new[] { new DealtCard(0, 2, 10_000) }), ("Total", 9), ("Percent", 99.99));
        guest.Enter();
        guest.Spin("plain");
        guest.Until(() => Kept(guest, "scratch")["Total"]!.GetValue<int>() == 10, "the new card");
        guest.UntilRoundEnds();
        guest.Leave();
        OpenPage(guest, "NextCard");
        var before = guest.Account.Coins.Balance;
        guest.Press("NextCard");
        guest.Press("NextCard");
        // Two of the six rows are too little for a verdict, so the balance must not move yet.
        Rub(guest, rows: 2);
        Assert.Equal(before, guest.Account.Coins.Balance);

        // The restart comes with the card half rubbed. It must still be in the hand afterwards,
        // and its prize is 5 * 10,000 * 3 = 150,000.
        guest.Restart();
        OpenPage(guest, "NextCard");
        guest.Press("NextCard");
        Rub(guest, rows: 6);
        // the third icon's five stakes, three times over after ten cards
        guest.Until(() => guest.Account.Coins.Balance == before + 150_000, "the first prize");
        Rub(guest, rows: 6);
        // he leaves before the coins fly
        ScreenMgr.DoScreenEvent();
        guest.Until(() => Guest.FindButton("去轉動") != null, "an empty hand");
        guest.AssertBarShowsBalance();
        // The second card was dealt by the house, so its prize is not known here, just that it
        // adds something to the first.
        Assert.True(guest.Account.Coins.Balance > before + 150_000);
        Assert.Empty(guest.Errors);
    }

    /// <summary>
    /// Five cards of 60,000 each are waiting when the run ends, one of them already open on the
    /// page. The open card counts as uncollected too, so the inbox gets 300,000.
    /// </summary>
    [Fact]
    public void A_full_hand_holds_no_auto_play_and_goes_to_the_inbox_at_midnight()
    {
        using var guest = During(EActivity.LuckyIrish);
        Change(
            guest,
            "scratch",
            ("Cards", Enumerable.Repeat(new DealtCard(0, 1, 10_000), 5)),
            ("Total", 5),
            ("Percent", 100)
        );
        guest.Enter();
        guest.PlayByItself(3, "plain");
        OpenPage(guest, "NextCard");
        guest.Press("NextCard");
        guest.Until(() => Cover() != null, "the card");
        EndEvent(guest);
        guest.Until(() => Guest.FindButton("確定") != null, "the news of the end");
        // The card stays in view under the news of the end, and leaves after the guest has
        // confirmed it.
        Assert.NotNull(Cover());
        guest.Until(() => Cover() == null && Guest.FindButton("ClosePage") == null, "the closed page", Confirm);
        Assert.Equal(5 * 60_000, guest.LateReward());
        // The game has to be playable again once the event's page is gone.
        guest.Spin("plain");
        guest.UntilRoundEnds();
    }

    /// <summary>
    /// The hand starts with five cards. The first is rubbed and paid, the request for the second is
    /// lost, and the game underneath must then go on with a correct bar.
    /// </summary>
    [Fact]
    public void The_bubble_after_a_spin_opens_the_cards_and_a_silent_server_gives_the_game_back()
    {
        using var guest = During(EActivity.LuckyIrish);
        Change(guest, "scratch", ("Cards", Enumerable.Repeat(new DealtCard(0, 1, 10_000), 5)), ("Percent", 50));
        guest.Enter();
        guest.Spin("plain");
        guest.UntilRoundEnds();
        // The first spin ran from 50 percent. This one starts just below 100, so that it brings
        // the bubble.
        Change(guest, "scratch", ("Percent", 99.99));
        guest.Spin("plain");
        guest.Until(() => Guest.FindButton("Hint")?.Node.Need<Sprite>().SpriteName == "scratch_now", "the bubble");
        guest.Press("Hint");
        Rub(guest, rows: 6);
        guest.Seconds(2);
        guest.Until(() => Cover() is { Enable: true }, "the second card");
        guest.AssertBarShowsBalance();

        // With no handler the client's requests reach nobody. This is done once the second card is
        // out, so that its verdict is the request that gets lost.
        Parser.SendRequestToServerEvent = null;
        Rub(guest, rows: 6);
        guest.Until(() => Cover() == null, "the closed cards");
        guest.Press("確定");
        guest.UntilRoundEnds();
        guest.AssertBarShowsBalance();
        // Five cards less the one that was paid. The card whose request was lost is still in the
        // hand, and the spins added none to the full five.
        Assert.Equal(4, Kept(guest, "scratch")["Cards"]!.AsArray().Count);
        Assert.Empty(guest.Errors);
    }

    [Theory]
    [InlineData(EActivity.NationalDay)]
    [InlineData(EActivity.MothersDay)]
    public void A_page_without_an_answer_closes_and_can_be_opened_again(EActivity id)
    {
        using var guest = During(id);
        // Lets the collector's own request be answered first, so that the page's request is the
        // one left without an answer.
        guest.Seconds(2);
        (var send, Parser.SendRequestToServerEvent) = (Parser.SendRequestToServerEvent, null);
        Guest.LobbyObject.g_BottomBar!.gotoActivityPage();
        // The page must be seen to exist before its absence is awaited, or the next wait would be
        // met at once. OpenPage would not do here, as it waits for a button to show.
        guest.Until(() => Stage.Persistent.GetBelow<ActivityGameRoot>().Any(), "the hidden page");
        guest.Until(() => !Stage.Persistent.GetBelow<ActivityGameRoot>().Any(), "the closed page");
        guest.Press("確定");
        Parser.SendRequestToServerEvent = send;
        OpenPage(guest, "ClosePage");
    }

    /// <summary>
    /// The run ends either at the very press that collects the dish or 1.3 seconds into what
    /// follows it. In both cases the bar must end up equal to the account.
    /// </summary>
    [Theory]
    [InlineData(0)]
    [InlineData(1.3)]
    public void A_dish_that_midnight_overtakes_leaves_no_unpaid_coins_in_the_bar(double secondsAfterCollecting)
    {
        using var guest = During(EActivity.MothersDay);
        OpenPage(guest, "Make1001");
        guest.Press("Make1001");
        guest.Press("領取獎金");
        guest.Seconds(secondsAfterCollecting);
        // The same step as in EndEvent but without its wait for a late reward, since this test
        // asks just for the bar to agree with the account.
        guest.Now = guest.House.Calendar.On(Days.Of(guest.Now))!.End;
        guest.Seconds(6);
        guest.Until(() => Guest.FindButton("ClosePage") == null, "the closed page", Confirm);
        guest.AssertBarShowsBalance();
    }

    /// <summary>
    /// Follows the kitchen from the first foods through the dishes and the great prize to the trays
    /// offered on a later return. Most collecting buttons are pressed twice, and the exact sums
    /// would show a second payment.
    /// </summary>
    [Fact]
    public void Foods_are_gathered_ten_dishes_cooked_and_the_leftovers_exchanged()
    {
        using var guest = During(EActivity.MothersDay);
        guest.Account.Keep("cooking.share", 0.9999);
        guest.Enter();
        guest.PlayByItself(2, "plain");
        Assert.Equal(7, Kitchen().Stock.Values.Sum());
        guest.Leave();
        var before = guest.Account.Coins.Balance;
        OpenPage(guest, "Make1001");
        guest.Press("Make1001");
        guest.Until(() => Guest.FindButton("領取獎金") != null, "the table");
        guest.Restart();
        // A dish that reached the table but was not collected does not count as cooked after the
        // restart.
        Assert.Empty(Kitchen().Cooked);

        // Seven of every food are enough for all the recipes, so the loop below does not depend on
        // what the spins brought.
        guest.Account.Keep(
            "cooking",
            Kitchen() with
            {
                Stock = Enum.GetValues<Food>().ToDictionary(food => food, _ => 7),
            }
        );
        OpenPage(guest, "Make1001");
        foreach (var (i, dish) in CuisineRecipe.All.Index())
        {
            // The book shows two dishes at a time, so the page is turned before the third, the
            // fifth and so on.
            if (i > 0 && i % 2 == 0)
                guest.Press("NextDishes");
            guest.Press($"Make{dish.index}");
            guest.Press("領取獎金");
            guest.Press("領取獎金");
            guest.Until(() => Guest.FindButton("NextDishes") != null, "the book");
            // The rules lie over the book after the first dish and would be in the way of the next
            // one.
            if (i == 0)
                guest.Press("CloseRules");
        }
        guest.Press("領取大獎");
        guest.Frames(5);
        ScreenMgr.DoScreenEvent();
        guest.Until(() => Kitchen().HasReward, "the reward");
        // These requests go past the page, after the reward is already given. The sums below leave
        // no room for them to add coins or foods.
        Request(EActivity.MothersDay, 1, 3);
        Request(EActivity.MothersDay, 1, 2, 3, 233);
        Request(EActivity.MothersDay, (byte)ECookingAction.TestGetFood, 101, 9);
        guest.AssertBarShowsBalance();
        var stake = Kitchen().Stake;
        // The multiplication comes before the division to keep the half: a stake of 1000 gives
        // 217,500. The stock is 16 foods of 7 each, 112, less the 65 used up, which leaves 47.
        Assert.Equal(
            (before + stake * 435 / 2, 16 * 7 - 65),
            (guest.Account.Coins.Balance, Kitchen().Stock.Values.Sum())
        );

        before = guest.Account.Coins.Balance;
        // Backing out of the trays must not use up the offer: the next return has to show them
        // again. The chosen tray then pays 20 stakes once, and the trays are gone.
        ReturnToTrays(away: TimeSpan.FromDays(7));
        BackKeyTests.PressBack(guest);
        Assert.Null(Guest.FindButton("Tray2"));
        ReturnToTrays();
        guest.Press("Tray2");
        guest.Press("領取獎金");
        guest.Press("領取獎金");
        guest.AssertBarShowsBalance();
        Assert.Equal(before + 20 * stake, guest.Account.Coins.Balance);
        guest.Until(() => Guest.FindButton("Tray0") == null, "no trays");
        Assert.Empty(guest.Errors);

        Pantry Kitchen() => guest.Account.Recall<Pantry>("cooking")!;

        void ReturnToTrays(TimeSpan away = default)
        {
            guest.Restart(away);
            guest.UntilEventIsKnown();
            guest.Seconds(1);
            for (var ask = 0; ask < 2; ask++)
                Guest.LobbyObject.Feature<OffersFeature>().BannerPanel.onCloseAllBannerCallback.Call();
            // The tray buttons can be there while the loading screen is still up, so both
            // conditions are needed before a press.
            guest.Until(() => Guest.FindButton("Tray2") != null && !XMain.instance!.loadingMgr.IsLoading, "the trays");
        }
    }

    /// <summary>
    /// Foods arrive by two ways: at once with each coin pack, and through the inbox as a gift. The
    /// stock goes from 6 to 10 with the packs and to 11 with the gift.
    /// </summary>
    [Fact]
    public void The_food_of_the_day_and_those_of_two_coin_packs_reach_the_refrigerator()
    {
        using var guest = During(EActivity.MothersDay);
        guest.Until(() => Shopping.Purchases.NowTime != default && Shopping.IsFree, "the store");
        guest.Seconds(2);
        guest.FillPurse();
        guest.BuyAtOnce("coins_499");
        guest.BuyAtOnce("coins_499");
        guest.Until(() => Guest.FindButton("CloseFoods") != null, "the foods of both");
        // One page sums up both purchases, with amounts written like 'x1'. The query runs when it
        // is summed, and the mark is cut off before parsing.
        var counts = Stage.Persistent.GetBelow<Label>().Where(label => label.IsVisible && label.Text.StartsWith('x'));
        Assert.Equal(4, counts.Sum(label => int.Parse(label.Text[1..])));
        guest.Press("CloseFoods");
        // Each purchase has its own message, so there are two to confirm.
        guest.Confirm("購買成功");
        guest.Confirm("購買成功");
        Assert.Equal(6 + 4, Foods());
        // Claims the gift by its key without opening the inbox. Single also demands that exactly
        // one food gift is waiting.
        Guest
            .LobbyObject.Feature<InBoxPacketParse>()
            .SendGetPrize(guest.Account.Gifts.Waiting(guest.Now).Single(IsFood).Key);
        guest.Until(() => Foods() == 11, "the food of the day");
        Assert.Empty(guest.Errors);

        int Foods() => guest.Account.Recall<Pantry>("cooking")!.Stock.Values.Sum();
    }

    /// <summary>
    /// The deck is fixed, so that every hand and the final sum are known beforehand. The restart
    /// falls in the middle of the first hand, which must still be open for doubling afterwards.
    /// </summary>
    [Fact]
    public void The_gate_is_doubled_hit_on_the_post_and_has_its_party()
    {
        using var guest = During(EActivity.DragonGatePoker);
        // 3 7 5 through three; 2 9 2 on the post; three spades; five pairs in the party
        byte[] deck = [2, 19, 30, 1, 21, 27, 3, 5, 4, 0, 13, 7, 20, 9, 22, 10, 23, 11, 24, .. new byte[20]];
        Change(guest, "gate", ("Deck", deck), ("Plays", new Tokens(5)), ("Bet", 1000));
        var before = guest.Account.Coins.Balance;
        OpenPage(guest, "發牌");
        PressWhenEnabled(guest, "發牌");
        guest.Until(() => Guest.FindButton("加倍")!.Interactable, "the open gate");
        guest.Restart();
        OpenPage(guest, "發牌");
        PressWhenEnabled(guest, "加倍");
        guest.Press("加倍");
        for (var press = 0; press < 4; press++)
            PressWhenEnabled(guest, "發牌");
        // During the party the page has no closing button, and its absence is the sign that the
        // party has begun.
        guest.Until(() => Guest.FindButton("ClosePage") == null, "the party");
        PressWhenEnabled(guest, "發牌");
        guest.Press("CloseNoPlays");
        Assert.True(Guest.FindButton("發牌")!.Interactable);
        guest.Press("ClosePage");
        guest.AssertBarShowsBalance();
        // The terms make 8 + 30 + 15 = 53 bets, which at 1000 each is 53,000 coins.
        Assert.Equal(before + (2 * 4 + 30 + 5 * 3) * 1000, guest.Account.Coins.Balance);

        // No whole play and 0.99 of the next: two spins with a high bet complete that one and do
        // not reach a second.
        Change(guest, "gate", ("Plays", new Tokens(0, 0.99)), ("Bet", 1_000_000));
        guest.Enter();
        guest.PlayByItself(2, "plain");
        Assert.Equal(1, Kept(guest, "gate")["Plays"]!["Count"]!.GetValue<int>());
        Assert.Empty(guest.Errors);
    }

    [Fact]
    public void A_post_in_the_partys_last_hand_costs_no_play()
    {
        using var guest = During(EActivity.DragonGatePoker);
        // The first three cards are those of the post hand in the test above. The party's one
        // remaining hand is played without a press on the button.
        Change(guest, "gate", ("Deck", (byte[])[1, 21, 27, .. new byte[20]]), ("PartyHands", 1));
        OpenPage(guest, "發牌");
        guest.Until(() => Guest.FindButton("發牌")!.Interactable, "the party's end");
        Assert.Equal(3, Kept(guest, "gate")["Plays"]!["Count"]!.GetValue<int>());
    }

    [Fact]
    public void A_deal_without_an_answer_closes_the_gates_page_and_unlocks_the_back_key()
    {
        using var guest = During(EActivity.DragonGatePoker);
        OpenPage(guest, "發牌");
        guest.Until(() => Guest.FindButton("發牌")!.Interactable, "the table");
        // Cut off once the table is ready, so that the deal is the request without an answer and
        // not the opening of the page.
        Guest.LobbyObject.g_activityFramework!.activityCreator.g_activityPacketParse!.SendRequestToServerEvent = null;
        guest.Press("發牌");
        guest.Until(() => !Stage.Persistent.GetBelow<DragonGatePokerRoot>().Any(), "the closed page", Confirm);
    }

    /// <summary>
    /// Set number n allows n + 2 picks, and the gifts are worth 1, 2, 3 and so on in stakes. The
    /// first set therefore pays (1 + 2) * 1000 = 3000 and the last, with six picks, 21,000.
    /// </summary>
    [Theory]
    [InlineData(EActivity.Christmas, "去拆禮物")]
    [InlineData(EActivity.LuckyEaster, "去敲開彩蛋")]
    public void Five_sets_of_gifts_are_opened_and_paid_once(EActivity id, string invitation)
    {
        using var guest = During(id);
        Change(guest, "gift sets", ("Steps", 99.999));
        guest.Enter();
        guest.Spin("plain");
        guest.Press(invitation);
        guest.Until(() => Guest.FindButton("Set0") != null, "the page");
        for (var set = 0; set < 5; set++)
        {
            // Fills the steps anew for each set and fixes the stake and the gifts, so that each
            // payment can be reckoned from the number of picks.
            Change(guest, "gift sets", ("Steps", 400), ("Stake", 1000), ("Gifts", Enumerable.Range(1, 8)));
            if (set > 0)
                OpenPage(guest, $"Set{set}");
            var (before, picks) = (guest.Account.Coins.Balance, set + 2);
            guest.Press($"Set{set}");
            guest.Press("開始");
            for (var gift = 0; gift < picks; gift++)
            {
                guest.Press($"gift_{gift}");
                guest.Press($"gift_{gift}");
                // Waits until the house has noted the gift, not just until the client shows it.
                // The restart below relies on that.
                guest.Until(() => Kept(guest, "gift sets")["Opened"]!.AsArray().Count > gift, "the gift");
                guest.Seconds(0.5);
                // Once, after the first gift of the second set, the client is restarted. The set
                // must go on with the next gift, without another press on the start button.
                if ((set, gift) != (1, 0))
                    continue;
                guest.Restart();
                OpenPage(guest, "Set1");
                guest.Press("Set1");
            }
            guest.Press("領取獎金");
            guest.Press("領取獎金");
            guest.Until(() => Guest.FindButton("Rules") == null, "the closed page");
            if (XMain.instance!.IsInGame)
                guest.UntilRoundEnds();
            // Asks once more after the set is paid and its page closed, and the balance below must
            // not include a second payment.
            Request(id, 2);
            guest.AssertBarShowsBalance();
            Assert.Equal(before + picks * (picks + 1) / 2 * 1000, guest.Account.Coins.Balance);
        }
        // With all five sets opened there is nothing left to show, so the page must not come up.
        Guest.LobbyObject.g_BottomBar!.gotoActivityPage();
        guest.Seconds(2);
        Assert.Null(Guest.FindButton("Set0"));
        Assert.Empty(guest.Errors);
    }

    /// <summary>
    /// The invitation must hold the automatic spins without ending them: ten seconds later they are
    /// still on. The answer, with the tick taken off, is what ends them.
    /// </summary>
    [Fact]
    public void Auto_play_waits_for_an_answer_to_the_invitation()
    {
        using var guest = During(EActivity.LuckyEaster);
        Change(guest, "gift sets", ("Steps", 99.999));
        guest.Enter();
        guest.Deal = "plain";
        // Starts the three spins on the controller itself, because the test has to step in while
        // they are still going.
        Scenes.Current.GetBelow<PlayController>().Single().OnClickCountButton(3);
        guest.Until(() => Guest.FindButton("CloseGiftHint") != null, "the invitation");
        guest.Seconds(10);
        Assert.True(PlayController.IsAutoPlay);
        // without the tick it is the last one
        Stage.Persistent.GetBelow<Toggle>().Single().Value = false;
        guest.Press("CloseGiftHint");
        guest.Until(() => !PlayController.IsAutoPlay, "the last spin");
    }

    /// <summary>
    /// One case loses the request for a gift, the other the request to collect a set whose two
    /// gifts are already open. Each is lost twice: with the line restored the page starts over, and
    /// with it left dead the page closes.
    /// </summary>
    [Theory]
    [InlineData(EActivity.Christmas, "gift_5", 0)]
    [InlineData(EActivity.LuckyEaster, "領取獎金", 2)]
    public void A_gift_page_starts_over_after_a_lost_request_and_closes_when_all_are_lost(
        EActivity id,
        string button,
        int opened
    )
    {
        using var guest = During(id);
        // Range(1, 0) is empty, so the first case begins with an untouched set.
        Change(guest, "gift sets", ("Steps", 100), ("Opened", Enumerable.Range(1, opened)));
        OpenPage(guest, "Set0");
        var parser = Guest.LobbyObject.g_activityFramework!.activityCreator.g_activityPacketParse!;
        var send = parser.SendRequestToServerEvent;
        PressUnheard();
        // Restored before the wait, since the page has to reach the house again to show the sets.
        parser.SendRequestToServerEvent = send;
        guest.Until(() => Guest.FindButton("Set0") != null, "the sets again", Confirm);
        PressUnheard();
        guest.Until(() => Guest.FindButton("Rules") == null, "the closed page", Confirm);
        guest.AssertBarShowsBalance();

        void PressUnheard()
        {
            guest.Press("Set0");
            if (opened == 0)
                guest.Press("開始");
            // Cut off as late as this so that the set opens normally and the next press alone goes
            // unheard.
            parser.SendRequestToServerEvent = null;
            guest.Press(button);
        }
    }

    /// <summary>
    /// The invitation comes before the great win is shown, and the run ends while it is open. The
    /// unopened set is worth its first two gifts: (1 + 2) * 1000 = 3000.
    /// </summary>
    [Fact]
    public void A_ready_set_goes_to_the_inbox_when_the_event_ends_under_its_invitation()
    {
        using var guest = During(EActivity.Christmas);
        Change(guest, "gift sets", ("Steps", 99.999), ("Stake", 1000), ("Gifts", Enumerable.Range(1, 8)));
        guest.Enter();
        guest.Spin("mega win");
        guest.Until(() => Guest.FindButton("CloseGiftHint") != null, "the invitation");
        Assert.False(Seen.GreatWin);
        EndEvent(guest);
        guest.UntilRoundEnds();
        Assert.Equal(3000, guest.LateReward());
    }

    /// <summary>
    /// Looked up at each use, because a restart may leave an older parser behind. The event must be
    /// known by then, or the lookup fails on null.
    /// </summary>
    private static AActivityPacketParse Parser =>
        Guest.LobbyObject.g_activityFramework!.activityCreator.g_activityPacketParse!;

    private static bool IsFood(Gift gift) => gift.Kind == EGiftIndex.MothersDayFoodIngredient;

    /// <summary>
    /// Moves the clock to the end of the current run, the same step by which During arrives at the
    /// run's beginning. It needs something uncollected in the account: without a late reward the
    /// wait is not met.
    /// </summary>
    private static void EndEvent(Guest guest)
    {
        guest.Now = guest.House.Calendar.On(Days.Of(guest.Now))!.End;
        guest.Until(() => guest.LateReward() > 0, "the late reward");
    }

    private static JsonObject Kept(Guest guest, string name) => guest.Account.Recall<JsonObject>(name)!;

    /// <summary>
    /// Overwrites the named fields of a kept state and leaves the others as they were. The state
    /// must exist already, and a name must match in spelling and case, or it is added beside the
    /// real field.
    /// </summary>
    private static void Change(Guest guest, string name, params (string Field, object Value)[] changes)
    {
        var state = guest.Account.Recall<Dictionary<string, object>>(name)!;
        foreach (var (key, value) in changes)
            state[key] = value;
        guest.Account.Keep(name, state);
    }

    /// <summary>
    /// The button serves as proof that the wanted page has loaded, so it should be one that this
    /// page shows in the state just prepared.
    /// </summary>
    private static void OpenPage(Guest guest, string button)
    {
        guest.UntilEventIsKnown();
        // the collector's own request for the state is answered first
        guest.Seconds(2);
        Guest.LobbyObject.g_BottomBar!.gotoActivityPage();
        guest.Until(() => Guest.FindButton(button) != null, $"the page with '{button}'");
    }

    /// <summary>
    /// Does nothing while there is no such button, which lets Until use it as the step to take
    /// while it waits.
    /// </summary>
    private static void Confirm() => Guest.FindButton("確定")?.Click.Call();

    /// <summary>
    /// A button can be on the page and still be disabled, as between two hands, so its presence
    /// alone is not enough.
    /// </summary>
    private static void PressWhenEnabled(Guest guest, string button)
    {
        guest.Until(() => Guest.FindButton(button) is { Interactable: true }, $"'{button}' to be enabled");
        guest.Press(button);
    }

    /// <summary>
    /// Sends an action straight from the client's framework, with no button or page involved, to
    /// try what the screens would not offer at that moment.
    /// </summary>
    private static void Request(EActivity id, params byte[] action) =>
        Guest.LobbyObject.g_activityFramework!.SendRequestToServer(EventReply.Begin(id, action).ToByteArray());

    /// <summary>
    /// Null means that no card is open. Two at once would throw, so each use also checks that there
    /// is at most one.
    /// </summary>
    private static ScratchCardSystem? Cover() => Stage.Persistent.GetBelow<ScratchCardSystem>().SingleOrDefault();

    /// <summary>Draws the pointer to and fro over the card from its top, lifts it and waits for the verdict.</summary>
    private static void Rub(Guest guest, int rows)
    {
        guest.Until(() => Cover() is { Enable: true }, "the cover");
        for (var step = 0; step < rows * 12; step++)
        {
            // Twelve steps make a row. Step 13, for example, is row 1, column 1.
            var (row, column) = Math.DivRem(step, 12);
            // Even rows run from x = 220 to -220 and odd rows back again, so the stroke does not
            // jump between rows. Rows lie 54 apart from y = 135: six reach down to -135, while two
            // end at 81.
            var point = Cover()!.Node.ToWorld(new((column * 40 - 220) * (row % 2 * 2 - 1), 135 - row * 54, 0));
            Input.InjectPointer(new Vector2(point.X, point.Y));
            // Pressed after the pointer has been placed, so that the stroke begins on the card and
            // not where the pointer was before.
            if (step == 0)
                Input.InjectButton(true);
            // One frame for each point lets the client see them all, not just the last.
            guest.Frames(1);
        }
        Input.InjectButton(false);
        guest.Seconds(0.6);
    }
}
