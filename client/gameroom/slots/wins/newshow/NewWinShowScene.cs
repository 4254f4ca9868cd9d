/*
 * Assembles the win pop-up's node tree and wires its parts: the picture with its coins, the number
 * in a scaling container, the tap area and the manager that drives them. During play the manager
 * tweens the container and starts the count, the number tells the effect which stage it enters,
 * and the animator follows by trigger. Build returns the manager hidden, ready for CheckWinShowBGM
 * and then FadeIn.
 */
using System.Numerics;
using Engine;

namespace Public;

/// <summary>Builds the win pop-up for the games that use it in place of the panel's overlay.</summary>
public static class NewWinShowScene
{
    private const int Depth = SlotPanelScene.Depth + 1;

    /// <param name="art">The game's bundle.</param>
    /// <param name="findSound">The game's sounds by their common names.</param>
    public static NewWinShowMgr Build(
        Node gameRoot,
        string art,
        GameControlPanelWidget panel,
        Func<string, Sound?> findSound
    )
    {
        var root = new Node("WinShow");
        // One above the effect's own panel, so the amount is drawn over the picture and coins.
        root.Add<Panel>(layer => layer.Depth = Depth + 1);
        var effect = BuildEffect(root, art);
        var container = root.AddSprite("", 0, 0, 1280, 400);
        var title = container.Node.AddLabel("恭喜贏得", 0, 82, 64, TextStyle.Title);
        var small = container.Node.AddNumber("", 0, 0, 110);
        var banner = container.Node.AddNode("Banner", 0, GreatWinArt.NumberY);
        var great = banner.AddNumber("", 0, 0, GreatWinArt.NumberHeight, atlas: art, prefix: GreatWinArt.Figures);
        banner.Add<NumberFit>(fit => fit.Width = GreatWinArt.NumberWidth);
        banner.Add<OnBanner>();
        var tap = root.AddNode("Tap");
        tap.Add<HitArea>(area => area.Size = new Vector2(1280, 720));
        var number = container.Node.Add<NewWinShowNumber>(n =>
        {
            (n.m_YouWin, n.m_NumberYouWin, n.m_NumberNewWinShow, n.m_WinShowAnimEffect) = (title, small, great, effect);
            (n.m_YouWinSound, n.m_CollectEndSound) = (findSound("win_large"), findSound("count_end"));
            var count = findSound("count");
            // Looked up by stage minus one, so the order must stay big, super, mega. All three
            // share one count sound, which is stopped and started again at each stage.
            n.m_StageSounds =
            [
                new(findSound("big_win"), count),
                new(findSound("super_win"), count),
                new(findSound("mega_win"), count),
            ];
        });
        var mgr = root.Add<NewWinShowMgr>(m =>
        {
            (m.m_container, m.m_Number, m.m_WinShowAnimEffect, m.m_TapTrigger) = (container, number, effect, tap);
        });
        Touch.On(tap).Click.Add(_ => mgr.TapToEndRunScore());
        root.Parent = gameRoot;
        // Comes last, since it hides the pop-up through the container, number, effect and tap area
        // set above.
        mgr.InitNewWinShow(panel);
        return mgr;
    }

    private static NewWinShowAnimEffect BuildEffect(Node root, string art)
    {
        var overlay = root.AddNode("Effect");
        overlay.Add<Panel>(layer => layer.Depth = Depth);
        overlay.AddGreatWin(art);
        overlay.AddNode("Number");
        var animator = overlay.Add<Animator>();
        return root.Add<NewWinShowAnimEffect>(effect =>
        {
            effect.m_WinShowAnim = animator;
            // Normal play takes index 0, turbo 1 to 3 by the size of the win: 500 bets in turbo
            // picks index 2, which opens on the super clip.
            effect.m_Controllers = [Stages(0), Stages(0), Stages(1), Stages(2)];
            // Only these systems turn silver in SetCoinTexture; AddGreatWin must have made them
            // before.
            effect.m_WinCoins = [.. overlay.GetBelow<Particles>().Where(coins => coins.Node.Name.EndsWith("Rain"))];
        });
    }

    /// <summary>Begins in a stage, from which the others follow.</summary>
    private static AnimatorController Stages(int first) =>
        new AnimatorController()
            .State("first", GreatWinArt.ClipOf(first))
            .State("super", GreatWinArt.ClipOf(1), "SuperWin")
            .State("mega", GreatWinArt.ClipOf(2), "MegaWin")
            .State("leaving", GreatWinArt.Leaving, "Exit", then: "hidden")
            .State("hidden", GreatWinArt.Hidden);

    /// <summary>The number grows with the pop-up, but where it stands.</summary>
    private sealed class OnBanner : Component
    {
        /// <summary>
        /// Undoes the container's scale: at 1.15 the offset is NumberY / 1.15, which scales back to
        /// NumberY. Below 1 the offset stays whole, which also avoids dividing by zero as the
        /// pop-up grows from 0.
        /// </summary>
        protected override void OnLateUpdate() =>
            Node.LocalPosition = new(0, GreatWinArt.NumberY / Math.Max(1, Node.Parent!.LocalScale.Y), 0);
    }
}
