using System.Diagnostics;
using System.Globalization;
using Engine;
using Utility;

namespace Jux;

/// <summary>A stopwatch, log files of one's own, and the servers' time zone, for any code that is being looked into.</summary>
public static class JuxOutFunction
{
    private const int HoursText = 25901;

    private static readonly Stopwatch sw = new();

    public static void TimerStart() => sw.Restart();

    public static string TimerStop()
    {
        sw.Stop();
        return $"{sw.Elapsed.TotalMilliseconds} Milliseconds";
    }

    /// <summary>A name that would lead out of the data folder writes nothing.</summary>
    public static void AddMessage(string fileName, string message)
    {
        if (Files.Inside(Device.DataFolder, $"{fileName}.log") is { } path)
            Files.TryAppendLine(path, message);
    }

    public static void DownloadRecord(string message) => AddMessage("Download_Record_Log", message);

    public static DateTime TimeEquation(DateTime date) =>
        double.TryParse(ZibUtility.GetSystemMsg(HoursText), CultureInfo.InvariantCulture, out var hours)
            ? date.AddHours(hours)
            : date;

    public static string TimeEquation(DateTime date, string format) => TimeEquation(date).ToString(format);
}
