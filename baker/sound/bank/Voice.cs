namespace Baker.Sounds;

/// <summary>One sounding of a recording: its pitch, its filter and its strength over time.</summary>
/// <param name="settings">By <see cref="Generator"/>.</param>
/// <param name="skip">Seconds of a slow start that are left out.</param>
internal sealed class Voice(Recording recording, double[] settings, int key, double skip)
{
    /// <summary>Samples over which strength, pitch and brightness hardly change.</summary>
    private const int Stretch = 32;

    private double low,
        band;

    private double this[Generator name] => settings[(int)name];

    /// <param name="pitch">A <see cref="Pitch"/>.</param>
    /// <param name="seconds">How long it is held; it may sound on after that.</param>
    /// <param name="hand">What the player does to the pitch at each moment, in hundredths of a half tone.</param>
    public float[] Play(double pitch, double seconds, Func<double, double> hand)
    {
        var root = this[Generator.RootKey] is >= 0 and var own ? own : recording.Key;
        var tuning = this[Generator.HalfTones] * 100 + this[Generator.Cents] + recording.Cents;
        var cents = (pitch - root) * this[Generator.CentsByKey] + tuning;
        var loops = this[Generator.Looping] is 1 or 3 && recording.LoopEnd > recording.LoopStart;
        // when it is let go a note falls by a hundred decibels, of which sixty are heard
        var length = seconds + Math.Min(4, Seconds(Generator.Release) * 0.6);
        if (!loops)
            length = Math.Min(length, recording.Wave.Length / (recording.Rate * Math.Pow(2, cents / 1200)));
        var note = new float[(int)(length * Tape.Rate)];
        var (strength, place) = (0f, loops ? Math.Min(skip * recording.Rate, recording.LoopStart) : 0);
        for (var start = 0; start < note.Length; start += Stretch)
        {
            var time = (double)(start + Stretch) / Tape.Rate;
            var rise = ((float)Strength(time, seconds) - strength) / Stretch;
            var opening = Opening(time, seconds);
            var bent = cents + hand(time) + this[Generator.OpeningToPitch] * opening;
            var step = Math.Pow(2, bent / 1200) * recording.Rate / Tape.Rate;
            var cutoff = this[Generator.Cutoff] + this[Generator.OpeningToCutoff] * opening;
            var turn = Math.Tan(Math.PI * 8.176 * Math.Pow(2, Math.Min(cutoff, 13500) / 1200) / Tape.Rate);
            foreach (ref var heard in note.AsSpan(start, Math.Min(Stretch, note.Length - start)))
            {
                if (loops && place >= recording.LoopEnd)
                    place -= recording.LoopEnd - recording.LoopStart;
                var wave = Read(recording.Wave, place);
                heard = (cutoff < 13500 ? Dull(wave, turn) : wave) * (strength += rise);
                place += step;
            }
        }
        return note;
    }

    /// <summary>A curve through four samples: a straight line between two would dull high notes.</summary>
    private static float Read(float[] wave, double place)
    {
        var at = Math.Clamp((int)place, 1, wave.Length - 3);
        var t = (float)Math.Clamp(place - at, 0, 1);
        var (a, b, c, d) = (wave[at - 1], wave[at], wave[at + 1], wave[at + 2]);
        return b + 0.5f * t * (c - a + t * (2 * a - 5 * b + 4 * c - d + t * (3 * (b - c) + d - a)));
    }

    /// <summary>A low pass whose edge may move while it sounds.</summary>
    private float Dull(float sample, double turn)
    {
        var damping = Math.Sqrt(2) * Math.Pow(10, -this[Generator.Resonance] / 200);
        var high = (sample - (damping + turn) * band - low) / (1 + turn * (damping + turn));
        var middle = turn * high + band;
        var deep = turn * middle + low;
        (band, low) = (turn * high + middle, turn * middle + deep);
        return (float)deep;
    }

    private double Strength(double time, double seconds)
    {
        var held = Math.Min(time, seconds) - Seconds(Generator.Delay);
        var falling = held - Seconds(Generator.Attack) - Seconds(Generator.Hold, Generator.HoldByKey);
        var fallen = 100 * Math.Max(0, falling) / Seconds(Generator.Decay, Generator.DecayByKey);
        var released = 100 * Math.Max(0, time - seconds) / Seconds(Generator.Release);
        // the synthesisers that the format was made for take two fifths of the attenuation that they are told
        var decibels = Math.Min(fallen, this[Generator.Sustain] / 10) + released + this[Generator.Attenuation] / 25;
        // what begins in the middle of a tone needs a moment to rise, or it clicks
        return Math.Clamp(held / Math.Max(Seconds(Generator.Attack), skip / 5), 0, 1) * Math.Pow(10, -decibels / 20);
    }

    /// <summary>The second envelope, from 0 to 1.</summary>
    private double Opening(double time, double seconds)
    {
        if (this[Generator.OpeningToCutoff] == 0 && this[Generator.OpeningToPitch] == 0)
            return 0;
        var held = Math.Min(time, seconds) - Seconds(Generator.OpeningDelay);
        var falling = Math.Max(0, held - Seconds(Generator.OpeningAttack) - Seconds(Generator.OpeningHold));
        var rest = 1 - Math.Min(1000, this[Generator.OpeningSustain]) / 1000;
        var level = Math.Max(rest, 1 - falling / Seconds(Generator.OpeningDecay));
        level = Math.Min(level, Math.Clamp(held / Seconds(Generator.OpeningAttack), 0, 1));
        return Math.Max(0, level - Math.Max(0, time - seconds) / Seconds(Generator.OpeningRelease));
    }

    private double Seconds(Generator name, Generator? perKey = null) =>
        Math.Pow(2, (this[name] + (perKey is { } by ? this[by] * (60 - key) : 0)) / 1200);
}
