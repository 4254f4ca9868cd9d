/*
 * Drives the card album, its tutorial, its prizes and the reveal of new cards through a simulated
 * player, and checks the outcome on the screen, in the account and on the coin bar. Most tests
 * sign a Guest in, put a prepared CardCollection into his account, then press, spin or buy and
 * wait with Until for what should appear. ReceiveCard hands the client a card without a spin, and
 * OpenAndClose gives the album the opening on which later announcements depend. The draw and
 * packet tests need no player and call CardCollection and the fake server directly.
 */
using CollectionBook;
using Engine;
using House;
using Public;

namespace Tests.Features;

public sealed class AlbumTests
{
    /// <summary>
    /// The reveal hangs below the persistent stage, so it is found whichever scene is current. Its
    /// mere presence counts, whatever it shows at the moment.
    /// </summary>
    private static bool IsRevealing => Stage.Persistent.GetBelow<GetCardMgr>().Any();

    [Fact]
    public void The_tutorial_gives_one_package_and_can_be_left_and_begun_again()
    {
        using var guest = new Guest();
        guest.SignInToBuy();
        guest.Press("卡冊");
        ClickOnUntil(guest, "先翻開第一本");
        // Leaves the tutorial at its first page. No screen event may remain, or the next press on
        // the album would not begin from the bare hall.
        ScreenMgr.DoScreenEvent();
        Assert.False(ScreenMgr.HasScreenEvent);

        guest.Press("卡冊");
        ClickOnUntil(guest, "先翻開第一本");
        guest.Click(-425, -110);
        ClickOnUntil(guest, "缺的卡片");
        guest.Click(-136, -122);
        guest.Until(() => Seen.Text("撕開卡包"), "the package", () => guest.Click(-600, 300));
        guest.Frames(2);
        // the back key tears it open, and leaves the album beneath alone
        guest.Until(() => Seen.Text("收進卡冊"), "the cards", ScreenMgr.DoScreenEvent);
        // Both conditions are needed: the reveal can be gone while the tutorial still asks for a
        // click to go on.
        guest.Until(() => !IsRevealing && !Seen.Text("點一下繼續"), "the tutorial's end", () => guest.Click(-600, 300));
        Assert.Equal(5, CardsOf(guest).Counts.Values.Sum());

        ScreenMgr.DoScreenEvent();
        ScreenMgr.DoScreenEvent();
        Assert.False(ScreenMgr.HasScreenEvent);
        guest.FillPurse();
        Shopping.Purchases.Buy("cards_colour");
        guest.Press("付款");
        ClickOnUntil(guest, "收進卡冊");
        guest.Click();
        guest.Confirm("購買成功");
        Assert.Contains(CardsOf(guest).Counts.Keys, card => card % 100 == 9);
        guest.AssertBarShowsBalance();
        Assert.Empty(guest.Errors);
    }

    [Fact]
    public void A_full_book_pays_once()
    {
        using var guest = new Guest();
        guest.SignIn();
        // One of each card of book 1 makes that book complete, and HasHadTutorial keeps the
        // tutorial from covering the shelf.
        var cards = new CardCollection
        {
            HasHadTutorial = true,
            Counts = CardCollection.CardsOf(1).ToDictionary(card => card, _ => 1),
        };
        guest.Account.Keep(CardCollection.Kept, cards);
        guest.Restart();
        // Taken after the restart, so that whatever signing in may change is not counted as part
        // of the prize.
        var before = guest.Account.Coins.Balance;
        guest.Press("卡冊");
        guest.Until(() => Seen.Text("領取大獎"), "the shelf");
        guest.Click(-425, -110);
        guest.Until(() => Seen.Text("$100K"), "the first book");
        guest.Click(-132, -204);
        // The second click on the same spot must not pay again, nor may the requests sent below
        // once the page already reads as paid.
        guest.Click(-132, -204);
        guest.Until(() => Seen.Text("已領取"), "the paid book");
        XMain.instance!.send([0, 78, 4, 0, 0, 0, 1]);
        XMain.instance.send([0, 78, 4, 0, 0, 0, 2]);
        XMain.instance.send([0, 78, 3]);
        guest.AssertBarShowsBalance();
        Assert.Equal(before + 100_000, guest.Account.Coins.Balance);
        Assert.Empty(guest.Errors);
    }

    [Fact]
    public void A_card_that_a_spin_brings_shows_between_two_rounds_and_auto_play_goes_on_untouched()
    {
        using var guest = new Guest();
        guest.SignIn();
        guest.Account.Keep(CardCollection.Kept, new CardCollection { HasHadTutorial = true });
        OpenAndClose(guest);
        guest.Enter();
        var button = Scenes.Current.GetBelow<PlayController>().Single();
        // A thousand rounds leave ample room for a card to turn up, and auto play must still be
        // running once the reveal is over.
        button.OnClickCountButton(1000);
        // one round in 25 brings a card
        while (!HasCard())
        {
            var rounds = GameControlPanel.HasSpinnedCount;
            guest.Until(() => HasCard() || GameControlPanel.HasSpinnedCount > rounds, "the next round");
        }
        // The card arrives while its round is still uncounted. If 12 rounds are counted then, the
        // reveal belongs after the 13th and before the 14th.
        var roundsOver = GameControlPanel.HasSpinnedCount + 1;
        guest.Seconds(0.5);
        Assert.False(IsRevealing);

        guest.Until(() => IsRevealing, "the card's reveal");
        // Steps frame by frame through the reveal: the count of rounds must stand still, and the
        // whole must take less than three seconds' worth of frames.
        for (var frame = 0; IsRevealing; frame++, guest.Frames(1))
            Assert.True(GameControlPanel.HasSpinnedCount == roundsOver && frame < 3 * Time.Rate);
        guest.Until(() => GameControlPanel.HasSpinnedCount > roundsOver, "the next round");
        Assert.True(PlayController.IsAutoPlay);
        button.StopAutoPlay();
        guest.UntilRoundEnds();
        guest.AssertMoney("auto play");
        Assert.Empty(guest.Errors);

        bool HasCard() => CardsOf(guest).Counts.Count > 0;
    }

    /// <summary>Between two spins cards are announced only after the album has been opened once.</summary>
    [Theory]
    [InlineData(false)]
    [InlineData(true)]
    public void A_card_from_before_the_albums_first_opening_is_announced_later_unless_it_was_seen_there(bool isSeen)
    {
        using var guest = new Guest();
        guest.SignInToBuy();
        guest.Account.Keep(CardCollection.Kept, new CardCollection { HasHadTutorial = true });
        // The card comes before the album has been opened, so at this point nothing announces it.
        ReceiveCard();
        if (isSeen)
            OpenAndClose(guest);
        guest.FillPurse();
        Shopping.Purchases.Buy("coins_199");
        guest.Press("付款");
        guest.Until(() => IsRevealing || Shopping.Box != "", "the reveal or the message");
        // Unseen, the card is revealed ahead of the purchase message; seen in the album, it is not
        // revealed and the message comes first.
        Assert.NotEqual(isSeen, IsRevealing);
        Assert.Empty(guest.Errors);
    }

    [Fact]
    public void A_bought_package_is_opened_though_the_album_is_opened_first_while_its_coins_fly()
    {
        using var guest = new Guest();
        guest.SignInToBuy();
        guest.Account.Keep(CardCollection.Kept, new CardCollection { HasHadTutorial = true });
        guest.FillPurse();
        Shopping.Purchases.Buy("cards_white");
        guest.Press("付款");
        // The cards are in the account before the client has shown the package, which leaves time
        // to open the album in between.
        guest.Until(() => CardsOf(guest).Counts.Count > 0 && Shopping.IsFree, "the cards");
        OpenAndClose(guest);
        guest.Until(() => IsRevealing || Shopping.Box != "", "the package or the message");
        Assert.True(IsRevealing);
    }

    [Fact]
    public void Of_two_packages_bought_in_a_row_both_are_opened_and_each_is_told_with_its_own_coins()
    {
        using var guest = new Guest();
        guest.SignInToBuy();
        guest.Account.Keep(CardCollection.Kept, new CardCollection { HasHadTutorial = true });
        guest.FillPurse();
        guest.BuyAtOnce("cards_white");
        guest.BuyAtOnce("cards_colour");
        for (var package = 0; package < 2; package++)
        {
            ClickOnUntil(guest, "收進卡冊");
            guest.Click();
            guest.Frames(2);
        }
        string[] boxes = ["", ""];
        // The ref variable writes each text into the array itself. The messages are collected
        // first and searched afterwards, because their order is not part of the test.
        foreach (ref var box in boxes.AsSpan())
        {
            guest.Until(() => Shopping.Box != "", "a message");
            box = Shopping.Box;
            guest.Press("確定");
        }
        Assert.Contains(boxes, box => box.Contains("獲得 200,000 金幣"));
        Assert.Contains(boxes, box => box.Contains("獲得 1,000,000 金幣"));
        // Two packages of five cards make 10. The sum counts duplicates too, which the number of
        // different cards would not.
        Assert.Equal((10, true), (CardsOf(guest).Counts.Values.Sum(), Shopping.IsFree));
        guest.AssertBarShowsBalance();
        Assert.Empty(guest.Errors);
    }

    [Fact]
    public void A_card_is_revealed_after_the_great_win_that_came_with_it()
    {
        using var guest = new Guest();
        guest.SignIn();
        guest.Account.Keep(CardCollection.Kept, new CardCollection { HasHadTutorial = true });
        OpenAndClose(guest);
        guest.Enter();
        guest.Spin("mega win");
        // Handed over while the round with the great win is still running, so that the win and the
        // reveal compete for the screen.
        ReceiveCard();
        guest.Until(() => IsRevealing, "the card's reveal");
        Assert.False(Seen.GreatWin);
        guest.UntilRoundEnds();
        Assert.Empty(guest.Errors);
    }

    [Fact]
    public void The_first_book_fills_soon_and_the_album_within_reach()
    {
        // The fixed seed repeats the same draws on every run, so the limits of 36 and 200 draws do
        // not depend on chance.
        var (cards, luck) = (new CardCollection(), new Random(5));
        for (var i = 0; i < 36; i++)
            cards.Draw(luck);
        // After 36 draws book 1 pays 100,000 once and then 0, while claim 0, the whole album, is
        // still incomplete and pays 0.
        Assert.Equal([100_000, 0, 0], new[] { cards.Claim(1), cards.Claim(1), cards.Claim(0) });
        for (var i = 36; i < 200; i++)
            cards.Draw(luck);
        Assert.Equal([5_000_000, 0], new[] { cards.Claim(0), cards.Claim(0) });
    }

    [Fact]
    public void The_fake_server_writes_an_empty_album_as_complete()
    {
        var fake = new Node().Add<CollectionBook.FakeServer>();
        Assert.Equal([0, 78, 0, 1, 0, 0, 0, 0, 0, 100, 1, 0, 0], fake.GetMainData());
        fake.GetSpinCard = new("7", ECardRarity.SR, ECardState.New);
        // The text is UTF-16 with two bytes a character, so the five characters of "7,1,1" add 10
        // bytes to the five of the head.
        Assert.Equal([0, 78, 5, 0, 1, .. System.Text.Encoding.Unicode.GetBytes("7,1,1")], fake.GetSpinCardData());
    }

    /// <summary>
    /// Builds the packet with a fake server of its own and feeds it straight to the lobby's parser,
    /// so a card arrives at a moment the test chooses. It needs a lobby, hence a signed-in guest.
    /// </summary>
    private static void ReceiveCard()
    {
        var card = new Node().Add<CollectionBook.FakeServer>().GetSpinCardData();
        Guest.LobbyObject.Feature<CollectionBookPacketParser>().RecvCollectionBookPacket(ref card);
    }

    private static void OpenAndClose(Guest guest)
    {
        guest.Press("卡冊");
        // Without this wait the back event could come before the album is there to receive it.
        guest.Until(() => Seen.Text("領取大獎"), "the shelf");
        ScreenMgr.DoScreenEvent();
    }

    /// <summary>
    /// Conditions call this anew at each check, so they see cards that arrive meanwhile. It expects
    /// a kept collection; without one the callers fail on null.
    /// </summary>
    private static CardCollection CardsOf(Guest guest) => guest.Account.Recall<CardCollection>(CardCollection.Kept)!;

    /// <summary>
    /// Clicks the same spot again and again until the text shows, so the number of pages in between
    /// does not matter.
    /// </summary>
    private static void ClickOnUntil(Guest guest, string text) =>
        guest.Until(() => Seen.Text(text), text, () => guest.Click(-600, 300));
}
