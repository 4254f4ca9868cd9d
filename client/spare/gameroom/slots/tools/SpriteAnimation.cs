using Engine;

namespace Game.Tool;

/// <summary>Flips through pictures, each for some frames. Hiding the object rewinds it.</summary>
public sealed class SpriteAnimation : Component
{
    private int m_iTick;
    private int m_iIndex;

    // set by the scene

    /// <summary>The sprite of the same object, unless the scene gives another.</summary>
    public Sprite? m_sp { get; set; }

    public string[] m_sArrSpriteNames { get; set; } = [];

    /// <summary>Hides the object when the last picture has been shown.</summary>
    public bool m_bDisableWhenOver { get; set; }

    public bool m_bNeedLoop { get; set; }

    public int m_iTickPerSprite { get; set; } = 2;

    public Signal AniFinished { get; } = new();

    protected override void OnCreated() => m_sp ??= Node.Get<Sprite>();

    protected override void OnUpdate()
    {
        if (!m_bNeedLoop && m_iIndex >= m_sArrSpriteNames.Length - 1)
        {
            if (!m_bDisableWhenOver)
                return;
            Node.Active = false;
            AniFinished.Call();
            return;
        }
        if (++m_iTick != m_iTickPerSprite)
            return;
        m_iTick = 0;
        Show((m_iIndex + 1) % m_sArrSpriteNames.Length);
    }

    protected override void OnDisabled()
    {
        m_iTick = 0;
        Show(0);
    }

    private void Show(int index)
    {
        m_iIndex = index;
        if (m_sp != null && index < m_sArrSpriteNames.Length)
            m_sp.SpriteName = m_sArrSpriteNames[index];
    }
}
