using Engine;
using Utility;

/// <summary>
/// A countdown without a display: its owner ticks it every frame and hears of each second and of the end.
/// </summary>
public class CountDownTime(
    CountDownTime.DTimeOverCallBack? onTimeOver = null,
    CountDownTime.DCountDownCallBack? onCountDown = null
)
{
    public delegate void DTimeOverCallBack();

    public delegate void DCountDownCallBack(string time);

    public const string TIME_FORMAT = "{0:D2}:{1:D2}:{2:D2}";

    /// <summary>The system text for a time of a day or more; {0} is the number of days.</summary>
    public const int SYSTEM_DAY_FORMAT = 25917;

    private const int SECOND_AND_MINUTE_UPPER_LIMIT = 59;
    private const int HOUR_UPPER_LIMIT = 23;
    private const float ONE_SECOND = 1;

    /// <summary>A machine that was away for longer has slept.</summary>
    private const int LongestBacklog = 60;

    private int m_iSecond;
    private int m_iMinute;
    private int m_iHour;
    private int m_iDay;
    private int m_iNowTotalSecond;
    private bool m_bTimeOver = true;
    private float m_fTimeCount;
    private string m_sDateTime = "";

    public void registerCountDownTime(DateTime now, DateTime end)
    {
        setDateTimeValue(now, end);
        m_fTimeCount = 0;
        setDateTimeFormat();
    }

    public void registerCountDownTime(int totalSeconds)
    {
        setDateTimeValue(totalSeconds);
        m_fTimeCount = 0;
        setDateTimeFormat();
    }

    public void setDateTimeValue(DateTime now, DateTime end) => Split(end - now);

    public void setDateTimeValue(int totalSeconds) => Split(TimeSpan.FromSeconds(totalSeconds));

    /// <summary>
    /// Counts at most one second a frame; what a long frame leaves over is worked off in the next ones. Only a night is taken
    /// at once.
    /// </summary>
    public void doTick()
    {
        if (m_bTimeOver)
            return;
        m_fTimeCount += Time.RealDelta;
        if (m_fTimeCount < ONE_SECOND)
            return;
        if (m_fTimeCount > LongestBacklog)
            Skip((int)m_fTimeCount - 1);
        m_fTimeCount -= ONE_SECOND;
        doCountDown();
    }

    /// <summary>Stops the countdown and calls nobody.</summary>
    public void resetMember()
    {
        m_bTimeOver = true;
        m_fTimeCount = 0;
    }

    public int getNowTotalSecond() => m_iNowTotalSecond;

    public string getDateTimeFormat() => m_sDateTime;

    public void setDateTimeFormat() =>
        m_sDateTime =
            m_iDay < 1
                ? string.Format(TIME_FORMAT, m_iHour, m_iMinute, m_iSecond)
                : string.Format(ZibUtility.GetSystemMsg(SYSTEM_DAY_FORMAT), m_iDay);

    public void doCountDown()
    {
        setCountDownSecond();
        if (!m_bTimeOver)
            doCountDownCallBack();
    }

    public void setCountDownSecond()
    {
        m_iSecond--;
        m_iNowTotalSecond--;
        if (m_iSecond < 0)
            setCountDownMinute();
    }

    public void setCountDownMinute()
    {
        if (m_iMinute <= 0)
        {
            setCountDownHour();
            return;
        }
        m_iMinute--;
        m_iSecond = SECOND_AND_MINUTE_UPPER_LIMIT;
    }

    public void setCountDownHour()
    {
        if (m_iHour <= 0)
        {
            setCountDownDay();
            return;
        }
        m_iHour--;
        m_iMinute = m_iSecond = SECOND_AND_MINUTE_UPPER_LIMIT;
    }

    public void setCountDownDay()
    {
        if (m_iDay <= 0)
        {
            doTimeOverCallBack();
            return;
        }
        m_iDay--;
        m_iHour = HOUR_UPPER_LIMIT;
        m_iMinute = m_iSecond = SECOND_AND_MINUTE_UPPER_LIMIT;
    }

    public void doCountDownCallBack()
    {
        if (onCountDown == null)
            return;
        setDateTimeFormat();
        onCountDown(m_sDateTime);
    }

    public void doTimeOverCallBack()
    {
        resetMember();
        onTimeOver?.Invoke();
    }

    private void Skip(int seconds)
    {
        m_fTimeCount -= seconds;
        setDateTimeValue(Math.Max(0, m_iNowTotalSecond - seconds));
    }

    private void Split(TimeSpan left)
    {
        (m_iDay, m_iHour, m_iMinute, m_iSecond) = (left.Days, left.Hours, left.Minutes, left.Seconds);
        m_iNowTotalSecond = (int)left.TotalSeconds;
        m_bTimeOver = m_iNowTotalSecond < 1;
    }
}
