/*
 * Shows the magic of a duel as a bar with a flame at its tip and moves it over 30 frames whenever
 * the value changes. StartFireEffectAnim and Reverse work out a target, stop a run still under way
 * and start RunMagic, which calls Show for each frame. A run that ends at the full value also
 * lights the end flames and, a few frames later, calls Filled. Init puts the bar back to empty
 * without a run, and UntilIdle lets a caller wait for the current run.
 */
using System.Collections;
using Engine;
using Games.Kit;

namespace Game54;

/// <summary>The magic: a flame runs along its bar to the new value, which fills behind it, and burns at both ends when it is full.</summary>
public sealed class MagicBarCtrl : Component
{
    /// <summary>
    /// A run takes as many frames for a change of 5 as for one of 100, so a greater change moves
    /// faster.
    /// </summary>
    private const int m_AnimTime = 30;
    private const int FillFrames = 5;

    /// <summary>Where the flame is at 0, and how far it goes for each hundredth.</summary>
    private const float FlameStart = -276;
    /// <summary>
    /// At 100 the flame stands at -276 + 6.1 * 100 = 334.
    /// </summary>
    private const float m_Flame_PerSegment = 6.1f;

    private static readonly Clip Popup = new Clip()
        .Scale((0, 0), (7 / 60f, 1.4f), (9 / 60f, 1))
        .Alpha((0, 1), (19 / 60f, 1), (29 / 60f, 0));

    private SoundHolder sounds = null!;
    private Sprite m_MagicMaskBg = null!;
    private Sprite flame = null!;
    private Sprite light = null!;
    private AbstractSpriteNumber m_MagicNum = null!;
    private Label m_MagicShowNum = null!;
    private ClipPlayer popup = null!;
    private Sprite[] m_Flame_Full_Anim = [];
    /// <summary>
    /// The value that the bar is heading for. It is set when a run starts, so during the run it is
    /// ahead of what is shown.
    /// </summary>
    private int m_MagicValue_Now;
    private Routine? run;

    /// <summary>It has run up to its end.</summary>
    public Signal Filled { get; } = new();

    public static MagicBarCtrl Create(SlotScene kit, SoundHolder sounds, Node stage)
    {
        // over the lion, who reaches up to it
        var node = SlotScene.AddLayer(stage, "MagicBar", DuelStage.GridDepth);
        node.LocalPosition = new(0, 252, 0);
        return node.Add<MagicBarCtrl>(bar =>
        {
            bar.sounds = sounds;
            node.AddSprite("magic", atlas: kit.Bundle);
            bar.m_MagicMaskBg = node.AddSprite("magic_fill", FlameStart - 24, 0, 34, 34, kit.Bundle);
            // With the pivot at the left edge, a change of width moves the right end alone, and
            // the fill keeps its start at -300.
            bar.m_MagicMaskBg.Pivot = Pivot.Left;
            bar.m_Flame_Full_Anim =
            [
                .. ((int[])[-1, 1]).Select(side => node.AddSprite("flame", side * 404, 14, 110, 110, kit.Bundle)),
            ];
            node.AddLabel("魔力", -352, 1, 24, TextStyle.Outlined, 70, Align.Left);
            foreach (var full in bar.m_Flame_Full_Anim)
                full.Node.Swaying(7, 0.23f);
            bar.light = node.AddLight("glow", 0, 6, 190, "#ff9040c0");
            bar.flame = node.AddSprite("flame", 0, 8, 70, 70, kit.Bundle);
            bar.flame.Node.Swaying(6, 0.19f);
            bar.m_MagicNum = kit.AddNumber(node, 0, -2, 40);
            bar.popup = node.AddNode("Change", 0, -46).Add<ClipPlayer>();
            bar.popup.Node.Add<Sprite>(whole => whole.Alpha = 0);
            bar.m_MagicShowNum = bar.popup.Node.AddLabel("", 0, 0, 44, TextStyle.Amount);
        });
    }

    public void Init()
    {
        // A run still under way would go on calling Show and write over the zero.
        run?.Stop();
        Show(m_MagicValue_Now = 0);
        SetFull(false);
    }

    /// <summary>Runs to the value with a change, which stays between 0 and 100.</summary>
    public void StartFireEffectAnim(int change)
    {
        // From 90, a change of 20 gives the target 100 and one of -95 gives 0.
        var target = Math.Clamp(m_MagicValue_Now + change, 0, Duel.FullMagic);
        // an empty bar can't fall
        if (target == m_MagicValue_Now)
            return;
        run?.Stop();
        // The old value goes in as the start before the field takes the target. In the other order
        // both would be equal and nothing would move.
        run = Run(RunMagic(m_MagicValue_Now, target, change));
        m_MagicValue_Now = target;
    }

    /// <summary>
    /// The difference is passed as the change, so the run ends at MagicAfterSpell and the popup
    /// shows that difference.
    /// </summary>
    public void Reverse() => StartFireEffectAnim(Duel.MagicAfterSpell - m_MagicValue_Now);

    /// <summary>
    /// The wait covers the pause at a full bar and the call of Filled. Before the first run there
    /// is nothing to wait for.
    /// </summary>
    public IEnumerator UntilIdle() => Wait.While(() => run is { Done: false });

    private IEnumerator RunMagic(int from, int to, int change)
    {
        var rises = to > from;
        sounds.PlaySound(rises ? "magic_up" : "magic_down");
        (m_MagicMaskBg.SpriteName, flame.SpriteName) = rises ? ("magic_fill", "flame") : ("magic_less", "flame_less");
        popup.Node.LocalPosition = popup.Node.LocalPosition with { X = XOf(from) };
        // This is the change that was asked for, not the clamped step: from 90 with 20 the bar
        // moves by 10 and the text says +20%.
        m_MagicShowNum.Text = $"{(rises ? "+" : "-")}{Math.Abs(change)}%";
        popup.Play(Popup);
        // A fall puts out the end flames at once, while a rise lights them when it has arrived.
        if (!rises)
            SetFull(false);
        // Counting from 1 to 30 makes the last share exactly 1, so the bar ends on the target.
        for (var frame = 1; frame <= m_AnimTime; frame++)
        {
            Show(float.Lerp(from, to, (float)frame / m_AnimTime));
            // Half a sine wave: the light has 1.7 times its size at frame 15 and is back to 1 at
            // frame 30.
            var size = 1 + 0.7f * MathF.Sin(MathF.PI * frame / m_AnimTime);
            light.Node.LocalScale = new(size, size, 1);
            yield return null;
        }
        (m_MagicMaskBg.SpriteName, flame.SpriteName) = ("magic_fill", "flame");
        if (to < Duel.FullMagic)
            yield break;
        sounds.PlaySound("magic_full");
        SetFull(true);
        yield return Wait.Frames(FillFrames);
        Filled.Call();
    }

    private static float XOf(float value) => FlameStart + m_Flame_PerSegment * value;

    private void Show(float value)
    {
        var x = XOf(value);
        // The extra 34 keeps the end of the fill 10 beyond the middle of the flame: at 100 it is
        // 644 wide and reaches 344.
        m_MagicMaskBg.Width = (int)(x - FlameStart) + 34;
        // The fill is 34 wide even at 0, so it has to be hidden there.
        m_MagicMaskBg.Alpha = value > 0 ? 1 : 0;
        flame.Node.LocalPosition = flame.Node.LocalPosition with { X = x };
        light.Node.LocalPosition = light.Node.LocalPosition with { X = x };
        // The number keeps to the right of the flame up to 82, where it is at about 290. Above
        // that it changes sides, and at 100 it is at 268.
        m_MagicNum.Node.LocalPosition = m_MagicNum.Node.LocalPosition with { X = value > 82 ? x - 66 : x + 66 };
        m_MagicNum.SetNumber((int)value);
    }

    private void SetFull(bool full) => Array.ForEach(m_Flame_Full_Anim, fire => fire.Node.Active = full);
}
