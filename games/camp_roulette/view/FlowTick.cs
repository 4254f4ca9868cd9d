using System.Collections;

namespace Games.CampRoulette;

/// <summary>The frame counter of one display. It starts at 0, and at 1 after each wait: only the first is a frame longer.</summary>
public sealed class FlowTick
{
    private int m_iTick;

    /// <param name="isCutShort">Ends the wait before its time.</param>
    public IEnumerator Until(int tick, Func<bool>? isCutShort = null)
    {
        do yield return null;
        while (m_iTick++ < tick && isCutShort?.Invoke() != true);
        m_iTick = 1;
    }
}
