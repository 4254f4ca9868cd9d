namespace Engine;

/// <summary>Bounds, such as those between which each particle draws its own value: (1, 2), or 1 for all alike.</summary>
public readonly record struct FloatRange(float Min, float Max)
{
    public static implicit operator FloatRange(float value) => new(value, value);

    public static implicit operator FloatRange((float Min, float Max) bounds) => new(bounds.Min, bounds.Max);

    public float Draw() => Min == Max ? Min : Maths.RandomFloat(Min, Max);
}
