namespace Public;

/// <summary>How a <see cref="SlotBarUnit"/> moves; speeds are units a frame.</summary>
public sealed class SlotBarPropertyFormat
{
    /// <summary>The speed grows by this factor each frame until it is reached.</summary>
    public float SpeedUp { get; init; } = 1.5f;

    /// <summary>Less than a cell's height.</summary>
    public float MaxSpeed { get; init; } = 90;

    /// <summary>The share of its speed that the bounce keeps each frame.</summary>
    public float ShockStopSpeed { get; init; } = 0.5f;

    /// <summary>What the bounce swings on each frame, in radians.</summary>
    public float ShcokPower { get; init; } = 0.8f;
}
