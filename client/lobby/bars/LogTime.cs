/*
 * Holds a countdown that Init starts and its owner must drive by calling UpdateTime each frame.
 * Both write the label, if there is one, before they report the end, and runs keeps the end from
 * being reported again until another Init.
 */
using Engine;

namespace HundredfoldActivity;

/// <summary>Counts down to a time, and writes what is left.</summary>
public sealed class LogTime(Action onShowTimeEnd)
{
    private const int Day = 24 * 60 * 60;

    private Label? label;
    private int left;
    private float sinceSecond;
    private bool runs;

    /// <summary>A time that has been reached already ends at once.</summary>
    public void Init(DateTime now, DateTime target, Label? timeLabel = null)
    {
        label = timeLabel;
        (left, sinceSecond) = ((int)Math.Min(int.MaxValue, (target - now).TotalSeconds), 0);
        runs = left > 0;
        PraseTimeText();
        if (!runs)
            onShowTimeEnd();
    }

    /// <summary>Each frame.</summary>
    public void UpdateTime()
    {
        if (!runs || (sinceSecond += Time.RealDelta) < 1)
            return;
        // Only whole seconds are taken off: after 2.3 seconds, left drops by 2 and 0.3 is carried
        // over, so slow frames lose no time.
        var passed = (int)sinceSecond;
        (left, sinceSecond) = (left - passed, sinceSecond - passed);
        runs = left > 0;
        PraseTimeText();
        if (!runs)
            onShowTimeEnd();
    }

    private void PraseTimeText()
    {
        if (label == null)
            return;
        var seconds = Math.Max(0, left);
        // Exactly 86400 seconds still reads 24:00:00, while 90000 reads 1 d.
        label.Text =
            seconds > Day ? $"{seconds / Day} d" : $"{seconds / 3600:D2}:{seconds / 60 % 60:D2}:{seconds % 60:D2}";
    }
}
