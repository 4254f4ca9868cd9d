/*
 * Builds what surrounds the gate and plays the effects of a result. BuildParts creates the table,
 * purse, boards, buttons, banners, popup and rules once; the routines below then only change them.
 * ShowWin brings up the banner, HideWin shrinks it away, and FlashScore blinks the score while the
 * purse runs up to the player's money. ClearTable stops whatever is running and resets the table
 * for a new round.
 */
using System.Collections;
using Engine;

namespace Lobby.DragonGatePoker;

/// <summary>The boards, buttons and banners round the gate.</summary>
public sealed partial class DragonGatePokerRoot
{
    private const string Art = GateTable.Art;

    /// <summary>
    /// The light behind each row of the pay table, by the result that it stands for.
    /// </summary>
    private readonly Dictionary<GateResult, Sprite> payRows = [];
    private GateTable table = null!;
    private Amount purse = null!;
    private TimerTick countDownTimeShower = null!;
    private Label betValueLabel = null!;
    private Label canPlayCountLabel = null!;
    private Label flushPartyCountLabel = null!;
    private Label flashScore = null!;
    private Button dealButton = null!;
    private Button doubleButton = null!;
    private Badge canPlayCountDot = null!;
    private Node closeButton = null!;
    private Node winShow = null!;
    private Sprite winTitle = null!;
    private Amount winNumber = null!;
    private Node flushPartyAnimation = null!;
    private Popup noPlayCountPanel = null!;

    protected override void BuildParts(string art)
    {
        table = new(View);
        // not the usual purse: that would show a win before its card is turned
        // beside the roof
        purse = new(
            View.AddEdge("Purse", left: 0, top: 0).AddSprite("bar_money", 140, -32, 250, 48).Node,
            0,
            0,
            24,
            220
        );
        BuildBoards();
        var bar = View.AddSprite("board", 0, -302, 800, 116, Art).Node;
        doubleButton = bar.AddTextButton("orange", "加倍", -268, 0, OnClickDoubleButton, 200);
        dealButton = bar.AddTextButton("green", "發牌", 268, 0, OnClickDealButton, 200);
        flashScore = AddFigure(bar, "贏分", -2, 280);
        canPlayCountDot = new(bar, 358, 26);
        // Nothing can be dealt yet; closing the popup for used-up plays is what enables the
        // buttons again below.
        EnableButtons(false);
        BuildBanners();
        noPlayCountPanel = Node.AddPopup("次數用完了", 640, 440, Tone.Red);
        noPlayCountPanel.CloseButton.Node.Name = "CloseNoPlays";
        noPlayCountPanel.Body.AddReward("logo", 0, 60, 150, DragonPokerGateCollector.Art);
        noPlayCountPanel.Body.AddLabel("轉動老虎機，就能獲得更多次數！", 0, -50, 28, TextStyle.Outlined);
        noPlayCountPanel.Body.AddTextButton("green", "去轉動", 0, -130, GoSpin);
        noPlayCountPanel.Closed.Add(() => EnableButtons(true));
        // The limits on plays and party hands come from GateMessages and follow it, but the 150 in
        // the last rule is plain text and must be changed by hand.
        var rules = Node.AddRules(
            Tone.Red,
            Art,
            "發牌次數",
            (
                "logo",
                DragonPokerGateCollector.Art,
                $"轉動老虎機\n累積發牌次數\n最多 {GateMessages.MostPlays} 次，不扣金幣"
            ),
            ("gate", Art, "兩張牌是龍門\n第三張落在中間就贏\n門越窄，獎金越高"),
            ("prize_coins", "ui", "加倍\n多用一次發牌次數\n獎金變成兩倍"),
            ("msg_hitgoalpost", Art, "撞柱\n和門柱點數相同\n再扣一次發牌次數"),
            ("gate_party", Art, $"同花派對\n三張牌同花色\n免費再玩 {GateMessages.PartyHands} 局"),
            ("carp", Art, "玩得越久\n第 150 次之後\n每次需要更多轉動")
        );
        closeButton = View.AddCornerButtons(DestroyGame, rules.Open).Close.Node;
    }

    /// <summary>
    /// Puts the caption 22 above the given height and the value 14 below it. Only the value's label
    /// is returned, as the caption does not change.
    /// </summary>
    private static Label AddFigure(Node board, string caption, float y, int width = 160)
    {
        board.AddLabel(caption, 0, y + 22, 21, TextStyle.Outlined);
        return board.AddLabel("", 0, y - 14, 34, TextStyle.Amount, width);
    }

    private void BuildBoards()
    {
        var counts = View.AddSprite("board", -530, 70, 210, 310, Art).Node;
        canPlayCountLabel = AddFigure(counts, "發牌次數", 88);
        betValueLabel = AddFigure(counts, "獎金基數", 0);
        flushPartyCountLabel = AddFigure(counts, "派對局數", -88);
        // The icons stand at 111, 23 and -65, each beside a caption at 110, 22 and -66; whoever
        // moves a figure must move its icon too.
        foreach (var (i, icon) in ((string[])["icon_ticket", "icon_coin", "icon_party"]).Index())
            counts.AddSprite(icon, -64, 111 - 88 * i, 32, 32);
        countDownTimeShower = TimerTick.BuildBoard(View, -530, 256);
        var pays = View.AddSprite("board", 530, 70, 210, 310, Art).Node;
        // Rows go down in steps of 37 from 111, so a seventh stands at -111. The board ends at
        // -155, and an eighth row at -148 would stick out.
        foreach (var (i, (result, name, pay)) in GateMessages.PayTable.Index())
        {
            var row = pays.AddNode("Row", 0, 111 - i * 37);
            if (i % 2 == 0)
                row.AddSprite("white", 0, 0, 180, 36).Color = Color.White.WithAlpha(0.09f);
            payRows[result] = row.AddSprite("row_own", 0, 0, 184, 38);
            row.AddLabel(name, -80, 0, 21, TextStyle.Outlined, 110, Align.Left);
            row.AddLabel($"x{pay}", 80, 0, 24, TextStyle.Gold, 60, Align.Right);
        }
    }

    private void BuildBanners()
    {
        winShow = View.AddNode("WinShow", 0, -140).SpringingUp();
        winShow.AddLight("glow", 0, 0, 520);
        winTitle = winShow.AddSprite("msg_pair", 0, 10, atlas: Art);
        winNumber = new(winShow, 0, -70, 52, 480);
        flushPartyAnimation = View.AddNode("Party").SpringingUp();
        flushPartyAnimation.AddRays(0, 0, 1300);
        flushPartyAnimation.AddSprite("board", 0, -10, 620, 250, Art);
        flushPartyAnimation.AddSprite("title_party", 0, 24, atlas: Art).Node.Beating();
        flushPartyAnimation.AddLabel("三張同花，免費連發！", 0, -74, 34, TextStyle.Gold);
        flushPartyAnimation.AddConfetti();
    }

    private void ClearTable()
    {
        // Comes first, or a running FlashScore or HideWin would go on changing what is reset
        // below. The score's alpha is set to 1 because a blink may have been cut short while dark.
        StopRoutines();
        table.ResetPokers();
        LightPayRow(GateResult.None);
        winShow.Active = flushPartyAnimation.Active = false;
        (flashScore.Text, flashScore.Alpha) = ("0", 1);
    }

    /// <summary>
    /// Lights the row of the result and puts out the others; a result without a row, as ClearTable
    /// wants it, leaves them dark.
    /// </summary>
    private void LightPayRow(GateResult result)
    {
        foreach (var (own, light) in payRows)
            light.Enabled = own == result;
    }

    private IEnumerator ShowWin(GateOutcome outcome)
    {
        // The comparison has to follow the named results: it takes what is left up to
        // ShotInFourOrAboveGate as an open gate. Anything beyond gives a null title, which is
        // logged and ends the routine before a banner appears.
        var (title, sound) = outcome.Result switch
        {
            GateResult.None => ("msg_missed", "missed"),
            GateResult.Pair => ("msg_pair", "pair"),
            GateResult.Adjacent => ("msg_adjacent", "adjacent"),
            GateResult.StraightFlush => ("straightflush_all", "win"),
            GateResult.HitGoalPost => ("msg_hitgoalpost", "post"),
            <= GateResult.ShotInFourOrAboveGate => ("msg_dragongate", "win"),
            _ => default,
        };
        if (title == null)
        {
            Log.Error($"沒有設定{outcome.Result}的音效");
            yield break;
        }
        Sounds.playSound(sound);
        // Started alongside and not waited for, so the leap or quake plays while the banner is up.
        if (sound is "win" or "post")
            Run(sound == "win" ? table.Leap() : table.Quake());
        winTitle.SpriteName = title;
        // Fits the title to the picture just set, as the pictures may differ in size.
        winTitle.MakePixelPerfect();
        (winNumber.Value, winNumber.Node.Active, winShow.Active) = (outcome.Win, outcome.Win > 0, true);
        // The banner is still up when this ends; HideWin or ClearTable takes it away. The amount
        // below the title is hidden when nothing was won.
        yield return Wait.Seconds(1.4f);
    }

    private IEnumerator HideWin(float seconds)
    {
        yield return Motions.Over(seconds, t => winShow.LocalScale = new(1 - t, 1 - t, 1));
        winShow.Active = false;
    }

    private IEnumerator FlashScore()
    {
        // The purse runs on from what it shows now, and the target is read anew at each step, so
        // money that changes meanwhile is still reached.
        var before = purse.Value;
        yield return Motions.Over(
            0.7f,
            t =>
            {
                // Goes dark three times, at 1/6, 1/2 and 5/6 of the time, and is fully lit again
                // at the end, when the score returns to 0.
                flashScore.Alpha = MathF.Abs(MathF.Cos(t * MathF.PI * 3));
                purse.Value = (long)double.Lerp(before, BasicInfo.Money, t);
            }
        );
        flashScore.Text = "0";
    }
}
