/*
 * Plays rounds on a GameControlPanelCanvas without a server. Open builds the panel from bare
 * labels and buttons; a test then spins, ends the round itself by calling ScoreRunEndCall with a
 * score and the server's money, and looks at the money, the bet steps and the controllers. The
 * lobby from StartShell supplies discounts and extra spins.
 */
using Engine;
using Lobby;
using Public;

namespace Tests.Client;

public class CanvasPanelTests : GameRoomStage
{
    [Fact]
    public void A_round_ends_with_the_money_that_the_server_tells()
    {
        StartShell();
        var panel = Open();
        var turbo = new List<bool>();
        panel.onBtnSpinEvent.Add(() => turbo.Add(panel.IsTurbo));
        // The first of two spins begins at once: 1,000,000 less the bet of 5000, and one spin left
        // on the label.
        panel.spinController.OnClickCountButton(2);
        Assert.Equal((995_000, "1"), (BasicInfo.Money, panel.spinController.m_lblAutoSpinCount.Text));
        panel.ScoreRunEndCall(800, 777_000);
        // The server's 777,000 replaces the money, the 800 is not added to it, and the second spin
        // at once takes 5000.
        Assert.Equal(772_000, BasicInfo.Money);
        panel.ScoreRunEndCall(0, 772_000);
        Assert.Equal([true, true], turbo);
        Assert.Equal((true, PlayController.EState.CanPlay), (panel.IsGameIdle(), panel.spinController.State));
    }

    [Fact]
    public void A_held_bet_button_rests_when_a_round_begins_and_the_highest_bet_is_one_step()
    {
        StartShell();
        var panel = Open();
        var (bets, steps) = (panel.betController, 0);
        bets.onChangeBetValue.Add(() => steps++);
        panel.TotalBetValue = panel.OneBetValue;
        // Setting the bet above may count as a change; only what the held button does is wanted
        // here.
        steps = 0;
        bets.SetButtonBet(BetController.BetType.Max, pressed: true);
        Steps(60);
        Assert.Equal(1, steps);
        bets.SetButtonBet(BetController.BetType.Max, pressed: false);

        bets.SetButtonBet(BetController.BetType.Minus, pressed: true);
        panel.OnClickSpinButton();
        // Cleared after the press, which may step by itself; from here on the round must keep the
        // held button still, and nothing may be made up for afterwards.
        steps = 0;
        Steps(60);
        bets.SetButtonBet(BetController.BetType.Minus, pressed: false);
        panel.ScoreRunEndCall(0, BasicInfo.Money);
        Steps(60);
        Assert.Equal(0, steps);
    }

    [Fact]
    public void Neither_discount_nor_series_nor_badge_outlives_the_game()
    {
        var lobby = StartShell();
        SetBetCost(lobby, 50);
        var panel = Open();
        Assert.Equal(2500, panel.BetCostValue);
        panel.spinController.OnClickCountButton(10);
        var badge = (Badge)panel.spinController.m_extraSpin!;
        lobby.g_ExtraSpinPacketParse.SetExtraSpin(2);
        panel.Node.DestroyNow();
        // The lobby outlives the panel: a badge that still listened would now show 3.
        lobby.g_ExtraSpinPacketParse.SetExtraSpin(3);
        Assert.Equal("2", badge.Shown);
        // Ends the lobby's own extra spins and discount, so a cheaper bet or a running series
        // below could only be left over from the first panel.
        lobby.g_ExtraSpinPacketParse.SetExtraSpin(0);
        SetBetCost(lobby, 100);
        Assert.Equal((5000, false), (Open().BetCostValue, PlayController.IsAutoPlay));
    }

    /// <summary>
    /// Keeps the node without a parent until its references are filled in, and only then joins it
    /// to Root and lets StartPanel run the first steps.
    /// </summary>
    private static GameControlPanelCanvas Open()
    {
        var node = new Node("Panel");
        Label Text() => node.AddNode("Text").Add<Label>();
        Button Press() => node.AddNode("Button").Add<Button>();
        var (score, bet, count) = (Text(), Text(), Text());
        var panel = node.Add<GameControlPanelCanvas>(p =>
        {
            p.scoreText = score;
            p.scoreMgr = node.Add<ScoreMgr>(s => s.m_txtScore = score);
            p.spinController = node.Add<SpinControllerCanvas>(spin =>
            {
                (spin.m_btnPlay, spin.m_lblAutoSpinCount) = (Press(), count);
                spin.m_goSpinCountButtonGroup = node.AddNode("Counts");
                spin.m_extraSpin = node.AddNode("Badge").Add<Badge>();
            });
            p.betController = node.Add<BetController>(b =>
            {
                (b.betAdjustmentSetting, b.betValueText) = (Ladder, bet);
                b.betButtons = [Press(), Press(), Press()];
                b.betSprite = b.betCostOffSprite = new UIButtonSpriteName[3];
            });
            p.betCostOffPanel = node.AddNode("Discount")
                .Add<BetCostOffPanel>(off =>
                    (off.m_lblBetOffPercent, off.m_lblBetOffTotalTime, off.m_lblRemainTime) = (Text(), Text(), Text())
                );
        });
        node.Parent = Root;
        StartPanel();
        return panel;
    }

    /// <summary>
    /// Keeps the last text written, which shows whether a call still reached the badge.
    /// </summary>
    private sealed class Badge : AExtraSpin
    {
        public string Shown { get; private set; } = "";

        protected override void Write(string times) => Shown = times;
    }
}
