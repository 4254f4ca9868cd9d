/*
 * Keeps the time left, takes real time off it each update and hands it to the subclass to show.
 * StartShowCountDownTime arms it, Pause and ResetTime switch it off, and onTimeUp is called only
 * when an update reaches zero.
 */
using Engine;

namespace Public;

/// <summary>Counts a time down, switches itself off at zero and calls.</summary>
public abstract class BasicCountDownTime : Component
{
    public Signal onTimeUp { get; } = new();

    public TimeSpan time { get; private set; }

    public void StartShowCountDownTime(TimeSpan from)
    {
        time = from;
        Node.Active = true;
        Enabled = true;
        UpdateTimeText(time);
    }

    public void Pause() => Enabled = false;

    public void ResetTime()
    {
        time = TimeSpan.Zero;
        Enabled = false;
        UpdateTimeText(time);
    }

    public void Hide() => Node.Active = false;

    public void PreviewTimeText() => UpdateTimeText(time);

    protected abstract void UpdateTimeText(TimeSpan left);

    protected override void OnUpdate()
    {
        if (time <= TimeSpan.Zero)
            return;
        time -= TimeSpan.FromSeconds(Time.RealDelta);
        if (time < TimeSpan.Zero)
            time = TimeSpan.Zero;
        UpdateTimeText(time);
        if (time > TimeSpan.Zero)
            return;
        // Switching off comes before the call, so a handler can start a new count and it stays on.
        Enabled = false;
        onTimeUp.Call();
    }
}
