using Engine;

/// <summary>
/// Runs through numbered sprites, a fixed number of frames each. It begins when its object is shown and can end by
/// hiding it, by showing the first sprite again and by sending the animator above back to rest.
/// </summary>
public class SpriteAnim : Component
{
    private const string Idle = "Idle";

    /// <summary>Number of the first sprite.</summary>
    public int m_frameIndex;

    /// <summary>One more than the number of the last sprite.</summary>
    public int m_framerate;

    public string m_namePrefix = "";
    public bool m_loop;

    /// <summary>Gives each sprite its own size.</summary>
    public bool m_pixelSnap = true;

    public bool m_autoClose;
    public bool m_ReturnToBegin;

    /// <summary>Frames that each sprite is shown.</summary>
    public int m_iTickMax = 3;

    private string[] m_sArrSpriteNames = [];
    private Sprite m_sprite = null!;
    private Animator? m_animator;
    private int m_iTick;
    private int m_iIndex;
    private bool m_bIsPlaying;

    public void Init()
    {
        m_iTick = m_frameIndex;
        m_sprite = Node.Need<Sprite>();
        m_animator = Node.Parent?.Get<Animator>();
        CreateSpriteName();
    }

    public void CreateSpriteName()
    {
        m_sArrSpriteNames = new string[m_framerate];
        for (var i = 0; i < m_framerate; i++)
            m_sArrSpriteNames[i] = m_namePrefix.Length == 0 || i < m_frameIndex ? "" : $"{m_namePrefix}{i:00}";
    }

    public void StartAnim() => m_bIsPlaying = true;

    public void ResetAnim()
    {
        if (m_frameIndex < m_sArrSpriteNames.Length)
            SetSprite(m_sArrSpriteNames[m_frameIndex]);
    }

    public void SetSprite(string name)
    {
        m_sprite.SpriteName = name;
        if (m_pixelSnap)
            m_sprite.MakePixelPerfect();
    }

    /// <summary>One frame.</summary>
    public void Tick()
    {
        if (!m_bIsPlaying || ++m_iIndex < m_iTickMax)
            return;
        m_iIndex = 0;
        if (m_iTick < m_sArrSpriteNames.Length)
            SetSprite(m_sArrSpriteNames[m_iTick]);
        if (++m_iTick < m_framerate)
            return;
        m_iTick = m_frameIndex;
        m_bIsPlaying = m_loop;
        if (m_autoClose)
            Node.Active = false;
        if (m_bIsPlaying)
            return;
        if (m_ReturnToBegin)
            ResetAnim();
        m_animator?.SetTrigger(Idle);
    }

    protected override void OnCreated() => Init();

    protected override void OnEnabled() => StartAnim();

    protected override void OnDisabled() => ResetAnim();

    protected override void OnUpdate() => Tick();
}
