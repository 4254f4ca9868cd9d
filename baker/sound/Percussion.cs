/*
 * Calculates drum sounds as mono samples at `Tape.Rate`. `Hit` runs a recipe from the table, which
 * builds its layers from sines, filtered noise or partials and then adds, repeats or bends them.
 * The generators take their array from `New` and their envelope from `Fade`, so length and decay
 * belong together. Each call calculates afresh; `Orchestra` keeps the results.
 */
namespace Baker.Sounds;

/// <summary>What the bank has no good recording of, or none that is our own: coins, gongs and a few more.</summary>
internal static class Percussion
{
    private static readonly Dictionary<string, Func<float[]>> Kit = new()
    {
        ["snap"] = () => Mix(Noise(2400, 3, 0.03, 1), Tone(1900, 0.01, 0.4)),
        ["swell"] = () => Noise(6000, 0.4, 0.35, 1, 0.9),
        ["taikorim"] = () => Mix(Wood(640), Noise(2400, 1, 0.012, 0.4)),
        ["gong"] = () => Mix(Metal(92, 1.9, 0.9, 0.06), Tone(98, 1.6, 0.6)),
        ["smallgong"] = () => Rise(Mix(Metal(430, 0.45, 0.6), Tone(455, 0.4, 0.7))),
        ["anvil"] = () => Metal(1250, 0.4, 0.8),
        ["drop"] = () => Rise(Tone(620, 0.07, 1), 2.2),
        ["heart"] = () => Repeat(Skin(48, 1.4, 0.09), Skin(44, 1.4, 0.1, 0.7), 2, 0.2),
        ["coin"] = () => Mix(Tone(1975, 0.05, 0.5), Metal(2637, 0.22, 0.5)),
    };

    public static IEnumerable<string> Names => Kit.Keys;

    public static float[] Hit(string name) => Kit[name]();

    public static float[] Mix(params float[][] parts)
    {
        // The longest part sets the length and shorter ones end in silence. At least one part is
        // needed, as `Max` throws on none.
        var sum = new float[parts.Max(part => part.Length)];
        foreach (var part in parts)
            for (var i = 0; i < part.Length; i++)
                sum[i] += part[i];
        return sum;
    }

    /// <summary>A skin gives way when it is hit, so that its pitch falls at first.</summary>
    private static float[] Skin(double hertz, double sweep, double decay, double strength = 1)
    {
        var hit = New(decay);
        var phase = 0.0;
        for (var i = 0; i < hit.Length; i++)
        {
            var time = (double)i / Tape.Rate;
            // The phase is summed step by step because the pitch changes. With 48 hertz and a
            // sweep of 1.4 it starts at 67.2 and is near 55 after 25 milliseconds.
            phase += hertz * (1 + (sweep - 1) * Math.Exp(-time / 0.025)) / Tape.Rate;
            hit[i] = (float)(strength * Math.Sin(Math.Tau * phase) * Fade(time, decay, 0.0015));
        }
        return hit;
    }

    private static float[] Noise(double hertz, double q, double decay, double strength, double attack = 0.0008)
    {
        // The attack counts towards the length, so that a slow one such as the swell's 0.9 seconds
        // still leaves room to fade.
        var hit = New(decay + attack);
        // The seed comes from the frequency, so a sound has the same noise at each bake.
        var random = new Random((int)hertz);
        var band = Filter.Band(hertz, q);
        for (var i = 0; i < hit.Length; i++)
            hit[i] = (float)(
                strength * 1.6 * band.Next(random.NextDouble() * 2 - 1) * Fade((double)i / Tape.Rate, decay, attack)
            );
        return hit;
    }

    private static float[] Tone(double hertz, double decay, double strength)
    {
        var hit = New(decay);
        for (var i = 0; i < hit.Length; i++)
            hit[i] = (float)(
                strength * Math.Sin(Math.Tau * hertz * i / Tape.Rate) * Fade((double)i / Tape.Rate, decay, 0.001)
            );
        return hit;
    }

    private static float[] Wood(double hertz) => Mix(Tone(hertz, 0.03, 0.9), Tone(hertz * 2.57, 0.014, 0.35));

    /// <summary>Partials that belong to no key.</summary>
    private static float[] Metal(double hertz, double decay, double strength, double attack = 0.001)
    {
        double[] ratios = [1, 1.34, 1.78, 2.21, 2.67, 3.15, 3.81, 4.43, 5.27, 6.11];
        var hit = New(decay);
        foreach (var ratio in ratios)
        {
            // Higher partials die sooner and, below, rise more slowly: at ratio 6.11 the life is
            // about a third and the attack six times as long. The phases differ so that the
            // partials don't start in step.
            var (phase, life) = (ratio * 3, decay / Math.Pow(ratio, 0.6));
            for (var i = 0; i < hit.Length; i++)
            {
                var time = (double)i / Tape.Rate;
                hit[i] += (float)(
                    strength
                    / ratios.Length
                    * 2
                    * Math.Sin(Math.Tau * hertz * ratio * time + phase)
                    * Fade(time, life, attack * ratio)
                );
            }
        }
        return hit;
    }

    private static float[] Repeat(float[] first, float[] last, int times, double apart)
    {
        var step = (int)(apart * Tape.Rate);
        // The last start plus the longer part, so that neither can run past the end. Two beats 0.2
        // seconds apart need one step and one part.
        var hit = new float[step * (times - 1) + Math.Max(first.Length, last.Length)];
        for (var time = 0; time < times; time++)
        {
            var part = time == times - 1 ? last : first;
            for (var i = 0; i < part.Length; i++)
                hit[time * step + i] += part[i];
        }
        return hit;
    }

    /// <summary>Lets the pitch climb while the sound fades.</summary>
    private static float[] Rise(float[] hit, double by = 1.12)
    {
        var risen = new float[hit.Length];
        var place = 0.0;
        // Stops one sample early because the interpolation reads `at + 1`. The faster reading uses
        // up the hit before its time, and the rest stays silent.
        for (var i = 0; i < risen.Length && place < hit.Length - 1; i++)
        {
            var at = (int)place;
            risen[i] = (float)(hit[at] + (hit[at + 1] - hit[at]) * (place - at));
            // The reading speed grows from 1 to `by` within 0.12 seconds: for 2.2 it is 1.6
            // halfway.
            place += 1 + (by - 1) * Math.Min(1, i / (0.12 * Tape.Rate));
        }
        return risen;
    }

    /// <summary>
    /// Six decays, after which about a 400th of the strength is left, and 10 milliseconds more.
    /// </summary>
    private static float[] New(double decay) => new float[(int)((decay * 6 + 0.01) * Tape.Rate)];

    /// <summary>
    /// A straight rise from 0 to 1, then an exponential fall counted from the end of the attack.
    /// The attack must be above 0, or the first sample is 0 / 0.
    /// </summary>
    private static double Fade(double time, double decay, double attack) =>
        Math.Min(1, time / attack) * Math.Exp(-Math.Max(0, time - attack) / decay);
}
