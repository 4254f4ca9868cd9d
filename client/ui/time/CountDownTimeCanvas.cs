using System.Globalization;
using Engine;

namespace Public;

public class CountDownTimeCanvas : BasicCountDownTime
{
    public enum Format
    {
        Default,
        TotalSeconds,
    }

    public Label timeText = null!;
    public Format format;

    /// <summary>A format for time spans such as hh\:mm\:ss, or for numbers when all is shown in seconds.</summary>
    public string stringFormat = "";

    private int? shown;

    protected override void UpdateTimeText(TimeSpan left)
    {
        // finer than a second would need a finer key
        var key = (int)(left.TotalMilliseconds / 100);
        if (shown == key)
            return;
        shown = key;
        timeText.Text =
            format == Format.TotalSeconds
                ? Math.Ceiling(left.TotalSeconds).ToString(stringFormat, CultureInfo.InvariantCulture)
                : left.ToString(stringFormat, CultureInfo.InvariantCulture);
    }
}
