/*
 * Drives the bars, boards and bubbles of one lobby panel and compares what they show after a given
 * number of frames. The constructor builds the panel; a test then calls setters, lets time pass
 * with Steps and reads labels, sprites and active flags. Sixty steps make a second, so the step
 * counts stand for durations. The message about the shop bonus is packed in the test itself and
 * handed straight to the wallet.
 */
using Engine;
using Lobby;

namespace Tests.Client;

/// <summary>The lobby's own bars, as its template builds them, without servers.</summary>
public class LobbyBarTests : GameRoomStage
{
    private readonly global::Lobby.Lobby lobby;

    public LobbyBarTests()
    {
        // StartShell brings a lobby of its own, which has to go at once so that the tests meet
        // just the panel made from the template.
        StartShell().Node.DestroyNow();
        LobbyScene.Register();
        lobby = Template.Find("LobbyPanel")!.Create<global::Lobby.Lobby>(Stage.Persistent);
        Steps(2);
    }

    private ExpMgr Experience => lobby.basicInfo!.m_expMgr!;

    private BottomBar Bottom => lobby.g_BottomBar!;

    /// <summary>
    /// Permille are cut down to whole percents, not rounded: 999 gives 99 percent and 5 gives none.
    /// </summary>
    [Theory]
    [InlineData(999, 0.99f)]
    [InlineData(5, 0f)]
    public void Experience_fills_the_bar_by_whole_percents(int permille, float filled)
    {
        Experience.SetExp(permille, 1);
        Steps(70);
        Assert.Equal(filled, Fill, 3);
    }

    /// <summary>
    /// 1500 permille pass the level and leave half of the next one. The bar runs to full, holds
    /// there for ContinueExpBarAnimation, then starts again towards 0.5. A greeting that comes
    /// early, at step 5, has to be remembered, or the bar would wait for good.
    /// </summary>
    [Theory]
    [InlineData(5)] // greeted before the bar is full
    [InlineData(90)]
    public void A_new_level_waits_full_for_its_greeting_whenever_that_comes(int greetedAfter)
    {
        Experience.SetExp(900, 1);
        Steps(70);
        Experience.SetExp(1500, 1);
        Steps(greetedAfter);
        Experience.ContinueExpBarAnimation();
        Steps(40);
        // In the late case the bar was full long ago and is already moving on, so there is no
        // fixed value to compare.
        if (greetedAfter < 40)
            Assert.Equal(1, Fill);
        Steps(120);
        Assert.Equal(0.5f, Fill, 3);
    }

    [Fact]
    public void Double_experience_counts_down_to_the_old_look()
    {
        Experience.SetDoubleExpTime(3661);
        Assert.Equal(("01:01:01", true), (Experience.m_lbTime.Text, Experience.m_goDoubleBoard.Active));
        // below the bar it would cover the game
        var place = Experience.Node.ToLocal(Experience.m_lbTime.Node.Position);
        Assert.True(Experience.Node.Need<Sprite>().LocalRect.Contains(new(place.X, place.Y)));
        // The new time replaces the running one. Each wait is a step longer than a second, so that
        // the change surely falls within it.
        Experience.SetDoubleExpTime(2);
        Steps(61);
        Assert.Equal("00:00:01", Experience.m_lbTime.Text);
        Steps(61);
        Assert.Equal((false, "level"), (Experience.m_goDoubleBoard.Active, Experience.expBar.bar.SpriteName));
        var slow = new ExpTimer(5);
        // One call takes off a single second and keeps the rest: 2.5 leads from 5 to 4 with 1.5
        // carried over, so the next call reaches 3 though it is given 0.
        slow.reciprocalTime(2.5f);
        Assert.Equal("00:00:04", slow.toTimeString());
        slow.reciprocalTime(0);
        Assert.Equal("00:00:03", slow.toTimeString());
    }

    [Fact]
    public void The_board_of_the_next_level_closes_by_itself_and_does_not_turn_back_on_its_way()
    {
        Experience.SetsDetailData("level\taward\n30\t5000");
        Experience.SetExp(100, 12345);
        Experience.OnPressExpPanel(true);
        Experience.OnPressExpPanel(true);
        Steps(30);
        Assert.Equal(
            (true, "12,345", "5,000", "30 級"),
            (
                Experience.m_goDetailBoard.Active,
                Experience.m_lbExpRatio.Text,
                Experience.m_lbAward.Text,
                Experience.m_lbLevel.Text
            )
        );
        Steps(4 * 60);
        Assert.False(Experience.m_goDetailBoard.Active);
    }

    /// <summary>
    /// The tournament cuts in at three moments of the board's way. None may leave the board marked
    /// as open or moving, since the later press would then do nothing.
    /// </summary>
    [Theory]
    [InlineData(5)] // on its way in
    [InlineData(30)]
    [InlineData(245)] // on its way out
    public void The_board_of_the_next_level_opens_again_after_a_tournament(int steps)
    {
        Experience.OnPressExpPanel(true);
        Steps(steps);
        lobby.SetIsInTournament(true);
        Steps(60);
        lobby.SetIsInTournament(false);
        Steps(5 * 60);
        Assert.False(Experience.m_goDetailBoard.Active);
        Experience.OnPressExpPanel(true);
        Steps(30);
        Assert.True(Experience.m_goDetailBoard.Active);
    }

    [Fact]
    public void Coins_tell_when_they_arrive_and_when_all_is_over_even_if_more_follow()
    {
        var told = new List<string>();
        var flights = lobby.CoinInjectionMgr!;
        // The callback for the end is passed first and the one for the arrival second, but the
        // arrival is told first, between steps 30 and 45, and the end by step 90.
        flights.play(CoinInjectionMgr.ECoinInjection.Gift, () => told.Add("over"), () => told.Add("here"));
        Steps(30);
        Assert.Empty(told);
        Steps(15);
        Assert.Equal(["here"], told);
        Steps(45);
        Assert.Equal(["here", "over"], told);

        told.Clear();
        flights.play(CoinInjectionMgr.ECoinInjection.Login, () => told.Add("over"), () => told.Add("here"));
        // A new flight ends the running one at once. Both callbacks of the old one are still
        // called, in their order, so nobody who waits for them is left hanging.
        flights.play(CoinInjectionMgr.ECoinInjection.Notice, () => told.Add("second"));
        Assert.Equal(["here", "over"], told);
        flights.m_animationCallBack.stop();
        Assert.Equal(["here", "over", "second"], told);
    }

    [Fact]
    public void Only_one_bubble_speaks_at_a_time()
    {
        var hints = lobby.TheHintPanel!;
        var news = lobby.Feature<Rank.RankPacketParse>().hintDatas;
        // the first is for the very rich only, and must not hold up the second
        news.Enqueue(new(Rank.RankMessageType.RankUp, Rank.RankType.TopWin, 3));
        news.Enqueue(new(Rank.RankMessageType.RankOpen, Rank.RankType.Spin));
        lobby.OpenHintPanel(HintPanel.EHint.Mission);
        // Ranking queues behind Mission and follows without another call once Mission has
        // finished, within 125 steps.
        lobby.OpenHintPanel(HintPanel.EHint.Ranking);
        Assert.False(hints.m_RankingHintItem.IsPlaying);
        Steps(125);
        Assert.Equal((false, true), (hints.m_MissionHintItem.IsPlaying, hints.m_RankingHintItem.IsPlaying));
        XMain.instance!.localSetting.NeedHintMaxBetUp = true;
        lobby.OpenHintPanel(HintPanel.EHint.MaxBet);
        // Stopping ends the bubble that speaks, drops the one just asked for and clears its saved
        // setting too.
        lobby.StopAllHint();
        Assert.Equal(
            (false, false, false),
            (
                hints.m_RankingHintItem.IsPlaying,
                hints.m_MaxBetHintItem.Node.Active,
                XMain.instance.localSetting.NeedHintMaxBetUp
            )
        );
    }

    [Fact]
    public void The_invitation_to_bind_goes_by_itself_or_when_it_is_closed()
    {
        var (tips, finished) = (lobby.g_TopBar!.FBBindingTips, 0);
        lobby.g_TopBar.AddFBBindingTipFinished(() => finished++);
        lobby.g_TopBar.CloseFBBindingTips(); // as every change of scene does
        Assert.Equal(0, finished);
        tips.ShowTips();
        // The button is locked when the tips appear and can be pressed a second later.
        Assert.False(tips.m_btnClose.Interactable);
        Steps(60);
        Assert.True(tips.m_btnClose.Interactable);
        tips.OnClickClose();
        Assert.Equal((1, false), (finished, tips.m_taTipsBox.Node.Active));
        tips.ShowTips();
        // The listener stays registered after the first end, so it counts again when the tips
        // leave by themselves within eight seconds.
        Steps(60 * 8);
        Assert.Equal((2, false), (finished, tips.m_taTipsBox.Node.Active));
    }

    [Theory]
    [InlineData(0, false, "0")]
    [InlineData(99, true, "99")]
    [InlineData(100, true, "99[sup]+[/sup]")]
    public void Friends_who_wrote_are_counted(int count, bool shown, string text)
    {
        Bottom.SetFriendCountHintPoint(count);
        Assert.Equal((shown, text), (Bottom.m_goFriendRedPoint.Active, Bottom.newFriendMessageCountLabel.Text));
    }

    /// <summary>
    /// The limits differ from those for friends: from 100 on the background changes, and the plus
    /// appears at 999 already. At zero the text is still set, but the point is hidden.
    /// </summary>
    [Theory]
    [InlineData(0, false, "0", "amount")]
    [InlineData(99, true, "99", "amount")]
    [InlineData(100, true, "100", "amount2")]
    [InlineData(999, true, "999[sup]+[/sup]", "amount2")]
    public void What_waits_in_the_inbox_is_counted(int count, bool shown, string text, string background)
    {
        Bottom.SetInBoxInfo(count, "");
        var inbox = Bottom.inboxBottomBarMgr;
        Assert.Equal(
            (shown, text, background),
            (inbox.m_goInBoxRedPoint.Active, inbox.newInBoxMessageCountLabel.Text, inbox.inboxPointIcon.SpriteName)
        );
    }

    [Fact]
    public void Waiting_rewards_are_marked_when_due_and_go_with_their_time()
    {
        var (rewards, clicks) = (lobby.g_TopBar!.m_hundredfoldActivityLobbyBtn, 0);
        var now = new DateTime(2026, 12, 26);
        // 90,000 seconds are a day and an hour; the hour is left out of the text.
        lobby.g_TopBar.InitHundredfoldActivityLobbyBtn(true, now, now.AddSeconds(90_000), () => clicks++);
        Assert.Equal("1 d", rewards.m_showTime.Text);
        ((ManualClock)Stage.Clock).Sleep(TimeSpan.FromSeconds(7200.5));
        // 82,799.5 seconds are left, and the label rounds up to 82,800, which is 23 hours. The
        // countdown follows the clock, so one step is enough to catch up.
        Steps(1);
        Assert.Equal("23:00:00", rewards.m_showTime.Text);
        // The end is now three seconds away and the rewards fall due after one. This call replaces
        // the earlier click handler: one click counts once, not twice.
        lobby.g_TopBar.InitHundredfoldActivityLobbyBtn(true, now, now.AddSeconds(3), () => clicks++);
        lobby.g_TopBar.SetHundredfoldActivityTime(now, now.AddSeconds(1));
        rewards.OnClickBtn();
        Assert.Equal((1, "00:00:03", false), (clicks, rewards.m_showTime.Text, rewards.m_gobjTip.Active));
        Steps(70);
        Assert.True(rewards.m_gobjTip.Active);
        // With 200 steps in all the end has passed, so showing the hall again must not bring the
        // button back.
        Steps(130);
        lobby.SetBackgroundVisible(true); // back from a game
        Assert.False(rewards.Node.Active);
    }

    [Fact]
    public void News_of_rewards_leaves_the_tournament_its_room()
    {
        var (bar, now) = (lobby.g_TopBar!, new DateTime(2026, 12, 26));
        bar.SetIsInTournament(true);
        bar.InitHundredfoldActivityLobbyBtn(true, now, now.AddDays(1), () => { });
        Assert.False(bar.m_hundredfoldActivityLobbyBtn.Node.Active);
        bar.SetIsInTournament(false);
        Assert.True(bar.m_hundredfoldActivityLobbyBtn.Node.Active);
    }

    [Fact]
    public void The_ranking_tells_place_and_time()
    {
        Bottom.SetRankText(12);
        // 125 seconds are two minutes and five seconds. A place or time of zero, as below, hides
        // its label instead of showing a 0.
        Bottom.SetRankEndTime(125);
        Assert.Equal(("第12名", "02M05S"), (Bottom.m_uilRank.Text, Bottom.m_uilRankEndTime.Text));
        Bottom.SetRankText(0);
        Bottom.SetRankEndTime(0);
        Assert.False(Bottom.m_uilRank.Node.Active || Bottom.m_gobRankEndTime.Active);
    }

    [Fact]
    public void A_tournament_has_neither_pig_nor_shop_and_a_bonus_waits_for_its_time()
    {
        var top = lobby.g_TopBar!;
        top.OpenPiggyBtnWhenHideLoading();
        Assert.True(top.pig.Active);
        // The list is opened first so that the tournament has entries to close.
        top.OnPressDownMore();
        lobby.SetIsInTournament(true);
        top.OpenPiggyBtnWhenHideLoading();
        Assert.False(top.pig.Active || top.m_uiBtnBuy.Node.Active || Bottom.m_goBg.Active);
        Assert.DoesNotContain(top.m_jsMoreDownList.m_goBtnList, entry => entry.Active);
        lobby.SetIsInTournament(false);
        Assert.True(top.pig.Active && top.m_uiBtnBuy.Node.Active && Bottom.m_goBg.Active);
        var now = new DateTime(2026, 12, 26);
        top.UpdateShopBonusSign(now);
        Assert.False(top.shopGiftSign.Node.Active);
        SetTime(lobby, now);
        TellBonus(now.AddMinutes(1));
        Assert.False(top.shopGiftSign.Node.Active);
        // The sign comes on at the very moment of collectFrom, with no further word about the
        // bonus.
        SetTime(lobby, now.AddMinutes(1));
        Assert.True(top.shopGiftSign.Node.Active);

        void TellBonus(DateTime collectFrom)
        {
            var news = new Communication.封包解析();
            news.Add_Bytes([0, 13, 0, 1, 0]);
            news.Add_DateTime(collectFrom);
            var payload = news.ToByteArray();
            lobby.Wallet.RcvShopBonusData(ref payload);
        }
    }

    /// <summary>
    /// Width of the part drawn at this moment, 1 for a full bar. While the bar moves this lies
    /// between the old and the new value, so tests step before they read.
    /// </summary>
    private float Fill => Experience.expBar.bar.DrawnPart.Width;
}
