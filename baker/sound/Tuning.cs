using System.Numerics;

namespace Baker.Sounds;

/// <summary>Hears whether a note is in tune, to a hundredth of a half tone.</summary>
internal static class Tuning
{
    /// <summary>How much of a note it listens to: a trembling hand goes up and down often enough in that time.</summary>
    public const double Seconds = 1;

    private const int Partials = 4;

    /// <summary>
    /// How far a note lies above a pitch, in hundredths of a half tone: each strong partial is held against a steady tone,
    /// and drifts away from it if it is higher or lower.
    /// </summary>
    public static double Above(ReadOnlySpan<float> note, double hertz)
    {
        // whole turns of the tone, so that its other partials cancel out
        var block = (int)Math.Round(Math.Ceiling(Math.Max(4, 0.012 * hertz)) * Tape.Rate / hertz);
        var end = Math.Min(note.Length, (int)(Seconds * Tape.Rate));
        var (sum, weight) = (0.0, 1e-9);
        for (var partial = 1; partial <= Partials; partial++)
        {
            var turn = Complex.FromPolarCoordinates(1, -Math.Tau * hertz * partial / Tape.Rate);
            var (steady, before, drift) = (Complex.One, Complex.Zero, Complex.Zero);
            for (var start = Tape.Rate / 16; start + block <= end; start += block)
            {
                var now = Complex.Zero;
                foreach (var sample in note.Slice(start, block))
                    (now, steady) = (now + sample * steady, steady * turn);
                (drift, before) = (drift + now * Complex.Conjugate(before), now);
            }
            sum +=
                drift.Magnitude * 1200 * Math.Log2(1 + drift.Phase * Tape.Rate / (Math.Tau * block * hertz * partial));
            weight += drift.Magnitude;
        }
        return sum / weight;
    }
}
