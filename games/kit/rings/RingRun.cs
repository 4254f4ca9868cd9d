using System.Collections;
using Engine;

namespace Games.Kit;

/// <summary>A light that runs round a ring of places, brakes before its goal and stops on it.</summary>
/// <example><c>yield return new RingRun(28) { Brakes = [(8, 8)] }.Run(from, goal, place => lamps.Light(place));</c></example>
/// <param name="places">Of the ring. The light runs from 0 upwards.</param>
public sealed class RingRun(int places)
{
    /// <summary>How many frames the first steps take, before the light is at full speed: a place in each frame.</summary>
    public int[] Start { get; init; } = [9, 8, 4, 2];

    /// <summary>So long it runs before it looks for its goal.</summary>
    public int Frames { get; init; } = 75;

    /// <summary>From so many steps before the goal on, a step takes so many frames. The farthest comes first.</summary>
    public (int StepsLeft, int Frames)[] Brakes { get; init; } = [(26, 2), (15, 4), (7, 6), (4, 12), (2, 22)];

    /// <param name="light">Told each place that the light reaches, the last one being the goal.</param>
    public IEnumerator Run(int from, int goal, Action<int> light)
    {
        var place = from;
        foreach (var frames in Start)
            yield return Step(frames);
        for (var frame = 0; frame < Frames; frame++)
            yield return Step(1);
        while (Brakes is [var first, ..] && StepsLeft() != Math.Min(first.StepsLeft, places - 1))
            yield return Step(1);
        while (StepsLeft() is > 0 and var left)
            yield return Step(Brakes.LastOrDefault(brake => left <= brake.StepsLeft, (StepsLeft: 0, Frames: 1)).Frames);

        int StepsLeft() => (goal - place + places) % places;

        IEnumerator Step(int frames)
        {
            yield return Wait.Frames(frames);
            light(place = (place + 1) % places);
        }
    }
}
