namespace Baker.Sounds;

/// <summary>What instruments.json says of an instrument: which one of the bank it is, and how it is played.</summary>
internal sealed record Hand
{
    public required string Preset { get; init; }

    /// <summary>See <see cref="Instrument.Center"/>.</summary>
    public int Center { get; init; } = 72;

    /// <summary>Half tones from which a note is approached from below.</summary>
    public double Scoop { get; init; }

    /// <summary>Hundredths of a half tone.</summary>
    public double Vibrato { get; init; }

    /// <summary>Seconds of a bow's slow start that are left out, or a quick tune would lose its short notes.</summary>
    public double Skip { get; init; }

    /// <summary>See <see cref="Instrument.Rolls"/>.</summary>
    public bool Rolls { get; init; }

    /// <summary>Resonances laid over the recording: hertz, width (1 is an octave or so) and strength of each.</summary>
    public double[][] Body { get; init; } = [];
}
