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

    private double? shown;

    protected override void UpdateTimeText(TimeSpan left)
    {
        // a new text is made only when it differs; no format shows less than a tenth of a second
        var time =
            format == Format.TotalSeconds ? Math.Ceiling(left.TotalSeconds) : Math.Floor(left.TotalSeconds * 10) / 10;
        if (shown == time)
            return;
        shown = time;
        timeText.Text =
            format == Format.TotalSeconds
                ? time.ToString(stringFormat, CultureInfo.InvariantCulture)
                : left.ToString(stringFormat, CultureInfo.InvariantCulture);
    }
}
