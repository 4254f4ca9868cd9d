/*
 * Assembles the panel of a slot game: a bar with side buttons, bet and win boxes and the spin
 * button, plus a sign for free spins above the board. A public entry gives the generic Build a
 * step to run; that method makes a detached root, has the constructor lay the bar on it, runs the
 * step and then hangs the root below the game. The panel component sits on the root, while the
 * score and bet components sit on the bar. Both variants of the panel share SetCommon,
 * AddBetButtons, AddSign and BuildSwipeArea.
 */
using System.Numerics;
using Engine;

namespace Public;

/// <summary>Builds the panel along the lower edge of every slot game.</summary>
public sealed partial class SlotPanelScene
{
    public const string Art = "gamecontrolpanelwidget";

    /// <summary>What the game keeps free for the panel at the lower edge.</summary>
    public const int Height = 112;

    /// <summary>Above the game's board, below what covers the whole screen.</summary>
    public const int Depth = 5;

    /// <summary>The middle of the box that shows the win. Between it and the spin button there is room for an event's collector.</summary>
    public const int WinX = 178;

    private const int WinWidth = 310;

    /// <summary>Where the sign of the free spins waits, out of sight below its place.</summary>
    private const int SignHidden = -120;

    private readonly SlotPanelSetting setting;
    private readonly Node bar;

    private SlotPanelScene(SlotPanelSetting setting, Node root)
    {
        this.setting = setting;
        // With a height of 112 around -304, the bar's lower edge lies at -360. The anchors then
        // tie it to the left, right and lower edges.
        var back = root.AddSprite("bar_bottom", 0, -304, 1280, Height).InLivery("bar_bottom");
        back.AnchorTo(null, left: 0, right: 0, bottom: 0);
        back.Node.Add<HitArea>();
        bar = back.Node;
    }

    /// <summary>Hangs a panel below a game's root. The game binds its handlers before the first frame.</summary>
    public static GameControlPanelWidget Build(Node gameRoot, SlotPanelSetting setting) =>
        Build(gameRoot, setting, static (scene, root) => scene.Build(root));

    /// <summary>The face of a round button, set in a ring of the game's metal.</summary>
    internal static Sprite AddJewel(Node parent, string face, float x, float y)
    {
        // The ring is this much smaller than the face in both directions, so a face of 100 by 100
        // gets a ring of 91 by 91. It follows the size of the sprite, whatever face is passed.
        const int shadow = 9;
        var jewel = parent.AddSprite(face, x, y, atlas: Art);
        jewel.Node.AddSprite("bezel", 0, 0, jewel.Width - shadow, jewel.Height - shadow, Art).InLivery("bezel");
        return jewel;
    }

    private static T Build<T>(Node gameRoot, SlotPanelSetting setting, Func<SlotPanelScene, Node, T> build)
    {
        var root = new Node("Panel");
        root.Add<Panel>(layer => layer.Depth = Depth);
        var panel = build(new SlotPanelScene(setting, root), root);
        // Joining the game comes last, so the whole panel is built and wired before it becomes
        // part of the game's tree.
        root.Parent = gameRoot;
        return panel;
    }

    /// <summary>
    /// The parts are built inside the callback because some need the panel itself: the side buttons
    /// bind its click methods, and the win box reads its score.
    /// </summary>
    private GameControlPanelWidget Build(Node root) =>
        root.Add<GameControlPanelWidget>(panel =>
        {
            SetCommon(panel);
            BuildSideButtons(panel);
            panel.m_BetCostRatioPanel = DiscountScene.BuildOnBar<BetCostRatioPanel>(bar);
            panel.m_BetMgr = BuildBet();
            panel.m_freeSpinSign = BuildFreeSpinSign();
            panel.m_PlayController = SpinButtonScene.Build<PlayControllerWidget>(bar, setting, BuildSwipeArea(root));
            // Without pages no help is built and newGameHelp is left unset, so code that uses it
            // has to allow for that.
            if (setting.HelpPages.Count > 0)
                panel.newGameHelp = HelpScene.Build<GameHelpWidget>(root, setting.HelpPages, setting.FindSound);
        });

    private void SetCommon(GameControlPanel panel)
    {
        (panel.gameStreet, panel.superWinControl) = (setting.GameStreet, setting.SuperWin);
        panel.m_soundBtnBet = setting.FindSound("coin");
        panel.m_soundBtnOpenInfo = setting.FindSound("open");
        panel.m_soundBtnCloseInfo = setting.FindSound("close");
        panel.scoreMgr = BuildScore(panel);
    }

    private void BuildSideButtons(GameControlPanelWidget panel)
    {
        panel.m_btnInfo = AddInfoButton(panel);
        panel.m_btnMission = AddMissionButton(panel);
        AddMachinePlate(panel);
    }

    /// <summary>On the panel's upper rim. It is hidden in games that tell no number.</summary>
    private void AddMachinePlate(GameControlPanelWidget panel)
    {
        // The plate is centred between the info button at -592 and the mission button at -516. It
        // starts inactive, and nothing in this class shows it.
        var plate = bar.AddSprite("panel_bet", -554, Height / 2 - 4, 148, 44, Art).InLivery("field").Node;
        (plate.LocalScale, plate.Active) = (new(0.64f, 0.64f, 1), false);
        panel.m_lbMachineTitle = plate.AddLabel("機台", -30, 1, 24, TextStyle.Outlined, 60);
        panel.m_txtMachineNo = plate.AddLabel("", 30, 1, 24, TextStyle.Gold, 56);
    }

    private Button AddInfoButton(GameControlPanel panel) => AddSideButton("btn_info", -592, panel.OnBtnInfoClick);

    private Button AddMissionButton(GameControlPanel panel) =>
        AddSideButton("btn_mission", -516, panel.OnBtnMissionClick);

    private Button AddSideButton(string face, float x, Action onClick)
    {
        var button = AddRoundButton(face + 1, x);
        // The button is created with face 1 and then gets its full set, in which face 1 serves the
        // first two states.
        button.SetSprites(face + 1, face + 1, face + 2, face + 3);
        button.Click.Add(onClick);
        return button;
    }

    private CBetMgr BuildBet()
    {
        var (number, minus, plus, max, ani) = AddBetButtons();
        return bar.Add<CBetMgr>(bet =>
        {
            (bet.m_btnMinus, bet.m_btnAdd, bet.m_btnMax) = (minus, plus, max);
            (bet.m_txtBetNum, bet.m_maxBetAnimation) = (number, ani);
        });
    }

    private (Label Number, Button Minus, Button Plus, Button Max, MaxBetAni Ani) AddBetButtons()
    {
        // The other places are counted from here: the box spans -386 to -178, minus stands at
        // -428, plus at -136 and the maximum button at -46.
        const int middle = -282;
        var number = AddBox("panel_bet", "總押注", middle, 208);
        var minus = AddRoundButton("btn_bet2_1", middle - 146);
        var plus = AddRoundButton("btn_bet1_1", middle + 146);
        var max = AddRoundButton("btn_maxbet_1", middle + 236);
        var arrows = max.Node.AddSprite("btn_maxbet_arrow_00", 0, 8, atlas: Art);
        // above the bet: over its own button the win's plate would cover it
        var rising = max.Node.AddNode("MaxBetUp", -236, 0);
        rising.AddSprite("panel_tip", 0, 20, 190, 56);
        rising.AddLabel("最高押注提升了！", 0, 21, 20, TextStyle.Ink, 166);
        var ani = bar.Add<MaxBetAni>(a => (a.maxBetButtonAni, a.m_goMaxBetUpText) = (arrows, rising));
        return (number, minus, plus, max, ani);
    }

    private Button AddRoundButton(string face, float x) => AddJewel(bar, face, x, -2).Node.Add<Button>();

    private ScoreMgr BuildScore(GameControlPanel panel)
    {
        var number = AddBox("panel_win", "贏分", WinX, WinWidth);
        // The label's parent is the box, so the glow hangs beside the number and not below it, and
        // does not grow when the number swells.
        var light = number.Node.Parent!.AddSprite("glow", 0, -6, WinWidth + 90, 130);
        (light.Color, light.Material) = (Color.FromHex("#ffb84a"), new Material { Blend = Blend.Add });
        // As first child the glow lies behind the caption and the number, which were added before
        // it.
        light.Node.SiblingIndex = 0;
        // The pop sits on the number's own node because it scales that node. It reacts only when
        // the score leaves 0: at a total bet of 100, a win of 500 or more jumps to 1.6 times the
        // size, a smaller one to 1.35, and both shrink back within half a second.
        number.Node.Add<ScorePop>(pop => (pop.Panel, pop.Light) = (panel, light));
        return bar.Add<ScoreMgr>(score =>
            (score.m_txtScore, score.m_soundScore) = (number, setting.FindSound("count"))
        );
    }

    /// <summary>A sunk box with its name and a golden number.</summary>
    private Label AddBox(string sprite, string caption, float x, int width)
    {
        var box = bar.AddSprite(sprite, x, -2, width, 72, Art).InLivery("field");
        box.Node.AddLabel(caption, 0, 21, 16, TextStyle.Outlined).Color = Color.FromHex("#f0dcb4");
        // The number may take the box's width less 24, so 184 in the bet box and 286 in the win
        // box. Callers reach the box through this label's parent.
        return box.Node.AddLabel("0", 0, -9, 32, TextStyle.Gold, width - 24);
    }

    /// <summary>The sign rises from behind the cabinet in front of the logo, where it hides no symbol and no button.</summary>
    private Sprite AddSign()
    {
        // The slot hangs below the root, not the bar, since SignHeight counts from the middle of
        // the canvas.
        var slot = bar.Parent!.AddNode("FreeSpins", 0, setting.SignHeight + 6);
        slot.LocalScale = new(0.86f, 0.86f, 1);
        // The clip hides the waiting sign: at -120 its upper edge is at -62, just below the clip's
        // lower edge at -56. At rest the sign reaches up to 58, and the clip ends at 84, which
        // leaves room for the overshoot of the rise. Check both if the sign's height or SignHidden
        // changes.
        slot.Add<Panel>(layer =>
            (layer.Depth, layer.Clipping, layer.BaseClip) = (Depth, Clipping.Soft, new(-320, -56, 640, 140))
        );
        return slot.AddSprite("sign_freespin", 0, SignHidden, 560, 116, Art).InLivery("ribbon");
    }

    private FreeSpinSign BuildFreeSpinSign()
    {
        var back = AddSign();
        var sign = back.Node.AddNode("Lettering", 0, 7);
        var text = sign.AddLabel("免費遊戲", 0, 0, 38, TextStyle.Title).Node;
        var colon = sign.AddLabel("：", 44, -4, 38, TextStyle.Title).Node;
        var completed = sign.AddLabel("完成！", 66, -6, 38, TextStyle.Title).Node;
        var remaining = sign.AddLabel("次剩餘", 110, -6, 38, TextStyle.Title).Node;
        var number = sign.AddNode("Count");
        number.Add<Sprite>(anchor => anchor.Depth = 1);
        var digits = number.Add<CSpriteNumber>(n =>
            (n.m_Atlas, n.m_sPreName, n.m_iWidth) = (Atlas.Find(Art), "count_", 30)
        );
        // The rise is only prepared here. The tween is disabled, so the sign stays hidden until
        // something enables it.
        var move = back.Node.Add<TweenPosition>(tween =>
        {
            (tween.From, tween.To, tween.Duration) = (new(0, SignHidden, 0), Vector3.Zero, 0.45f);
            (tween.Curve, tween.Enabled) = (Curve.Of(Ease.OutBack), false);
        });
        return bar.Add<FreeSpinSign>(s =>
        {
            (s.m_uisImage, s.m_spriteNumber, s.m_positionAnimation) = (back, digits, move);
            (s.m_goFreeSpinText, s.m_goColonText) = (text, colon);
            (s.m_goCompletedText, s.m_goRemainingText) = (completed, remaining);
        });
    }

    private SpinTrigger? BuildSwipeArea(Node root)
    {
        // A game without a swipe area gets no trigger, and the spin button's controller then
        // receives null.
        if (setting.SwipeArea is not { } area)
            return null;
        var node = root.AddNode("Swipe", area.CenterX, area.CenterY);
        // It goes in front of the bar in the root's order of children, so that the bar, built
        // earlier, still comes after it.
        node.SiblingIndex = 0;
        node.Add<HitArea>(hit => hit.Size = new Vector2(area.Width, area.Height));
        return node.Add<SpinTrigger>();
    }
}
