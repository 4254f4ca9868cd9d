namespace Baker.Sounds;

/// <summary>Drums, and everything else that is hit, shaken or clapped, by the names that recipes use.</summary>
internal static class Percussion
{
    private static readonly Dictionary<string, Func<float[]>> Kit = new()
    {
        ["kick"] = () => Mix(Skin(54, 3.2, 0.16), Noise(3200, 0.8, 0.008, 0.25)),
        ["softkick"] = () => Skin(58, 1.8, 0.13),
        ["snare"] = () => Mix(Skin(185, 1.5, 0.07, 0.5), Noise(3800, 0.5, 0.09, 0.9)),
        ["march"] = () => Mix(Skin(210, 1.3, 0.05, 0.35), Noise(4500, 0.5, 0.06, 0.9)),
        ["brush"] = () => Noise(4200, 0.5, 0.09, 0.8, 0.02),
        ["rim"] = () => Mix(Tone(820, 0.02, 1), Noise(3000, 1.5, 0.01, 0.5)),
        ["clap"] = () => Repeat(Noise(1500, 1.2, 0.012, 1), Noise(1500, 1.1, 0.08, 0.9), 3, 0.011),
        ["snap"] = () => Mix(Noise(2400, 3, 0.03, 1), Tone(1900, 0.01, 0.4)),
        ["hat"] = () => Noise(9000, 0.8, 0.022, 1),
        ["openhat"] = () => Noise(8500, 0.8, 0.14, 1),
        ["ride"] = () => Mix(Metal(520, 0.45, 0.5), Noise(8500, 0.9, 0.05, 0.5)),
        ["crash"] = () => Mix(Metal(380, 0.9, 0.5), Noise(6500, 0.4, 0.7, 1, 0.004)),
        ["swell"] = () => Noise(6000, 0.4, 0.35, 1, 0.9),
        ["shaker"] = () => Noise(7000, 1, 0.03, 0.9, 0.025),
        ["tambourine"] = () => Mix(Noise(8200, 2, 0.07, 0.8), Metal(2100, 0.08, 0.3)),
        ["sleigh"] = () => Mix(Metal(3100, 0.16, 0.5), Noise(8500, 2.5, 0.06, 0.4, 0.006)),
        ["cowbell"] = () => Mix(Tone(562, 0.1, 0.8), Tone(845, 0.08, 0.6)),
        ["triangle"] = () => Mix(Tone(2480, 0.6, 0.5), Tone(4120, 0.5, 0.4), Tone(6230, 0.35, 0.25)),
        ["woodhigh"] = () => Wood(1180),
        ["woodlow"] = () => Wood(790),
        ["castanet"] = () => Repeat(Wood(1900), Wood(1750), 2, 0.028),
        ["tomhigh"] = () => Skin(165, 1.5, 0.2),
        ["tommid"] = () => Skin(122, 1.5, 0.24),
        ["tomlow"] = () => Skin(84, 1.5, 0.3),
        ["taiko"] = () => Mix(Skin(62, 1.7, 0.42), Skin(104, 1.4, 0.16, 0.4), Noise(700, 0.7, 0.025, 0.5)),
        ["taikorim"] = () => Mix(Wood(640), Noise(2400, 1, 0.012, 0.4)),
        ["dum"] = () => Mix(Skin(88, 1.35, 0.2), Noise(500, 0.8, 0.012, 0.3)),
        ["tek"] = () => Mix(Skin(390, 1.2, 0.035, 0.6), Noise(3600, 1, 0.02, 0.6)),
        ["congalow"] = () => Mix(Skin(190, 1.2, 0.14), Noise(1600, 1, 0.01, 0.25)),
        ["congahigh"] = () => Mix(Skin(285, 1.2, 0.09), Noise(2200, 1, 0.01, 0.3)),
        ["timpani"] = () => Mix(Skin(73.4, 1.12, 0.6), Tone(110, 0.4, 0.35), Noise(400, 0.8, 0.02, 0.3)),
        ["gong"] = () => Mix(Metal(92, 1.9, 0.9, 0.06), Tone(98, 1.6, 0.6)),
        ["smallgong"] = () => Rise(Mix(Metal(430, 0.45, 0.6), Tone(455, 0.4, 0.7))),
        ["cymbals"] = () => Mix(Metal(620, 0.28, 0.6), Noise(5200, 0.6, 0.16, 0.8)),
        ["anvil"] = () => Metal(1250, 0.4, 0.8),
        ["tick"] = () => Mix(Wood(2300), Tone(3900, 0.006, 0.4)),
        ["tock"] = () => Mix(Wood(1650), Tone(3100, 0.006, 0.3)),
        ["drop"] = () => Rise(Tone(620, 0.07, 1), 2.2),
        ["heart"] = () => Repeat(Skin(48, 1.4, 0.09), Skin(44, 1.4, 0.1, 0.7), 2, 0.2),
        ["coin"] = () => Mix(Tone(1975, 0.05, 0.5), Metal(2637, 0.22, 0.5)),
    };

    private static readonly Dictionary<string, float[]> Played = [];

    public static IEnumerable<string> Names => Kit.Keys;

    public static float[] Hit(string name)
    {
        lock (Played)
        {
            if (Played.TryGetValue(name, out var known))
                return known;
            if (!Kit.TryGetValue(name, out var play))
                throw new BakeException($"There is no drum \"{name}\".");
            return Played[name] = play();
        }
    }

    /// <summary>A skin gives way when it is hit, so that its pitch falls at first.</summary>
    public static float[] Skin(double hertz, double sweep, double decay, double strength = 1)
    {
        var hit = New(decay);
        var phase = 0.0;
        for (var i = 0; i < hit.Length; i++)
        {
            var time = (double)i / Tape.Rate;
            phase += hertz * (1 + (sweep - 1) * Math.Exp(-time / 0.025)) / Tape.Rate;
            hit[i] = (float)(strength * Math.Sin(Math.Tau * phase) * Fade(time, decay, 0.0015));
        }
        return hit;
    }

    public static float[] Noise(double hertz, double q, double decay, double strength, double attack = 0.0008)
    {
        var hit = New(decay + attack);
        var random = new Random((int)hertz);
        var band = Filter.Band(hertz, q);
        for (var i = 0; i < hit.Length; i++)
            hit[i] = (float)(
                strength * 1.6 * band.Next(random.NextDouble() * 2 - 1) * Fade((double)i / Tape.Rate, decay, attack)
            );
        return hit;
    }

    public static float[] Tone(double hertz, double decay, double strength)
    {
        var hit = New(decay);
        for (var i = 0; i < hit.Length; i++)
            hit[i] = (float)(
                strength * Math.Sin(Math.Tau * hertz * i / Tape.Rate) * Fade((double)i / Tape.Rate, decay, 0.001)
            );
        return hit;
    }

    public static float[] Mix(params float[][] parts)
    {
        var sum = new float[parts.Max(part => part.Length)];
        foreach (var part in parts)
            for (var i = 0; i < part.Length; i++)
                sum[i] += part[i];
        return sum;
    }

    private static float[] Wood(double hertz) => Mix(Tone(hertz, 0.03, 0.9), Tone(hertz * 2.57, 0.014, 0.35));

    /// <summary>Partials that belong to no key.</summary>
    private static float[] Metal(double hertz, double decay, double strength, double attack = 0.001)
    {
        double[] ratios = [1, 1.34, 1.78, 2.21, 2.67, 3.15, 3.81, 4.43, 5.27, 6.11];
        var hit = New(decay);
        foreach (var ratio in ratios)
        {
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
        for (var i = 0; i < risen.Length && place < hit.Length - 1; i++)
        {
            var at = (int)place;
            risen[i] = (float)(hit[at] + (hit[at + 1] - hit[at]) * (place - at));
            place += 1 + (by - 1) * Math.Min(1, i / (0.12 * Tape.Rate));
        }
        return risen;
    }

    private static float[] New(double decay) => new float[(int)((decay * 6 + 0.01) * Tape.Rate)];

    private static double Fade(double time, double decay, double attack) =>
        Math.Min(1, time / attack) * Math.Exp(-Math.Max(0, time - attack) / decay);
}
