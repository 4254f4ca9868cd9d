using static Utility.ZibUtility;

/// <summary>Says how long ago somebody was online, and how soon a gift ends.</summary>
public static class TimeUnitSingularMsgHelper
{
    private const int MONTH_DAYS = 30;
    private const int WEEK_DAYS = 7;
    private const int A_Month_Ago = 25221;

    private const int DaysLeft = 25338;
    private const int LastDay = 25339;

    private static readonly (int One, int Few) Weeks = (25287, 25220);
    private static readonly (int One, int Few) Days = (25286, 25219);
    private static readonly (int One, int Few) Hours = (25285, 25218);
    private static readonly (int One, int Few) Minutes = (25284, 25217);

    /// <summary>In the largest unit that fits, and at least a minute.</summary>
    public static string Ago(TimeSpan time) =>
        time switch
        {
            { Days: >= MONTH_DAYS } => GetSystemMsg(A_Month_Ago),
            { Days: >= WEEK_DAYS } => Count(Weeks, time.Days / WEEK_DAYS),
            { Days: >= 1 } => Count(Days, time.Days),
            { Hours: >= 1 } => Count(Hours, time.Hours),
            _ => Count(Minutes, Math.Max(1, time.Minutes)),
        };

    /// <summary>In days, rounded up: whoever trusts it is never too late.</summary>
    public static string EndsWithin(TimeSpan time)
    {
        var days = (int)Math.Ceiling(time.TotalDays);
        return days > 1 ? GetSystemMsg(DaysLeft, days) : GetSystemMsg(LastDay);
    }

    private static string Count((int One, int Few) texts, int count) =>
        GetSystemMsg(count == 1 ? texts.One : texts.Few, count);
}
