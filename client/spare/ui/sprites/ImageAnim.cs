using Engine;

/// <summary>Runs through numbered sprites; an animation can start and stop it by setting the two requests.</summary>
public class ImageAnim : Component
{
    public Atlas? m_Atlas;
    public Sprite m_Sprite = null!;
    public string m_SpriteName = "";

    /// <summary>Requests, cleared as soon as they are met.</summary>
    public bool m_GoStartPlay,
        m_GoStopPlay;

    /// <summary>Frames that each sprite is shown.</summary>
    public int m_TickFrame = 1;

    public int m_StartIndex;
    public int m_EndIndex;

    private bool m_isLoop;
    private bool m_isPlaying;
    private int m_AnimIndex;
    private int tick;

    public void StartAnim(bool loop, bool nativeSize)
    {
        (m_isLoop, m_isPlaying, m_AnimIndex, tick) = (loop, true, m_StartIndex, 0);
        Show();
        if (nativeSize)
            m_Sprite.MakePixelPerfect();
    }

    public void StopAnim() => m_isPlaying = false;

    protected override void OnUpdate()
    {
        if (m_GoStartPlay)
        {
            m_GoStartPlay = false;
            StartAnim(true, true);
        }
        if (m_GoStopPlay)
        {
            m_GoStopPlay = false;
            StopAnim();
        }
        if (!m_isPlaying || ++tick <= m_TickFrame)
            return;
        tick = 1;
        if (m_AnimIndex < m_EndIndex)
            m_AnimIndex++;
        else if (m_isLoop)
            m_AnimIndex = m_StartIndex;
        else
            StopAnim();
        Show();
    }

    private void Show() => (m_Sprite.Atlas, m_Sprite.SpriteName) = (m_Atlas, $"{m_SpriteName}{m_AnimIndex:00}");
}
