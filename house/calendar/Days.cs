namespace House;

/// <summary>The house's days run from local midnight to local midnight; its times are in UTC.</summary>
public static class Days
{
    public static DateOnly Of(DateTime time) => DateOnly.FromDateTime(time.ToLocalTime());

    public static DateTime StartOf(DateOnly day) => day.ToDateTime(default, DateTimeKind.Local).ToUniversalTime();
}
