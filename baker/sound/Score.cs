namespace Baker.Sounds;

/// <summary>Turns what a recipe says of a song into a tape that runs round without a seam.</summary>
internal static class Score
{
    private const int PartBars = 8;
    private const double LikedSeconds = 46;

    /// <summary>Decibels below the melody.</summary>
    private static readonly Dictionary<string, double> Behind = new()
    {
        ["pad"] = -10,
        ["drone"] = -9,
        ["roll"] = -9,
        ["sparkle"] = -10,
        ["arp"] = -8,
    };

    public static Tape Play(Song song)
    {
        var mode = Mode.Find(song.Mode);
        var part = PartBars * song.Beats * song.BeatSeconds;
        var form = Math.Round(LikedSeconds / part) switch
        {
            <= 2 => "AB",
            3 => "AAB",
            _ => "AABA",
        };
        var chords = form.SelectMany(letter => Harmonise(song, mode, letter)).ToArray();
        var tape = new Tape(form.Length * part, loop: true);

        var lead = Orchestra.Find(song.Lead);
        var answer = song.Answer == null ? lead : Orchestra.Find(song.Answer);
        var (own, other) = WriteTune(song, mode, form, chords, lead, answer);
        Mix(tape, Perform(song, tape, lead, own), 0, 0.05f);
        Mix(tape, Perform(song, tape, answer, other), -1, -0.2f);
        for (var i = 0; i < song.Band.Length; i++)
        {
            if (song.Band[i].Split(' ') is not [var name, var way])
                throw new BakeException(
                    $"\"{song.Band[i]}\" is no instrument with what it does, like \"guitar strum\"."
                );
            var player = Orchestra.Find(name);
            var notes = Accompaniment.Write(way, song, chords, player.Center);
            var low = player.Center < 50;
            Mix(
                tape,
                Perform(song, tape, player, notes),
                low ? -5 : Behind.GetValueOrDefault(way, -7),
                low ? 0
                    : i % 2 == 0 ? 0.35f
                    : -0.35f
            );
        }
        if (song.Drums != null)
            Mix(tape, Drum(song, tape), -6, 0);
        Room.Fill(tape, song.Room, 0.5f + (float)song.Room * 0.5f);
        return tape;
    }

    /// <summary>The first part comes home; the middle part leads back to it.</summary>
    private static IEnumerable<int[]> Harmonise(Song song, Mode mode, char letter)
    {
        var way =
            letter == 'A'
                ? song.Chords ?? mode.Ways[song.Seed % mode.Ways.Length]
                : song.Contrast ?? mode.Contrasts[song.Seed % mode.Contrasts.Length];
        var names = way.Split(' ');
        string[] bars =
            letter == 'A' ? [.. names, .. names[..2], mode.Close, "1"] : [.. names, .. names[..3], mode.Close];
        return bars.Select(mode.Chord);
    }

    /// <summary>The lead has the tune; the other takes the middle part, and a second voice when the tune returns.</summary>
    private static (List<Note> Lead, List<Note> Answer) WriteTune(
        Song song,
        Mode mode,
        string form,
        int[][] chords,
        Instrument lead,
        Instrument answer
    )
    {
        var (own, other) = (new List<Note>(), new List<Note>());
        for (var part = 0; part < form.Length; part++)
        {
            var first = part * PartBars;
            var bars = chords[first..(first + PartBars)];
            if (form[part] == 'B')
            {
                // a tune of its own, and not the first one's on other chords
                other.AddRange(
                    new Melody(song with { Seed = song.Seed + 500 }, mode, answer.Center).Write(bars, first, 1)
                );
                continue;
            }
            own.AddRange(new Melody(song, mode, lead.Center).Write(bars, first, 0));
            if (part > 0 && song.Answer != null)
                other.AddRange(
                    Accompaniment
                        .Write("hold", song, bars, answer.Center)
                        .Select(note =>
                            note with
                            {
                                Beat = note.Beat + first * song.Beats,
                                Pitch = Pitch.Near(note.Pitch + 7, answer.Center),
                                Strength = 0.45f,
                            }
                        )
                );
        }
        return (own, other);
    }

    private static Tape Perform(Song song, Tape whole, Instrument player, List<Note> notes)
    {
        var tape = new Tape(whole.Length, loop: true);
        var hand = new Random(song.Seed);
        var played = new Dictionary<(int, int), float[]>();
        foreach (var note in notes)
        {
            var length = note.Length * song.BeatSeconds;
            var key = (note.Pitch, (int)(length * 50));
            if (!played.TryGetValue(key, out var sound))
                played[key] = sound = player.Play(Pitch.Hertz(note.Pitch), length);
            // people are never quite exact
            var late = hand.NextDouble() * 0.008;
            var strength = note.Strength * (0.93f + 0.14f * (float)hand.NextDouble());
            tape.Add(sound, Swing(song, note.Beat) * song.BeatSeconds + late, strength);
        }
        return tape;
    }

    private static Tape Drum(Song song, Tape whole)
    {
        var tape = new Tape(whole.Length, loop: true);
        var beats = (int)Math.Round(whole.Seconds / song.BeatSeconds);
        foreach (var (drum, beat, strength) in Grooves.Play(song.Drums!, beats))
        {
            var side = drum.Length % 3 * 0.25f - 0.25f;
            tape.Add(Percussion.Hit(drum), Swing(song, beat) * song.BeatSeconds, strength * strength, side);
        }
        return tape;
    }

    private static double Swing(Song song, double beat) =>
        Math.Abs(beat % 1 - 0.5) < 0.01 ? beat + song.Swing / 6 : beat;

    /// <summary>Lays a part into the piece at a loudness of its own, whatever its instrument is like.</summary>
    private static void Mix(Tape tape, Tape part, double decibels, float pan)
    {
        var loudness = Loudness.Overall(part);
        if (loudness <= -99)
            return;
        var gain = (float)Math.Pow(10, (decibels - 20 - loudness) / 20);
        if (pan == 0)
        {
            tape.Add(part, 0, gain);
            return;
        }
        tape.Add(part.Left, 0, gain, pan);
    }
}
