namespace Baker.Sounds;

/// <summary>How loud something is to an ear, in decibels below full scale, and how it is brought to a level.</summary>
internal static class Loudness
{
    private const int Step = Tape.Rate / 10;
    private const float Ceiling = 0.84f;

    /// <summary>Of the whole, pauses left out.</summary>
    public static double Overall(Tape tape)
    {
        var blocks = Blocks(tape);
        var heard = blocks.Where(power => power > 1e-7).ToArray();
        if (heard.Length == 0)
            return -100;
        var gate = heard.Average() / 10;
        return ToDecibels(heard.Where(power => power > gate).Average());
    }

    /// <summary>Of the loudest moment.</summary>
    public static double Highest(Tape tape) => ToDecibels(Blocks(tape).DefaultIfEmpty().Max());

    /// <summary>Brings a sound to a level, and bends the few peaks that would stick out.</summary>
    public static void Bring(Tape tape, double from, double to)
    {
        if (from <= -100)
            return;
        tape.Scale((float)Math.Pow(10, (to - from) / 20));
        foreach (var channel in (float[][])[tape.Left, tape.Right])
        foreach (ref var sample in channel.AsSpan())
            sample = Bend(sample);
    }

    private static float Bend(float sample)
    {
        const float knee = Ceiling * 0.7f;
        var size = MathF.Abs(sample);
        return size <= knee
            ? sample
            : MathF.CopySign(knee + (Ceiling - knee) * MathF.Tanh((size - knee) / (Ceiling - knee)), sample);
    }

    /// <summary>The power of overlapping blocks of four tenths of a second, weighted as an ear does.</summary>
    private static double[] Blocks(Tape tape)
    {
        var steps = new double[(tape.Length + Step - 1) / Step];
        foreach (var channel in (float[][])[tape.Left, tape.Right])
        {
            var head = Filter.HighShelf(1680, 4);
            var low = Filter.HighPass(38, 0.5);
            for (var i = 0; i < channel.Length; i++)
            {
                var sample = low.Next(head.Next(channel[i]));
                steps[i / Step] += sample * sample / Step;
            }
        }
        return
        [
            .. Enumerable.Range(0, Math.Max(1, steps.Length - 3)).Select(first => steps.Skip(first).Take(4).Sum() / 4),
        ];
    }

    private static double ToDecibels(double power) => 10 * Math.Log10(power + 1e-10) - 0.69;
}
