using System.Diagnostics;

namespace Desktop;

/// <summary>
/// What a frame of 5,000 turning sprite widgets costs, over a bare loop that turns as many quads into a vertex buffer of
/// the same form. Both are timed in turns, so that a busy machine slows both; the graphics card's part counts for neither.
/// </summary>
internal static class SpritesFigure
{
    private const int Rounds = 2000;

    public static double Measure()
    {
        var widgets = new Rehearsal("stress");
        var bare = new BareLoop(Stress.Count);
        // long enough for the runtime to have settled on its best code for both
        for (var i = 0; i < 300; i++)
        {
            widgets.Frame();
            bare.Frame();
        }
        var (widgetTimes, bareTimes) = (new double[Rounds], new double[Rounds]);
        for (var i = 0; i < Rounds; i++)
        {
            widgetTimes[i] = Time(() => widgets.Frame());
            bareTimes[i] = Time(bare.Frame);
        }
        return Undisturbed(widgetTimes) / Undisturbed(bareTimes);
    }

    private static double Time(Action frame)
    {
        var start = Stopwatch.GetTimestamp();
        frame();
        return Stopwatch.GetElapsedTime(start).TotalMicroseconds;
    }

    /// <summary>What a frame takes while the machine does little else: other programs only ever add to it.</summary>
    private static double Undisturbed(double[] times)
    {
        Array.Sort(times);
        return times[times.Length / 20];
    }

    /// <summary>The least that 5,000 turning quads can cost: an angle each, four corners, no objects.</summary>
    private sealed class BareLoop(int count)
    {
        private readonly Corner[] corners = new Corner[count * 4];
        private readonly Quad[] quads = MakeQuads(count);

        public void Frame()
        {
            for (var i = 0; i < quads.Length; i++)
            {
                ref var quad = ref quads[i];
                quad.Angle += 3;
                var (sin, cos) = MathF.SinCos(quad.Angle * (MathF.PI / 180));
                var (x, y) = (cos * quad.Half, sin * quad.Half);
                var at = i * 4;
                corners[at] = new(quad.X - x + y, quad.Y - y - x, 0, 0, ~0u, 0);
                corners[at + 1] = new(quad.X - x - y, quad.Y - y + x, 0, 1, ~0u, 0);
                corners[at + 2] = new(quad.X + x - y, quad.Y + y + x, 1, 1, ~0u, 0);
                corners[at + 3] = new(quad.X + x + y, quad.Y + y - x, 1, 0, ~0u, 0);
            }
        }

        private static Quad[] MakeQuads(int count)
        {
            var random = new Random(7);
            var quads = new Quad[count];
            for (var i = 0; i < count; i++)
                quads[i] = new()
                {
                    X = random.Next(-620, 620),
                    Y = random.Next(-340, 340),
                    Half = 16,
                };
            return quads;
        }

        private struct Quad
        {
            public float X;
            public float Y;
            public float Half;
            public float Angle;
        }

        private readonly record struct Corner(float X, float Y, float U, float V, uint Color, uint Slots);
    }
}
