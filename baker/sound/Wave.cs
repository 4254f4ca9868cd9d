namespace Baker.Sounds;

/// <summary>How a sustained tone is made, which decides the strengths of its harmonics.</summary>
internal enum Wave
{
    Saw,
    Pulse,
    Flute,
    Clarinet,
    Brass,
    Organ,
    Glass,
}

internal static class Waves
{
    private static readonly double[] Pipes = [1, 0.7, 0.35, 0.4, 0, 0.2, 0, 0.18];

    /// <param name="n">1 is the tone itself.</param>
    public static double Harmonic(this Wave wave, int n) =>
        wave switch
        {
            Wave.Pulse => Math.Abs(Math.Sin(Math.PI * n / 4)) / n,
            Wave.Flute => n == 1 ? 1 : 0.9 / Math.Pow(n, 1.8) * (n > 3 ? 0.4 : 1),
            Wave.Clarinet => n % 2 == 1 ? 1 / Math.Pow(n, 1.2) : 0.12 / n,
            Wave.Brass => 1 / Math.Pow(n, 0.9),
            Wave.Organ => n <= Pipes.Length ? Pipes[n - 1] : 0,
            Wave.Glass => n <= 3 ? 1 / Math.Pow(10, n - 1) : 0,
            _ => 1.0 / n,
        };
}
