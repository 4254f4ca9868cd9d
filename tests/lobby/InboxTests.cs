/*
 * Drives the lobby's inbox with a simulated guest and compares two sides: what the window lists
 * and what the house keeps in guest.Account. Most tests start with Open, which puts gifts into the
 * account, presses the inbox button and returns once the list has a row. They then choose or press
 * something and let the simulation run with Until, Seconds or Frames, because the house's answer
 * arrives later than the click. The static properties look up Guest.LobbyObject at each use, so
 * they need a signed-in guest and follow the lobby of the moment after a restart.
 */
using Engine;
using House;
using Lobby;
using Lobby.Inbox;

namespace Tests.Features;

public sealed class InboxTests
{
    private static InBoxPacketParse Inbox => Guest.LobbyObject.g_InBoxPacketParse;

    /// <summary>
    /// Holds gifts without the shop's offers, which are entries of totalDataList. Collected gifts
    /// drop out of it, so a loop that collects needs a copy.
    /// </summary>
    private static IReadOnlyList<ItemData> Listed => Inbox.dataFactory.Gifts;

    private static InboxBottomBarMgr Marks => Guest.LobbyObject.g_BottomBar!.inboxBottomBarMgr;

    /// <summary>The number on the button, without the advert and the shop's offers.</summary>
    private static int GiftsOnButton =>
        int.Parse(Marks.newInBoxMessageCountLabel.Text)
        - Inbox.dataFactory.adItem.GetQuantity()
        - Inbox.shopService.GetAllIninBoxProduct().Count;

    [Fact]
    public void Every_kind_of_gift_shows_what_it_is_and_takes_effect_once()
    {
        // Of the four fields, the second is shown as the place (第 3 名) and the last two as the
        // days 04/15-04/21. Title and content are both built from this one text.
        const string rank = "5,3,0415,0421";
        const string title = "單局最高贏分獎勵 04/15-04/21";
        const string content = "04/15-04/21 期間單局贏分第 3 名";
        (Gift Gift, string Shown)[] cases =
        [
            (new(EGiftIndex.FacebookShare, 1000) { Content = "words" }, "分享獎勵|送您一份小禮物|1,000"),
            (new(EGiftIndex.Mission, 200) { Content = "520160" }, "任務獎勵|完成任務的獎勵|200"),
            (new(EGiftIndex.Mission, 30) { Game = 240, Content = "201" }, "遊戲任務獎勵|旋轉 30 次|30"),
            (new(EGiftIndex.ExtraDayCoin, 4) { Detail = 2 }, "|第 2 天的加碼金幣|4"),
            (new(EGiftIndex.RankingPrize, 50_000) { Content = rank }, $"{title}|{content}|50,000"),
            (new(EGiftIndex.BetDiscount, 150) { Detail = 80, Content = rank }, $"{title}|{content}|2h"),
            (new(EGiftIndex.FreeSpinTime, 7) { Content = rank }, $"{title}|{content}|7s"),
            (new(EGiftIndex.FrameReward, 4320) { Detail = 2, Content = rank }, $"{title}|{content}|3d"),
            (new(EGiftIndex.MothersDayFoodIngredient, 3) { Detail = 102 }, "料理食材|獲得食材：番茄|3"),
        ];
        // The third part of each expected text depends on the kind: coins are grouped (1,000),
        // while durations in minutes are cut to the largest whole unit, so 150 gives 2h and 4320
        // gives 3d.
        using var guest = Open(cases.Select(known => known.Gift));
        // The cases are compared in the order they were added, so the list is first sorted by
        // idNumber, which has to grow with each added gift.
        Assert.Equal(
            cases.Select(known => known.Shown),
            Listed.OrderBy(gift => gift.idNumber).Select(gift => $"{gift.title}|{gift.infoContent}|{gift.AmountText}")
        );
        foreach (var gift in Listed.ToArray())
        {
            Inbox.OnChooseItem(gift, true);
            // Chosen again before an answer can have come; the totals below fail if the gift takes
            // effect twice.
            Inbox.OnChooseItem(gift, true);
            guest.Until(() => Listed.All(left => left.idNumber != gift.idNumber), "the gift's removal");
            guest.Frames(10);
        }
        // The coin gifts add 1,000 + 200 + 30 + 4 + 50,000 = 51,234 to the starting 1,000,000. The
        // food gift adds no coins.
        Assert.Equal((1_051_234, 7), (guest.Account.Coins.Balance, guest.Account.ExtraSpins));
        // Detail carries the rest of the effect: 2 is the frame's kind, and 80 is the percentage
        // still to pay, so a bet of 1,000 costs 800.
        Assert.Equal((2, 800L), ((int)guest.Account.Frame.Kind, guest.Account.Discount.CostOf(1000)));
        guest.AssertBarShowsBalance();
        Assert.Equal(0, GiftsOnButton);
        Assert.Empty(guest.Errors);
    }

    [Fact]
    public void Collecting_all_takes_several_pages_and_leaves_the_discount()
    {
        Gift discount = new(EGiftIndex.BetDiscount, 30) { Detail = 50, Content = "1,1,0101,0102" };
        using var guest = Open([discount, .. Enumerable.Repeat(new Gift(EGiftIndex.Festival, 100), 120)]);
        Assert.Equal(121, GiftsOnButton);
        // Single also proves that the discount is not merged: 120 gifts of 100 give one line of
        // 12,000.
        Assert.Equal(12_000, ReceiveAllManager.GetMergeItem(Listed).Single().coin);
        guest.Press("全部領取");
        guest.Press("通通收下");
        // The window is closed and the connection cut while the collecting is under way; the coins
        // must still arrive in full.
        Inbox.Window.Frame.Close();
        guest.CutLine();
        guest.Until(() => guest.Account.Coins.Balance == 1_012_000, "the coins");
        guest.AssertBarShowsBalance();
        // The discount is the one gift left of 121.
        Assert.Equal(1, GiftsOnButton);
    }

    [Theory]
    [InlineData("520192", "冒險旅程結束了，這是您還沒領的獎勵。")]
    [InlineData("520197", "")]
    public void Gifts_for_different_reasons_are_collected_under_their_title(string reason, string shown)
    {
        using var guest = Open([
            new(EGiftIndex.Other, 20_000) { Content = "520192" },
            new(EGiftIndex.Other, 10_000) { Content = reason },
        ]);
        // Gifts with the same title become one line in both cases. The line keeps its content when
        // the reasons agree and goes blank when they differ.
        var line = ReceiveAllManager.GetMergeItem(Listed).Single();
        Assert.Equal((30_000, "特別禮物", shown), (line.coin, line.title, line.infoContent));
    }

    [Fact]
    public void A_double_click_collects_one_gift_and_answers_one_box()
    {
        // At level 1 no advert or offer stands above the gifts, so the first 領取 in the list
        // belongs to a gift.
        using var guest = Open(Enumerable.Repeat(new Gift(EGiftIndex.Festival, 100), 3), level: 1);
        guest.Seconds(2);
        var words = Stage.Persistent.GetBelow<InBoxItem>().SelectMany(row => row.Node.GetBelow<Label>());
        guest.DoubleClick(words.First(word => word.Text == "領取").Node);
        guest.Seconds(3);
        // Two of three remain: the second click must not land on the row that moves up.
        Assert.Equal(2, Listed.Count);

        UIMsgBox.Show(EMessageType.NORMAL, "beneath");
        UIMsgBox.Show(EMessageType.NORMAL, "above");
        // The box shown last lies on top. The second click must not pass through to the one
        // beneath, which therefore stays open.
        guest.DoubleClick("確定");
        Assert.True(Seen.Text("beneath"));
    }

    [Fact]
    public void A_gift_that_arrives_while_the_window_is_open_joins_the_list()
    {
        using var guest = Open([new(EGiftIndex.Other, 100)]);
        guest.Seconds(2);
        guest.Account.Gifts.Add(new(EGiftIndex.Other, 200) { End = guest.Now.AddDays(7) }, guest.Now);
        // The window is not reopened here, so the new gift has to reach the list by itself.
        guest.Seconds(5);
        Assert.Equal([100, 200], Listed.Select(gift => gift.coin).Order());
    }

    [Fact]
    public void A_gift_is_marked_on_its_last_day_and_gone_after_it()
    {
        using var guest = Open([new(EGiftIndex.Other, 100)]);
        Assert.False(Marks.inboxHasExpireMessage.Active);
        // The gift ends after seven days. Being away for 145 of its 168 hours leaves 23, which is
        // within the last day.
        guest.Restart(away: TimeSpan.FromHours(6 * 24 + 1));
        guest.Until(() => Marks.inboxHasExpireMessage.Active, "the mark");
        guest.Press("信箱");
        guest.Until(() => Listed.Count == 1, "the gift");
        // Kept so that it can still be chosen after it has run out. The number on the button falls
        // to 0 first, and the late choice then removes the row without paying.
        var gift = Listed[0];
        guest.Now += TimeSpan.FromDays(1);
        guest.Until(() => GiftsOnButton == 0, "the new count");
        Inbox.OnChooseItem(gift, true);
        guest.Until(() => Listed.Count == 0, "its removal");
        guest.AssertBarShowsBalance();
        Assert.Equal(1_000_000, BasicInfo.Money);
    }

    [Fact]
    public void A_gift_that_was_refused_at_the_ceiling_or_taken_as_the_window_closed_is_not_left_waiting()
    {
        // With the starting 1,000,000 this would make 1,000,000,000,000, one coin above the
        // highest balance the test expects, 999,999,999,999. Charging one coin below makes it fit
        // exactly.
        using var guest = Open([new(EGiftIndex.Other, 999_999_000_000)]);
        Inbox.OnChooseItem(Listed[0], true);
        guest.Press("確定");
        Assert.True(guest.Account.Coins.TryCharge(1));
        guest.Until(() => BasicInfo.Money == 999_999, "room for the gift");
        Inbox.OnChooseItem(Listed[0], true);
        // Closed before the answer comes, which must still pay the gift and leave nothing in
        // itemsToRemove.
        Inbox.Window.Frame.Close();
        guest.Until(() => guest.Account.Coins.Balance == 999_999_999_999, "the gift");
        guest.AssertBarShowsBalance();
        Assert.Empty(Inbox.dataFactory.itemsToRemove);
    }

    [Fact]
    public void An_advert_pays_once_an_hour_and_an_offer_can_be_sent_away()
    {
        using var guest = Open([]);
        guest.Press("觀看");
        guest.Press("收下");
        guest.AssertBarShowsBalance();
        // Asks once more without the window. The balance must stay at 1,005,000, one payment of
        // 5,000.
        XMain.instance!.send([0, 254, 100, 2]);
        guest.Seconds(1);
        Assert.Equal((1_005_000, 0), (guest.Account.Coins.Balance, Inbox.dataFactory.adItem.GetQuantity()));
        var entries = Inbox.dataFactory.totalDataList.Count;
        Inbox.OnChooseItem(Inbox.dataFactory.totalDataList.OfType<ShopItemData>().First(), false);
        guest.Until(() => Inbox.dataFactory.totalDataList.Count == entries - 1, "the shorter list");
        Assert.Empty(guest.Errors);
    }

    [Fact]
    public void The_fake_server_hands_on_typed_bytes_and_nothing_of_a_wrong_text()
    {
        using var guest = new Guest();
        guest.SignIn();
        Inbox.OpenInBox();
        guest.Seconds(2);
        var fake = Scenes.Current.AddNode("Fake").Add<InBoxFakeServer>(server => server.UseFakeData = true);
        fake.Register(Inbox);
        // One text has a number too large for a byte and one has a letter. Both must end in a
        // FormatException, even the 256, and no line may be logged on the way.
        foreach (var wrong in (string[])["0,0,0,0,0,256", "0,0,x,0,0,0", ""])
            Assert.Empty(Heard.LinesOf(() => Assert.Throws<FormatException>(() => Send(wrong))));
        // Blanks after the commas are accepted.
        Assert.Contains("InboxFakeServer:收到廣告封包", Heard.LinesOf(() => Send("0, 0, 0, 0, 0, 0")));

        void Send(string bytes)
        {
            fake.byteText = bytes;
            // "all collected", after which the inbox asks anew
            fake.SendPacket([0, 254, 38]);
        }
    }

    /// <param name="level">Adverts and offers, which stand above the gifts, are kept from beginners.</param>
    private static Guest Open(IEnumerable<Gift> gifts, int level = 3)
    {
        // Prepare is set while the house is furnished, before SignIn, so the account has its level
        // when the lobby first asks for adverts and offers.
        var guest = new Guest { Furnish = house => house.Accounts.Prepare = account => account.Level = level };
        guest.SignIn();
        foreach (var gift in gifts)
            guest.Account.Gifts.Add(gift with { End = guest.Now.AddDays(7) }, guest.Now);
        guest.Seconds(1);
        guest.Press("信箱");
        // Waits for any row, be it a gift, an advert or an offer. A call without gifts therefore
        // needs a level that brings the others, as the default does.
        guest.Until(() => Stage.Persistent.GetBelow<InBoxItem>().Any(), "the list");
        return guest;
    }
}
