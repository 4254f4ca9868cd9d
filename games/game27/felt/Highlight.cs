/*
 * Lays a light sprite over a cell and moves its alpha by a signed step each frame. Create leaves
 * it dark; Flash and playFlickBG set step and m_bPingPong and enable the component, and OnUpdate
 * works from these until the light goes out.
 */
using Engine;

namespace Game27;

/// <summary>The light on an area: it flashes once, or pulses until it is stopped.</summary>
public sealed class Highlight : Component
{
    private Sprite m_sprBg = null!;
    private float step;
    private bool m_bPingPong;

    /// <summary>Empty while it is out.</summary>
    public string Look => Enabled ? m_sprBg.SpriteName : "";

    public static Highlight Create(Sprite cell)
    {
        var light = cell.Node.AddSprite("light1", 0, 0, cell.Width, cell.Height, Scene.Art);
        var highlight = light.Node.Add<Highlight>(it => it.m_sprBg = light);
        highlight.stopFlickBG();
        return highlight;
    }

    /// <param name="decAlpha">Per frame.</param>
    public void playFlickBG(string sprite, float decAlpha) =>
        (m_sprBg.SpriteName, m_sprBg.Alpha, step, m_bPingPong, Enabled) = (sprite, 1, -decAlpha, true, true);

    public void Flash(float decAlpha) => (step, m_bPingPong, Enabled) = (decAlpha, false, true);

    public void stopFlickBG() => (m_sprBg.Alpha, Enabled) = (0, false);

    protected override void OnUpdate()
    {
        var alpha = m_sprBg.Alpha;
        var hasArrived = step > 0 ? alpha > 1 : alpha <= 0;
        m_sprBg.Alpha = hasArrived ? Maths.Clamp01(alpha) : alpha + step;
        if (!hasArrived)
            return;
        // Step still has its old sign here: a flash at the top (step above 0) stays enabled and
        // turns back, while at the bottom it goes out. A pulse turns at both ends.
        Enabled = m_bPingPong || step > 0;
        step = -step;
    }
}
