using Engine;

/// <summary>Scrolls a picture inside its frame; its material learns how far, so that a mask can stay in place.</summary>
public class AniUVMove_SolidMasked : Component
{
    private const string st_CorrectX = "_CorrectX";
    private const string st_CorrectY = "_CorrectY";

    public Picture m_utPic = null!;

    /// <summary>Pictures a second.</summary>
    public float m_fUVSpeed_X = 1,
        m_fUVSpeed_Y = 1;

    /// <summary>Seconds between two steps. A step is always one frame's worth, so a delay also slows the scroll.</summary>
    public float m_fUpdateDelay;

    private float m_fUpdateDelayCount;
    private bool m_bStart;

    public void start() => m_bStart = true;

    public void pause() => m_bStart = false;

    public void stop()
    {
        pause();
        reset();
    }

    public void reset() => changeUV(0, 0);

    public void setUVSpeed_X(float speed) => m_fUVSpeed_X = speed;

    public void setUVSpeed_Y(float speed) => m_fUVSpeed_Y = speed;

    public void setUpdateDelay(float seconds) => m_fUpdateDelay = seconds;

    public void onRender(Material material)
    {
        material.SetFloat(st_CorrectX, m_utPic.UvRect.X);
        material.SetFloat(st_CorrectY, m_utPic.UvRect.Y);
    }

    protected override void OnCreated() => m_utPic.OnRender.Add(onRender);

    protected override void OnUpdate()
    {
        if (!m_bStart)
            return;
        m_fUpdateDelayCount += Time.Delta;
        if (m_fUpdateDelayCount < m_fUpdateDelay)
            return;
        m_fUpdateDelayCount -= m_fUpdateDelay;
        changeUV(calculateUV(m_utPic.UvRect.X, m_fUVSpeed_X), calculateUV(m_utPic.UvRect.Y, m_fUVSpeed_Y));
    }

    /// <summary>Keeps the sign: 1.25 becomes 0.25, and -1.5 becomes -0.5.</summary>
    private static float calculateUV(float position, float speed) => (position + speed * Time.Delta) % 1;

    private void changeUV(float x, float y) => m_utPic.UvRect = m_utPic.UvRect with { X = x, Y = y };
}
