using Engine;

namespace Public;

/// <summary>A button that repeats while it is held: at once, after half a second, then quickly, then quicker.</summary>
public sealed class HoldRepeat(Action step)
{
    private const double FirstPause = 0.5;
    private const double Pause = 0.1;
    private const double ShortPause = 0.05;
    private const double ShortAfter = 2;

    // frames add up in binary fractions
    private const double HalfMillisecond = 0.0005;

    private double lastStep;
    private double repeatsSince = double.NaN;

    public bool IsPressing { get; private set; }

    public void Press()
    {
        (IsPressing, repeatsSince, lastStep) = (true, double.NaN, Time.Now);
        step();
    }

    public void Release() => IsPressing = false;

    public void Tick()
    {
        if (!IsPressing)
            return;
        if (UIMsgBox.IsShow)
        {
            Release();
            return;
        }
        var pause =
            double.IsNaN(repeatsSince) ? FirstPause
            : Time.Now - repeatsSince < ShortAfter - HalfMillisecond ? Pause
            : ShortPause;
        if (Time.Now - lastStep < pause - HalfMillisecond)
            return;
        if (double.IsNaN(repeatsSince))
            repeatsSince = Time.Now;
        lastStep = Time.Now;
        step();
    }
}
