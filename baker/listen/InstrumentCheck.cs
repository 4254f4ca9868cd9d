/*
 * Measures each instrument on seven notes and reports its tuning, clicks and loudness of short
 * notes in a line. Describe plays the notes and gathers the figures from OutOfTune, Click and
 * Level. Instruments are measured in parallel with one shared orchestra, so finding and playing
 * them must bear calls from several threads; the lines still come out in the order of the list.
 */
namespace Baker.Sounds;

/// <summary>Plays every instrument through its range and tells what an ear would mind.</summary>
internal static class InstrumentCheck
{
    /// <summary>Long enough for a recording's loop to come round many times.</summary>
    private const double Long = 4;

    private const double Short = 0.2;

    public static void Run(Pantry pantry, TextWriter report)
    {
        report.WriteLine(
            """
            Of each instrument the worst of seven notes: how far it is out of tune (hundredths of a half tone; 100 is another
            note), how much its roughest moment stands out from those around it (decibels; 6 and more is a click), and how
            much louder a note of a fifth of a second is than a long one (below -6 a quick tune loses notes).
            """
        );
        var orchestra = new Orchestra(pantry);
        foreach (var line in Orchestra.Instruments.AsParallel().AsOrdered().Select(name => Describe(name, orchestra)))
            report.WriteLine(line);
    }

    private static string Describe(string name, Orchestra orchestra)
    {
        var instrument = orchestra.Find(name);
        // From an octave below the centre to an octave above it, in steps of four half tones: -12,
        // -8, ... 12.
        int[] pitches = [.. Enumerable.Range(-3, 7).Select(step => instrument.Center + 4 * step)];
        // Compared by size but kept with its sign, so the report tells flat from sharp.
        var away = pitches.Select(pitch => OutOfTune(instrument, pitch)).MaxBy(Math.Abs);
        var clicks = pitches.Max(pitch => Click(instrument.Play(pitch, Long), Pitch.Hertz(pitch)));
        // Unlike the other two figures this is the mean of the seven notes, against a long note of
        // one second.
        var gain = pitches.Average(pitch =>
            Level(instrument.Play(pitch, Short), Short) - Level(instrument.Play(pitch, 1), 1)
        );
        return $"{name, -14}{away, 8:0.0}{clicks, 6:0}{gain, 6:0}";
    }

    /// <summary>Once a sliding player has arrived at his note.</summary>
    private static double OutOfTune(Instrument instrument, int pitch)
    {
        var note = instrument.Play(pitch, 1.2).AsSpan(instrument.Slides ? Tape.Rate / 5 : 0);
        var (nearest, strongest) = (0, 0.0);
        // The fine measurement counts only if the wanted pitch is the strongest of five
        // neighbouring half tones; otherwise the distance is given in whole ones, as 100 for one
        // too high.
        for (var aside = -2; aside <= 2; aside++)
            if (Strength(note, Pitch.Hertz(pitch + aside)) is var strength && strength > strongest)
                (nearest, strongest) = (aside, strength);
        return nearest == 0 ? Tuning.Above(note, Pitch.Hertz(pitch)) : nearest * 100;
    }

    /// <summary>Of a tone and its partials in a note.</summary>
    private static double Strength(ReadOnlySpan<float> note, double hertz)
    {
        var sum = 0.0;
        for (var partial = 1; partial <= 8; partial++)
        {
            // Sine and cosine together find a partial whatever its phase. The sums grow with the
            // note's length, so only strengths of the same note compare.
            var (sines, cosines) = (0.0, 0.0);
            for (var i = 0; i < note.Length; i++)
            {
                var (sin, cos) = Math.SinCos(Math.Tau * hertz * partial * i / Tape.Rate);
                (sines, cosines) = (sines + sin * note[i], cosines + cos * note[i]);
            }
            sum += Math.Sqrt(sines * sines + cosines * cosines) / partial;
        }
        return sum;
    }

    private static double Click(float[] note, double hertz)
    {
        const int around = 8;
        // Roughness is summed over whole periods, or at least 64 samples, so that what recurs in
        // each wave doesn't look like a click.
        var turn = Math.Max(64, (int)(Tape.Rate / hertz));
        var roughness = new double[(int)(Long * Tape.Rate) / turn];
        // The second difference is zero on a straight line and large at a jump: 1, 2, 3 gives 0,
        // but 0, 0, 1 gives 1. It looks two samples back, hence the start at 2.
        for (var i = 2; i < Math.Min(note.Length, roughness.Length * turn); i++)
            roughness[i / turn] += Math.Pow(note[i] - 2 * note[i - 1] + note[i - 2], 2);
        // the attack may be as rough as it likes, and what is a thousand times softer than it is not heard
        var least = roughness.Max() / 1000;
        var worst = 1.0;
        // A turn is held against the 13th smallest of the 16 around it, so up to three rough ones
        // don't raise the measure. Four times as rough gives 6 decibels. The window needs eight
        // turns before the first quarter of a second ends, which holds from 32 hertz up.
        for (var i = Tape.Rate / 4 / turn; i < roughness.Length - around; i++)
            worst = Math.Max(
                worst,
                roughness[i] / (least + roughness[(i - around)..(i + around)].Order().ElementAt(12))
            );
        return 10 * Math.Log10(worst);
    }

    /// <summary>
    /// Dividing by the time makes notes of different length comparable, and what rings on after it
    /// is not counted. The tiny addend keeps silence at -120 instead of minus infinity.
    /// </summary>
    private static double Level(float[] note, double seconds) =>
        10 * Math.Log10(note.Take((int)(seconds * Tape.Rate)).Sum(sample => sample * sample) / seconds + 1e-12);
}
