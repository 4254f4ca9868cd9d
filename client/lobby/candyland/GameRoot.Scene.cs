/*
 * Builds the fixed parts of the page once and resets them for each board. BuildParts runs first
 * and fills the fields that the rest of the class takes as non-null; only the rules window waits
 * for view data, because its text depends on the board. ShowBoard then clears whatever the last
 * board left open and fills everything from m_viewData, which has to be set before. It leaves the
 * buttons disabled, and checkTimeOver is what enables them.
 */
using Engine;

namespace Lobby.CandyLand;

/// <summary>The road to the castle, with the wheel on its left. Each world's bundle has the same names for its own pictures.</summary>
public sealed partial class GameRoot
{
    private const float Left = -474;

    private Node board = null!;
    private AnimationMgr m_animationMgr = null!;
    private RotaryWheel m_rotary = null!;
    private Amount m_clearReward = null!;
    private Label m_lbRotaryTimes = null!;
    private TimerTick m_timerTick = null!;
    private Button m_btnClose = null!;
    private Button m_btnSpin = null!;
    private Button m_btnInfo = null!;
    private Button m_btnWatchAD = null!;
    /// <summary>
    /// Null until the first board and replaced with each one. The info button looks the field up
    /// when it is pressed, so it opens the current window and not a destroyed one.
    /// </summary>
    private Popup? m_goGameInfo;
    private Popup m_goNoWheelTimes = null!;
    private Label m_lbNoWheelContent = null!;
    private Label m_lbADTip = null!;
    private HintMgr m_hintMgr = null!;
    private PinataMgr m_pinataMgr = null!;
    private PrizeWindow m_clearPanel = null!;
    private ZoomEffectAnimation m_zoomEffectAnimation = null!;

    protected override void BuildParts(string art)
    {
        View.AddScenery("scenery", art);
        View.AddGlints(0, 100, 1400, 500, rate: 5);
        // The integer division i / 2 gives 0, 0 and 1, so the fliers hang at heights 216, 216 and
        // 176. Their swaying slows from 1.7 to 2.1 and 2.5 while their bobbing goes from 2.3 to
        // 2.0 and 1.7, which keeps them out of step.
        foreach (var (i, x) in ((float[])[150, 336, 570]).Index())
            View.AddSprite($"flier_{i + 1}", x, 216 - 40 * (i / 2), atlas: art)
                .Node.Swaying(7, 1.7f + i * 0.4f)
                .Bobbing(16, 2.3f - i * 0.3f);
        board = View.AddNode("Game").SpringingUp();
        m_animationMgr = new(board, art);
        BuildLeft(art);
        View.AddPurse();
        m_timerTick = TimerTick.BuildBoard(View.AddEdge("Time", right: 0, top: 0), -268, -46);
        // The countdown can end in the middle of a turn. checkTimeOver then does nothing, and the
        // turn calls it again at its end.
        m_timerTick.g_dOnTimeOver = checkTimeOver;
        (m_btnClose, m_btnInfo) = View.AddCornerButtons(ScreenMgr.DoScreenEvent, () => m_goGameInfo!.Open());
        m_zoomEffectAnimation = new(View);
        BuildWindows(art);
    }

    private void BuildLeft(string art)
    {
        View.AddSprite("title", Left + 10, 292, atlas: art);
        var prize = View.AddCard(Left, 170, 290, 108, Tone.Violet).Node;
        prize.AddReward("prize_chest", -98, 2, 92);
        prize.AddLabel("終點大獎", 40, 22, 21, TextStyle.Outlined);
        m_clearReward = new(prize, 40, -14, 28, 180);
        var wheel = View.AddNode("Wheel", Left, -92);
        wheel.AddSprite("stand", 0, -170, atlas: Parts);
        m_rotary = new(wheel, art);
        m_btnSpin = wheel.AddButton("round_gold", "", 0, 0, 116, 116);
        m_btnSpin.Node.Name = "TurnWheel";
        m_btnSpin.Node.AddLabel("轉", 0, 2, 56, TextStyle.Outlined).Node.Beating(1.08f);
        m_btnSpin.Click.Add(OnClickSpinBtn);
        var turns = wheel.AddSprite("panel_dark", 0, -218, 240, 62).Node;
        turns.AddLabel("剩餘次數", -34, 1, 25, TextStyle.Outlined);
        m_lbRotaryTimes = turns.AddLabel("", 64, 1, 38, TextStyle.Amount, 70);
    }

    private void BuildWindows(string art)
    {
        (m_hintMgr, m_pinataMgr) = (new(Node, art), new(Node, art));
        m_clearPanel = new(Node, "抵達終點！", Tone.Red, "領取大獎");
        m_goNoWheelTimes = Node.AddPopup("次數用完了", 760, 540);
        var body = m_goNoWheelTimes.Body;
        body.AddReward($"help_{art}", 0, 96, 190, Parts);
        m_lbNoWheelContent = body.AddLabel("", 0, -36, 28, TextStyle.Outlined, 660);
        m_lbADTip = body.AddLabel("", 0, -86, 24, TextStyle.Gold, 660);
        m_btnWatchAD = body.AddTextButton("blue", "看廣告", -150, -176, OnClickWatchAdBtn, 260);
        body.AddTextButton("orange", "去玩遊戲", 150, -176, DestroyGame, 260);
    }

    /// <summary>For each board anew: few have a piñata.</summary>
    private void BuildRules()
    {
        // The window of the previous board goes first, or one more would pile up under Node with
        // each board.
        m_goGameInfo?.Node.Destroy();
        // The node's name serves as the name of the world's atlas, in lower case, and also picks
        // the tone and the help picture below.
        var art = Node.Name;
        (string, string, string)[] pinata = m_viewData.HasPinata ? [("pinata", art, "敲開皮納塔\n押注限時打折")] : [];
        m_goGameInfo = Node.AddRules(
            art == "candylandlaborday" ? Tone.Blue : Tone.Violet,
            art,
            "次數",
            [
                ("prize_slots", "ui", $"玩老虎機賺次數\n最多可以存 {CandyLandViewData.MAX_QUANTITY} 次"),
                ($"help_{art}", Parts, "轉動輪盤\n前進到下一個同色格"),
                ("castle", art, $"走到終點\n領大獎，再玩新的一盤\n第 {CandyLandViewData.RICH_BOARDS} 盤之後獎金較少"),
                ("pumpkin", art, "神祕驚喜\n打開才知道"),
                .. pinata,
                ("hero", art, "梯子帶您抄近路\n溜滑梯會讓您退後"),
            ]
        );
        // On a first entry initGame opens this window in place of running checkReward, so closing
        // it is what enables the buttons and starts play.
        m_goGameInfo.Closed.Add(checkTimeOver);
    }

    /// <summary>Whatever was going on is over.</summary>
    private void ShowBoard()
    {
        BuildRules();
        // Switched off here and on again below, so that the board is activated anew even if it was
        // already showing.
        board.Active = false;
        // After a cleared board the swirl still fills the screen; it has to go before the new
        // board can be seen.
        m_zoomEffectAnimation.stop();
        View.Active = board.Active = true;
        m_goNoWheelTimes.Close();
        m_hintMgr.close();
        m_pinataMgr.close();
        m_clearPanel.Close();
        // Undoes the lock that OnClickSpinBtn sets, in case initGame has stopped the routine that
        // would have released it.
        ScreenMgr.SetUnLockDoEvent(true);
        m_animationMgr.init(m_viewData);
        m_animationMgr.Photo.Show(BasicInfo.FBID, BasicInfo.ImageIndex);
        // Marks for the cell where the piece stands now. checkTimeOver sets them again once a move
        // has ended.
        m_rotary.initWheel(m_viewData.iCurrentIndex);
        m_clearReward.Value = m_viewData.lClearReward;
        ShowTurns();
        m_timerTick.init(m_viewData.nowTime, m_viewData.endTime);
        // No spin, info or close until checkTimeOver has found that the event still runs and
        // nothing is left to collect.
        EnableButtons(false);
        checkCanWatchAD(m_viewData.iCanWatchAdTimes);
    }
}
