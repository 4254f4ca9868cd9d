namespace Baker.Sounds;

/// <summary>What a recipe says of one short sound.</summary>
internal sealed record Cue
{
    /// <summary>Of its loudest moment, in decibels below full scale.</summary>
    public double Level { get; init; } = -18;

    public double Room { get; init; } = 0.3;

    /// <summary>Runs round without a seam after so many seconds.</summary>
    public double? Loop { get; init; }

    public Part[] Parts { get; init; } = [];

    /// <summary>One instrument, drum or wind in a sound.</summary>
    internal sealed record Part
    {
        /// <summary>
        /// The name of an instrument or a drum, or what the piece of music calls its own: "lead", "answer", "bell",
        /// "boom". None for a wind.
        /// </summary>
        public string? Play { get; init; }

        /// <summary>
        /// Steps of the key, one after the other: "1 3 5 1'". A ' is an octave up, a comma one down; + joins a chord;
        /// ":3" holds for three times as long; "-" is a rest. A drum ignores the pitch.
        /// </summary>
        public string Notes { get; init; } = "1";

        /// <summary>Seconds from note to note.</summary>
        public double Every { get; init; } = 0.1;

        /// <summary>Seconds that each is held; until the next one, unless given.</summary>
        public double? Hold { get; init; }

        public double At { get; init; }

        public double Db { get; init; }

        public double Pan { get; init; }

        /// <summary>Half tones by which a drum is tuned or the notes are moved.</summary>
        public double Tune { get; init; }

        /// <summary>How much louder the last note is than the first.</summary>
        public double Grow { get; init; }

        /// <summary>Throws so many notes, each one of <see cref="Notes"/>, like coins on a floor.</summary>
        public int Shower { get; init; }

        /// <summary>Seconds over which a shower or a wind lasts.</summary>
        public double Over { get; init; } = 1;

        /// <summary>A wind that sweeps from one pitch to another, in hertz.</summary>
        public double[]? Wind { get; init; }
    }
}
