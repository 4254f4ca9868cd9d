public class CountDownTimeShower : BasicCountDownTimeShower
{
    public enum Format
    {
        HourAndMinuteAndSecond,

        /// <summary>All of the time in seconds.</summary>
        OnlySecond,

        /// <summary>The days as long as there is one, then the clock.</summary>
        DayOrTime,
    }

    public Format format;
    public string DayFormat = "{0} DAY";
    public string DaysFormat = "{0} DAYS";

    protected override void UpdateTimeText()
    {
        if (format == Format.OnlySecond)
            Write(m_sTimeFormat, (int)Math.Ceiling(ShowTime.TotalSeconds));
        else if (format == Format.DayOrTime && ShowTime.Days > 0)
            Write(ShowTime.Days > 1 ? DaysFormat : DayFormat, ShowTime.Days);
        else
            Write(m_sTimeFormat, ShowTime.Hours, ShowTime.Minutes, ShowTime.Seconds);
    }
}
