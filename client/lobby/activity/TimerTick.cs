/*
 * Writes the remaining time into a label: Build attaches the component and gives it its label,
 * init sets the span, and each update ticks the countdown, which supplies the text and reports the
 * end.
 */
using Engine;

namespace Lobby;

/// <summary>How long an event still runs.</summary>
public sealed class TimerTick : Component
{
    private readonly CountDownTime m_CountDownTime;

    /// <summary>
    /// The lambda looks up Label only when it runs, so it can be made before Build has set the
    /// label.
    /// </summary>
    public TimerTick() => m_CountDownTime = new(onTimeOver, time => Label.Text = time);

    public Label Label { get; private set; } = null!;

    public Action? g_dOnTimeOver { get; set; }

    public bool isTimeOver { get; private set; }

    public static TimerTick Build(Node parent, float x, float y, int size)
    {
        var label = parent.AddLabel("", x, y, size, TextStyle.Outlined, size * 6);
        return label.Node.Add<TimerTick>(timer => timer.Label = label);
    }

    /// <summary>On a board with a clock, 200 by 54, as a page shows it.</summary>
    public static TimerTick BuildBoard(Node parent, float x, float y)
    {
        var board = parent.AddSprite("panel_dark", x, y, 200, 54).Node;
        board.AddSprite("icon_clock", -68, 1, 36, 36);
        return Build(board, 18, 1, 22);
    }

    public void init(DateTime now, DateTime end)
    {
        // A start after the end is moved back to it, so the span is zero and not negative.
        m_CountDownTime.registerCountDownTime(now < end ? now : end, end);
        Label.Text = m_CountDownTime.getDateTimeFormat();
    }

    protected override void OnUpdate() => m_CountDownTime.doTick();

    private void onTimeOver()
    {
        // Set first, so that the handler already sees it.
        isTimeOver = true;
        g_dOnTimeOver?.Invoke();
    }
}
