/*
 * Pins the byte layout of the event messages and what the parsers make of them. Expected bytes are
 * spelled out as numbers, because a mistake in a writer used on both sides would cancel itself
 * out. The fake servers keep state between requests: they answer through a delegate that stores
 * the latest reply, so the order of the requests is part of each test.
 */
using Communication;
using Lobby;
using Lobby.DragonGatePoker;
using Lobby.GiftSets;
using Lobby.Scratch;
using Cooking = Lobby.MothersDay;

namespace Tests.Client;

/// <summary>The bytes of the collecting events, written out by hand: house and client share their writers.</summary>
public sealed class CollectingRepliesTests
{
    [Fact]
    public void The_fake_scratch_server_fills_a_hand_of_five_and_deals_cards_by_the_total()
    {
        byte[] last = [];
        var fake = new FakeServer(EActivity.LuckyIrish, reply => last = reply.ToByteArray());
        Assert.Equal([0, 147, 9, 1, 0, 0, 0, 0], Ask(1));
        // Five requests bring the progress byte to 100, and the sixth turns it into a card and
        // starts again at 0. After 46 in all, the hand is full at five and the progress waits at
        // 100.
        Assert.Equal([0, 147, 9, 1, 0, 0, 100, 0], Ask(4, times: 5));
        Assert.Equal([0, 147, 9, 1, 1, 1, 0, 0], Ask(4));
        Assert.Equal([0, 147, 9, 1, 5, 5, 100, 0], Ask(4, times: 40));
        Assert.Equal(56, Ask(2).Length);
        // The amounts are high byte first: 0x030d40 is 200,000 and 0x2710 is 10,000.
        Assert.Equal([0, 1, 0, 0, 0, 0x03, 0x0d, 0x40, 0, 0x27, 0x10, 5], last[4..16]);
        Assert.Equal([0, 147, 9, 3, 4], Ask(3));

        // Sends the same request several times and returns the last reply, so the replies in
        // between go unchecked.
        byte[] Ask(byte action, int times = 1)
        {
            while (times-- > 0)
                fake.Receive([0, 147, 9, action]);
            return last;
        }
    }

    [Fact]
    public void National_day_has_a_longer_state_and_shows_prizes_before_their_multiplier()
    {
        var state = DataFactory.parseToMainPageViewData(new([0, 0, 0, 25, 3, 100, 2, 5]), EActivity.NationalDay);
        Assert.Equal(new(21, 3, 100, 2) { nowSelectCardsNumber = 19, nowMagnitude = 5 }, state);
        var bytes = ScratchMessages
            .Card(EActivity.NationalDay, new(1, 4, 10_000, Magnitude: 2), 3, 100_000)
            .ToByteArray();
        var card = DataFactory.parseToScratchCardData(new(bytes, 4), EActivity.NationalDay);
        Assert.Equal([2, 6, 7], card.cardIcons.Index().Where(cell => cell.Item.isHit).Select(cell => cell.Index));
        // The cell and showScore keep the bare prize of 10,000, while actualWin holds three times
        // as much, 30,000, for Magnitude 2.
        Assert.Equal((10_000, 10_000, 30_000), (card.cardIcons[2].money, card.showScore, card.actualWin));
        Assert.Equal(100_000, card.averageBet);
    }

    [Fact]
    public void The_fake_kitchen_starts_with_the_first_dish_and_cooks_below_zero()
    {
        byte[] page = [];
        var fake = new Cooking.FakeServer(reply => page = reply.ToByteArray());
        fake.Receive([0, 147, 11, 1, 0]);
        // 0x03e9 is dish 1001, 0x017d7840 is 25,000,000 and 0x13d620 is 1,300,000.
        Assert.Equal(
            [0, 147, 11, 1, 0, 0, 0, 0, 0x01, 0x7d, 0x78, 0x40, 0x03, 0xe9, 0, 0, 0, 0, 0x13, 0xd6, 0x20],
            page[..21]
        );
        Assert.Equal([16, 101, 2, 102, 2, 103, 1, 104, 1, 105, 0], page[102..113]);
        fake.Receive([0, 147, 11, 1, 2, 0x03, 0xea]);
        fake.Receive([0, 147, 11, 1, 0]);
        // Byte 112 is the amount that follows 105. It stood at 0, and cooking 1002 takes it to -2,
        // which a single byte shows as 254.
        Assert.Equal((135, 1, 254), (page.Length, page[23], page[112]));
    }

    [Fact]
    public void A_dish_is_announced_when_it_becomes_cookable_and_not_again()
    {
        var factory = new Cooking.DataFactory();
        int[][] replies =
        [
            [1001],
            [1001, 2001],
            [1001, 2001],
            [2001],
            [],
            [3001, 3002],
        ];
        // The factory remembers dishes from reply to reply, so the order matters. A repeated,
        // shrunken or empty list announces nothing, and of two new dishes 3002 is named.
        Assert.Equal([1001, 2001, null, null, null, 3002], replies.Select(NewDish).ToArray());

        int? NewDish(int[] dishes) =>
            factory
                .ParseCookableDishesData(new([(byte)dishes.Length, .. dishes.SelectMany(封包解析.數值轉byte_2)]), false)
                .newDish;
    }

    [Fact]
    public void The_gate_and_the_gifts_write_their_fields_in_order()
    {
        // 258 is 1 * 256 + 2 and must appear as 1, 2, so a swapped byte order would be noticed.
        var outcome = new GateOutcome(GateResult.Pair, 258, 3, 4, 5);
        Assert.Equal(
            [0, 147, 6, 1, 0, 13, 5, 0, 0, 1, 2, 0, 0, 0, 0, 0, 3, 4, 5, 1],
            GateMessages.SideCards(0, 13, outcome, true).ToByteArray()
        );
        // 2000 is written as 7, 208, since 7 * 256 + 208 = 2000.
        Assert.Equal(
            [0, 147, 6, 0, 0, 7, 208, 20, 1, 50, 0],
            GateMessages.Initial(2000, 20, 1, 50, false).ToByteArray()
        );
        Assert.Equal(new CardFace(2, Suit.Diamonds), new PokerData(27).Face);
        Assert.Equal(
            [0, 147, 7, 0, 2, 100, 1, 1, 8, 0, 1, 0],
            GiftMessages.Ready(EActivity.Christmas, 2, 1, [(8, 256)]).ToByteArray()
        );
        // Below a thousand the number stays as it is; above, K and M are used, with a decimal just
        // where one is needed.
        Assert.Equal(["999", "1.5K", "2M"], ((int[])[999, 1500, 2_000_000]).Select(GiftSkin.Easter.Write));
    }
}
