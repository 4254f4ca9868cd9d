namespace Engine;

/// <summary>A value at a time, and how it is reached from the one before. Tuples stand in for it: (0.2f, 1), (0.3f, 0, Ease.OutQuad).</summary>
public readonly record struct Keyframe(float Time, float Value, Ease Ease = Ease.InOutSine)
{
    public static implicit operator Keyframe((float Time, float Value) key) => new(key.Time, key.Value);

    public static implicit operator Keyframe((float Time, float Value, Ease Ease) key) =>
        new(key.Time, key.Value, key.Ease);
}
