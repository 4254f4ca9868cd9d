/*
 * Shows a combo count that stays hidden until SetNumber runs Appear; SetPlay then runs PopAndFade,
 * and Reset hides it at once. Each of these stops the running routine first, as both routines
 * write the same scale and alpha through Show.
 */
using System.Collections;
using Engine;
using Games.Kit;

namespace Cascades;

/// <summary>Counts the wins of a cascade beside the board: it swells with each, and pops and fades when the win flies off.</summary>
public sealed class ComboMgr : Component
{
    private const int PopFrames = 5;
    private const int FadeFrames = 30;
    private const float Pop = 1.05f;

    private Sprite m_BG = null!;
    private AbstractSpriteNumber digits = null!;

    public static ComboMgr Create(SlotScene kit)
    {
        var sign = kit.Front.AddSprite("combo", 528, 130, atlas: kit.Bundle);
        sign.Alpha = 0;
        kit.AddWord(sign.Node, "連擊", 0, -62, 50, 130);
        return sign.Node.Add<ComboMgr>(it => (it.m_BG, it.digits) = (sign, kit.AddNumber(sign.Node, 0, 8, 96)));
    }

    /// <param name="sign">The sprite behind the number.</param>
    public void SetNumber(int number, string sign)
    {
        StopRoutines();
        m_BG.SpriteName = sign;
        digits.SetNumber($"{number}");
        Run(Appear());
    }

    public void SetPlay()
    {
        StopRoutines();
        Run(PopAndFade());
    }

    public void Reset()
    {
        StopRoutines();
        m_BG.Alpha = 0;
    }

    /// <summary>
    /// Grows by half each frame: 0.1, 0.15, 0.225 and on to about 1.14, a slight overshoot at full
    /// alpha, before the last call settles it at 1.
    /// </summary>
    private IEnumerator Appear()
    {
        for (var size = 0.1f; size < 1.5f; size *= 1.5f)
        {
            Show(size, Math.Min(size, 1));
            yield return null;
        }
        Show(1, 1);
    }

    /// <summary>
    /// The exponent climbs to 5 (size about 1.28), falls back to 0 by frame 10 and stays there,
    /// while alpha loses 15% a frame from frame 6.
    /// </summary>
    private IEnumerator PopAndFade()
    {
        for (var frame = 1; frame < PopFrames + FadeFrames; frame++)
        {
            var after = Math.Max(0, frame - PopFrames);
            Show(MathF.Pow(Pop, Math.Max(0, frame - 2 * after)), MathF.Pow(0.85f, after));
            yield return null;
        }
        m_BG.Alpha = 0;
    }

    private void Show(float size, float alpha) => (Node.LocalScale, m_BG.Alpha) = (new(size, size, 1), alpha);
}
