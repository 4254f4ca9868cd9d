using Engine;

namespace Game27;

/// <summary>A light that runs to and fro along a row of lamps.</summary>
public sealed class BetAreaLight : Component
{
    private bool m_bPlay;
    private int m_nTime;

    public Sprite[] m_sprLights { get; set; } = [];

    /// <summary>Frames from lamp to lamp.</summary>
    public int m_nDelay { get; set; } = 20;

    public void play()
    {
        (m_bPlay, m_nTime) = (true, 0);
        Light(0);
    }

    public void stop()
    {
        m_bPlay = false;
        Light(-1);
    }

    protected override void OnUpdate()
    {
        if (!m_bPlay)
            return;
        var last = m_sprLights.Length - 1;
        Light(last - Math.Abs(last - ++m_nTime / m_nDelay % (2 * last)));
    }

    private void Light(int lit)
    {
        for (var i = 0; i < m_sprLights.Length; i++)
            m_sprLights[i].Alpha = i == lit ? 1 : 0;
    }
}
