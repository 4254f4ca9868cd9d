namespace Baker.Sounds;

/// <summary>
/// Everything that is struck or plucked and then left to itself: strings, bars and bells are sums of partials that fade,
/// the high ones first. The ratios of the partials make the material.
/// </summary>
internal sealed record Ringing : Instrument
{
    /// <summary>The partials of a bar or a bell; none for a string.</summary>
    public double[]? Ratios { get; init; }

    /// <summary>How fast the partials grow weaker, from the lowest up.</summary>
    public double Softness { get; init; } = 1.2;

    /// <summary>Where a string is plucked: near 0 it sounds thin, at a half hollow.</summary>
    public double Place { get; init; } = 0.2;

    /// <summary>Seconds that the middle of the range takes to fade to a third.</summary>
    public double Decay { get; init; } = 0.8;

    /// <summary>How much sooner the high partials fade.</summary>
    public double Dullness { get; init; } = 0.35;

    public double Stiffness { get; init; }

    /// <summary>A second string or reed, so many hundredths of a half tone beside the first.</summary>
    public double Double { get; init; }

    /// <summary>The noise of the finger or the mallet.</summary>
    public double Knock { get; init; } = 0.05;

    public double KnockHertz { get; init; } = 2500;

    /// <summary>A hand ends the note after its time; otherwise it rings out.</summary>
    public bool Damped { get; init; }

    /// <summary>Half tones from which the note glides up, as on a slide.</summary>
    public double Glide { get; init; }

    /// <summary>Depth of the player's or the motor's trembling, in hundredths of a half tone.</summary>
    public double Tremble { get; init; }

    public override float[] Play(double hertz, double seconds)
    {
        var decay = Decay * Math.Pow(440 / hertz, 0.5);
        var length = Math.Min(decay * 6, Damped ? seconds + 0.12 : 4.5);
        var note = new float[(int)(length * Tape.Rate)];
        for (var number = 1; number <= (Ratios?.Length ?? 28); number++)
        {
            var ratio = Ratios?[number - 1] ?? number * Math.Sqrt(1 + Stiffness * number * number);
            var pitch = hertz * ratio;
            if (pitch > 15000)
                break;
            var strength =
                Math.Pow(number, -Softness)
                * Sounds.Body.Carry(Body, pitch)
                * (Ratios == null ? Math.Abs(Math.Sin(Math.PI * number * Place)) : 1);
            var life = decay / (1 + Dullness * (ratio - 1));
            AddPartial(note, pitch, strength, life);
            if (Double > 0)
                AddPartial(note, pitch * Math.Pow(2, Double / 1200), strength * 0.8, life);
        }
        if (Glide > 0 || Tremble > 0)
            note = Bend(note);
        Shape(note, Damped ? seconds : length - 0.05);
        AddKnock(note);
        return note;
    }

    /// <summary>A sine that fades, by the recurrence that costs two multiplications a sample.</summary>
    private static void AddPartial(float[] note, double hertz, double strength, double life)
    {
        var turn = Math.Tau * hertz / Tape.Rate;
        var fade = Math.Exp(-1 / (life * Tape.Rate));
        var (a, b) = (2 * fade * Math.Cos(turn), -fade * fade);
        var (before, now) = (0.0, strength * Math.Sin(turn));
        // after seven lives it can't be heard any more
        var count = Math.Min(note.Length, (int)(7 * life * Tape.Rate));
        for (var i = 1; i < count; i++)
        {
            note[i] += (float)now;
            (before, now) = (now, a * now + b * before);
        }
    }

    private void AddKnock(float[] note)
    {
        if (Knock <= 0)
            return;
        var peak = note.Max(MathF.Abs);
        var noise = new Random(7);
        var band = Filter.Band(KnockHertz, 0.8);
        for (var i = 0; i < Math.Min(note.Length, Tape.Rate / 40); i++)
            note[i] += (float)(band.Next(noise.NextDouble() * 2 - 1) * Knock * 3 * peak * Math.Exp(-i / 180.0));
    }

    private static void Shape(float[] note, double seconds)
    {
        var rise = Tape.Rate / 1000;
        for (var i = 0; i < Math.Min(rise, note.Length); i++)
            note[i] *= (float)i / rise;
        var end = (int)(seconds * Tape.Rate);
        for (var i = end; i < note.Length; i++)
            note[i] *= MathF.Exp(-(i - end) / (0.02f * Tape.Rate)) * (note.Length - i) / (note.Length - end);
    }

    private float[] Bend(float[] note)
    {
        var bent = new float[note.Length];
        var (place, step) = (0.0, 1.0);
        for (var i = 0; i < bent.Length && place < note.Length - 1; i++)
        {
            if (i % 32 == 0)
            {
                var time = (double)i / Tape.Rate;
                var cents =
                    -100 * Glide * Math.Exp(-time / 0.05)
                    + Tremble * Math.Min(1, time / 0.25) * Math.Sin(Math.Tau * 5.3 * time);
                step = Math.Pow(2, cents / 1200);
            }
            var at = (int)place;
            bent[i] = (float)(note[at] + (note[at + 1] - note[at]) * (place - at));
            place += step;
        }
        return bent;
    }
}
