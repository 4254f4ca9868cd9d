/*
 * Wires the shared pieces of the panel to the canvas variant of its components, with a bet ladder
 * that the caller supplies. The static BuildCanvas goes through the generic Build, which calls
 * back into the instance method with the finished bar and root. That method fills the panel from
 * helpers used by both variants and adds its own bet controller and free-spin board.
 */
using Engine;

namespace Public;

/// <summary>The same panel for the few games that bring their own bet ladder and keep the score themselves.</summary>
public sealed partial class SlotPanelScene
{
    /// <summary>The bet buttons in the order of <see cref="BetController.BetType"/>.</summary>
    private static readonly string[] BetFaces = ["btn_bet1_", "btn_bet2_", "btn_maxbet_"];

    public static GameControlPanelCanvas BuildCanvas(
        Node gameRoot,
        SlotPanelSetting setting,
        BetAdjustmentSetting ladder
    ) => Build(gameRoot, setting, (scene, root) => scene.BuildCanvas(root, ladder));

    private GameControlPanelCanvas BuildCanvas(Node root, BetAdjustmentSetting ladder) =>
        root.Add<GameControlPanelCanvas>(panel =>
        {
            // This must come first: it creates the score manager whose label the next step takes.
            SetCommon(panel);
            panel.scoreText = panel.scoreMgr.m_txtScore;
            AddInfoButton(panel);
            panel.missionBtn = AddMissionButton(panel).Node;
            panel.betCostOffPanel = DiscountScene.BuildOnBar<BetCostOffPanel>(bar);
            panel.betController = BuildBetController(ladder);
            panel.freeSpinBoard = BuildFreeSpinBoard();
            panel.spinController = SpinButtonScene.Build<SpinControllerCanvas>(bar, setting, BuildSwipeArea(root));
            if (setting.HelpPages.Count > 0)
                panel.gameHelp = HelpScene.Build<GameHelpPanel>(root, setting.HelpPages, setting.FindSound).Node;
        });

    private BetController BuildBetController(BetAdjustmentSetting ladder)
    {
        var (number, minus, plus, max, ani) = AddBetButtons();
        // Buttons and sprite sets are matched by index, so plus comes before minus here, although
        // AddBetButtons returns them the other way round. The plus button wears btn_bet1_, the
        // first entry of BetFaces.
        return bar.Add<BetController>(bet =>
        {
            (bet.betValueText, bet.betButtons, bet.maxBetAnimation) = (number, [plus, minus, max], ani);
            bet.betAdjustmentSetting = ladder;
            bet.betSprite = Array.ConvertAll(BetFaces, face => FacesOf(face));
            bet.betCostOffSprite = Array.ConvertAll(BetFaces, face => FacesOf(face + "sale_"));
        });

        // The first face serves two states: "btn_bet1_" gives btn_bet1_1 twice, then btn_bet1_2
        // and btn_bet1_3. The discount set inserts "sale_" before the digit.
        static UIButtonSpriteName FacesOf(string face) => new(face + 1, face + 1, face + 2, face + 3);
    }

    private FreeSpinBoard BuildFreeSpinBoard()
    {
        var sign = AddSign().Node;
        sign.AddLabel("免費遊戲", -90, 0, 38, TextStyle.Title);
        var colon = sign.AddLabel("：", 4, -4, 38, TextStyle.Title).Node;
        var count = sign.AddLabel("", 70, 0, 46, TextStyle.Amount);
        // It lies at almost the same place as the count, so only one of the two can be read at a
        // time.
        var complete = sign.AddLabel("完成！", 80, 0, 38, TextStyle.Title).Node;
        // The animator moves the sprite inside its clipped slot, from -120 to 0 and back. Both
        // moves start from a fixed height, not from where the sign happens to be.
        var animator = sign.Add<Animator>(a =>
            a.Controller = new AnimatorController()
                .State("hidden", new Clip().Y((0, SignHidden)))
                .State("up", new Clip().Y((0, SignHidden), (0.45f, 0, Ease.OutBack)), trigger: FreeSpinBoard.UP)
                .State("down", new Clip().Y((0, 0), (0.3f, SignHidden, Ease.InQuad)), trigger: FreeSpinBoard.DOWN)
        );
        return bar.Add<FreeSpinBoard>(board =>
        {
            (board.m_Complete, board.m_Colon, board.m_SpinCount) = (complete, colon, count);
            board.m_Animator = animator;
        });
    }
}
