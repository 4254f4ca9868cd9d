namespace Engine;

/// <summary>The time of the running frame. Logic runs in fixed steps, so <see cref="Delta"/> only changes with the rate and the scale.</summary>
public static class Time
{
    /// <summary>Seconds of this frame, times <see cref="Scale"/>.</summary>
    public static float Delta => UnscaledDelta * Scale;

    public static float UnscaledDelta => 1f / Rate;

    /// <summary>Speed of everything that follows scaled time; 0 holds it.</summary>
    public static float Scale { get; set; } = 1;

    /// <summary>Frames a second: a scene sets 60 or 30, and gets exactly that on any display.</summary>
    public static int Rate { get; set; } = 60;

    public static double Now { get; private set; }

    public static double UnscaledNow { get; private set; }

    /// <summary>Frames since the stage began.</summary>
    public static long Frame { get; private set; }

    internal static void Begin() => (Now, UnscaledNow, Frame, Rate, Scale) = (0, 0, 0, 60, 1);

    internal static void Advance()
    {
        Frame++;
        Now += Delta;
        UnscaledNow += UnscaledDelta;
    }
}
