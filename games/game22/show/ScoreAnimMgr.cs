/*
 * Drives two displays, the amount won and the count of bursts, with a single routine that grows
 * them, holds them and shrinks them again. SetScoreShow restarts that routine each time, and
 * CloseScoreNums ends it early or hides both when it has run out. The nodes and numbers come from
 * OnCreated, which must run before either is called.
 */
using System.Collections;
using Engine;
using Games.Kit;

namespace Game22;

/// <summary>Shows what a burst has won, and how many bursts there were in a row.</summary>
public sealed class ScoreAnimMgr : Component
{
    private const int ScoreAnimTime = 8;
    private const int ShownFrames = 30;

    private Node score = null!;
    private Node combo = null!;
    private AbstractSpriteNumber m_spriteNumber = null!;
    private AbstractSpriteNumber ComboNums = null!;
    private Routine? show;

    // set by the scene

    public SlotScene Kit { get; set; } = null!;

    /// <param name="bursts">0 for none in a row.</param>
    public void SetScoreShow(long win, int bursts)
    {
        // Without this an earlier routine would go on resizing the nodes and hide the new amount
        // when it ended.
        show?.Stop();
        (score.Active, combo.Active) = (win > 0, bursts > 0);
        m_spriteNumber.SetNumber($"{win:N0}");
        ComboNums.SetNumber($"{bursts}");
        if (win > 0)
            Kit.Won.Call(win);
        show = Run(Show());
    }

    public void CloseScoreNums()
    {
        show?.Stop();
        (score.Active, combo.Active) = (false, false);
    }

    /// <summary>
    /// Closing last leaves both nodes hidden until the first win; no routine exists yet then, hence
    /// the null check there.
    /// </summary>
    protected override void OnCreated()
    {
        score = Node.AddNode("Score", 0, Kit.AmountY);
        SlotScene.AddRibbon(score, 0, 0, 470);
        m_spriteNumber = Kit.AddNumber(score.AddNode("Amount").Add<NumberFit>(fit => fit.Width = 360).Node, 0, 2, 62);
        combo = Node.AddNode("Combo", 440, 130);
        Kit.AddWord(combo, "連爆", -48, 0, 96, 200);
        ComboNums = Kit.AddNumber(combo, 62, 0, 92, Align.Left);
        CloseScoreNums();
    }

    /// <summary>
    /// Lasts 8 + 30 + 8 = 46 frames in all.
    /// </summary>
    private IEnumerator Show()
    {
        yield return Motions.OverFrames(ScoreAnimTime, Resize);
        yield return Wait.Frames(ShownFrames);
        yield return Motions.OverFrames(ScoreAnimTime, share => Resize(1 - share));
        CloseScoreNums();
    }

    private void Resize(float size) => score.LocalScale = combo.LocalScale = new(size, size, 1);
}
