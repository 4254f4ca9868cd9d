/*
 * Turns timed keys into a value for any moment. The constructor copies and sorts the keys once;
 * `At` then relies on that order to find the two keys around a time and blend them, and nothing
 * changes a curve once it is built.
 */
namespace Engine;

/// <summary>A value over time, through its keys; before the first and after the last it keeps their values.</summary>
public sealed class Curve
{
    private readonly Keyframe[] keys;

    public Curve(params ReadOnlySpan<Keyframe> keys)
    {
        this.keys = keys.ToArray();
        // Keys with equal times may land in either order, since this sort isn't stable.
        Array.Sort(this.keys, static (a, b) => a.Time.CompareTo(b.Time));
    }

    public static Curve Linear(float startTime, float startValue, float endTime, float endValue) =>
        Of(Ease.Linear, startTime, startValue, endTime, endValue);

    public static Curve EaseInOut(float startTime, float startValue, float endTime, float endValue) =>
        Of(Ease.InOutSine, startTime, startValue, endTime, endValue);

    public static Curve Of(
        Ease ease,
        float startTime = 0,
        float startValue = 0,
        float endTime = 1,
        float endValue = 1
    ) => new((startTime, startValue), (endTime, endValue, ease));

    public float FirstTime => keys.Length == 0 ? 0 : keys[0].Time;

    public float LastTime => keys.Length == 0 ? 0 : keys[^1].Time;

    /// <summary>
    /// With keys (0, 0) and (2, 10, Linear), time 0.5 gives share 0.25 and value 2.5; without keys
    /// it gives 0.
    /// </summary>
    public float At(float time)
    {
        if (keys.Length == 0)
            return 0;
        if (time <= keys[0].Time)
            return keys[0].Value;
        for (var i = 1; i < keys.Length; i++)
        {
            ref readonly var end = ref keys[i];
            if (time >= end.Time)
                continue;
            ref readonly var start = ref keys[i - 1];
            // The later key's ease shapes the stretch. The divisor is above zero, as time has
            // reached start but not end.
            var share = end.Ease.At((time - start.Time) / (end.Time - start.Time));
            return start.Value + (end.Value - start.Value) * share;
        }
        return keys[^1].Value;
    }
}
