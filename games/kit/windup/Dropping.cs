using System.Collections;
using Engine;

namespace Games.Kit;

public static class Dropping
{
    private const float Bottom = -350;

    /// <summary>Lets a counter fall from its parent's origin, half as fast again each frame, and hides it.</summary>
    public static IEnumerator DropAway(this Widget counter)
    {
        for (var (y, speed) = (0f, 10f); y > Bottom; )
        {
            y = Math.Max(y - (speed *= 1.5f), Bottom);
            counter.Node.LocalPosition = new(0, y, 0);
            yield return null;
        }
        counter.Alpha = 0;
    }
}
