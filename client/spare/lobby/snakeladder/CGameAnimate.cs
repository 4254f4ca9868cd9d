using Engine;

namespace Lobby.SnakesLadder;

/// <summary>Flips through pictures that each stay for their own number of ticks. Its owner does the ticking.</summary>
public sealed class CGameAnimate(Sprite m_Sprite)
{
    private string[] m_aryPictures = [];
    private int[] m_aryChangePoint = [];
    private bool m_bLoop;
    private int m_iCurrentIndex;
    private int m_iTickCount;

    /// <summary>After the last picture, also of each round of a loop.</summary>
    public event Action? m_funFinish;

    public bool m_bPlaying { get; private set; }

    /// <param name="changePoints">For each picture, the tick at which it ends.</param>
    public void setInitAnimate(string[] pictures, bool loop, int[] changePoints)
    {
        (m_aryPictures, m_bLoop, m_aryChangePoint) = (pictures, loop, changePoints);
        stop();
        setStatus(0);
    }

    public void play()
    {
        (m_Sprite.Enabled, m_bPlaying, m_iTickCount) = (true, true, 0);
        setStatus(0);
    }

    public void stop() => (m_bPlaying, m_iTickCount) = (false, 0);

    public void tick()
    {
        if (!m_bPlaying || ++m_iTickCount < m_aryChangePoint.ElementAtOrDefault(m_iCurrentIndex))
            return;
        if (m_iCurrentIndex + 1 < m_aryPictures.Length)
        {
            setStatus(m_iCurrentIndex + 1);
            return;
        }
        if (m_bLoop)
            play();
        else
            stop();
        m_funFinish?.Invoke();
    }

    /// <summary>Shows this picture, if there is one.</summary>
    public void setStatus(int index)
    {
        if (index >= 0 && index < m_aryPictures.Length)
            (m_iCurrentIndex, m_Sprite.SpriteName) = (index, m_aryPictures[index]);
    }
}
