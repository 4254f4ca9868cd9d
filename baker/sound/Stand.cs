namespace Baker.Sounds;

/// <summary>
/// Where the musicians of a piece play onto its tape. Each is brought to a loudness of his own, whatever his instrument
/// is like, so that nobody is drowned.
/// </summary>
internal sealed class Stand(Song song, Orchestra orchestra, Tape tape)
{
    private const double Reference = -20;

    /// <summary>What of the drums doesn't stand in the middle, from -1 (left) to 1 (right).</summary>
    private static readonly Dictionary<string, float> Places = new()
    {
        ["hat"] = -0.3f,
        ["openhat"] = -0.3f,
        ["ride"] = 0.3f,
        ["shaker"] = 0.4f,
        ["tambourine"] = 0.4f,
        ["castanet"] = 0.4f,
        ["congahigh"] = -0.25f,
        ["congalow"] = 0.25f,
        ["woodhigh"] = 0.35f,
        ["woodlow"] = -0.35f,
        ["tick"] = -0.3f,
        ["tock"] = 0.3f,
        ["tek"] = 0.2f,
    };

    /// <param name="decibels">Above the melody.</param>
    /// <param name="pan">From -1 (left) to 1 (right).</param>
    /// <param name="rolls">An instrument that fades at once repeats a long note.</param>
    public void Play(Instrument player, List<Note> notes, double decibels, float pan, bool rolls = false)
    {
        var part = new Tape(tape.Length, loop: true);
        var hand = new Random(song.Seed);
        var played = new Dictionary<(int, int), float[]>();
        foreach (var note in rolls && player.Rolls ? notes.SelectMany(Roll) : notes)
        {
            var length = note.Length * song.BeatSeconds;
            var key = (note.Pitch, (int)(length * 50));
            if (!played.TryGetValue(key, out var sound))
                played[key] = sound = player.Play(note.Pitch, length);
            // people are never quite exact
            var late = hand.NextDouble() * 0.008;
            var strength = note.Strength * (0.93f + 0.14f * (float)hand.NextDouble());
            part.Add(sound, Time(note.Beat) + late, strength, pan);
        }
        Mix(part, decibels);
    }

    public void Drum(IEnumerable<(string Drum, double Beat, float Strength)> hits, double decibels)
    {
        var part = new Tape(tape.Length, loop: true);
        foreach (var (drum, beat, strength) in hits)
        {
            part.Add(orchestra.Hit(drum), Time(beat), strength * strength, Places.GetValueOrDefault(drum));
        }
        Mix(part, decibels);
    }

    private IEnumerable<Note> Roll(Note note)
    {
        var strokes = (int)(note.Length * song.BeatSeconds / 0.1);
        if (strokes < 7)
            return [note];
        var step = note.Length / strokes;
        return Enumerable
            .Range(0, strokes)
            .Select(stroke => new Note(
                note.Beat + stroke * step,
                step,
                note.Pitch,
                note.Strength * (stroke == 0 ? 1 : 0.4f + 0.2f * stroke / strokes)
            ));
    }

    /// <summary>The second half of a beat comes late where the music swings.</summary>
    private double Time(double beat) =>
        (Math.Abs(beat % 1 - 0.5) < 0.01 ? beat + song.Swing / 6 : beat) * song.BeatSeconds;

    private void Mix(Tape part, double decibels)
    {
        var loudness = Loudness.Overall(part);
        if (loudness > -99)
            tape.Add(part, 0, (float)Math.Pow(10, (Reference + decibels - loudness) / 20));
    }
}
