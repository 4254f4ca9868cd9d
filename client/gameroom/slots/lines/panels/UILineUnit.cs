/*
 * Holds a band's visibility and fade together with an optional arrow; the fade runs from
 * StartAlphaAni until Reset, one step for each Tick.
 */
using Engine;

namespace Public;

/// <summary>One line on a panel: its band, which may breathe, and its arrow.</summary>
internal sealed class UILineUnit(Widget band, UILineDir? dir)
{
    private const float Faintest = 0.01f;
    private const float Step = 0.02f;

    private bool m_bAlpha;
    private bool m_bfadeOut;

    public UILineDir? m_LineDir => dir;

    public void Show() => band.Node.Active = true;

    public void StartAlphaAni() => (m_bAlpha, m_bfadeOut, band.Alpha) = (true, true, 1);

    public void Reset()
    {
        (m_bAlpha, band.Alpha, band.Node.Active) = (false, 1, false);
        dir?.Reset();
    }

    public void Tick()
    {
        dir?.Tick();
        if (!m_bAlpha)
            return;
        band.Alpha = Math.Clamp(band.Alpha + (m_bfadeOut ? -Step : Step), Faintest, 1);
        // The clamp lands on a limit, and that turns the direction: from 1 down to 0.01 takes
        // about 50 ticks, and as many back.
        m_bfadeOut = m_bfadeOut ? band.Alpha > Faintest : band.Alpha >= 1;
    }
}
