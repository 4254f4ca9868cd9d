using Engine;

/// <summary>The length of the frame as a time span: whole milliseconds, in which all countdown labels reckon.</summary>
internal static class FrameTime
{
    public static TimeSpan Unscaled =>
        TimeSpan.FromMilliseconds((long)Math.Round(Time.UnscaledDelta * 1000, MidpointRounding.AwayFromZero));
}
