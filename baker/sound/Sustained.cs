namespace Baker.Sounds;

/// <summary>
/// Everything that is blown, bowed or sung for as long as the note lasts: a wave of harmonics that grows brighter as it
/// swells, with breath, a trembling hand and, for a choir or a section, several players.
/// </summary>
internal sealed record Sustained : Instrument
{
    private const int TableSize = 2048;

    /// <summary>Samples over which pitch and strength hardly change.</summary>
    private const int Stretch = 32;

    public Wave Wave { get; init; } = Wave.Saw;

    /// <summary>The harmonic from which on a soft note is dull.</summary>
    public double SoftUpTo { get; init; } = 3;

    public double Attack { get; init; } = 0.06;

    public double Release { get; init; } = 0.12;

    /// <summary>Hundredths of a half tone.</summary>
    public double Vibrato { get; init; } = 12;

    public double VibratoHertz { get; init; } = 5.3;

    public double Breath { get; init; } = 0.02;

    public int Players { get; init; } = 1;

    /// <summary>How far the players lie apart, in hundredths of a half tone.</summary>
    public double Apart { get; init; } = 9;

    /// <summary>Half tones from which the note is approached from below.</summary>
    public double Scoop { get; init; }

    /// <summary>How much of the strength is left once a held note has settled.</summary>
    public double Settled { get; init; } = 0.75;

    public override float[] Play(double hertz, double seconds)
    {
        var (bright, dark) = Draw(hertz);
        var note = new float[(int)((seconds + Release * 3) * Tape.Rate)];
        for (var player = 0; player < Players; player++)
        {
            var aside = Players == 1 ? 0 : Apart * (2.0 * player / (Players - 1) - 1);
            Add(note, bright, dark, hertz * Math.Pow(2, aside / 1200), player);
        }
        AddBreath(note, hertz);
        var strength = 0f;
        for (var start = 0; start < note.Length; start += Stretch)
        {
            var next = (float)Strength((double)(start + Stretch) / Tape.Rate, seconds);
            var step = (next - strength) / Stretch;
            foreach (ref var sample in note.AsSpan(start, Math.Min(Stretch, note.Length - start)))
                sample *= strength += step;
        }
        return note;
    }

    private void Add(float[] note, float[] bright, float[] dark, double hertz, int player)
    {
        var phase = player * 0.37 % 1;
        var vibrato = VibratoHertz * (1 + 0.07 * player);
        var swell = Math.Max(0.03, Attack * 1.5);
        for (var start = 0; start < note.Length; start += Stretch)
        {
            var time = (double)start / Tape.Rate;
            var cents =
                Vibrato * Math.Clamp((time - 0.15) / 0.3, 0, 1) * Math.Sin(Math.Tau * (vibrato * time + player * 0.3))
                - 100 * Scoop * Math.Exp(-time / 0.04);
            var step = hertz * Math.Pow(2, cents / 1200) / Tape.Rate;
            var light = (float)Math.Min(1, time / swell);
            foreach (ref var sample in note.AsSpan(start, Math.Min(Stretch, note.Length - start)))
            {
                var at = phase * TableSize;
                var index = (int)at;
                var between = (float)(at - index);
                var low = dark[index] + (dark[index + 1] - dark[index]) * between;
                var high = bright[index] + (bright[index + 1] - bright[index]) * between;
                sample += low + (high - low) * light;
                phase += step;
                if (phase >= 1)
                    phase -= 1;
            }
        }
    }

    private void AddBreath(float[] note, double hertz)
    {
        if (Breath <= 0)
            return;
        var noise = new Random(11);
        var band = Filter.Band(Math.Clamp(hertz * 3, 1200, 5000), 0.7);
        for (var i = 0; i < note.Length; i++)
        {
            // most of it at the start, before the tone speaks
            var more = 1 + 3 * Math.Exp(-i / (0.05 * Tape.Rate));
            note[i] += (float)(band.Next(noise.NextDouble() * 2 - 1) * Breath * more * Players);
        }
    }

    private double Strength(double time, double seconds)
    {
        var rise = time < Attack ? Math.Sin(time / Attack * Math.PI / 2) : 1;
        var settle = Settled + (1 - Settled) * Math.Exp(-time / 0.4);
        return time < seconds ? rise * settle : rise * settle * Math.Exp(-(time - seconds) / (Release * 0.5));
    }

    /// <summary>One turn of the wave, bright and dark, and its first sample again at the end.</summary>
    private (float[] Bright, float[] Dark) Draw(double hertz)
    {
        var (bright, dark) = (new float[TableSize + 1], new float[TableSize + 1]);
        for (var n = 1; n * hertz < 15000 && n <= 60; n++)
        {
            // whatever it is, wood and air swallow the highest tones
            var air = 1 / (1 + Math.Pow(n * hertz / 6000, 2));
            var strength = Wave.Harmonic(n) * Sounds.Body.Carry(Body, n * hertz) * air;
            if (strength < 0.0005)
                continue;
            var soft = (float)(strength / (1 + Math.Pow(n / SoftUpTo, 2)));
            var turn = 2 * Math.Cos(Math.Tau * n / TableSize);
            var (before, now) = (-Math.Sin(Math.Tau * n / TableSize), 0.0);
            for (var i = 0; i <= TableSize; i++)
            {
                bright[i] += (float)(strength * now);
                dark[i] += soft * (float)now;
                (before, now) = (now, turn * now - before);
            }
        }
        return (bright, dark);
    }
}
