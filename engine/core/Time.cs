namespace Engine;

/// <summary>The time of the running frame. Logic runs in fixed steps, so <see cref="Delta"/> only changes with the rate and the scale.</summary>
public static class Time
{
    /// <summary>What has passed without frames since the last one.</summary>
    private static double missed;

    /// <summary>Seconds of this frame, times <see cref="Scale"/>.</summary>
    public static float Delta => UnscaledDelta * Scale;

    public static float UnscaledDelta => 1f / Rate;

    /// <summary>
    /// Seconds since the frame before, with those in which the picture hung or the machine slept: for whatever ends at a
    /// certain hour. What waits for the player counts frames.
    /// </summary>
    public static float RealDelta { get; private set; }

    /// <summary>Speed of everything that follows scaled time; 0 holds it.</summary>
    public static float Scale { get; set; } = 1;

    /// <summary>Frames a second: a scene sets 60 or 30, and gets exactly that on any display.</summary>
    public static int Rate { get; set; } = 60;

    public static double Now { get; private set; }

    public static double UnscaledNow { get; private set; }

    /// <summary>Frames since the stage began.</summary>
    public static long Frame { get; private set; }

    internal static void Begin()
    {
        (Now, UnscaledNow, Frame, Rate, Scale, missed) = (0, 0, 0, 60, 1, 0);
        RealDelta = UnscaledDelta;
    }

    internal static void Miss(double seconds) => missed += seconds;

    internal static void Advance()
    {
        (RealDelta, missed) = ((float)(UnscaledDelta + missed), 0);
        Frame++;
        Now += Delta;
        UnscaledNow += UnscaledDelta;
    }
}
