using Engine;

namespace Game27;

/// <summary>Lets the sprite of its node grow darker and brighter, so that a button asks to be pressed.</summary>
public sealed class LightAndShadeAni : Component
{
    private const float m_fDev = 0.04f;
    private const float m_maxValue = 1.2f;
    private const float m_minValue = 0.7f;

    private float m_fValue = m_maxValue;
    private bool m_bPositive;

    public bool IsPlaying
    {
        get;
        set
        {
            if (field != value)
                Show(m_maxValue);
            field = value;
        }
    }

    protected override void OnUpdate()
    {
        if (!IsPlaying)
            return;
        Show(m_fValue + (m_bPositive ? m_fDev : -m_fDev));
        m_bPositive = m_fValue <= m_minValue || (m_bPositive && m_fValue < m_maxValue);
    }

    private void Show(float level)
    {
        m_fValue = level;
        var light = Math.Min(1, level);
        Node.Need<Sprite>().Color = new(light, light, light);
    }
}
