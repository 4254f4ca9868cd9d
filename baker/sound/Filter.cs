/*
 * Computes a filter's coefficients once and then runs samples through it one by one. The factories
 * get their angle and width from Turn and pass raw coefficients to Of, which scales them; Next and
 * Run then apply them. The struct carries its own history, so each channel needs its own filter,
 * and a copy goes on separately.
 */
namespace Baker.Sounds;

/// <summary>A second-order filter: what equalisers, wah-wahs and loudness meters are made of.</summary>
internal struct Filter
{
    private double b0,
        b1,
        b2,
        a1,
        a2;
    private double x1,
        x2,
        y1,
        y2;

    public static Filter HighPass(double hertz, double q = 0.707)
    {
        var (cos, alpha) = Turn(hertz, q);
        return Of((1 + cos) / 2, -1 - cos, (1 + cos) / 2, 1 + alpha, -2 * cos, 1 - alpha);
    }

    /// <summary>Lets the band through at full strength.</summary>
    public static Filter Band(double hertz, double q)
    {
        var (cos, alpha) = Turn(hertz, q);
        return Of(alpha, 0, -alpha, 1 + alpha, -2 * cos, 1 - alpha);
    }

    /// <summary>Lifts or lowers everything above.</summary>
    public static Filter HighShelf(double hertz, double decibels, double q = 0.707)
    {
        var (cos, alpha) = Turn(hertz, q);
        // Divided by 40, not 20, because the top is lifted by a squared: 4 decibels give a = 1.26
        // and a gain of 1.58.
        var a = Math.Pow(10, decibels / 40);
        var slope = 2 * Math.Sqrt(a) * alpha;
        return Of(
            a * (a + 1 + (a - 1) * cos + slope),
            -2 * a * (a - 1 + (a + 1) * cos),
            a * (a + 1 + (a - 1) * cos - slope),
            a + 1 - (a - 1) * cos + slope,
            2 * (a - 1 - (a + 1) * cos),
            a + 1 - (a - 1) * cos - slope
        );
    }

    public double Next(double x)
    {
        // Must come before the shift below, which overwrites the history it reads.
        var y = b0 * x + b1 * x1 + b2 * x2 - a1 * y1 - a2 * y2;
        (x2, x1, y2, y1) = (x1, x, y1, y);
        return y;
    }

    public void Run(Span<float> samples)
    {
        foreach (ref var sample in samples)
            sample = (float)Next(sample);
    }

    private static (double Cos, double Alpha) Turn(double hertz, double q)
    {
        // The cap stays under half the sample rate, where the sine, and with it alpha, would fall
        // to zero.
        var (sin, cos) = Math.SinCos(Math.Tau * Math.Min(hertz, Tape.Rate * 0.45) / Tape.Rate);
        return (cos, sin / (2 * q));
    }

    private static Filter Of(double b0, double b1, double b2, double a0, double a1, double a2) =>
        new()
        {
            b0 = b0 / a0,
            b1 = b1 / a0,
            b2 = b2 / a0,
            a1 = a1 / a0,
            a2 = a2 / a0,
        };
}
