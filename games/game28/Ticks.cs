using System.Collections;

namespace Game28;

/// <summary>The game counts in thirtieths of a second, each of two frames.</summary>
public static class Ticks
{
    public const int Frames = 2;
    public const float Seconds = 1 / 30f;

    public static IEnumerator Wait(int ticks) => Engine.Wait.Frames(ticks * Frames);
}
