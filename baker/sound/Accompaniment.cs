/*
 * Turns a named pattern and a list of chords into the notes of a backing part. Write looks the
 * pattern up and calls it once per chord with a fresh Bar, and the pattern places its notes
 * through that Bar's methods. These end in Add, which appends to one list shared by the whole run
 * and leaves out whatever would start after the bar. So a pattern counts beats from the start of
 * its own bar, and may be written for four beats though the song has three.
 */
namespace Baker.Sounds;

/// <summary>What the band does under the melody, bar by bar, by the names that recipes use.</summary>
internal static class Accompaniment
{
    private static readonly Dictionary<string, Action<Bar>> Ways = new()
    {
        // held
        ["pad"] = bar => bar.Chord(0, bar.Beats, 0.9f),
        ["drone"] = bar =>
        {
            bar.Root(0, bar.Beats, 0);
            bar.Root(0, bar.Beats, 7);
        },
        ["hold"] = bar => bar.Root(0, bar.Beats, 0),
        // chords
        ["strum"] = bar =>
        {
            for (var beat = 0; beat < bar.Beats; beat++)
            {
                bar.Strum(beat, 0.45, beat == 0 ? 1 : 0.8f, down: true);
                // Bars count from 0: an even bar of four has upstrokes after its second and fourth
                // beats, an odd one after each beat, so the pattern repeats every two bars.
                if (beat % 2 == 1 || bar.Number % 2 == 1)
                    bar.Strum(beat + 0.5, 0.4, 0.55f, down: false);
            }
        },
        ["oompah"] = bar =>
        {
            // Counted from 0, a bar of three sounds on beats 1 and 2, a bar of four on 1 and 3;
            // beat 0 stays free.
            for (var beat = 1; beat < bar.Beats; beat += bar.Beats == 3 ? 1 : 2)
                bar.Chord(beat, 0.45, 0.9f);
        },
        ["stab"] = bar =>
        {
            foreach (var beat in (double[])[0.5, 1.5, 2.5, 3.5])
                if (beat < bar.Beats)
                    bar.Chord(beat, 0.22, 0.9f);
        },
        ["push"] = bar =>
        {
            bar.Chord(0, 1.2, 1);
            // Stops 0.2 beats before the bar does, whatever its length: with four beats 1.5 + 4 -
            // 1.7 = 3.8.
            bar.Chord(1.5, bar.Beats - 1.7, 0.85f);
        },
        ["pulse"] = bar =>
        {
            // Halves are exact in a double, so beat % 1 is exactly 0 on full beats. A step such as
            // 0.1 would break that test.
            for (var beat = 0.0; beat < bar.Beats; beat += 0.5)
                bar.Chord(beat, 0.3, beat % 1 == 0 ? 0.9f : 0.6f);
        },
        // broken chords
        ["arp"] = bar => bar.Broken([0, 1, 2, 3, 4, 3, 2, 1], 0.5),
        ["roll"] = bar => bar.Broken([0, 1, 2, 3, 4, 5, 4, 3, 2, 3, 4, 5, 4, 3, 2, 1], 0.25),
        ["pick"] = bar => bar.Broken([0, 2, 3, 2, 1, 2, 3, 2], 0.5),
        ["banjo"] = bar => bar.Broken([0, 2, 3, 1, 2, 3, 0, 3], 0.25),
        ["sparkle"] = bar => bar.Broken(bar.Number % 2 == 0 ? [6, 4, 5, 3] : [3, 5], bar.Number % 2 == 0 ? 0.5 : 1),
        // basses
        ["root"] = bar =>
        {
            bar.Root(0, bar.Beats / 2.0 - 0.1, 0);
            bar.Root(2, bar.Beats - 2.2, bar.Number % 2 == 0 ? 0 : 7);
        },
        ["two"] = bar =>
        {
            bar.Root(0, 0.7, 0);
            // -5 is the fifth an octave down (7 - 12). A bar of three keeps just its first note.
            if (bar.Beats > 3)
                bar.Root(2, 0.7, -5);
        },
        ["walk"] = bar =>
        {
            // The 4 is replaced in Tone by the chord's own third, so a minor chord gets 3 here;
            // the other steps are played as written.
            int[] steps = bar.Number % 2 == 0 ? [0, 4, 7, 9] : [0, 7, 4, 2];
            for (var beat = 0; beat < bar.Beats; beat++)
                bar.Tone(beat, 0.85, steps[beat % 4]);
        },
        ["eighths"] = bar =>
        {
            for (var beat = 0.0; beat < bar.Beats; beat += 0.5)
                bar.Root(beat, 0.4, 0, beat % 1 == 0 ? 1 : 0.75f);
        },
        ["octaves"] = bar =>
        {
            for (var beat = 0.0; beat < bar.Beats; beat += 0.5)
                bar.Root(beat, 0.35, beat % 1 == 0 ? 0 : 12, beat % 1 == 0 ? 1 : 0.75f);
        },
        ["funk"] = bar =>
        {
            bar.Root(0, 0.5, 0);
            bar.Root(0.75, 0.2, 12, 0.7f);
            bar.Root(1.5, 0.4, 0);
            bar.Root(2.5, 0.4, 7, 0.9f);
            // In a bar of three this note and the next start too late, and Add drops them.
            bar.Root(3.25, 0.2, 10, 0.7f);
            bar.Root(3.5, 0.4, 12, 0.8f);
        },
        ["tresillo"] = bar =>
        {
            bar.Root(0, 1.3, 0);
            bar.Root(1.5, 1.3, 7);
            bar.Root(3, 0.9, 12, 0.9f);
        },
        ["gallop"] = bar =>
        {
            for (var beat = 0; beat < bar.Beats; beat++)
            {
                bar.Root(beat, 0.4, 0);
                bar.Root(beat + 0.5, 0.2, 0, 0.7f);
                bar.Root(beat + 0.75, 0.2, 0, 0.7f);
            }
        },
    };

    /// <param name="chords">A chord for each bar of the piece.</param>
    public static List<Note> Write(string way, Song song, IReadOnlyList<int[]> chords, int center)
    {
        if (!Ways.TryGetValue(way, out var write))
            throw new BakeException($"There is no accompaniment \"{way}\".");
        var notes = new List<Note>();
        for (var number = 0; number < chords.Count; number++)
            write(new Bar(notes, number, song.Beats, chords[number], center, Pitch.Key(song.Key)));
        return notes;
    }

    /// <summary>Where a way writes the notes of one bar.</summary>
    private sealed record Bar(List<Note> Notes, int Number, int Beats, int[] Tones, int Center, int Key)
    {
        /// <summary>The chord close to the middle of the range, so that its voices hardly move from bar to bar.</summary>
        private int[] Voices => [.. Tones.Select(tone => Pitch.Near(Key + tone, Center)).Order()];

        /// <summary>
        /// The root, which need not be Voices[0]: sorting may put another tone of the chord beneath
        /// it.
        /// </summary>
        private int Lowest => Pitch.Near(Key + Tones[0], Center);

        public void Chord(double beat, double length, float strength)
        {
            foreach (var voice in Voices)
                Add(beat, length, voice, strength);
        }

        public void Strum(double beat, double length, float strength, bool down)
        {
            // The lowest voice is doubled an octave up. A downstroke runs from low to high and an
            // upstroke back, 0.03 beats apart, so three tones take 0.09 beats.
            int[] strings = [.. Voices, Voices[0] + 12];
            for (var i = 0; i < strings.Length; i++)
                Add(beat + 0.03 * (down ? i : strings.Length - 1 - i), length, strings[i], strength);
        }

        /// <summary>The chord's notes one by one: 0 is the lowest, 3 the same an octave higher.</summary>
        public void Broken(int[] order, double step)
        {
            // Voices is worked out anew at each access, so it is read once. The chord needs at
            // least three tones.
            var voices = Voices;
            for (var i = 0; i * step < Beats; i++)
            {
                // 4 becomes voices[1] + 12, and 6 becomes voices[0] + 24. The order restarts with
                // each bar and wraps if it is too short.
                var number = order[i % order.Length];
                Add(i * step, step * 1.6, voices[number % 3] + number / 3 * 12, i == 0 ? 1 : 0.8f);
            }
        }

        public void Root(double beat, double length, int above, float strength = 1) =>
            Add(beat, length, Lowest + above, strength);

        /// <summary>A passing note of the bass: the third follows the chord, the rest the root.</summary>
        public void Tone(double beat, double length, int above) =>
            Add(beat, length, Lowest + (above == 4 ? Tones[1] - Tones[0] : above), beat == 0 ? 1 : 0.85f);

        private void Add(double beat, double length, int pitch, float strength)
        {
            // Tests the start but not the end, so a note may ring into the next bar. Beat 1.5 of
            // bar 2 in four beats lands at 9.5.
            if (beat < Beats)
                Notes.Add(new(Number * Beats + beat, length, pitch, strength));
        }
    }
}
