namespace Baker.Sounds;

/// <summary>What a recipe says of a piece of music. The same words always give the same piece.</summary>
internal sealed record Song
{
    public string Key { get; init; } = "C";

    public string Mode { get; init; } = "major";

    /// <summary>Beats a minute.</summary>
    public double Tempo { get; init; } = 110;

    public int Beats { get; init; } = 4;

    /// <summary>How late the second half of a beat comes: 0 is straight, 1 is a shuffle.</summary>
    public double Swing { get; init; }

    /// <summary>How much the melody moves: 0 calm, 1 walking, 2 lively.</summary>
    public int Pace { get; init; } = 1;

    /// <summary>Chooses the tune. Pieces with the same seed and mode share it, whoever plays them.</summary>
    public int Seed { get; init; }

    /// <summary>The four chords of the first part and of the middle part; the mode's own, unless given.</summary>
    public string? Chords { get; init; }

    public string? Contrast { get; init; }

    public string Lead { get; init; } = "flute";

    /// <summary>Leads in the middle part, and joins in at the end.</summary>
    public string? Answer { get; init; }

    /// <summary>An instrument and what it does: "guitar strum". See <see cref="Accompaniment"/>.</summary>
    public string[] Band { get; init; } = [];

    public string? Drums { get; init; }

    /// <summary>The instrument of the small signals, and the drum of the heavy ones.</summary>
    public string Bell { get; init; } = "glockenspiel";

    public string Boom { get; init; } = "timpani";

    /// <summary>From 0 (a parlour) to 1 (a cathedral).</summary>
    public double Room { get; init; } = 0.4;

    public double BeatSeconds => 60 / Tempo;
}
