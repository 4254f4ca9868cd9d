using Engine;

/// <summary>Counts a time up to its most, and then blinks.</summary>
public class AddTimeShower : TimeShower
{
    public int m_iMaxSecond = 300;

    private float m_fBlinkTimer;

    private TimeSpan Most => TimeSpan.FromSeconds(m_iMaxSecond);

    public void StartAddTime()
    {
        // the last count may have ended while it blinked off
        m_lblTime.Enabled = true;
        Start(TimeSpan.Zero);
    }

    protected override void TickTime()
    {
        if (ShowTime < Most)
        {
            ShowTime += TimeSpan.FromSeconds(Time.UnscaledDelta);
            if (ShowTime > Most)
                ShowTime = Most;
            return;
        }
        m_fBlinkTimer += Time.Delta;
        if (m_fBlinkTimer < 1)
            return;
        m_fBlinkTimer--;
        m_lblTime.Enabled = !m_lblTime.Enabled;
    }

    protected override void UpdateTimeText() => Write(m_sTimeFormat, ShowTime.Minutes, ShowTime.Seconds);
}
