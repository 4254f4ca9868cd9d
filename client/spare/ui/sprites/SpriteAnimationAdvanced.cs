using Engine;

/// <summary>Runs through a list of sprites, forwards or backwards; an empty name is a frame in which nothing shows.</summary>
public class SpriteAnimationAdvanced : Component
{
    public Sprite m_UISprite = null!;

    /// <summary>Shown while it stands still; none for the first of the list.</summary>
    public string stopFrameName = "";

    public string[] m_sArrFrames = [];
    public bool m_bIsLoop = true;
    public bool m_bPlayOnAwake = true;
    public bool m_bDisableWhenPlayFinished;

    /// <summary>Sprites a second.</summary>
    public float m_fFrameRate = 12;

    private string[] playing = [];
    private int m_iSpriteIndex;
    private float m_fTimer;

    public float FrameTime => 1 / m_fFrameRate;

    /// <summary>Switches the sprite and its animation on or off together.</summary>
    public void SetPlayState(bool play) => m_UISprite.Enabled = Enabled = play;

    public void Stop() => Enabled = false;

    /// <summary>Plays the list from its end; the order is back when it stops.</summary>
    public void PlayReverse()
    {
        playing = [.. m_sArrFrames.Reverse()];
        (m_iSpriteIndex, m_fTimer) = (0, 0);
    }

    protected override void OnCreated()
    {
        playing = m_sArrFrames;
        Enabled = m_bPlayOnAwake;
    }

    protected override void OnUpdate()
    {
        m_fTimer += Time.Delta;
        if (m_fTimer < FrameTime || playing.Length == 0)
            return;
        if (!m_bIsLoop && m_iSpriteIndex >= playing.Length - 1)
        {
            if (m_bDisableWhenPlayFinished)
                Node.Active = false;
            return;
        }
        m_iSpriteIndex = (m_iSpriteIndex + 1) % playing.Length;
        Show(playing[m_iSpriteIndex]);
        m_fTimer -= FrameTime;
    }

    protected override void OnDisabled()
    {
        playing = m_sArrFrames;
        (m_iSpriteIndex, m_fTimer) = (0, 0);
        if (playing.Length > 0)
            m_UISprite.SpriteName = stopFrameName.Length > 0 ? stopFrameName : playing[0];
    }

    private void Show(string name)
    {
        m_UISprite.Enabled = name.Length > 0;
        if (name.Length > 0)
            m_UISprite.SpriteName = name;
    }
}
