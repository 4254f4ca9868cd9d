/*
 * Renders a cue, a short list of parts, to a finished tape. Play sizes the tape, mixes each part
 * in through Add, then lays on the room, sets the level and trims the end. Add takes one of three
 * paths: a synthesised wind, a random shower of notes, or the notes in order. The last two read
 * the notation with Read and Step and fetch their samples through Sound, which looks up the
 * instrument or drum by name.
 */
using System.Globalization;

namespace Baker.Sounds;

/// <summary>Plays short sounds in the key and on the instruments of a piece of music, so that they belong to it.</summary>
internal sealed class CuePlayer(Song song, Orchestra orchestra)
{
    /// <summary>Seconds that the last note may ring on: a sound that nobody hears any more still keeps a player busy.</summary>
    private const double Tail = 1.3;

    private readonly Mode mode = Mode.Find(song.Mode);
    private readonly int key = Pitch.Key(song.Key);

    public Tape Play(Cue cue)
    {
        // The tail is added just to a cue without Loop, since a loop has to keep its exact length.
        // Without Loop there must be at least one part, or Max throws.
        var length = cue.Loop ?? cue.Parts.Max(End) + Tail;
        var tape = new Tape(length, loop: cue.Loop != null);
        foreach (var part in cue.Parts)
            Add(tape, part);
        // The room comes before the level, so that its echo counts in the measured loudness. A
        // loop is not trimmed: a fade would be heard at the seam.
        Room.Fill(tape, cue.Room);
        Loudness.Bring(tape, Loudness.Highest(tape), cue.Level);
        return cue.Loop == null ? Trim(tape) : tape;
    }

    private void Add(Tape tape, Cue.Part part)
    {
        if (part.Wind is [var from, var to])
        {
            tape.Add(Blow(from, to, part.Over), part.At, Gain(part.Db), (float)part.Pan);
            return;
        }
        var notes = Read(part).ToArray();
        if (part.Shower > 0)
        {
            // Seeded with the count, so the same cue gives the same shower at each bake. Adding or
            // reordering draws below changes how existing cues sound.
            var random = new Random(part.Shower);
            for (var i = 0; i < part.Shower; i++)
            {
                var note = notes[random.Next(notes.Length)];
                // more and more of them, then fewer
                var at = part.Over * (random.NextDouble() + random.NextDouble()) / 2;
                // Spreads the notes from -0.7 to 0.7 and up to 6 decibels softer; Pan and Grow
                // have no effect in a shower.
                var side = (float)(random.NextDouble() * 1.4 - 0.7);
                tape.Add(Sound(part, note), part.At + at, Gain(part.Db - 6 * random.NextDouble()), side);
            }
            return;
        }
        foreach (var note in notes)
        {
            // Grow follows time: with 6 decibels, notes at 0, 0.1 and 0.2 get 0, 3 and 6. The test
            // avoids dividing by zero when a single note stands at 0.
            var grown = notes[^1].At > 0 ? part.Grow * note.At / notes[^1].At : 0;
            foreach (var pitch in note.Pitches)
                tape.Add(
                    Sound(part, note with { Pitches = [pitch] }),
                    part.At + note.At,
                    Gain(part.Db + grown),
                    (float)part.Pan
                );
        }
    }

    /// <summary>
    /// Plays just the first pitch of the note, which is why Add splits a chord into single notes.
    /// </summary>
    private float[] Sound(Cue.Part part, Note note)
    {
        var name = part.Play switch
        {
            "lead" => song.Lead,
            "answer" => song.Answer ?? song.Lead,
            "bell" => song.Bell,
            "boom" => song.Boom,
            null => throw new BakeException("A part of a sound says neither what plays nor what blows."),
            var other => other,
        };
        if (Orchestra.Drums.Contains(name))
            return Level(Retune(orchestra.Hit(name), part.Tune));
        var player = orchestra.Find(name);
        // the octave of the instrument, whatever the key
        var home = Pitch.Near(key, player.Center - 7);
        return Level(player.Play(home + note.Pitches[0] + part.Tune, part.Hold ?? note.Length));
    }

    /// <summary>Whatever was recorded how softly, a part's decibels mean the same.</summary>
    private static float[] Level(float[] sound)
    {
        // Builds a new array, so the samples that Hit returned stay as they were; Retune may pass
        // on that very array.
        var peak = sound.Max(MathF.Abs);
        return [.. sound.Select(sample => sample / peak)];
    }

    /// <summary>The notes as half tones above the keynote.</summary>
    private IEnumerable<Note> Read(Cue.Part part)
    {
        // A rest yields nothing but moves the time on: "1 -:2 3" at 0.1 seconds gives notes at 0
        // and 0.3.
        var at = 0.0;
        foreach (var word in part.Notes.Split(' ', StringSplitOptions.RemoveEmptyEntries))
        {
            var halves = word.Split(':');
            var length = part.Every * (halves.Length > 1 ? double.Parse(halves[1], CultureInfo.InvariantCulture) : 1);
            if (halves[0] != "-")
                yield return new(at, length, [.. halves[0].Split('+').Select(Step)]);
            at += length;
        }
    }

    private int Step(string text)
    {
        var digits = text.TrimEnd('\'', ',');
        if (!int.TryParse(digits, CultureInfo.InvariantCulture, out var number) || number < 1)
            throw new BakeException($"\"{text}\" is no note.");
        // Steps above 7 run on into the next octave: "9'" is Scale[1] plus two octaves, one from
        // the mark and one from 8 / 7.
        var octave = text.Count(sign => sign == '\'') - text.Count(sign => sign == ',') + (number - 1) / 7;
        return mode.Scale[(number - 1) % 7] + 12 * octave;
    }

    private double End(Cue.Part part)
    {
        if (part.Wind != null || part.Shower > 0)
            return part.At + part.Over;
        // A part of nothing but rests counts as 0 seconds long.
        return part.At + Read(part).Select(note => note.At + (part.Hold ?? note.Length)).DefaultIfEmpty().Max();
    }

    /// <summary>Air that rushes by: it swells, and its pitch moves.</summary>
    private static float[] Blow(double from, double to, double seconds)
    {
        var wind = new float[(int)(seconds * Tape.Rate)];
        var random = new Random(5);
        var (low, band) = (0.0, 0.0);
        for (var i = 0; i < wind.Length; i++)
        {
            var share = (double)i / wind.Length;
            // Glides evenly by ear: from 200 to 800 hertz it passes 400 halfway.
            var hertz = from * Math.Pow(to / from, share);
            var turn = 2 * Math.Sin(Math.PI * Math.Min(hertz, 9000) / Tape.Rate);
            // A resonant filter over noise; low must be updated first, because the next line uses
            // its new value.
            low += turn * band;
            band += turn * (random.NextDouble() * 2 - 1 - low - 0.7 * band);
            // The swell is zero at the start and peaks at about 37% of the time, where share to
            // the power 0.7 is a half.
            wind[i] = (float)(band * Math.Pow(Math.Sin(Math.PI * Math.Pow(share, 0.7)), 2));
        }
        return wind;
    }

    private static float[] Retune(float[] hit, double by)
    {
        if (by == 0)
            return hit;
        var step = Math.Pow(2, by / 12);
        // Higher also means shorter: 100 samples raised by 12 half tones become 49. The - 1 keeps
        // hit[at + 1] inside the array.
        var tuned = new float[(int)((hit.Length - 1) / step)];
        for (var i = 0; i < tuned.Length; i++)
        {
            var place = i * step;
            var at = (int)place;
            tuned[i] = (float)(hit[at] + (hit[at + 1] - hit[at]) * (place - at));
        }
        return tuned;
    }

    /// <summary>Fades the tail out, and ends the tape where nothing is heard any more.</summary>
    private static Tape Trim(Tape tape)
    {
        // 0.4% of the peak, about 48 decibels below it, taken before the fade changes the samples.
        var silence = 0.004f * Math.Max(tape.Left.Max(MathF.Abs), tape.Right.Max(MathF.Abs));
        var fade = Math.Min(tape.Length, (int)(Tail * 0.6 * Tape.Rate));
        for (var i = tape.Length - fade; i < tape.Length; i++)
        {
            var share = (float)(tape.Length - 1 - i) / fade;
            tape.Left[i] *= share * share;
            tape.Right[i] *= share * share;
        }
        var end = tape.Length;
        while (end > 1 && MathF.Abs(tape.Left[end - 1]) < silence && MathF.Abs(tape.Right[end - 1]) < silence)
            end--;
        var trimmed = new Tape(end);
        tape.Left.AsSpan(0, end).CopyTo(trimmed.Left);
        tape.Right.AsSpan(0, end).CopyTo(trimmed.Right);
        return trimmed;
    }

    private static float Gain(double decibels) => (float)Math.Pow(10, decibels / 20);

    /// <summary>
    /// Hides the namespace's other Note inside this class: times here are seconds, not beats.
    /// </summary>
    private readonly record struct Note(double At, double Length, int[] Pitches);
}
