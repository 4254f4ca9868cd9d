/*
 * Plays the event games on their pages against the house and checks tokens, prizes, the collector
 * beside the reels and what happens when an event ends at midnight. Invited starts a guest during
 * a named event, Change rewrites the record the account keeps of it, OpenPage shows the page, and
 * PlayUntil presses whatever comes next until a goal is reached. What the page shows is then
 * compared with State, the coins and the inbox. PassMidnight and EndEvent move the guest's clock
 * and replace the calendar. The frame rate in Time.Rate is shared by everything that runs, so
 * PlayUntil sets it back to 60 when its goal is reached.
 */
using System.Numerics;
using System.Text.Json.Nodes;
using Engine;
using House;
using Lobby;
using Public;
using static Tests.Features.Celebrating;
using static Tests.Features.Socialising;

namespace Tests.Features;

/// <summary>Snakes and ladders, candy land and bingo, played on their pages against the house, and what all events share.</summary>
public sealed class BoardGameTests
{
    private const string EventOver = "活動結束囉，\n感謝您的參與！\n若有未領的獎勵，\n請到信箱領。";
    /// <summary>
    /// With the order of the gifts fixed in the record, the outcome of pressing a given one is
    /// known beforehand.
    /// </summary>
    private const string ReadyGifts = """{ "Steps": 100, "Stake": 1000, "Gifts": [1, 2, 3, 4, 5, 6, 7, 8] }""";

    /// <summary>The deck, in base 64, begins 3 7 5: a win through a gate of three.</summary>
    private const string OpenGate = """{ "Deck": "AhMeAAAAAAAAAAAAAAAAAAAA" }""";

    /// <summary>What a player presses to get on in any of the three, windows first.</summary>
    private static readonly string[] Onwards =
    [
        "CloseRules",
        "Card2",
        "Pinata",
        "好耶",
        "領取獎金",
        "領取大獎",
        "領取",
        "GoStage",
        "RollDie",
        "TurnWheel",
        "DrawBall",
    ];

    /// <summary>
    /// Null while no page is open. Two pages at once would make SingleOrDefault throw, so each use
    /// also checks that there is only one.
    /// </summary>
    private static ActivityGameRoot? Page => Stage.Persistent.GetBelow<ActivityGameRoot>().SingleOrDefault();

    /// <summary>
    /// The name of the event's record, the field in it that holds the tokens, and the button that
    /// spends one.
    /// </summary>
    public static TheoryData<string, string, string> Games =>
        new()
        {
            { "snakes", "Dice", "RollDie" },
            { "candy", "Turns", "TurnWheel" },
            { "bingo", "Balls", "DrawBall" },
        };

    [Theory]
    [InlineData("snakes", "Dice", 150)]
    [InlineData("bingo", "Balls", 168)]
    public void All_stages_are_played_to_the_end_and_the_money_shown_never_runs_ahead(
        string name,
        string tokens,
        int stakes
    )
    {
        using var guest = Invited(name);
        // Enough tokens that the play does not stop for want of them before the last stage.
        Change(guest, name, state => state[tokens]!["Count"] = 1200);
        var before = guest.Account.Coins.Balance;
        OpenPage(guest);
        var mostShown = 0L;
        // The record's stage goes back to 0 when the last one is done, which ends the loop. Each
        // pass plays until the stage differs from the one it began with, and notes the highest
        // amount of money shown on the way.
        for (var stage = 1; stage != 0; stage = (int)State(guest, name)["Stage"]!)
            PlayUntil(
                guest,
                () => (int)State(guest, name)["Stage"]! != stage,
                () => mostShown = Math.Max(mostShown, BasicInfo.Money)
            );
        // Snakes closes its page at the end, while bingo stays open with six marks; either one
        // ends the play.
        PlayUntil(
            guest,
            () => Page == null || Page.Node.GetBelow<Sprite>().Count(mark => mark.SpriteName == "complete") == 6
        );
        guest.AssertBarShowsBalance();
        // At 5,000 coins a stake, snakes must bring between 750,000 and 1,500,000, and bingo at
        // least 840,000.
        Assert.InRange(guest.Account.Coins.Balance - before, stakes * 5000, 300 * 5000);
        // Had the client shown winnings beyond what the account ended with, the highest amount
        // noted would exceed the final balance.
        Assert.True(mostShown <= guest.Account.Coins.Balance);
        Assert.Equal(name == "snakes", Page == null && Shows("這次活動的關卡都完成了，敬請期待下一次！"));
        Assert.Empty(guest.Errors);
    }

    [Theory]
    [InlineData("candy", 1, 3, 3, 100)]
    [InlineData("halloween", 5, 1, 0, 50)]
    [InlineData("laborday", 6, 2, 0, 80)]
    public void Candy_lands_rewards_take_effect_and_a_board_leads_to_the_next(
        string world,
        int kind,
        int quantity,
        int spins,
        int percent
    )
    {
        using var guest = Invited(world);
        // All three candy lands keep their record under "candy", whichever of them is running. The
        // prize is written as already waiting, so the page hands it out without a lucky turn.
        Change(
            guest,
            "candy",
            state =>
                (state["Cell"], state["Waiting"]!["eRewardItem"], state["Waiting"]!["lQuantity"]) = (7, kind, quantity)
        );
        // Without turns the page offers the advert, which is the sign awaited below that the prize
        // has been dealt with.
        Change(guest, "candy", state => state["Turns"]!["Count"] = 0);
        // or the answer to the collector's question reaches the page, which this player clicks through within a frame
        guest.Seconds(0.5);
        OpenPage(guest);
        PlayUntil(guest, () => Guest.FindButton("看廣告") != null);
        guest.Seconds(0.5);
        var discount = guest.Account.Discount;
        // A prize is either spins or a discount. Kind 1 with 3 gives 3 spins, 100 percent and 0
        // minutes; kind 6 with 2 gives no spins, 80 percent and 120 minutes.
        Assert.Equal(
            (spins, percent, spins > 0 ? 0 : quantity * 60),
            (guest.Account.ExtraSpins, (int)discount.Percent, discount.Minutes)
        );
        guest.Press("看廣告");
        // The advert raises the count from 0 to exactly 1.
        guest.Until(() => (int)State(guest, "candy")["Turns"]!["Count"]! == 1, "the advert's turn");
        Change(guest, "candy", state => state["Turns"]!["Count"] = 200);
        var before = guest.Account.Coins.Balance;
        PlayUntil(guest, () => (int)State(guest, "candy")["Board"]! == 3);
        guest.AssertBarShowsBalance();
        // By the time board 3 is reached, the coins must have grown by at least 100,000.
        Assert.True(guest.Account.Coins.Balance >= before + 2 * 50_000);
        Assert.Empty(guest.Errors);
    }

    /// <summary>In this game it lies beside the spin button, around which the counts appear.</summary>
    [Fact]
    public void A_folded_collector_takes_no_press_from_the_counts_of_auto_play_that_hide_it()
    {
        using var guest = During(EActivity.CandyLand, game: 7);
        guest.Enter();
        guest.Press("FoldCollector");
        guest.Seconds(1);
        // Read before the press, because the pointer is placed by hand here: the button has to be
        // held until the counts appear, which a plain click would not do.
        var spin = Scenes.Current.GetBelow<PlayController>().Single().m_btnPlay.Node.Position;
        Input.InjectPointer(new(spin.X, spin.Y));
        Input.InjectButton(true);
        guest.Until(() => PlayController.IsChoosingCount, "the counts");
        Input.InjectButton(false);
        guest.Seconds(1);
        var collector = Guest.FindButton("UnfoldCollector")!.Node.Position;
        // The count nearest to the collector is the one whose press the collector could most
        // easily take.
        var count = Scenes
            .Current.GetBelow<PlayCountButton>()
            .Select(button => button.Node.Position)
            .MinBy(place => Vector3.Distance(place, collector));
        // Three tenths of the way from the count to the collector: with the two at x 100 and 200
        // this is 130, still nearer to the count.
        var between = Vector3.Lerp(count, collector, 0.3f);
        guest.Click(between.X, between.Y);
        // Auto play starts only if the count got the press and not the collector beneath.
        Assert.True(PlayController.IsAutoPlay);
    }

    [Theory]
    [InlineData("snakes", "Dice", "4")]
    [InlineData("candy", "Turns", "2")]
    [InlineData("bingo", "Balls", "12")]
    public void Auto_play_fills_the_collector_which_opens_the_page_and_goes_with_its_event(
        string name,
        string tokens,
        string least
    )
    {
        using var guest = Invited(name);
        guest.Enter();
        guest.PlayByItself(10, "plain");
        guest.Seconds(3);
        var held = State(guest, name)[tokens]!;
        var collector = Guest.LobbyObject.g_activityFramework!.activityCreator.activityCollector!;
        var texts = collector.GetBelow<Label>().Select(label => label.Text).ToList();
        // Share is the part of the next token already earned, so 4 tokens and a share of 0.3 make
        // 4.3, which is more than the 4 required.
        Assert.True((int)held["Count"]! + (double)held["Share"]! > int.Parse(least));
        Assert.Contains($"{held["Count"]}", texts);
        // The percentage is worked out by the house's own Tokens, so that rounding can not make
        // the expected text differ from the one shown.
        Assert.Contains($"{new Tokens(0, (double)held["Share"]!).Percent}%", texts);
        guest.Press("EventLogo");
        guest.Until(() => Page != null, "the page");
        guest.Seconds(1);
        EndEvent(guest);
        Assert.False(collector.Active);
        // The game must go on after the event has ended and its collector is gone.
        guest.Spin("plain");
        guest.UntilRoundEnds();
        Assert.Empty(guest.Errors);
    }

    /// <param name="reply">130 % on the way to the next token.</param>
    [Theory]
    [InlineData("snakes", new byte[] { 1, 5, 130, 0, 4 })]
    [InlineData("candy", new byte[] { 2, 4, 130, 4 })]
    [InlineData("bingo", new byte[] { 4, 3, 130, 0, 4 })]
    public void A_full_bar_goes_on_to_what_is_left_over_also_when_the_player_leaves_the_game_meanwhile(
        string name,
        byte[] reply
    )
    {
        using var guest = Invited(name);
        guest.Enter();
        guest.Seconds(1);
        // Packets are given straight to the parser, so the bar moves without a spin and to a known
        // value.
        var events = Guest.LobbyObject.g_activityFramework!.activityCreator;
        foreach (var leaves in (bool[])[false, true])
        {
            events.g_activityPacketParse!.RecvActivityData([0, 147, .. reply]);
            // Short enough that the bar is still on its way when the player leaves.
            guest.Seconds(0.2);
            if (leaves)
            {
                // Tells the parser of scene 0 and then of the same game again, as if the player
                // had left and come back, without loading any scene.
                events.g_activityPacketParse.OnChangeSceneOfInGame(0);
                events.g_activityPacketParse.OnChangeSceneOfInGame(XMain.instance!.GameID);
            }
            // Left alone, the bar gets 4 seconds to run its course; after the return the final
            // values must be there within half a second.
            guest.Seconds(leaves ? 0.5 : 4);
            var texts = events.activityCollector!.GetBelow<Label>().Select(label => label.Text).ToList();
            // Of 130 percent, 100 fill the bar and 30 remain. The bar must not stay at 100, and
            // the token count must read 4.
            Assert.Contains("30%", texts);
            Assert.DoesNotContain("100%", texts);
            Assert.Contains("4", texts);
        }
    }

    [Theory]
    [MemberData(nameof(Games))]
    public void A_double_click_takes_one_token_and_a_silent_server_locks_nothing(
        string name,
        string tokens,
        string move
    )
    {
        using var guest = Invited(name);
        // The count before the move, against which the double click is measured.
        var held = Held();
        OpenPage(guest);
        PlayUntil(guest, CanMove);
        var button = Guest.FindButton(move)!;
        // With no answer coming, the page stays in its waiting state and the second click falls
        // into it.
        guest.SilenceLine();
        button.Click.Call();
        button.Click.Call();
        // The page has to give up waiting on its own, and the message it then shows is closed.
        guest.Until(() => !Page!.AwaitsMove, "the time-out");
        Guest.PressOk();
        guest.CutLine();
        // Although the line was silent, the move was made, and two clicks cost exactly one token.
        guest.Until(() => Held() == held - 1, "the late move");
        guest.Until(() => !XMain.instance!.ConnectionInterrupter.IsStart, "the state, or the end of the wait for it");
        guest.Seconds(2);
        // a line that is slow to come back closes the page
        if (Page == null)
            OpenPage(guest);
        // The same move must be offered again, or the lost answer would have locked the page.
        PlayUntil(guest, CanMove);
        guest.AssertBarShowsBalance();
        ScreenMgr.DoScreenEvent();
        Assert.Null(Page);

        int Held() => (int)State(guest, name)[tokens]!["Count"]!;
        bool CanMove() => IsOffered(move);
    }

    /// <param name="prize">7 extra spins, or half the price for 7 hours.</param>
    [Theory]
    [InlineData(1, "7s")]
    [InlineData(5, "7h")]
    public void What_is_no_coins_waits_in_the_inbox_too_when_the_event_is_over(int prize, string shown)
    {
        using var guest = Invited("candy");
        // Replaces the waiting prize with one that is not paid in coins, before the event ends
        // uncollected.
        Change(
            guest,
            "candy",
            state => state["Waiting"] = new JsonObject { ["eRewardItem"] = prize, ["lQuantity"] = 7 }
        );
        PassMidnight(guest);
        guest.Until(() => guest.Account.Gifts.Waiting(guest.Now).Any(), "the end of the event");
        guest.Press("信箱");
        var inbox = Guest.LobbyObject.g_InBoxPacketParse;
        // The pattern demands exactly one gift, and that with this title.
        guest.Until(() => inbox.dataFactory.Gifts is [{ title: "特別禮物" }], "the gift");
        Assert.Equal(shown, inbox.dataFactory.Gifts[0].AmountText);
        inbox.OnChooseItem(inbox.dataFactory.Gifts[0], true);
        guest.Until(() => inbox.dataFactory.Gifts.Count == 0, "its removal");
        // One of the two must have taken effect: the spins are added to the account, or the
        // discount is running now.
        Assert.True(guest.Account.ExtraSpins == 7 || guest.Account.Discount.RunsAt(guest.Now));
        Assert.Empty(guest.Errors);
    }

    [Theory]
    [InlineData("snakes", """{ "Cell": 60, "Card": 3 }""", 35_000, "領取獎金")]
    [InlineData("candy", """{ "Cell": 25, "Waiting": { "eRewardItem": 2, "lQuantity": 7000 } }""", 57_000, "領取大獎")]
    public void A_prize_outlasts_a_restart_and_is_paid_once_on_the_page_or_by_the_inbox(
        string name,
        string won,
        long coins,
        string last
    )
    {
        using var guest = Invited(name);
        var before = guest.Account.Coins.Balance;
        Win();
        // Stops with the collecting button offered but not yet pressed, so the prize is still open
        // when the restart comes.
        PlayUntil(guest, () => IsOffered(last));
        guest.Restart();
        OpenPage(guest);
        // A cell of 1 or less means that the game has begun anew, which happens once the prize is
        // collected.
        PlayUntil(guest, () => (int)State(guest, name)["Cell"]! <= 1);
        guest.AssertBarShowsBalance();
        // Paying at the win and again after the restart would give more than this exact sum.
        Assert.Equal(before + coins, guest.Account.Coins.Balance);

        // The page must go first, so that the next one is built from the record that Win writes.
        Page!.DestroyGame();
        Win();
        EndEvent(guest);
        guest.AssertBarShowsBalance();
        // This time midnight comes before the prize is collected, so the full sum has to arrive
        // through the inbox.
        Assert.Equal(coins, guest.LateReward());

        void Win()
        {
            // A JsonNode can have only one parent, and the parsed object owns these values.
            // Without the clone, putting them into the record would throw.
            foreach (var (key, value) in JsonNode.Parse(won)!.AsObject())
                Change(guest, name, state => state[key] = value!.DeepClone());
            OpenPage(guest);
        }
    }

    [Fact]
    public void The_end_of_bingo_waits_until_a_reward_on_the_screen_is_collected()
    {
        using var guest = Invited("bingo");
        Change(guest, "bingo", state => state["Balls"]!["Count"] = 500);
        OpenPage(guest);
        PlayUntil(guest, () => IsOffered("領取"));
        // The uncollected reward must be offered again when the page opens after the restart.
        guest.Restart();
        guest.AssertBarShowsBalance();
        OpenPage(guest);
        PlayUntil(guest, () => IsOffered("領取"));
        // Run without an event ends bingo at once, without moving the clock, while the reward is
        // still on the screen.
        guest.House.Calendar.Run();
        guest.Seconds(3);
        Assert.False(Shows(EventOver));
        // Collecting the reward is what lets the news of the end appear.
        PlayUntil(guest, () => Shows(EventOver));
        EndEvent(guest);
        guest.AssertBarShowsBalance();
    }

    [Theory]
    [InlineData("scratch", EActivity.CandyLand)]
    [InlineData("bingo", EActivity.Christmas)]
    public void At_midnight_in_mid_spin_the_next_event_takes_over_and_hears_nothing_of_that_spin(
        string name,
        EActivity next
    )
    {
        using var guest = Invited(name);
        guest.Enter();
        var events = Guest.LobbyObject.g_activityFramework!.activityCreator;
        // Kept for comparison: the next event must bring a collector of its own and put this one
        // away.
        var old = events.activityCollector!;
        guest.Spin("big win");
        guest.Seconds(0.5);
        PassMidnight(guest, next);
        guest.Until(() => events.g_eActivity == next, "the next event");
        // The change of event must reach the client while the round is still running, or the test
        // would not cover the case it is meant for.
        Assert.True(guest.IsPlaying);
        // Messages that come up meanwhile are confirmed, so that they do not hold up the round.
        guest.Until(() => !guest.IsPlaying, "the end of the round", PressAnyOk);
        guest.Until(() => events.activityCollector != old && events.activityCollector!.Active, "its collector");
        guest.AssertBarShowsBalance();
        Assert.False(old.Active);
        var texts = events.activityCollector!.GetBelow<Label>().Select(label => label.Text);
        // The next event starts from nothing: if the spin begun under the old one were credited to
        // it, some percentage other than 0 would show.
        Assert.Equal(["0%"], texts.Where(text => text.EndsWith('%')).Distinct());
        guest.Spin("plain");
        guest.UntilRoundEnds();
        Assert.Empty(guest.Errors);
    }

    [Fact]
    public void The_end_of_an_event_waits_for_the_running_spin_and_automatic_play_for_the_players_ok()
    {
        using var guest = Invited("scratch");
        guest.Enter();
        var spin = Scenes.Current.GetBelow<Public.PlayController>().Single();
        spin.OnClickCountButton(50);
        guest.Until(() => guest.IsPlaying, "the first spin");
        guest.Seconds(0.5);
        PassMidnight(guest, EActivity.CandyLand);
        var events = Guest.LobbyObject.g_activityFramework!.activityCreator;
        guest.Until(() => events.g_eActivity == EActivity.CandyLand, "the next event");
        // The client knows the next event already, but the news is held back until the running
        // spin is over.
        Assert.False(Shows(EventOver));
        guest.Until(() => Shows(EventOver), "the news of the end");
        var coins = guest.Account.Coins.Balance;
        // Ten seconds without a change in the balance show that automatic play stands still as
        // long as the message is open.
        guest.Seconds(10);
        Assert.Equal(coins, guest.Account.Coins.Balance);
        Guest.PressOk();
        // After the player's OK the play goes on by itself, seen by the first change in the coins.
        guest.Until(() => coins != guest.Account.Coins.Balance, "the next spin");
        spin.StopAutoPlay();
        guest.UntilRoundEnds();
        Assert.Empty(guest.Errors);
    }

    [Theory]
    [InlineData("snakes", "RollDie")]
    [InlineData("candy", "TurnWheel")]
    [InlineData("bingo", "DrawBall")]
    public void A_move_that_midnight_leaves_unanswered_locks_nothing(string name, string move)
    {
        using var guest = Invited(name);
        OpenPage(guest);
        PlayUntil(guest, () => IsOffered(move));
        // The event ends directly after the press, so that the move is under way when midnight
        // comes.
        guest.Press(move);
        EndEvent(guest);
        // Neither the wait for the house, nor the page, nor a message may be left to block the
        // player.
        Assert.False(XMain.instance!.ConnectionInterrupter.IsStart || ScreenMgr.HasScreenEvent || UIMsgBox.IsShow);
        guest.AssertBarShowsBalance();
        Assert.Empty(guest.Errors);
    }

    /// <param name="record">What the account keeps of the event.</param>
    /// <param name="presses">What the player does on the page before midnight.</param>
    /// <param name="owed">What he has won by then and not collected.</param>
    [Theory]
    [InlineData("halloween", "candy", "{}", "", 0)]
    [InlineData("laborday", "candy", "{}", "", 0)]
    [InlineData("fireworks", "scratch", "{}", "Rules", 0)]
    [InlineData("cooking", "cooking", """{ "HasEntered": true }""", "", 0)]
    [InlineData("quest", "quest", "{}", "", 0)]
    [InlineData("gate", "gate", "{}", "Rules", 0)]
    [InlineData("gate", "gate", OpenGate, "發牌", 0)]
    [InlineData("gate", "gate", OpenGate, "發牌 加倍", 0)]
    [InlineData("gate", "gate", """{ "PartyHands": 5 }""", "", 0)]
    [InlineData("gifts", "gift sets", ReadyGifts, "Set0 開始 gift_3", 4000 + 1000)]
    [InlineData("eggs", "gift sets", ReadyGifts, "Set0 開始 gift_3 gift_4 領取獎金", 0)]
    public void At_midnight_an_open_page_tells_of_the_end_closes_and_leaves_the_way_to_the_next_event_free(
        string name,
        string record,
        string changes,
        string presses,
        long owed
    )
    {
        // The event's name and its record's name differ for some: labour day keeps its state under
        // "candy", the eggs under "gift sets". An empty object of changes leaves the record as it
        // is.
        using var guest = Invited(name);
        foreach (var (key, value) in JsonNode.Parse(changes)!.AsObject())
            Change(guest, record, state => state[key] = value!.DeepClone());
        guest.Seconds(2);
        Guest.LobbyObject.g_BottomBar!.gotoActivityPage();
        guest.Until(IsAnyPageOpen, "the page");
        // The buttons are separated by spaces and pressed in turn. An empty text yields no
        // entries, so nothing is pressed.
        foreach (var button in presses.Split(' ', StringSplitOptions.RemoveEmptyEntries))
        {
            guest.Seconds(2);
            // A button may already be there while an animation keeps it disabled, so the press
            // waits until it can be used.
            guest.Until(() => Guest.FindButton(button) is { Interactable: true }, $"'{button}' to be enabled");
            guest.Press(button);
        }
        guest.Seconds(0.3);
        PassMidnight(guest, EActivity.SnakeLadder);
        guest.Until(() => Shows(EventOver), "the news of the end");
        guest.Seconds(15);
        Guest.PressOk();
        guest.Seconds(1);
        Assert.False(IsAnyPageOpen());
        Assert.False(XMain.instance!.ConnectionInterrupter.IsStart || ScreenMgr.HasScreenEvent || UIMsgBox.IsShow);
        guest.AssertBarShowsBalance();
        // What was won and not collected arrives later by the inbox: 5,000 for a gift that was
        // opened and left, and 0 where the winnings had been taken on the page.
        Assert.Equal(owed, guest.LateReward());
        // The next event's page must open and reach its first move, which a remnant of the old
        // page would prevent.
        OpenPage(guest);
        PlayUntil(guest, () => IsOffered("RollDie"));
        ScreenMgr.DoScreenEvent();
        Assert.Null(Page);
        Assert.Empty(guest.Errors);

        // The quest's page is a Railway and not an ActivityGameRoot, so Page alone would miss it.
        static bool IsAnyPageOpen() => Page != null || Stage.Persistent.GetBelow<Lobby.GameQuest.Railway>().Any();
    }

    [Theory]
    [InlineData("snakes", "tip_1")]
    [InlineData("candy", "tip01")]
    [InlineData("scratch", "panel_dark")]
    [InlineData("quest", "board")]
    public void On_the_control_panel_a_collectors_bubble_is_seen_between_the_reels_and_the_spin_button(
        string name,
        string bubble
    )
    {
        using var guest = Invited(name);
        guest.Seconds(1);
        guest.Enter();
        // Marks the usual corner as taken, which sends the collector to the control panel.
        Scenes.Current.Add<TakenCorner>();
        if (name == "quest")
            guest.Press("出發");
        guest.Seconds(1);
        var collector = Guest.LobbyObject.g_activityFramework!.activityCreator.activityCollector!;
        // Single also demands that the bubble is there exactly once.
        var sprite = collector.GetBelow<Sprite>().Single(shown => shown.SpriteName == bubble);
        var window = sprite.Node.GetAbove<Panel>()!;
        // Two opposite corners suffice for an upright rectangle: for a sprite of 100 by 60 they
        // are (-50, -30) and (50, 30). If both lie inside, so does everything between them.
        foreach (var side in (int[])[-1, 1])
        {
            var corner = sprite.Node.ToWorld(new(side * sprite.Width / 2f, side * sprite.Height / 2f, 0));
            // The clip area is given in the panel's own coordinates, so the corner has to be
            // converted from world coordinates first.
            var inWindow = window.Node.ToLocal(corner);
            Assert.True(window.BaseClip.Contains(new(inWindow.X, inWindow.Y)));
            Assert.True(corner is { X: > 345 and < 450, Y: > -275 and < 0 }, $"{corner}");
        }
    }

    [Fact]
    public void The_collector_leaves_the_corner_only_while_a_game_takes_it()
    {
        using var guest = Invited("snakes", game: 240);
        guest.Enter();
        // The node alone takes nothing; only the component added to it below does, which the two
        // checks around it tell apart.
        var taken = Scenes.Current.AddNode("Pools");
        Assert.True(IsInCorner());
        taken.Add<TakenCorner>();
        Assert.False(IsInCorner());
        guest.Leave();
        guest.Enter();
        // The marker went with the scene it was added to, so the collector is back in its corner.
        Assert.True(IsInCorner());

        bool IsInCorner()
        {
            // Gives the collector a few frames to notice the change and move.
            guest.Frames(3);
            return Guest.FindButton("EventLogo")!.Node.Position is { X: < 0, Y: > 0 };
        }
    }

    /// <summary>
    /// Looks the event up by its calendar name and starts the guest during it, in game 223 unless
    /// the test needs another.
    /// </summary>
    private static Guest Invited(string name, int game = 223) => During(EventCalendar.Names[name], game);

    /// <summary>
    /// Read through the account at each call, so conditions that are polled follow the play. A
    /// record has to exist; without one the callers fail on null.
    /// </summary>
    private static JsonNode State(Guest guest, string name) => guest.Account.Recall<JsonNode>(name)!;

    /// <summary>
    /// Reads the record, alters it and keeps it again. The last step is what hands the altered
    /// state back to the account.
    /// </summary>
    private static void Change(Guest guest, string name, Action<JsonNode> change)
    {
        var state = State(guest, name);
        change(state);
        guest.Account.Keep(name, state);
    }

    private static void OpenPage(Guest guest)
    {
        guest.UntilEventIsKnown();
        Guest.LobbyObject.g_BottomBar!.gotoActivityPage();
        // The page object can exist before its content, so the wait lasts until it has at least
        // one button. While there is no page the comparison is with null and simply false.
        guest.Until(() => Page?.Node.GetBelow<Button>().Any() == true, "the page");
    }

    private static void PressAnyOk()
    {
        if (UIMsgBox.IsShow)
            Guest.PressOk();
    }

    private static void PassMidnight(Guest guest, params EActivity[] next)
    {
        // Sets the clock to the end of the event that runs today, or leaves it when there is none.
        // This has to come before Run, which puts other events into the calendar; with none given,
        // nothing follows.
        guest.Now = guest.House.Calendar.On(Days.Of(guest.Now))?.End ?? guest.Now;
        guest.House.Calendar.Run(next);
    }

    /// <summary>At midnight, after which no other follows.</summary>
    private static void EndEvent(Guest guest)
    {
        PassMidnight(guest);
        guest.Until(() => Shows(EventOver), "the news of the end");
        Guest.PressOk();
        guest.Seconds(1);
        // With no successor the client falls back to ComingSoon, and the page must be gone as
        // well.
        Assert.Equal((null, EActivity.ComingSoon), (Page, Guest.LobbyObject.g_activityFramework!.GetNowAcitvity()));
    }

    /// <summary>In few, long frames, but for the waits for the house.</summary>
    private static void PlayUntil(Guest guest, Func<bool> done, Action? watch = null)
    {
        // PlayOn returns false, so only the goal ends the wait. As the goal is tested first,
        // nothing is pressed any more once it is met, and an awaited button stays unpressed.
        guest.Until(() => done() || PlayOn(), "the play's goal");
        Time.Rate = 60;

        bool PlayOn()
        {
            // Watches before the press, so that it sees the state which the press is about to
            // change.
            watch?.Invoke();
            Offered()?.Click.Call();
            // At a rate of 3 each frame covers a third of a second and long animations pass in few
            // steps. While an answer from the house is awaited the rate returns to 60.
            Time.Rate = XMain.instance!.ConnectionInterrupter.IsStart ? 60 : 3;
            return false;
        }
    }

    /// <summary>
    /// Gives the button to press next, or null when there is no page or none of the known buttons
    /// can be used. The order of Onwards decides: if both "領取" and "RollDie" can be pressed, the
    /// reward comes first.
    /// </summary>
    private static Button? Offered()
    {
        var buttons = Page?.Node.GetBelow<Button>().Where(button => button.Interactable).ToList() ?? [];
        return Onwards
            .Select(name => buttons.Find(button => Bears(button, name)))
            .FirstOrDefault(found => found != null);
    }

    /// <summary>
    /// The whole text must be equal, so "領取" does not match a button that reads "領取獎金".
    /// </summary>
    private static bool Bears(Button button, string name) =>
        button.Node.Name == name || button.Node.GetBelow<Label>().Any(label => label.Text == name);

    /// <summary>
    /// True only when this button is the next in turn. One that can be pressed but ranks below
    /// another, such as the die behind an open reward, does not count, and neither does a name
    /// missing from Onwards.
    /// </summary>
    private static bool IsOffered(string name) => Offered() is { } button && Bears(button, name);
}
