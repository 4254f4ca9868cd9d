namespace Baker.Sounds;

/// <summary>How strong a sound is in each third of an octave that small speakers can give.</summary>
internal static class Thirds
{
    private const int Block = Tape.Rate / 10;

    /// <summary>The middles of the bands, in hertz.</summary>
    public static double[] Middles { get; } =
    [.. Enumerable.Range(0, 18).Select(third => 200 * Math.Pow(2, third / 3.0))];

    /// <summary>For each band the power of every tenth of a second.</summary>
    public static double[][] Measure(float[] sound) => [.. Middles.Select(middle => Measure(sound, middle))];

    private static double[] Measure(float[] sound, double middle)
    {
        var powers = new double[(sound.Length + Block - 1) / Block];
        // one after the other: a single filter lets too much of the neighbours through
        var (first, second) = (Filter.Band(middle, 3), Filter.Band(middle, 3));
        for (var i = 0; i < sound.Length; i++)
        {
            var heard = second.Next(first.Next(sound[i]));
            powers[i / Block] += heard * heard / Block;
        }
        return powers;
    }
}
