namespace Lobby;

/// <summary>Counts the time of double experience down.</summary>
public sealed class ExpTimer(int seconds)
{
    private int left = seconds;

    /// <summary>Frame time that has not made a second yet.</summary>
    private float m_fCount;

    public bool isTimeOut() => left <= 0;

    /// <summary>Counts at most one second a frame; a longer one is worked off in the next frames.</summary>
    /// <returns>Whether a second has passed.</returns>
    public bool reciprocalTime(float frameTime)
    {
        if (isTimeOut())
            return false;
        m_fCount += frameTime;
        if (m_fCount < 1)
            return false;
        m_fCount--;
        left--;
        return true;
    }

    public string toTimeString() => $"{left / 3600:D2}:{left / 60 % 60:D2}:{left % 60:D2}";
}
