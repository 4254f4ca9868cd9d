using System.Collections;
using Engine;

namespace Games.Kit;

/// <summary>Counts the frames since it was made, for a routine whose speed table names moments and not waits.</summary>
public sealed class TickClock
{
    private readonly long start = Time.Frame;

    public int Now => (int)(Time.Frame - start);

    /// <summary>No time passes if the tick has gone by.</summary>
    public IEnumerator Until(int tick) => Wait.While(() => Now < tick);
}
