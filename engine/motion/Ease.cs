namespace Engine;

/// <summary>How a motion gathers and loses speed between two values.</summary>
public enum Ease
{
    Linear,
    InSine,
    OutSine,
    InOutSine,
    InQuad,
    OutQuad,
    InOutQuad,
    InCubic,
    OutCubic,
    InOutCubic,
    InExpo,
    OutExpo,
    InBack,
    OutBack,
    InOutBack,
    OutBounce,
    OutElastic,

    /// <summary>Stays, and jumps at the end.</summary>
    Hold,
}

public static class Eases
{
    private const float Overshoot = 1.70158f;

    /// <summary>The share of the way at <paramref name="t"/>, the share of the time from 0 to 1.</summary>
    public static float At(this Ease ease, float t) =>
        ease switch
        {
            Ease.InSine => 1 - MathF.Cos(t * MathF.PI / 2),
            Ease.OutSine => MathF.Sin(t * MathF.PI / 2),
            Ease.InOutSine => (1 - MathF.Cos(t * MathF.PI)) / 2,
            Ease.InQuad => t * t,
            Ease.OutQuad => 1 - (1 - t) * (1 - t),
            Ease.InOutQuad => Mirrored(Ease.InQuad, t),
            Ease.InCubic => t * t * t,
            Ease.OutCubic => 1 - (1 - t) * (1 - t) * (1 - t),
            Ease.InOutCubic => Mirrored(Ease.InCubic, t),
            Ease.InExpo => t <= 0 ? 0 : MathF.Pow(2, 10 * (t - 1)),
            Ease.OutExpo => t >= 1 ? 1 : 1 - MathF.Pow(2, -10 * t),
            Ease.InBack => t * t * ((Overshoot + 1) * t - Overshoot),
            Ease.OutBack => 1 - Ease.InBack.At(1 - t),
            Ease.InOutBack => Mirrored(Ease.InBack, t),
            Ease.OutBounce => Bounce(t),
            Ease.OutElastic => t is <= 0 or >= 1
                ? t
                : MathF.Pow(2, -10 * t) * MathF.Sin((t * 10 - 0.75f) * MathF.Tau / 3) + 1,
            Ease.Hold => t < 1 ? 0 : 1,
            _ => t,
        };

    /// <summary>The first half as given, the second half the same turned round.</summary>
    private static float Mirrored(Ease half, float t) => t < 0.5f ? half.At(2 * t) / 2 : 1 - half.At(2 - 2 * t) / 2;

    private static float Bounce(float t)
    {
        const float strength = 7.5625f;
        const float width = 2.75f;
        var (middle, floor) =
            t < 1 / width ? (0f, 0f)
            : t < 2 / width ? (1.5f / width, 0.75f)
            : t < 2.5f / width ? (2.25f / width, 0.9375f)
            : (2.625f / width, 0.984375f);
        return strength * (t - middle) * (t - middle) + floor;
    }
}
