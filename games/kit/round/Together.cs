using System.Collections;
using Engine;

namespace Games.Kit;

public static class Together
{
    /// <summary>For a routine: runs several others side by side, and waits for the last.</summary>
    public static IEnumerator RunAll(this Component runner, IEnumerable<IEnumerator> parts)
    {
        Routine[] running = [.. parts.Select(runner.Run)];
        return Wait.While(() => !Array.TrueForAll(running, part => part.Done));
    }
}
