/*
 * Plays baccarat with the client's own scene against a house in the same process. The constructor
 * enters the game, and `Guest` then runs frames or lets time pass, so a test can follow a round,
 * fall behind it or leave the table. What other players do comes from packets given straight to
 * `GameCenter` through `Hear`, or from a second client. `Place` lays chips without confirming
 * them; a bet counts for the house after `onClickBet`. One unit is 50,000.
 */
using Engine;
using Game43;
using Games.Kit;
using House;
using Lobby;
using Tests.House;
using static Game43.EBaccaratCommand;

namespace Tests.Games;

/// <summary>The real client at the house's table.</summary>
public sealed class BaccaratTableTests : IDisposable
{
    private readonly Guest guest = new(GameBook.Find(43)!);

    public BaccaratTableTests() => guest.Enter();

    private static GameCenter Center => Scenes.Current.GetBelow<GameCenter>().Single();

    private static GamePanel Table => Center.gamePanel;

    private static BetArea Bets => Table.betArea;

    /// <summary>
    /// The errors are checked after the guest is disposed, so those raised while closing count too.
    /// A test that provokes errors has to remove them from the list itself.
    /// </summary>
    public void Dispose()
    {
        guest.Dispose();
        Assert.Empty(guest.Errors);
    }

    [Fact]
    public void Each_area_of_anothers_bet_is_counted_once_and_never_in_the_next_round()
    {
        // A separate instance with its own callback, so that `counted` holds nothing but the bets
        // made here.
        var others = Table.Node.AddNode("Others").Add<OtherPlayerChipMag>(it => it.targetPos = Bets.Fields);
        List<(int Area, int Units)> counted = [];
        others.play();
        Bet(23, 0, 2, 0, 0);
        Bet(0, 7, 0, 0, 0);
        guest.Frames(9);
        // Two wait after 9 frames and one after 11: the queue is emptied step by step, not at
        // once.
        Assert.Equal(2, others.Waiting);
        guest.Frames(2);
        Assert.Equal(1, others.Waiting);
        guest.Frames(120);
        // Areas with zero units are not reported, and the others come once with their whole
        // number.
        Assert.Equal([(0, 23), (1, 7), (2, 2)], counted.Order());

        // one is in the air when the countdown ends, and one comes between that and the result
        counted.Clear();
        Bet(1, 0, 0, 0, 0);
        // An empty queue means that the chips have left, not that they have been counted. `stop`
        // must therefore drop the one in flight as well as the one added after it.
        guest.Until(() => others.Waiting == 0, "the flight");
        others.stop();
        Bet(5, 0, 0, 0, 0);
        others.stop();
        others.play();
        guest.Frames(120);
        Assert.Empty(counted);

        void Bet(params int[] units) => others.addData("Other", units, (area, count) => counted.Add((area, count)));
    }

    [Fact]
    public void The_name_that_comes_with_anothers_chips_never_lies_on_a_sum()
    {
        var others = Table.otherPlayerChipMag;
        BetChips[] bets = [.. Bets.Fields.SelectMany(field => new[] { field.Others, field.Self })];
        others.play();
        for (var bet = 0; bet < 20; bet++)
            others.addData("Other", [1, 1, 1, 1, 1], (_, _) => { });
        var names = 0;
        for (var frame = 0; frame < 400; frame++)
        {
            // Set again in each frame, so that all the sums stay visible and a name has no free
            // place by accident.
            Array.ForEach(bets, bet => bet.setLabel(5));
            guest.Frames(1);
            foreach (var name in others.Node.GetBelow<Sprite>().Where(it => it.SpriteName == "money1" && it.Alpha > 0))
            {
                names++;
                Assert.DoesNotContain(
                    bets,
                    bet => bet.goLabel.Node.Active && AreaOf(bet.goLabel).Overlaps(AreaOf(name))
                );
            }
        }
        // Without this the test would pass if no name were ever shown. A name counts once for each
        // frame in which it is visible.
        Assert.True(names > 1000, $"{names} names");

        static Rect AreaOf(Widget widget) =>
            Rect.Around(
                new(widget.Node.Position.X, widget.Node.Position.Y),
                widget.Node.LocalScale.X * new System.Numerics.Vector2(widget.Width, widget.Height)
            );
    }

    [Fact]
    public void Chips_keep_to_the_limits_and_to_one_side_and_cost_nothing_unconfirmed()
    {
        Place(2, Area.Player, Area.Player, Area.Banker);
        AssertMessage("不能同時押莊家和閒家");
        Place(2, Area.Player);
        // Chip 2 is worth two units. Two of them make 200,000, and a third would pass the limit of
        // 250,000; neither it nor the chip on the banker is kept.
        Assert.Equal([0, 4, 0, 0, 0], Bets.curBets);
        AssertMessage("250,000");
        Assert.Equal(["chip_s2", "chip_s2"], Bets.Fields[Area.Player].Self.Drawn);

        // The chips were never confirmed, so the result clears them and the money stays as it was.
        guest.Until(() => Table.isUnderFlow, "the result");
        AssertMessage("沒有成立");
        Assert.Equal([0, 0, 0, 0, 0], Bets.curBets);
        guest.AssertMoney("no bet");

        guest.Account.Level = 3;
        Place(4, Area.Player);
        AssertMessage("750,000");
        // Sent past the client's own checks: the house itself must refuse banker and player
        // together and keep no stake.
        Center.Send(Bet, 1, 1, 0, 0, 0);
        AssertMessage("沒有成立");
        Assert.Empty(guest.Account.TableStakes);
    }

    [Fact]
    public void Auto_play_repeats_the_bet_in_step_with_the_house_and_ends_when_the_money_does()
    {
        guest.Account.Coins.Pay(10_000_000);
        guest.Spin();
        Table.controller.onClickBetAuto();
        for (var round = 1; round <= 3; round++)
        {
            guest.Until(() => Table.isUnderFlow, "the result");
            Assert.Equal([1, 0, 1, 1, 1], Table.betMoneyTemp.Own);
            // The length of the show depends on the cards, so the expected wait is worked out from
            // this coup, at 30 frames a second.
            var (shown, longest) = (Time.Now, Pace.InUse.FramesOf(Table.Coup) / 30.0);
            guest.Until(() => !Table.isUnderFlow, "the end of the show");
            guest.AssertMoney($"round {round}");

            // the house waits as long as this show can take, and no longer
            guest.Until(() => Table.stepFlag == Step.NewRound, "the next round");
            Assert.InRange(Time.Now - shown, longest - 0.5, longest + 0.5);
            Assert.False(BasicInfo.BackEnabled);
        }
        // Only the client's figure is lowered. The repeated bet is four units, 200,000, so auto
        // play has to stop, and the way back opens again.
        BasicInfo.Money = 1000;
        guest.Until(() => Guest.LobbyObject.IsShowingBankrupt, "the offer of coins");
        Assert.Equal((false, true, false), (Table.controller.m_bAutoMode, BasicInfo.BackEnabled, Table.HasStake));
    }

    [Fact]
    public void A_refused_seat_leads_back_to_the_list_whose_second_table_takes_bills_and_no_commission()
    {
        var (coins, bills) = (guest.Account.Coins.Balance, guest.Account.Bills.Balance);
        StandUp();
        // The list closes at once, before the house has answered, and comes back with the refusal.
        Center.tablePanel.onClickSliverTable(3);
        Assert.False(Center.tablePanel.Node.Active);
        AssertMessage("無法加入");
        Assert.True(Center.tablePanel.Node.Active);

        Center.tablePanel.onClickGoldTable(2);
        guest.Frames(10);
        guest.Deal = "banker";
        Place(1, Area.Banker);
        Table.controller.onClickBet();
        guest.Frames(10);
        Assert.Equal(bills - 50_000, BasicInfo.Money);
        guest.UntilRoundEnds();
        // One unit on the winning banker brings 50,000 net; at a table with commission it would be
        // 47,500.
        Assert.Equal((bills + 50_000, bills + 50_000), (BasicInfo.Money, guest.Account.Bills.Balance));
        Assert.True(guest.Account.Coins.Balance >= coins);

        // One short of a unit. The message has to name bills, the money of this table, and not
        // coins.
        BasicInfo.Money = 49_999;
        Guest.LobbyObject.TellShortOfMoney();
        Place(1, Area.Banker);
        guest.Frames(30);
        Assert.DoesNotContain(Stage.Persistent.GetBelow<Label>(), label => label.Text.Contains("金幣不"));
        AssertMessage("鈔票不夠");
    }

    [Fact]
    public void A_discount_is_one_percent_at_the_table_for_client_and_house_and_whole_again_in_the_hall()
    {
        guest.Account.GrantDiscount(50, 60, guest.Now);
        Place(1, Area.Banker);
        Table.controller.onClickBet();
        guest.Until(() => Table.isBet, "the bet");
        // One percent off 50,000 leaves 49,500, and client and house must come to the same sum.
        // The granted 50 percent applies again after leaving.
        Assert.Equal((49_500, 49_500), (1_000_000 - BasicInfo.Money, 1_000_000 - guest.Account.Coins.Balance));
        guest.UntilRoundEnds();
        Center.ExitGame();
        guest.Until(() => Guest.LobbyObject.Discount.BetCostRatio == 0.5f, "the whole discount");
    }

    [Fact]
    public void Others_bets_count_in_the_tables_unit_and_an_own_bet_is_charged_once()
    {
        // The name is sent as UTF-16 with the low byte first, so `Z` is followed by a zero.
        Hear(PlayerIn, 200, 0, 0, 7, (byte)'Z', 0);
        Hear(BetStatus, 200, 23, 0, 0, 0, 1);
        Assert.Contains(["Z", "1,150,000", "", "", "", "50,000"], Table.lists.betPanel.Rows);

        var before = BasicInfo.Money;
        // The guest's own bet is announced by two commands. Both arrive here, and just one may
        // take the 100,000.
        Hear(BetStatus, Table.seats.playerCode, 2, 0, 0, 0, 0);
        Hear(BetStatusSelf, Table.seats.playerCode, 2, 0, 0, 0, 0);
        Assert.Equal(before - 100_000, BasicInfo.Money);

        // on an empty table, the pile tells what lay there when he sat down
        Hear(NormalStep, Step.Shuffle);
        Hear(InitBet, 200, 23, 0, 0, 0, 0);
        Assert.Equal("1,150,000", Bets.Fields[Area.Banker].Others.goLabel.Node.GetBelow<Label>().Single().Text);

        // packets that end too soon change nothing
        foreach (
            var command in (byte[])[LoginTableSuccess, BetStatus, InitBet, PlayerIn, PlayerOut, ForceUpdate, CountDown]
        )
            Hear(command);
        // A result needs six card codes; with three, the show must not start.
        Hear(NormalStep, Step.Result, 1, 2, 3);
        Assert.False(Table.isUnderFlow);
    }

    [Fact]
    public void Two_players_see_each_other_s_bets_and_are_paid_by_the_same_cards()
    {
        // A second account in the same house, driven by the same clock as the scene.
        var (account, other) = (guest.Account, new Client(Stage.Clock, $"127.0.0.1:{guest.House.Port}"));
        Both(() => other.Stands);
        var (his, hisAccount) = (other.Join(ServiceId.Game(43)), guest.House.Accounts.All.Single(it => it != account));
        his.Offer(LoginTable, 1, 1);
        Both(() => Table.m_bCanBet && his.Received.Exists(packet => packet[0] == LoginTableSuccess));
        guest.Deal = "banker";
        his.Offer(Bet, 0, 3, 1, 0, 0);
        string[] hisRow = [hisAccount.Name, "", "150,000", "50,000", "", ""];
        Both(() => Table.lists.betPanel.Rows.Any(hisRow.SequenceEqual));
        Place(2, Area.Banker);
        Table.controller.onClickBet();
        Both(() => Table.isUnderFlow && his.Received.Exists(packet => packet is [NormalStep, Step.Result, ..]));

        // The guest's two units on the banker reach the other player under the guest's seat code.
        Assert.Contains([BetStatus, Table.seats.playerCode, 2, 0, 0, 0, 0], his.Received);
        Assert.Equal(Table.Coup.Codes, his.Received.Single(packet => packet is [NormalStep, Step.Result, ..])[2..8]);
        // Both began with 1,000,000. The guest wins 100,000 less five percent; the other loses
        // three units on the player and one on the tie.
        Assert.Equal((1_095_000, 800_000), (account.Coins.Balance, hisAccount.Coins.Balance));
        his.Offer(LogoutTable, 0);
        Both(() => Table.seats.playerInfos.Values.All(player => player.cName != hisAccount.Name));
        other.Dispose();

        void Both(Func<bool> done) =>
            guest.Until(
                () =>
                {
                    // The second client moves only when it is stepped here. A plain `Until` would
                    // leave its packets unsent and unread.
                    other.Step();
                    return done();
                },
                "what the other player does"
            );
    }

    [Fact]
    public void An_open_list_of_a_full_table_shows_a_new_bet_in_the_rows_that_it_has()
    {
        // Seats are filled until none is free. The code is also the low byte of the name, which
        // gives these players different names.
        for (byte code = 101; Table.seats.playerInfos.Count < HouseTable.Seats; code++)
            Hear(PlayerIn, code, 0, 0, 7, code, 0x4E);
        var sheet = Table.lists.betPanel;
        sheet.Node.Active = true;
        guest.Frames(1);
        // Taken before the bet: the sum must turn up in a label that already exists, so new rows
        // would not satisfy the test.
        Label[] before = [.. sheet.Node.GetBelow<Label>()];
        Hear(BetStatus, 101, 199, 0, 0, 0, 0);
        guest.Frames(1);
        Assert.Single(before, label => label.Text == "9,950,000");
    }

    [Fact]
    public void The_summary_tells_what_comes_back_after_a_tie_and_in_a_new_shoe_whose_shuffle_was_missed()
    {
        // fewer than 52 are shuffled, and a round takes six at most
        while (Table.remainCardNumber is < 52 or > 57)
        {
            StandUp();
            guest.Wait(TimeSpan.FromSeconds(Table.remainCardNumber > 90 ? 100 : 20));
            Center.tablePanel.onClickSliverTable(1);
            guest.Frames(10);
        }
        AssertSummary();
        // his window is held, and the house goes on
        guest.Wait(TimeSpan.FromSeconds(7));
        guest.Until(() => Table.m_bCanBet, "the new shoe");
        Assert.Equal((Shoe.Size, 0), (Table.remainCardNumber, Beads()));
        AssertSummary();

        void AssertSummary()
        {
            guest.Deal = "tie";
            Place(1, Area.Banker, Area.Tie);
            Table.controller.onClickBet();
            guest.Until(() => Table.isBet, "the bet");
            // Read after the stake has been taken, so the difference is all that comes back,
            // including the banker's stake that a tie returns.
            var charged = guest.Account.Coins.Balance;
            // The query runs anew at each use and includes hidden labels, because the summary is
            // not yet shown. The total stands behind the heading and one column per area.
            var row = Table.Node.GetBelow<Label>(inactiveToo: true).SkipWhile(label => label.Text != "派彩");
            guest.Until(() => row.First().Node.ActiveInTree, "the summary");
            Assert.Equal($"{guest.Account.Coins.Balance - charged:N0}", row.ElementAt(1 + Area.Count).Text);
        }
    }

    [Fact]
    public void Who_sits_down_during_a_show_waits_and_is_not_told_its_result()
    {
        guest.Until(() => Table.isUnderFlow, "the result");
        var hands = Beads();
        StandUp();
        Center.tablePanel.onClickSliverTable(1);
        guest.Frames(10);
        Assert.True(Table.isCutIn && Table.hints.wordWaitNextGame.Active);
        // The hand whose show is under way must not appear on the road yet; it is there once
        // betting opens.
        Assert.Equal(hands, Beads());
        // nobody else follows the show, so the house ends it soon
        guest.Frames(150);
        Assert.True(Table.m_bCanBet);
        Assert.Equal(hands + 1, Beads());

        // an hour later the shoe has been changed, and the roads are those of the new one
        StandUp();
        guest.Wait(TimeSpan.FromHours(1));
        guest.Frames(60);
        Center.tablePanel.onClickSliverTable(1);
        guest.Until(() => Center.stage == GameCenter.Stage.GameInside && Table.m_bCanBet, "betting");
        guest.Frames(5);
        // A hand takes four to six cards, so the cards gone from the shoe limit the number of
        // beads. Hands left over from the old shoe would break the range.
        Assert.InRange(Shoe.Size - Table.remainCardNumber, 4 * Beads(), 6 * Beads());
    }

    [Fact]
    public void Coins_that_a_mere_onlooker_gets_stay_in_the_bar_when_he_stands_up()
    {
        guest.Until(() => Table.isUnderFlow, "the result");
        guest.Until(() => Table.m_bCanBet, "betting");
        // By now a whole show has passed without a bet from this guest, so the rise below can only
        // be the envelope.
        var before = BasicInfo.Money;
        XMain.instance!.send([0, 20, 2]); // an envelope
        guest.Until(() => BasicInfo.Money > before, "its coins");
        StandUp();
        guest.AssertMoney("standing up");
    }

    [Fact]
    public void A_screen_that_is_a_little_late_catches_up_and_one_that_is_far_behind_leaves()
    {
        guest.Until(() => Table.isUnderFlow, "the result");
        // Time passes for the house while the client's frames stand still, so the client must make
        // up the delay without a message.
        guest.Wait(TimeSpan.FromSeconds(8));
        guest.Until(() => Table.m_bCanBet, "the betting that has begun during the show");
        Assert.False(UIMsgBox.IsShow);

        // At this pace the show outlasts the house's wait. The client gives up at its message and
        // goes back to the list of tables.
        Table.flowControl.Pace = Pace.Slow;
        guest.Until(() => Table.isUnderFlow, "the result");
        guest.Until(() => UIMsgBox.IsShow, "the message");
        guest.Frames(10);
        Assert.Equal(GameCenter.Stage.GameTable, Center.stage);
        // the packets that it has dropped
        Assert.NotEqual(0, guest.Errors.RemoveAll(error => error == "要彈掉"));
    }

    [Fact]
    public void The_big_road_scrolls_the_bead_road_does_not_and_a_shuffle_clears_both()
    {
        var roads = Table.roadPanel;
        // The winner changes with each hand, so each opens a new column on the big road. Eighty
        // columns do not fit, and the newest ends up in column 23. The bead road keeps its 78
        // places.
        roads.parseAllRoadData([.. Enumerable.Range(0, 80).Select(hand => (byte)(hand % 2 * 100))]);
        Assert.Equal(("r2", null), (roads.m_uiBigRoad[23, 0]?.SpriteName, roads.m_uiBigRoad[24, 0]));
        Assert.Equal(78, Beads());
        Assert.Equal(["s3", "s1", "s5"], roads.m_uiDerivedRoads.Select(view => view[22, 5]?.SpriteName));

        Hear(NormalStep, Step.Shuffle);
        Assert.Equal((0, true), (Beads(), Table.hints.wordShuffling.Active));
    }

    [Fact]
    public void The_dealer_deals_when_her_first_wink_is_over_and_turns_a_hand_card_by_card()
    {
        var (dealer, hand) = (Table.dealer, Table.dealer.player);
        // while players bet the round leaves her alone
        guest.Until(() => Table.m_bCanBet, "the betting");
        // Codes 33 and 34 are the nines of spades and clubs: a pair, and 18 points count as 8.
        Hear(ForceUpdate, Step.Result, 1, 2, 0, 33, 34, 0);
        dealer.reset(); // she may be winking already
        dealer.wink(3);
        var dealing = dealer.Node.Add<Sprite>().Run(dealer.deal());
        guest.Frames(Pace.DealFrames + 5);
        // The wink started just before has used up part of the time, so the usual frames for
        // dealing are not enough.
        Assert.False(dealing.Done);
        guest.Frames(15);
        Assert.True(dealing.Done);

        dealer.Run(dealer.flip(Side.Player));
        // After 20 frames one card is open and the second still hidden. Pair and points are
        // checked when both lie open.
        guest.Frames(20);
        Assert.Equal([new(9, Suit.Spades), null, null], hand.Cards.Select(card => card.Face));
        guest.Frames(10);
        Assert.Equal((true, 8), (hand.IsPairUp, hand.point));
    }

    /// <summary>
    /// Goes straight into the client's receiver, so the house knows nothing of it and its own state
    /// does not change.
    /// </summary>
    private static void Hear(params byte[] packet) => Center.Receive(ref packet);

    /// <summary>
    /// Thirteen columns of six, filled downwards. The count cannot pass 78, however many hands were
    /// played.
    /// </summary>
    private static int Beads() =>
        Enumerable.Range(0, 78).Count(i => Table.roadPanel.m_uiBeadRoad[i / 6, i % 6] != null);

    private void StandUp()
    {
        Center.onClickLeaveGame();
        guest.Frames(10);
    }

    /// <summary>
    /// Each entry in `areas` is one click, so naming an area twice lays two chips.
    /// </summary>
    private void Place(int chip, params int[] areas)
    {
        guest.Until(() => Table.m_bCanBet, "betting");
        guest.Frames(12);
        Bets.selectChip(chip);
        Array.ForEach(areas, Bets.onClickArea);
    }

    /// <summary>
    /// Closes the message after finding it, so that the next check cannot be met by an old one.
    /// </summary>
    private void AssertMessage(string part)
    {
        guest.Frames(30);
        Assert.Contains(Stage.Persistent.GetBelow<Label>(), label => label.Text.Contains(part));
        Guest.PressOk();
    }
}
