/*
 * Plays the notice of added spins as one routine, Play, which darkens the board, slides the text
 * to the middle, holds it, slides it out and lifts the dark again, each step waiting for the one
 * before. Runs share one mask, text and number, so let one end before the next begins.
 */
using System.Collections;
using Engine;
using Games.Kit;

namespace Game59;

/// <summary>The spins that a free game adds: they slide across the darkened board.</summary>
public sealed class AddFSAni
{
    private const int MaskFrames = 5;
    private const float MaskAlpha = 0.5f;
    private const int StandFrames = 30;
    private const float Outside = 690;

    /// <summary>Units a frame.</summary>
    private const float m_fSpeed = 20;

    /// <summary>Of the text, which comes into view in three frames.</summary>
    private const float FadeStep = 0.33f;

    private readonly SoundHolder sounds;
    private readonly Sprite m_mask;
    private readonly Sprite m_text;
    private readonly AbstractSpriteNumber number;

    public AddFSAni(SlotScene kit, SoundHolder sounds)
    {
        this.sounds = sounds;
        var layer = SlotScene.AddLayer(kit.Notices, "AddFS", 0);
        m_mask = layer.AddCover("Mask", "#180408");
        m_text = layer.AddNode("Text", 0, 30).Add<Sprite>();
        m_text.Node.AddLight("glow", 0, 0, 0, "#ff8030a0").SetSize(900, 260);
        kit.AddWord(m_text.Node, "免費遊戲", -90, 0, 130, 480);
        number = kit.AddNumber(m_text.Node, 240, 0, 130);
        (m_mask.Alpha, m_text.Node.Active) = (0, false);
    }

    public IEnumerator Play(int added)
    {
        number.SetNumber($"+{added}");
        sounds.PlaySound("added_in");
        yield return Mask(0, MaskAlpha);
        yield return Slide(-Outside, 0, FadeStep);
        yield return Wait.Frames(StandFrames);
        sounds.PlaySound("added_out");
        yield return Slide(0, Outside, -FadeStep);
        yield return Mask(MaskAlpha, 0);
    }

    private IEnumerator Mask(float from, float to) =>
        Motions.OverFrames(MaskFrames, t => m_mask.Alpha = float.Lerp(from, to, Ease.InOutSine.At(t)));

    /// <summary>
    /// The sign of fade picks the kind of slide: positive starts unseen and leaves the text active,
    /// negative starts opaque and switches it off at the end. Alpha moves once a frame whatever the
    /// distance: 0.33, 0.66, 0.99, then 1.
    /// </summary>
    private IEnumerator Slide(float from, float to, float fade)
    {
        var alpha = fade > 0 ? 0f : 1;
        m_text.Node.Active = true;
        // From -690 in steps of 20, x comes to -10 and is then cut to 0, which ends the loop after
        // 35 frames.
        for (var x = from; x < to; x = Math.Min(to, x + m_fSpeed))
        {
            alpha = Math.Clamp(alpha + fade, 0, 1);
            (m_text.Alpha, m_text.Node.LocalPosition) = (alpha, m_text.Node.LocalPosition with { X = x });
            yield return null;
        }
        // The loop ends before it draws the goal itself, so the last place is set here.
        m_text.Node.LocalPosition = m_text.Node.LocalPosition with { X = to };
        m_text.Node.Active = fade > 0;
    }
}
