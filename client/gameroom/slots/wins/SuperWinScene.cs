using Engine;
using static Public.ASuperWinControl;

namespace Public;

/// <summary>Builds the overlay of great wins, one for each game.</summary>
public static class SuperWinScene
{
    /// <summary>Over the board and the slot panel; the pointer reaches both through it, all but the bet.</summary>
    private const int Depth = SlotPanelScene.Depth + 1;

    /// <param name="art">The game's bundle.</param>
    /// <param name="findSound">The game's sounds: "big_win", "super_win" and "mega_win".</param>
    public static SuperWinControl Build(Node gameRoot, string art, Func<string, Sound?> findSound)
    {
        var root = new Node("SuperWin");
        var overlay = root.AddNode("Overlay");
        var panel = overlay.Add<Panel>();
        var back = overlay.AddGreatWin(art);
        // the buttons that change the bet lie hidden under the amount, in a tall window further down
        var bet = Rect.Between(-472, -2000, 0, SlotPanelScene.Height - Screen.DesignHeight / 2);
        back.Node.Add<HitArea>(area => (area.Center, area.Size) = (bet.Center, bet.Size));
        var number = overlay.AddGreatAmount(art);
        var animator = overlay.Add<Animator>();
        var control = root.Add<SuperWinControl>(c =>
        {
            (c.m_uiPanel, c.label, c.m_aniSpecialWin, c.m_goBlackBg) = (panel, number, animator, back.Node);
            c.m_iNormalPanelDepth = Depth;
            c.m_acBigWin = findSound("big_win");
            c.m_acSuperWin = findSound("super_win");
            c.m_acMegaWin = findSound("mega_win");
        });
        animator.Controller = BuildController(control);
        overlay.Add<SuperWinOverlay>(o => (o.Control, o.Animator, o.Panel) = (control, animator, panel));
        root.Parent = gameRoot;
        return control;
    }

    private static AnimatorController BuildController(SuperWinControl control)
    {
        var controller = new AnimatorController().State("hidden", GreatWinArt.Hidden, trigger: "none");
        controller.State("leaving", GreatWinArt.Leaving, then: "hidden");
        for (var tier = EWinType.BigWin; tier <= EWinType.MegaWin; tier++)
        {
            var level = tier;
            var seconds = control.GetPlaySeconds(tier);
            var clip = GreatWinArt
                .ClipOf(tier - EWinType.BigWin)
                .At<SuperWinOverlay>(seconds - GreatWinArt.LeaveSeconds, o => o.EndLevel(level, autoPlay: true))
                .At<SuperWinOverlay>(seconds + RestSeconds, o => o.EndLevel(level, autoPlay: false));
            controller.State($"{tier}", clip, GetStartTriggerParameters(tier));
            controller.On(GetEndTriggerParameters(tier), null, "leaving");
        }
        return controller;
    }
}
