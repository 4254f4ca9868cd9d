/*
 * Assembles the overlay's nodes, its animator and the tap area, then wires them into a
 * CGameControlBigWin and returns it. The tree is joined to the game's root only once it is
 * complete.
 */
using System.Numerics;
using Engine;

namespace Public;

/// <summary>Builds the overlay of a great win that waits for the player's tap.</summary>
public static class TappedWinScene
{
    /// <param name="art">The game's bundle.</param>
    public static CGameControlBigWin Build(Node gameRoot, string art)
    {
        var root = new Node("BigWin");
        var overlay = root.AddNode("Overlay");
        overlay.Add<Panel>(layer => layer.Depth = SlotPanelScene.Depth + 1);
        var back = overlay.AddGreatWin(art).Node;
        back.Add<HitArea>(area => area.Size = new Vector2(1280, 720));
        var number = overlay.AddGreatAmount(art);
        var levels = new AnimatorController().State("hidden", GreatWinArt.Hidden);
        // Levels count from 1 but clips from 0. The names come from StateOf because the control
        // plays its states by the same names.
        for (var level = 1; level <= 3; level++)
            levels.State(CGameControlBigWin.StateOf(level), GreatWinArt.ClipOf(level - 1));
        var animator = overlay.Add<Animator>(a => a.Controller = levels);
        // The control's OnCreated uses the animator and the button, so they have to be set by
        // then.
        var control = root.Add<CGameControlBigWin>(win =>
            (win.m_canvBigWin, win.m_uiMCGMoney, win.m_btnBlackBG) = (animator, number, back.Add<Button>())
        );
        root.Parent = gameRoot;
        return control;
    }
}
