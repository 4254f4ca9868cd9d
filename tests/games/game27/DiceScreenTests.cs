/*
 * Runs the dice client against Script, which stands in for the game's service, seats the guest and
 * records his requests. Tests put chips down with Place, push server packets with Hear, then
 * compare the screen, the money and the recorded requests. Control passes by frames, so a test has
 * to let some go by before it looks. Errors that the client gathers on the way fail the test in
 * Dispose.
 */
using System.Text;
using Communication;
using Engine;
using Game27;
using Games.Kit;
using House;
using Lobby;

namespace Tests.Games;

/// <summary>The real client at a table whose server says what the test wants.</summary>
public sealed class DiceScreenTests : IDisposable
{
    private const long Purse = 1_000_000;

    private readonly Script server = new();
    private readonly Guest guest;

    public DiceScreenTests()
    {
        // The service must be furnished before Enter, which connects to it. The factory hands out
        // the one Script whose Heard the tests read.
        guest = new(GameBook.Find(27)!) { Furnish = house => house.Add(ServiceId.Game(27), () => server) };
        guest.Enter();
    }

    private static Game27.Game27 Root => Scenes.Current.GetBelow<Game27.Game27>().Single();

    private static Game27Main Main => Root.m_Main;

    private static BetArea Felt => Main.m_BetArea;

    private static MyBetArea Panel => Felt.m_MyBetArea;

    public void Dispose()
    {
        // Copied before the guest is disposed, and asserted after it, so that a failure still
        // cleans up.
        string[] errors = [.. guest.Errors];
        guest.Dispose();
        Assert.Empty(errors);
    }

    [Fact]
    public void The_hint_of_higher_bets_stays_two_seconds()
    {
        Main.Run(Main.ShowBetUpHintForAMomonet());
        guest.Frames(55);
        Assert.True(Main.betValueUpHint.Active);
        guest.Frames(10);
        Assert.False(Main.betValueUpHint.Active);
    }

    [Fact]
    public void Chips_are_placed_within_the_limit_and_can_be_taken_back_and_repeated()
    {
        Place(0, 0, 0, 48);
        AssertBox("20,000");
        Place(13);
        Panel.openBetArea(1);
        Panel.onClickReset();
        Panel.onClickOk();
        // Only the chip on 13 is left, since page 1 was reset before OK.
        Assert.Equal(10_000, Felt.SelfTotalBet);

        Place(49, 49);
        guest.Press("btnConfirm");
        guest.Frames(10);
        // After the 22 come an area and four bytes of money for each bet, high byte first: 0x2710
        // is 10,000 on 13 and 0x4E20 is 20,000 on 49.
        Assert.Equal([22, 13, 0, 0, 0x27, 0x10, 49, 0, 0, 0x4E, 0x20], server.Heard[^1]);
        Assert.False(BasicInfo.BackEnabled);

        // without an answer they count as taken; 6 + 5 + 1 is big
        Hear(27);
        Assert.Equal(Purse - 30_000, BasicInfo.Money);
        // The three dice follow the 28; the last twelve bytes are the win and the new balance. The
        // win must match the bets: 20,000 on big brings 40,400, and 13 loses. The balance is taken
        // as sent, though it isn't the sum.
        Hear([28, 6, 5, 1, 0, 0, 9, .. 封包解析.數值轉byte_6(40_400), .. 封包解析.數值轉byte_6(777_777)]);
        Hear(22, 1, 3, 0, 0x17, 0xCD, 0xC0);
        Hear(26, 30);
        Assert.Equal((Game27Main.State.Showing, 0), (Main.m_nState, Felt.m_nTotalBets[3]));
        guest.Until(() => Felt.m_BalanceResult.IsShown, "the balance");
        // The throw makes 12: area 49 won with his bet, 21 won without one, and 13 lost.
        Assert.Equal(["light2", "light3", ""], ((int[])[49, 21, 13]).Select(area => Felt.m_BetUnits[area].Light.Look));
        guest.UntilRoundEnds();
        Assert.Equal(777_777, BasicInfo.Money);

        // what others bet meanwhile comes with the new round: 1,560,000
        Hear(26, 29);
        // The pile is split from the largest chip down: 1,000,000 + 500,000 + 50,000 + 10,000.
        Assert.Equal(["c5", "c4", "c2", "c1"], Felt.m_BetUnits[3].m_TotalChip.Shown.Select(chip => chip.SpriteName));
        Place(42);
        guest.Press("btnContinue");
        guest.Press("btnContinue");
        // Continue puts back the last round's 10,000 and 20,000 in place of the chip on 42, and a
        // second press adds nothing.
        Assert.Equal((30_000, 0), (Felt.SelfTotalBet, Felt.m_nSelfBets[42]));

        Panel.openBetArea(2);
        Hear(27, 200, 1, 6);
        AssertBox("尚未確認");
        // Chips that weren't confirmed when betting closed are dropped without touching the money.
        Assert.Equal((0, false, 777_777), (Felt.SelfTotalBet, Panel.isOpen, BasicInfo.Money));
    }

    [Theory]
    [InlineData(7, 0)]
    [InlineData(19, 1)]
    public void A_result_without_his_money_or_with_another_win_ends_his_stay_and_leaves_his_wallet(int length, byte win)
    {
        Place(48);
        guest.Press("btnConfirm");
        Hear(27);
        // Cut to 7 bytes, the packet ends before win and balance. At 19, its win is 1, but 12 is
        // big and his bet on small wins 0. Either way the zero balance must not reach his wallet.
        Hear(((byte[])[28, 6, 5, 1, 0, 0, 9, 0, 0, 0, 0, 0, win, 0, 0, 0, 0, 0, 0])[..length]);
        Hear(26, 30);
        Assert.Equal(2, server.Heard.Count(request => request is [34]));
        Assert.Equal(Purse - 10_000, BasicInfo.Money);
        AssertBox("重新入桌");

        Hear(120, 30);
        Hear(24, 1);
        Hear(25, 9);
        // The list named one count, so the other reads 0; packets 24 and 25, coming after he left,
        // don't bring the table back.
        Assert.Equal([30, 0], Root.m_TablePanel.Counts);
        Assert.False(Main.Node.Active);
        Guest.LobbyObject.basicInfo!.OnClickBack(null);
        guest.Until(() => XMain.instance!.IsInLobby, "the lobby after one press of the back key");
    }

    [Fact]
    public void Who_is_refused_a_seat_without_leaving_the_list_can_ask_again()
    {
        Root.sendLeaveGame();
        Hear(120, 1, 0);
        for (var seats = 2; seats <= 3; seats++)
        {
            Root.m_TablePanel.enterOneTableBySliver(0);
            // The first such request was made on entering, so the count starts at 2. Script leaves
            // this one unanswered and the test refuses it.
            guest.Until(() => server.Heard.Count(request => request is [11, 0, 1]) == seats, "the request of a seat");
            Hear(10, 326 / 256, 326 % 256);
            AssertBox("稍後再試");
        }
    }

    [Fact]
    public void A_throw_out_of_turn_joins_the_history_at_the_next_round_and_players_are_listed_once()
    {
        Hear([11, 4, .. new byte[303], .. Encoding.Unicode.GetBytes("1:甲,2:乙")]);
        Hear(27, 6, 5);
        Hear(28, 3, 3, 3);
        // The throw is held back here, and enters the history with the 26 below.
        Assert.Equal((Game27Main.State.Over, default), (Main.m_nState, Main.m_ResultList.Results[^1]));
        Hear(26, 5);
        Assert.Equal((50, new(3, 3, 3)), (Main.m_ResultList.Results.Count, Main.m_ResultList.Results[^1]));
        Assert.Equal([Message.Prompt.LastSeconds], Main.Node.GetBelow<Message>().Single().Shown);

        foreach (var (command, entry) in ((byte, string)[])[(30, "2:乙"), (30, "nameless"), (31, "1:甲"), (31, "9:丙")])
            Hear([command, .. Encoding.Unicode.GetBytes(entry)]);
        Assert.Equal(2, Main.m_PlayerList.Count);
    }

    [Fact]
    public void A_sale_makes_bets_cheaper()
    {
        guest.Account.GrantDiscount(80, 10, guest.Now);
        guest.Until(() => Main.GetBetCostValue(10_000) == 8_000, "the sale");
        Place(48);
        Assert.Equal("bu1_1_sale", Guest.FindButton("btnConfirm")!.Normal);
        guest.Press("btnConfirm");
        Hear(33, 1, 48, 0, 0, 0x27, 0x10);
        // The same confirmation again must not charge a second time.
        Hear(33, 1, 48, 0, 0, 0x27, 0x10);
        Assert.Equal(Purse - 8_000, BasicInfo.Money);
    }

    [Fact]
    public void Tall_piles_stand_side_by_side_on_the_triples_alone()
    {
        foreach (var (area, places) in ((int, float[])[])[(3, [-19, 19]), (20, [0])])
        {
            var pile = Felt.m_BetUnits[area].m_TotalChip;
            // Twelve of the largest chips make two piles on a triple but one on a total; 9,999 is
            // less than the smallest chip.
            pile.setChip(12 * 5_000_000);
            Assert.Equal(places, pile.Shown.Select(chip => chip.Node.LocalPosition.X).Distinct());
            pile.setChip(9_999);
            Assert.Empty(pile.Shown);
        }
    }

    /// <summary>
    /// Opens the page of the first area only, so a call is meant for areas of one page. An area
    /// named twice gets two chips.
    /// </summary>
    private static void Place(params int[] areas)
    {
        Panel.openBetArea(Area.All[areas[0]].Page);
        Array.ForEach(areas, Panel.clickBet);
        Panel.onClickOk();
    }

    /// <summary>
    /// Also closes the box, or the next wait for one would be met by this.
    /// </summary>
    private void AssertBox(string text)
    {
        guest.Until(() => UIMsgBox.IsShow, $"the box with '{text}'");
        Assert.Contains(Stage.Persistent.GetBelow<Label>(), label => label.Text.Contains(text));
        guest.Frames(30);
        Guest.PressOk();
        guest.Frames(30);
    }

    /// <summary>Waits until the client has had the packet.</summary>
    private void Hear(params byte[] packet)
    {
        var hasCome = false;
        GameNetworkMgr.RcvNetworkData listener = (ref heard) => hasCome |= heard.SequenceEqual(packet);
        // Listening starts before the packet is sent, so that it can't slip by unheard.
        GameNetworkMgr.OnRcvNetworkData.Add(listener);
        server.Send(packet);
        guest.Until(() => hasCome, $"packet {packet[0]}");
        GameNetworkMgr.OnRcvNetworkData.Remove(listener);
        guest.Frames(5);
    }

    /// <summary>Seats him once at an empty table that takes bets, and answers nothing else.</summary>
    private sealed class Script : HouseService
    {
        public List<byte[]> Heard { get; } = [];

        public override void Joined() => Send(120, 0, 0);

        public override void Received(byte[] payload)
        {
            // Tested before the Add below, or the first request would be counted already and get
            // no seat.
            if (Heard.Count == 0)
                Send(11, 0);
            Heard.Add(payload);
        }
    }
}
