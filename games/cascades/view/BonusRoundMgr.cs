/*
 * Shows the number of the coming bonus round on a sign that is built once and reused. SetStart
 * begins Fill, SetAlphaFadeOut cuts over to Fade when the reels roll, and SetEnd hides the sign at
 * once. Each of these stops the running routine first, because two routines at a time would write
 * the same fill and alphas.
 */
using System.Collections;
using Engine;
using Games.Kit;

namespace Cascades;

/// <summary>Announces a bonus round over the board: its sign fills up, the number fades in, and both fade when the reels start.</summary>
public sealed class BonusRoundMgr : Component
{
    private const int Tick = 10;
    private const float FadeStep = 0.04f;

    private SoundHolder sounds = null!;
    private Sprite m_FreeSpin = null!;
    private Widget number = null!;
    private AbstractSpriteNumber digits = null!;

    /// <summary>On the theme's sprite "round_sign".</summary>
    /// <param name="numberX">Beside the middle of the sign.</param>
    public static BonusRoundMgr Create(SlotScene kit, SoundHolder sounds, FillKind fill, float numberX = 0)
    {
        var sign = kit.Front.AddSprite("round_sign", atlas: kit.Bundle);
        (sign.Kind, sign.Fill, sign.Alpha) = (SpriteKind.Filled, fill, 0);
        var number = sign.Node.AddNode("Number", numberX).Add<Sprite>();
        kit.AddWord(number.Node, "回合", 0, -68, 56, 140);
        var fit = number.Node.AddNode("Fit", 0, 16).Add<NumberFit>(fit => fit.Width = 140);
        return sign.Node.Add<BonusRoundMgr>(it =>
            (it.sounds, it.m_FreeSpin, it.number, it.digits) = (
                sounds,
                sign,
                number,
                kit.AddNumber(fit.Node, 0, 0, 130)
            )
        );
    }

    public void SetStart(int round)
    {
        StopRoutines();
        digits.SetNumber($"{round}");
        (m_FreeSpin.Alpha, number.Alpha, Node.LocalPosition) = (1, 0, default);
        Run(Fill());
    }

    /// <summary>
    /// Fill may have been cut short, so the sign is set full and the number opaque before the fade
    /// begins.
    /// </summary>
    public void SetAlphaFadeOut()
    {
        StopRoutines();
        (m_FreeSpin.FillAmount, number.Alpha) = (1, 1);
        Run(Fade());
    }

    public void SetMoveDown()
    {
        StopRoutines();
        Run(m_FreeSpin.DropAway());
    }

    public void SetEnd()
    {
        StopRoutines();
        m_FreeSpin.Alpha = 0;
    }

    private IEnumerator Fill()
    {
        // The first ten frames fill the sign, the next ten fade the number in. At frame 15 the
        // share is 1.5, so the fill is clamped to 1 and the number stands at 0.5.
        for (var frame = 0; frame <= 2 * Tick; frame++)
        {
            var share = (float)frame / Tick;
            (m_FreeSpin.FillAmount, number.Alpha) = (Maths.Clamp01(share), Maths.Clamp01(share - 1));
            yield return null;
            if (frame == Tick)
                sounds.PlaySound("round");
        }
    }

    private IEnumerator Fade()
    {
        // At 0.04 a frame, an opaque sign takes about 25 frames to vanish.
        while ((m_FreeSpin.Alpha = Math.Max(0, m_FreeSpin.Alpha - FadeStep)) > 0)
            yield return null;
    }
}
