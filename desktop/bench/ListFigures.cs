using System.Diagnostics;
using Engine;

namespace Desktop;

/// <summary>What a frame costs while a list of 100,000 players runs along as fast as a hand can throw it.</summary>
internal static class ListFigures
{
    private const int Frames = 600;
    private const float UnitsASecond = 3000;

    /// <summary>Bytes allocated a frame.</summary>
    public static double Bytes()
    {
        var frame = Begin();
        var before = GC.GetAllocatedBytesForCurrentThread();
        for (var i = 0; i < Frames; i++)
            frame();
        return (double)(GC.GetAllocatedBytesForCurrentThread() - before) / Frames;
    }

    /// <summary>The median of a frame's milliseconds, drawing lists included.</summary>
    public static double Milliseconds()
    {
        var frame = Begin();
        var times = new double[Frames];
        for (var i = 0; i < Frames; i++)
        {
            var start = Stopwatch.GetTimestamp();
            frame();
            times[i] = Stopwatch.GetElapsedTime(start).TotalMilliseconds;
        }
        Array.Sort(times);
        return times[Frames / 2];
    }

    private static Action Begin()
    {
        var screen = new Rehearsal("gallery/Ranking");
        screen.Frames(60);
        var list = Scenes.Current.GetBelow<SliderPanel>().Single().m_ScrollView!;
        // every digit must have been drawn once
        for (var i = 0; i < Frames; i++)
            Frame();
        return Frame;

        void Frame()
        {
            list.Momentum = new(0, UnitsASecond);
            screen.Frame();
        }
    }
}
