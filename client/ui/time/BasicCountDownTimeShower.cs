using Engine;

/// <summary>Counts a time down to zero, calls once, and goes on showing zero.</summary>
public abstract class BasicCountDownTimeShower : TimeShower
{
    public Signal onTimeUp { get; } = new();

    /// <summary>Gives the player time to look: a night that the machine has slept is none.</summary>
    public bool WaitsForPlayer { get; set; }

    public void StartShowCountDownTime(TimeSpan time) => Start(time);

    /// <summary>Replaces whoever was to be called at the end.</summary>
    public void SetTimeUpEvent(Action timeUp) => onTimeUp.Set(timeUp);

    public void ClearTimeUpEvent() => onTimeUp.Clear();

    public int GetTotalSecond() => (int)ShowTime.TotalSeconds;

    public virtual void OnTimeUp() => onTimeUp.Call();

    protected override void TickTime()
    {
        if (ShowTime <= TimeSpan.Zero)
            return;
        ShowTime -= TimeSpan.FromSeconds(WaitsForPlayer ? Time.UnscaledDelta : Time.RealDelta);
        if (ShowTime > TimeSpan.Zero)
            return;
        ShowTime = TimeSpan.Zero;
        OnTimeUp();
    }
}
