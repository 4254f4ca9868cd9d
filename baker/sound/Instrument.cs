namespace Baker.Sounds;

internal abstract record Instrument
{
    /// <summary>See <see cref="Sounds.Body.Carry"/>.</summary>
    public double[][] Body { get; init; } = [];

    /// <summary>The middle of its range, as a <see cref="Pitch"/>.</summary>
    public int Center { get; init; } = 72;

    /// <summary>One note on a single channel. It may sound on after its time.</summary>
    /// <param name="hertz">Its pitch.</param>
    /// <param name="seconds">How long it is held.</param>
    public abstract float[] Play(double hertz, double seconds);
}
