/*
 * Checks the line table of machine 69, its bulls, its five-round bonus and the sounds that go with
 * them. Rules are tested on MainData, Croupier and Game69Data directly, sounds by handing fixed
 * bytes to the machine and comparing a CueSheet. The last three tests play whole rounds as a
 * Guest, because the bull count and the bet lock live on from one spin to the next. They read that
 * state off the screen through Lamps after each step.
 */
using Engine;
using Game69;
using Games.Kit;
using Public;
using Croupier = Game69.Croupier;

namespace Tests.Games;

public sealed class Game69Tests
{
    /// <summary>
    /// The index names the table row that pays, and -1 means no win. The last column tells whether
    /// the third reel waits: it does for 1, 1 and for a 7 in the middle beside a left icon other
    /// than 0, but not for 3, 3. The right icon plays no part, as 1, 1, 0 waits and pays nothing.
    /// </summary>
    [Theory]
    [InlineData(1, 7, 1, 1, 20_000, true)]
    [InlineData(1, 1, 2, 2, 10_000, true)]
    [InlineData(2, 1, 1, 2, 10_000, false)]
    [InlineData(3, 3, 3, 3, 6_000, false)]
    [InlineData(6, 7, 1, 6, 2_000, true)]
    [InlineData(2, 7, 3, 7, 2_000, true)]
    [InlineData(3, 4, 5, 8, 1_500, false)]
    [InlineData(4, 5, 6, 9, 1_000, false)] // the group with the 3 holds them too
    [InlineData(1, 4, 5, 9, 1_000, false)]
    [InlineData(2, 4, 5, -1, 0, false)]
    [InlineData(0, 7, 1, -1, 0, false)]
    [InlineData(1, 1, 0, -1, 0, true)]
    public void The_line_pays_by_its_table(int left, int middle, int right, int index, long win, bool waits)
    {
        // A bet of 1099 pays as 1000, so the first row's 20 times make 20_000.
        var round = new MainData(ReelStop.OnLine(left, middle, right), totalBet: 1099, wildBase: 1);
        Assert.Equal((index, win, waits), (round.m_iBaseIndex, round.m_lScore, round.m_bDelayStop3));
    }

    [Fact]
    public void Five_bulls_always_win_something()
    {
        // The fixed seed makes the 200 draws the same in each run. Round 0 is the base spin and is
        // skipped, since the promise is about the bonus rounds.
        var (croupier, random) = (new Croupier(), new Random(1));
        for (var i = 0; i < 200; i++)
            Assert.Contains(croupier.Draw(random, 100, "free games").Rounds.Skip(1), round => round.Win > 0);
    }

    [Fact]
    public void A_bull_keeps_the_third_reel_running_and_the_fighter_brings_a_respin()
    {
        // Each cue is a sound and its frame, counted from the first lever. The three pieces hold
        // 7, 5 and 3 cues, which is the 15 asked for below, so a cue added or dropped by the
        // machine shifts the list and fails the test.
        const string spin = "lever@0 roll_1@0 lever@42 reel_stop@42 reel_stop@54 suspense@71 reel_stop@114 ";
        const string respin = "charge@131 collect@163 ole@165 suspense@219 reel_stop@279 ";
        const string win = "win_large@298 win_medium@327 coins_end@327";
        Assert.Equal(spin + respin + win, Play([0x15, 0x22, 0x77, 0x22]).From("lever", 15));
    }

    [Fact]
    public void Five_bulls_open_the_bonus_whose_outer_reels_spin_with_suspense()
    {
        // The halves of 0x24 and 0x56 differ, so these reels rest between two icons and the line
        // loses. In the data below 0x51 stands for five bulls and a base multiplier of 1, then
        // come a lost base round, one won bonus round and four lost ones.
        byte[] lost = [0x24, 0x77, 0x56];
        var sheet = Play([0x51, .. lost, 0x44, 0x77, 0x44, .. lost, .. lost, .. lost, .. lost]);
        const string first = "lever@109 suspense@109 lever@151 reel_stop@151 reel_stop@181 win_small@199 ";
        const string second = "win_medium@228 coins_end@228 charge@306 lever@338 suspense@338";
        Assert.Equal($"bonus@0 bonus_intro@33 {first}{second}", sheet.From("bonus", 13));
    }

    [Fact]
    public void The_base_round_has_its_own_multiplier_and_each_bonus_round_its_number()
    {
        // 4, 7, 5 pays once the bet, times the round's number: 1000 in round 1, 3000 in round 3.
        // The base round 3, 7, 3 pays 6 times, and the low half of 0x35 makes that 5 * 6000 =
        // 30_000, while its high half is the count of 3 bulls. In round 2 the first reel stops off
        // the line, with 4 above 5, so it pays 0.
        byte[] bonus = [0x44, 0x77, 0x55];
        var payload = ResultMessages.WriteResult(
            0,
            0,
            [0x35, 0x33, 0x77, 0x33, .. bonus, 0x45, 0x77, 0x44, .. bonus, .. bonus, .. bonus]
        );
        var result = Game69Data.Read(payload, 1000);
        Assert.Equal(3, result.m_iBonusIconCount);
        Assert.Equal([30_000, 1000, 0, 3000, 4000, 5000], result.m_MainDatas.Select(round => round.m_lScore));
        Assert.Equal(new ReelStop(5, Above: 4), result.m_MainDatas[2].m_Icon[0]);

        // The bonus bytes are still there after this change, yet one round is read: the number of
        // rounds doesn't follow from the length of the message.
        payload[14] = 4;
        Assert.Single(Game69Data.Read(payload, 1000).m_MainDatas);
    }

    [Fact]
    public void Bulls_outlast_a_new_start_and_lock_the_bet_until_the_fifth_brings_the_bonus()
    {
        using var guest = new Guest(GameBook.Find(69)!);
        guest.Enter();
        for (var bulls = 1; bulls < 5; bulls++)
        {
            Assert.False(Play(guest, "bull").HasFreeGames);
            Assert.Equal((bulls, false), Lamps());
        }
        // The new start must bring back all four bulls and the lock, or the next bull would not be
        // the fifth.
        guest.CutLine();
        guest.StartProgram();
        guest.Enter();
        guest.Frames(30);
        Assert.Equal((4, false), Lamps());
        var more = Scenes.Current.GetBelow<CBetMgr>().Single().m_btnAdd.Node;
        Touch.On(more).Press.Call((more, true));
        guest.UntilShown(() =>
            Guest
                .LobbyObject.g_NotifyPanel!.Node.GetBelow<Label>()
                .Any(label => label is { IsVisible: true, Text: "收集期間不能更改押注。" })
        );
        Assert.True(Play(guest, "bull").HasFreeGames);
        Assert.Equal((0, true), Lamps());
        guest.AssertMoney("the bonus");
        Assert.Empty(guest.Errors);
    }

    [Fact]
    public void Who_can_not_pay_the_locked_bet_may_lower_it_and_raise_it_again_until_the_next_bull()
    {
        using var guest = new Guest(GameBook.Find(69)!);
        guest.Enter();
        Play(guest, "bull");
        var (panel, bet) = ((GameControlPanelWidget)guest.Panel, guest.Panel.TotalBetValue);
        // With a bet of 1000 this leaves 1900: enough for one more spin, after which 900 can't pay
        // the locked bet.
        guest.LoseAllBut(bet * 19 / 10);
        guest.Spin("plain");
        guest.MeetRelief().Close();
        guest.Frames(30);
        Assert.Equal((1, true), Lamps());

        // Press and release are a frame apart, so that the panel sees the button held for a
        // moment.
        panel.OnBtnBetPress(CBasicBet.EButton.Minus, pressed: true);
        guest.Frames(1);
        panel.OnBtnBetPress(CBasicBet.EButton.Minus, pressed: false);
        guest.Frames(2);
        Assert.True(panel.TotalBetValue < bet && panel.IsCurrentBetValueAvailable);
        guest.Spin("plain");
        guest.HurryToRoundEnd();
        guest.Leave();
        guest.Account.Coins.Pay(10 * bet);
        guest.Enter();
        Assert.Equal((1, true), Lamps());
        Assert.False(Play(guest, "bull").HasFreeGames);
        Assert.False(Lamps().CanBet);
    }

    [Fact]
    public void Bulls_of_a_lower_bet_count_for_their_share_when_the_next_one_comes()
    {
        using var guest = new Guest(GameBook.Find(69)!);
        guest.Enter();
        var (bet, low) = (
            guest.Panel.TotalBetValue,
            ((GameControlPanelWidget)guest.Panel).m_BetAdjustment!.MinBetValue
        );
        guest.Panel.TotalBetValue = low;
        for (var i = 0; i < 4; i++)
            Play(guest, "bull");
        // as after a visit to another machine, whose bet is remembered
        guest.Panel.TotalBetValue = bet;
        // A change of bet alone leaves the four bulls as they are. They are converted when the
        // next bull comes, so a plain spin still reports 4.
        Assert.Equal(4, Play(guest, "plain").m_iBonusIconCount);
        Assert.False(Play(guest, "bull").HasFreeGames);
        // The whole-number division drops the rest: with a low bet of 100 and a bet of 1000, 4 *
        // 100 / 1000 is 0, and the new bull makes it 1.
        Assert.Equal((4 * low / bet + 1, false), Lamps());
    }

    /// <summary>
    /// Takes the house's place and delivers the given bytes as the spin's result, so the cues
    /// depend on these bytes and not on a draw.
    /// </summary>
    private static CueSheet Play(byte[] data)
    {
        var sheet = new CueSheet(69);
        Machine.TakeHouse();
        sheet.Spin(() => Machine.All<Game69Root>().Single().Deliver(ResultMessages.WriteResult(0, 0, data)));
        return sheet;
    }

    /// <summary>
    /// The result is read only after the round has ended, from the root of the current scene, since
    /// a new start replaces the scene.
    /// </summary>
    private static Game69Data Play(Guest guest, string deal)
    {
        guest.Spin(deal);
        guest.HurryToRoundEnd();
        return Scenes.Current.GetBelow<Game69Root>().Single().Result!;
    }

    /// <summary>
    /// Counts the lit bulls on show and takes the add button as the sign of the lock. The button
    /// for a lower bet is not looked at.
    /// </summary>
    private static (int Lit, bool CanBet) Lamps() =>
        (
            Scenes.Current.GetBelow<Sprite>().Count(sprite => sprite.SpriteName == "bull_lit"),
            Scenes.Current.GetBelow<CBetMgr>().Single().m_btnAdd.Interactable
        );
}
