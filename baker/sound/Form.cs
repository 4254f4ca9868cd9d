namespace Baker.Sounds;

/// <summary>
/// The course of a piece: parts of eight bars, each the first tune (A) or another one (B), and a chord for every bar.
/// </summary>
internal sealed class Form
{
    public const int PartBars = 8;
    private const double LikedSeconds = 46;

    private readonly Song song;
    private readonly Mode mode;

    public Form(Song song)
    {
        this.song = song;
        mode = Mode.Find(song.Mode);
        Parts = Math.Round(LikedSeconds / PartSeconds) switch
        {
            <= 2 => "AB",
            3 => "AAB",
            _ => "AABA",
        };
        Chords = [.. Parts.SelectMany(Harmonise)];
    }

    public string Parts { get; }

    /// <summary>As half tones above the keynote.</summary>
    public int[][] Chords { get; }

    public int Beats => Chords.Length * song.Beats;

    public double Seconds => Parts.Length * PartSeconds;

    private double PartSeconds => PartBars * song.Beats * song.BeatSeconds;

    /// <summary>The lead has the tune; the other takes the middle part, and a second voice when the tune returns.</summary>
    public (List<Note> Lead, List<Note> Answer) WriteTune(int leadCenter, int answerCenter)
    {
        var (lead, answer) = (new List<Note>(), new List<Note>());
        for (var part = 0; part < Parts.Length; part++)
        {
            var first = part * PartBars;
            var chords = Chords[first..(first + PartBars)];
            if (Parts[part] == 'B')
            {
                // a tune of its own, and not the first one on other chords
                var other = song with
                {
                    Seed = song.Seed + 500,
                };
                answer.AddRange(new Melody(other, mode, answerCenter).Write(chords, first, 1));
                continue;
            }
            var tune = new Melody(song, mode, leadCenter).Write(chords, first, 0);
            lead.AddRange(tune);
            if (part > 0)
                answer.AddRange(tune.Select(note => Under(note, answerCenter)));
        }
        return (lead, answer);
    }

    /// <summary>The next note of the chord below, a third or a fourth away, where the second instrument likes to play.</summary>
    private Note Under(Note note, int center)
    {
        var chord = Chords[(int)(note.Beat / song.Beats)];
        var key = Pitch.Key(song.Key);
        var below = note.Pitch - 3;
        while (!Array.Exists(chord, tone => (below - key - tone) % 12 == 0))
            below--;
        return note with { Pitch = Pitch.Near(below, center), Strength = note.Strength * 0.5f };
    }

    /// <summary>The first part comes home; the middle part leads back to it.</summary>
    private IEnumerable<int[]> Harmonise(char part)
    {
        var way =
            part == 'A'
                ? song.Chords ?? mode.Ways[song.Seed % mode.Ways.Length]
                : song.Contrast ?? mode.Contrasts[song.Seed % mode.Contrasts.Length];
        var names = way.Split(' ');
        if (names.Length != 4)
            throw new BakeException($"\"{way}\" should be four chords.");
        string[] bars =
            part == 'A' ? [.. names, .. names[..2], mode.Close, "1"] : [.. names, .. names[..3], mode.Close];
        return bars.Select(mode.Chord);
    }
}
