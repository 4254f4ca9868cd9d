/*
 * Plays the scratch card client as a Guest against Script, a server that records what it hears and
 * says what a test tells it. A purchase takes two steps in this order: Buy sends the order, then
 * Answer delivers the card and waits until it can be rubbed. Rub, or the button that uncovers
 * everything, brings the result. BasicInfo.Money is what the player sees, and it lags behind the
 * final money in the packet. Dispose fails a test whose guest met an error.
 */
using System.Numerics;
using Communication;
using Engine;
using Game79;
using Games.Kit;
using House;
using Lobby;
using Public;

namespace Tests.Games;

/// <summary>The real client at a stand whose server says what the test wants.</summary>
public sealed class ScratchPageTests : IDisposable
{
    private const long Purse = 1_000_000;

    /// <summary>A card of one small game, whose price is 1,000.</summary>
    private const byte Clover = 1;

    private readonly Script server = new();
    private readonly Guest guest;

    public ScratchPageTests()
    {
        guest = new(GameBook.Find(79)!) { Furnish = house => house.Add(ServiceId.Game(79), () => server) };
        guest.Enter();
    }

    private static ScratchPage Page => Find<ScratchPage>();

    private static SelectCardPage Shop => Find<SelectCardPage>();

    public void Dispose()
    {
        // The errors are copied before the guest is disposed of and checked after it, so that a
        // failing check leaves no guest behind.
        string[] errors = [.. guest.Errors];
        guest.Dispose();
        Assert.Empty(errors);
    }

    [Fact]
    public void The_stand_has_the_cards_on_sale_in_the_order_of_the_table()
    {
        // the server also offers one that nobody knows
        Assert.Equal([1, 3, 8], Shop.Goods.Select(item => item.Card.iServerTypeNum));
        // Card 3 costs 5,000, so a purse one short of that leaves card 1 as the one to buy.
        BasicInfo.Money = 4_999;
        var buttons = Shop.Node.GetBelow<Button>(inactiveToo: true).Where(button => button.Node.Name == "Buy");
        Assert.Equal([true, false, false], buttons.Select(button => button.Interactable));
    }

    [Fact]
    public void A_card_is_rubbed_free_shown_and_bought_again()
    {
        Buy();
        Buy();
        // The second Buy sends nothing while the first is unanswered. The order carries the price
        // in hundreds, 10 for 1,000, in four bytes.
        Assert.Equal([20, 0, 0, 0, 10, 0, Clover, 1], Assert.Single(server.Heard));
        Answer(win: 5);
        Assert.Equal((Purse - 1000, false), (BasicInfo.Money, BasicInfo.BackEnabled));

        // two thirds are not enough, however long the player waits
        Rub(0, 0.7f);
        guest.Seconds(2);
        Assert.NotNull(Guest.FindButton("全部刮開"));
        Rub(0.7f, 1);
        guest.Seconds(1.2);
        Assert.Null(Guest.FindButton("全部刮開"));
        // The foil is gone, but the win is not yet in the purse; the 777,777 of the packet appears
        // when play has ended.
        Assert.Equal(Purse - 1000, BasicInfo.Money);
        guest.Until(() => !Page.IsPlaying, "the result");
        Assert.Equal(777_777, BasicInfo.Money);

        guest.Press("再買一張");
        guest.Frames(10);
        Assert.Equal(2, server.Heard.Count);
        Answer(win: 0);
        // The place is kept now, because the button can't be found any more when the tap at its
        // place follows.
        var place = Guest.FindButton("全部刮開")!.Node.Position;
        guest.Press("全部刮開");
        // the next card is on sale when he has seen that this one has lost, and not for who taps on at the same place
        guest.Frames(20);
        Assert.Null(Guest.FindButton("再買一張"));
        guest.Until(() => !Page.IsPlaying, "the result");
        Input.InjectClick(new(place.X, place.Y));
        guest.Frames(10);
        Assert.Equal(2, server.Heard.Count);
        // the relief comes to him whose coins are gone, if he may leave
        Assert.True(BasicInfo.BackEnabled);
        guest.Press("返回");
        guest.Frames(10);
        Assert.Equal([21], server.Heard[^1]);
        Assert.True(Shop.Node.Active);

        // the back key leads to the stand, too, and from there to the hall
        Buy();
        Answer(win: 0);
        guest.Press("全部刮開");
        guest.Until(() => !Page.IsPlaying, "the result");
        ScreenMgr.DoScreenEvent();
        guest.Frames(10);
        Assert.True(Shop.Node.Active);
        ScreenMgr.DoScreenEvent();
        guest.Until(() => XMain.instance!.IsInLobby, "the hall");
    }

    [Fact]
    public void During_a_discount_a_card_costs_what_its_sign_says()
    {
        guest.Account.GrantDiscount(80, 30, guest.Now);
        guest.Until(() => Shop.Node.GetBelow<Label>().Any(label => label.Text == "$800"), "the lower price");
        BasicInfo.Money = 800;
        Assert.Contains(Shop.Node.GetBelow<Button>(), button => button is { Node.Name: "Buy", Interactable: true });
        Buy();
        Answer(win: 0);
        // The final money of the packet is not shown while the card is in play, so 800 less the
        // lower price leaves 0.
        Assert.Equal(0, BasicInfo.Money);
    }

    [Fact]
    public void A_great_win_is_celebrated_and_reported()
    {
        Buy();
        Answer(win: 60);
        guest.Press("全部刮開");
        guest.Frames(110);
        Assert.Equal(ASuperWinControl.EWinType.MegaWin, Find<SuperWinControl>().nowWinType);
        // The page still counts as playing during the celebration; the report, 23, is looked for
        // after its end.
        Assert.True(Page.IsPlaying);
        guest.Until(() => !Page.IsPlaying, "the end of the celebration");
        guest.Frames(10);
        Assert.Equal([23], server.Heard[^1]);
    }

    [Fact]
    public void A_refused_card_costs_nothing_and_leads_back_to_the_lobby()
    {
        Buy();
        server.Say(20, 0);
        guest.Until(() => UIMsgBox.IsShow, "the refusal");
        Assert.Equal(Purse, BasicInfo.Money);
        Guest.PressOk();
        guest.Until(() => XMain.instance!.IsInLobby && !XMain.instance.loadingMgr.IsLoading, "the lobby");
    }

    /// <summary>
    /// Inactive nodes are searched too, since the shop is hidden while a card is open; Single fails
    /// on none or several.
    /// </summary>
    private static T Find<T>()
        where T : Component => Scenes.Current.GetBelow<T>(inactiveToo: true).Single();

    private void Buy()
    {
        Find<Game79Main>().buyCard(Shop.Goods[0].Card);
        guest.Frames(10);
    }

    /// <param name="win">Times the price; the first of five cells has it.</param>
    private void Answer(int win)
    {
        // Amounts are hundredths of the price, so 100 * win is win times the price: 5 gives 500,
        // which is 5,000. The other cells have the same amount but no winning flag.
        byte[] cells =
        [
            .. Enumerable
                .Range(0, 5)
                .SelectMany(i => (byte[])[i == 0 && win > 0 ? (byte)1 : (byte)0, .. 封包解析.數值轉byte_4(100 * win)]),
        ];
        server.Say(
            CardResult.Write(
                777_777,
                win * 1000,
                [
                    [2, 5, .. cells],
                ]
            )
        );
        guest.Until(() => Page.IsPlaying, "the card");
        // it has sprung up
        guest.Frames(15);
    }

    /// <summary>Strokes from top to bottom, between two shares of the foil's width.</summary>
    private void Rub(float from, float to)
    {
        var foil = Scenes.Current.GetBelow<RubbedSprite>().Single();
        for (var x = from + 0.01f; x < to; x += 0.03f)
        {
            // The pointer moves to the top before the button goes down, so that no stroke runs
            // across from the end of the last one.
            Input.InjectPointer(At(x, 0.98f));
            Input.InjectButton(true);
            guest.Frames(2);
            for (var y = 0.9f; y > 0; y -= 0.1f)
            {
                Input.InjectPointer(At(x, y));
                guest.Frames(1);
            }
            Input.InjectButton(false);
            guest.Frames(1);
        }

        Vector2 At(float x, float y)
        {
            var place = foil.Node.ToWorld(new(foil.LocalRect.At(x, y), 0));
            return new(place.X, place.Y);
        }
    }

    private sealed class Script : HouseService
    {
        public List<byte[]> Heard { get; } = [];

        public void Say(params byte[] packet) => Send(packet);

        /// <summary>
        /// After 111 and a count of 4 come four entries of six bytes, each led by a card number in
        /// two bytes: 8, 3, 99 and 1, neither sorted nor all known to the client.
        /// </summary>
        public override void Joined() =>
            Send(111, 0, 4, 0, 8, 0, 0, 0, 0, 0, 3, 0, 0, 0, 0, 0, 99, 0, 0, 0, 0, 0, 1, 0, 0, 0, 0);

        public override void Received(byte[] payload) => Heard.Add(payload);
    }
}
