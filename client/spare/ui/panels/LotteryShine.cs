/*
 * Steps a sprite through 14 numbered pictures: PlayShine arms it, and each ShineUpdate call moves
 * it on one frame until StopShine or the end of a single run.
 */
using Engine;

/// <summary>A light that runs over the board, two frames a picture.</summary>
internal sealed class LotteryShine(Sprite m_Sprite)
{
    private const string m_Prefix = "button_shine_";
    private const int Frames = 28;

    private int m_PlayIndex;
    private bool m_bIsPlay;
    private bool m_bIsLoop;

    public void PlayShine(bool loop)
    {
        (m_PlayIndex, m_bIsPlay, m_bIsLoop) = (-1, true, loop);
        m_Sprite.Alpha = 1;
    }

    public void StopShine()
    {
        m_bIsPlay = false;
        m_Sprite.Alpha = 0;
    }

    public void ShineUpdate()
    {
        if (!m_bIsPlay)
            return;
        if (++m_PlayIndex >= Frames)
        {
            m_bIsPlay = m_bIsLoop;
            // A single run leaves picture 14 visible until StopShine hides it.
            if (!m_bIsLoop)
                return;
            m_PlayIndex = 0;
        }
        // Indexes 0 and 1 give "01", 26 and 27 give "14".
        m_Sprite.SpriteName = $"{m_Prefix}{m_PlayIndex / 2 + 1:00}";
    }
}
