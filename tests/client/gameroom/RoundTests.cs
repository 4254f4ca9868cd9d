/*
 * Plays whole rounds on the slot panel, with the test acting as the game. StartPlay takes the bet
 * from BasicInfo.Money, RunScoreAfterFlash pays out ScoreValue, and ScoreRunEndCall ends the round
 * by way of the lobby's g_beforeAutoBetEventMgr, whose registered steps must finish before the
 * panel is idle again. StartShell has to come before OpenPanel, which takes the rating step out of
 * that lobby.
 */
using Engine;
using Lobby;
using Public;

namespace Tests.Client;

public class RoundTests : GameRoomStage
{
    [Fact]
    public void A_win_reaches_the_wallet_once_and_the_lobby_comes_before_the_next_spin()
    {
        var lobby = StartShell();
        var news = 0;
        // This step doesn't call OnEventEnd, so the round's end waits here until the test does.
        lobby.g_beforeAutoBetEventMgr.RegisterEvent(99, () => news++);
        var panel = OpenPanel();
        panel.onRunScoreEnd.Add(() => panel.ScoreRunEndCall());
        Assert.Equal(5000, panel.TotalBetValue);
        panel.m_PlayController.StartPlay();
        Assert.Equal((995_000, false, false), (BasicInfo.Money, BasicInfo.BackEnabled, panel.IsGameIdle()));

        panel.ScoreValue = 12_345;
        panel.RunScoreAfterFlash();
        Steps(45);
        // 995,000 plus 12,345; the same sum at the end shows that the win isn't paid twice.
        Assert.Equal(1_007_345, BasicInfo.Money);
        Steps(60);
        Assert.Equal((1, false), (news, panel.IsGameIdle()));
        lobby.g_beforeAutoBetEventMgr.OnEventEnd();
        Assert.Equal(
            (true, true, true),
            (panel.IsGameIdle(), BasicInfo.BackEnabled, panel.m_PlayController.m_btnPlay.Interactable)
        );
        Assert.Equal(1_007_345, BasicInfo.Money);
    }

    [Fact]
    public void A_refused_bet_is_given_back_and_the_game_goes_on_after_the_OK()
    {
        StartShell();
        var panel = OpenPanel();
        var stopped = 0;
        panel.onBetFail.Add(() => stopped++);
        panel.m_PlayController.OnClickCountButton(10);
        // Gives the 5000 back and ends the series, yet the panel stays busy until the box is
        // closed.
        panel.OnBetFail();
        Assert.Equal(
            (1_000_000, 1, false, false),
            (BasicInfo.Money, stopped, PlayController.IsAutoPlay, panel.IsGameIdle())
        );
        PressOk();
        Assert.Equal((true, PlayController.EState.CanPlay), (panel.IsGameIdle(), panel.m_PlayController.State));
        // a late second word changes nothing
        panel.OnBetFail();
        // A second refund would make 1,005,000.
        Assert.Equal(1_000_000, BasicInfo.Money);
    }

    [Fact]
    public void What_fails_after_a_great_win_does_not_keep_the_next_spin_waiting()
    {
        var lobby = StartShell();
        OpenPanel();
        var overlay = Root.AddNode("Overlay").Add<Animator>();
        lobby.GreatWin = Root.AddNode("GreatWin").Add<SuperWinControl>(show => show.m_aniSpecialWin = overlay);
        // The handler doesn't end its own step: AfterGreatWin has to see to that even if the
        // action throws, or the callback given to ScoreRunEndCall is never reached.
        lobby.g_beforeAutoBetEventMgr.RegisterEvent(
            int.MaxValue,
            () => global::Lobby.Lobby.AfterGreatWin(() => throw new InvalidOperationException("expected by this test"))
        );
        var goesOn = false;
        Heard.ErrorsOf(() =>
        {
            lobby.ScoreRunEndCall(() => goesOn = true);
            Steps(10);
        });
        Assert.True(goesOn);
    }

    [Fact]
    public void A_late_result_finds_the_panel_as_the_player_left_it()
    {
        StartShell();
        var panel = OpenPanel(panel => panel.m_PlayController.m_onStop.Add(() => { }));
        panel.onRunScoreEnd.Add(() => panel.ScoreRunEndCall());
        panel.TestClickPlayOrStopButton();
        panel.SetCanStop(true);
        panel.TestClickPlayOrStopButton();
        // ten seconds later: a present has come, the result has not
        Steps(600);
        // Set after the bet was taken, so the win must be added to this sum and not to the 995,000
        // left by the spin.
        Bar.setCoins(2_000_000);
        // With a stop already asked for, a third click neither stops nor starts anything.
        panel.TestClickPlayOrStopButton();
        Assert.Equal((false, PlayController.EState.CanNotStop), (panel.IsGameIdle(), panel.m_PlayController.State));
        panel.ScoreValue = 700;
        panel.RunScoreAfterFlash();
        Steps(120);
        Assert.Equal((true, PlayController.EState.CanPlay), (panel.IsGameIdle(), panel.m_PlayController.State));
        Assert.Equal(2_000_700, BasicInfo.Money);
    }

    [Fact]
    public void A_series_ends_when_the_money_does()
    {
        StartShell();
        var panel = OpenPanel();
        // Only now, since StartShell sets the money to 1,000,000. It pays for two of the ten
        // spins: 7000 are left, then 2000.
        BasicInfo.Money = 12_000;
        panel.m_PlayController.OnClickCountButton(10);
        panel.ScoreRunEndCall();
        Assert.True(PlayController.IsAutoPlay);
        panel.ScoreRunEndCall();
        Assert.Equal((2000, false), (BasicInfo.Money, PlayController.IsAutoPlay));
        Assert.Equal(PlayController.EState.CanNotPlay, panel.m_PlayController.State);
        BasicInfo.Money = 5000;
        // Money alone frees the button; no step runs in between.
        Assert.Equal(PlayController.EState.CanPlay, panel.m_PlayController.State);
    }

    [Fact]
    public void A_discount_counts_while_it_lasts_and_extra_spins_are_free_without_one()
    {
        var lobby = StartShell();
        var panel = OpenPanel();
        SetBetCost(lobby, 50);
        Assert.Equal(2500, Spin());
        // While the discount lasts its price holds even for extra spins; they cost nothing once it
        // has ended.
        lobby.g_ExtraSpinPacketParse.SetExtraSpin(3);
        Assert.Equal(2500, Spin());
        SetBetCost(lobby, 100);
        Assert.Equal(0, Spin());
        lobby.g_ExtraSpinPacketParse.SetExtraSpin(0);
        Assert.Equal(5000, Spin());

        // Ends the round without a win, so the difference is the price alone.
        long Spin()
        {
            var before = BasicInfo.Money;
            panel.m_PlayController.StartPlay();
            panel.ScoreRunEndCall();
            return before - BasicInfo.Money;
        }
    }

    [Fact]
    public void The_discounts_banner_makes_room_for_the_reels_and_goes_with_the_discount()
    {
        var lobby = StartShell();
        var panel = OpenPanel();
        var banner = panel.m_BetCostRatioPanel;
        SetBetCost(lobby, 70);
        Steps(30);
        var shown = banner.Node.LocalPosition.Y;
        // The server tells the share to pay, 70; the banner shows the share saved.
        Assert.Equal((true, "30%", "01:00:00"), (banner.Node.Active, banner.m_lblBetOffPercent.Text, Clock()));
        panel.m_PlayController.StartPlay();
        Steps(60);
        Assert.Equal(banner.m_v3HalfPosition.Y, banner.Node.LocalPosition.Y);
        // The hour has begun to run down; comparing only the start leaves the last digit of the
        // seconds open.
        Assert.StartsWith("00:59:5", Clock());
        panel.ScoreRunEndCall();
        Steps(30);
        Assert.Equal(shown, banner.Node.LocalPosition.Y);
        SetBetCost(lobby, 100);
        Steps(1);
        panel.m_PlayController.StartPlay();
        Steps(60);
        Assert.False(banner.Node.Active);

        string Clock() => banner.m_lblRemainTime.Text;
    }

    [Fact]
    public void Who_leaves_in_mid_round_leaves_nothing_behind_in_the_lobby()
    {
        var lobby = StartShell();
        // An empty step holds up the end of the first panel's round, so that panel is destroyed
        // while still waiting.
        lobby.g_beforeAutoBetEventMgr.RegisterEvent(4, () => { });
        var panel = OpenPanel();
        panel.m_PlayController.OnClickCountButton(10);
        panel.ScoreRunEndCall();
        panel.Node.Parent!.DestroyNow();
        var next = OpenPanel();
        next.m_PlayController.StartPlay();
        next.ScoreRunEndCall();
        // One call has to finish the new panel's round, though the old panel's was never finished.
        lobby.g_beforeAutoBetEventMgr.OnEventEnd();
        Assert.Equal((true, false), (next.IsGameIdle(), PlayController.IsAutoPlay));
    }

    [Fact]
    public void Requests_for_a_spin_have_the_head_of_the_game_or_of_the_tournament()
    {
        Assert.Equal([20, 0, 0, 0, 50], GameControlPanelWidget.BetByteArrayReset(20, 50));
        Assert.Equal([21, 0, 0, 0x23, 0x45, 0, 0, 0, 7], GameControlPanelWidget.BetByteArrayReset(21, 0x12345, 7));
        // The flag is static and is put back before the comparison, so a failure can't carry it
        // into other tests. It changes only the head, from 20 to 13.
        Game251.Game251Main.IsInTournamentGame = true;
        var inTournament = GameControlPanelWidget.BetByteArrayReset(20, 50);
        Game251.Game251Main.IsInTournamentGame = false;
        Assert.Equal([13, 0, 0, 0, 50], inTournament);
    }
}
