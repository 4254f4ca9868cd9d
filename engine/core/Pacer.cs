namespace Engine;

/// <summary>
/// Says when the next steps are due, so that logic runs at exactly <see cref="Time.Rate"/> whatever the display does.
/// </summary>
public sealed class Pacer(IClock clock)
{
    /// <summary>After a stall the program goes on from here instead of racing through what it missed.</summary>
    public const int MostCaughtUp = 5;

    /// <summary>The most pictures a second for a player who is busy with another window.</summary>
    private const int BackgroundLimit = 30;

    /// <summary>
    /// A display of the same rate calls a little early or late each time. A step may come this share of its length
    /// early, or such a display would see none in one refresh and two in the next.
    /// </summary>
    private const double Early = 0.25;

    private static readonly TimeSpan Sleep = TimeSpan.FromSeconds(10);

    private double next = clock.Elapsed.TotalSeconds;
    private double nextPicture = double.MinValue;
    private (DateTime Date, TimeSpan Elapsed) awake = (clock.UtcNow, clock.Elapsed);

    private static double Length => 1.0 / Time.Rate;

    /// <summary>How long there is nothing to do.</summary>
    public TimeSpan Idle => TimeSpan.FromSeconds(Math.Max(0, next - Early * Length - clock.Elapsed.TotalSeconds));

    /// <summary>Takes the steps that are due now. What is not caught up is told to the first: <see cref="Time.RealDelta"/>.</summary>
    public int Take()
    {
        NoticeSleep();
        var now = clock.Elapsed.TotalSeconds;
        var due = 0;
        while (now >= next - Early * Length)
        {
            if (due == MostCaughtUp)
            {
                Time.Miss(now + Length - next);
                next = now + Length;
                break;
            }
            due++;
            next += Length;
        }
        return due;
    }

    /// <summary>Whether <see cref="Screen.FrameLimit"/> allows another picture now.</summary>
    public bool TakePicture(bool isInBackground = false)
    {
        var now = clock.Elapsed.TotalSeconds;
        var limit = Screen.FrameLimit > 0 ? Screen.FrameLimit : double.PositiveInfinity;
        if (isInBackground)
            limit = Math.Min(limit, BackgroundLimit);
        if (now < nextPicture - Length / 2)
            return false;
        // steps don't meet each refresh of a slower display: the next picture counts from when this one was due
        nextPicture = (now - nextPicture < Length ? nextPicture : now) + 1 / limit;
        return true;
    }

    /// <summary>No system tells a program that its machine was asleep; the time that is missing does.</summary>
    private void NoticeSleep()
    {
        var now = (Date: clock.UtcNow, clock.Elapsed);
        var away = now.Date - awake.Date;
        if (away > Sleep)
        {
            // what the other clock shows as well is missed as after any stall; on some systems it stands still
            Time.Miss(Math.Max(0, (away - (now.Elapsed - awake.Elapsed)).TotalSeconds));
            Stage.SetPaused(true);
            Stage.SetPaused(false);
        }
        awake = now;
    }
}
