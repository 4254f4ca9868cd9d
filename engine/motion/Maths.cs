using System.Numerics;

namespace Engine;

/// <summary>The small sums that every moving thing needs, and the dice of the picture: no outcome of the house depends on them.</summary>
public static class Maths
{
    /// <summary>Set it to one with a seed, and the same picture comes again.</summary>
    public static Random Dice { get; set; } = new();

    /// <summary>A random whole number; the upper bound itself is never drawn.</summary>
    public static int RandomInt(int min, int maxExclusive) => maxExclusive <= min ? min : Dice.Next(min, maxExclusive);

    public static float RandomFloat(float min = 0, float max = 1) => min + (max - min) * Dice.NextSingle();

    public static T RandomOf<T>(IReadOnlyList<T> list) => list[Dice.Next(list.Count)];

    /// <summary>
    /// Of an angle that grows for as long as the program runs. In single precision it stands still after some days: count
    /// it, and the time that it is made of, in a double.
    /// </summary>
    public static float Sin(double angle) => (float)Math.Sin(angle);

    /// <inheritdoc cref="Sin"/>
    public static float Cos(double angle) => (float)Math.Cos(angle);

    public static float Clamp01(float value) => Math.Clamp(value, 0, 1);

    /// <summary>From <paramref name="a"/> at 0 to <paramref name="b"/> at 1, and never beyond.</summary>
    public static float Lerp(float a, float b, float t) => a + (b - a) * Clamp01(t);

    public static Vector3 Lerp(Vector3 a, Vector3 b, float t) => Vector3.Lerp(a, b, Clamp01(t));

    /// <summary>The point of a cubic curve, which leaves towards one bend and arrives from the other.</summary>
    /// <param name="t">0 at the start, 1 at the end.</param>
    public static Vector2 Bezier(Vector2 start, Vector2 bend1, Vector2 bend2, Vector2 end, float t)
    {
        var rest = 1 - t;
        return rest * rest * rest * start + 3 * rest * rest * t * bend1 + 3 * rest * t * t * bend2 + t * t * t * end;
    }

    /// <summary>Where <paramref name="value"/> lies between the two: 0 to 1.</summary>
    public static float InverseLerp(float a, float b, float value) => a == b ? 0 : Clamp01((value - a) / (b - a));

    /// <summary>Moves towards the target by at most <paramref name="step"/>.</summary>
    public static float MoveTowards(float current, float target, float step) =>
        MathF.Abs(target - current) <= step ? target : current + MathF.Sign(target - current) * step;

    public static Vector3 MoveTowards(Vector3 current, Vector3 target, float step)
    {
        var away = Vector3.Distance(current, target);
        return away <= step ? target : current + (target - current) * (step / away);
    }

    /// <summary>
    /// Follows the target like a damped spring that never overshoots, and takes about <paramref name="seconds"/> to get
    /// there. The velocity is the caller's, kept from step to step.
    /// </summary>
    public static float SmoothDamp(float current, float target, ref float velocity, float seconds, float delta)
    {
        if (delta <= 0)
            return current;
        var rate = 2 / MathF.Max(0.0001f, seconds);
        var x = rate * delta;
        var decay = 1 / (1 + x + 0.48f * x * x + 0.235f * x * x * x);
        var away = current - target;
        var push = (velocity + rate * away) * delta;
        velocity = (velocity - rate * push) * decay;
        var next = target + (away + push) * decay;
        if ((target > current) != (next > target))
            return next;
        velocity = 0;
        return target;
    }

    public static Vector3 SmoothDamp(
        Vector3 current,
        Vector3 target,
        ref Vector3 velocity,
        float seconds,
        float delta
    ) =>
        new(
            SmoothDamp(current.X, target.X, ref velocity.X, seconds, delta),
            SmoothDamp(current.Y, target.Y, ref velocity.Y, seconds, delta),
            SmoothDamp(current.Z, target.Z, ref velocity.Z, seconds, delta)
        );

    /// <summary>Rounds halves to the even neighbour: 0.5 to 0, 1.5 to 2.</summary>
    public static int RoundHalfEven(float value) => (int)MathF.Round(value, MidpointRounding.ToEven);
}
