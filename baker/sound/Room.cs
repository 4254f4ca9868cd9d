/*
 * Adds reverberation to a tape in place. Both channels are mixed to one input, which runs through
 * eight feedback delays side by side and then four diffusers in a row. This is done once for each
 * ear, with slightly longer delays on the right to make the echo wide.
 */
namespace Baker.Sounds;

/// <summary>The echo of a room. On a loop it has been sounding since ever.</summary>
internal static class Room
{
    /// <summary>
    /// Delays in samples, not seconds: another `Tape.Rate` would change the room.
    /// </summary>
    private static readonly int[] Walls = [1557, 1617, 1491, 1422, 1277, 1356, 1188, 1116];
    private static readonly int[] Diffusers = [556, 441, 341, 225];

    /// <param name="size">From 0 (a parlour) to 1 (a cathedral).</param>
    public static void Fill(Tape tape, double size)
    {
        // a large room is loud by itself: its echoes add up
        var share = 0.28f - 0.06f * (float)size;
        // Both echoes are finished before either channel is written, since each reads both.
        var (left, right) = (Echo(tape, 0, size), Echo(tape, 23, size));
        for (var i = 0; i < tape.Length; i++)
        {
            tape.Left[i] += left[i] * share;
            tape.Right[i] += right[i] * share;
        }
    }

    private static float[] Echo(Tape tape, int spread, double size)
    {
        var echo = new float[tape.Length];
        // From 0.7 to 0.94; at 1 or more the echo would never die away.
        var feedback = (float)(0.7 + 0.24 * size);
        var input = new float[tape.Length];
        for (var i = 0; i < input.Length; i++)
            input[i] = (tape.Left[i] + tape.Right[i]) * 0.03f;
        // too deep or too bright an echo blurs the music
        var low = Filter.HighPass(180);
        low.Run(input);
        // On a loop the delays are first filled from the last four seconds, unheard. The limit to
        // the tape's length keeps `i + input.Length` from going below 0.
        var before = tape.Loop ? Math.Min(tape.Length, 4 * Tape.Rate) : 0;
        foreach (var wall in Walls)
        {
            var line = new float[wall + spread];
            var (at, dull) = (0, 0f);
            for (var i = -before; i < echo.Length; i++)
            {
                var heard = line[at];
                // Smooths what goes round again, so the echo gets duller with each pass.
                dull = heard * 0.65f + dull * 0.35f;
                line[at] = input[i < 0 ? i + input.Length : i] + dull * feedback;
                if (++at == line.Length)
                    at = 0;
                if (i >= 0)
                    echo[i] += heard;
            }
        }
        foreach (var diffuser in Diffusers)
            Diffuse(echo, diffuser + spread, tape.Loop);
        return echo;
    }

    private static void Diffuse(float[] echo, int length, bool loop)
    {
        var line = new float[length];
        var at = 0;
        var before = loop ? Math.Min(echo.Length, Tape.Rate / 4) : 0;
        var end = before > 0 ? echo[^before..] : [];
        for (var i = -before; i < echo.Length; i++)
        {
            var sample = i < 0 ? end[i + before] : echo[i];
            var heard = line[at];
            line[at] = sample + heard * 0.5f;
            if (++at == length)
                at = 0;
            // A single 1 comes out as -1 at once, then 1, 0.5 and 0.25, each `length` samples
            // apart.
            if (i >= 0)
                echo[i] = heard - sample;
        }
    }
}
