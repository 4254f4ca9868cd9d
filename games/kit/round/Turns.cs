using System.Collections;
using Engine;

namespace Games.Kit;

public static class Turns
{
    /// <summary>Acts at each of these frames, counted from now, and tells its place in the list: reels start and stop so.</summary>
    public static IEnumerator At(int[] frames, Action<int> act)
    {
        var passed = 0;
        foreach (var (turn, frame) in frames.Index())
        {
            yield return Wait.Frames(frame - passed);
            act(turn);
            passed = frame;
        }
    }
}
