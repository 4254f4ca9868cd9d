using Engine;

namespace Public;

/// <summary>Begins a series of so many spins.</summary>
public sealed class PlayCountButton : Component
{
    public int m_iCount { get; set; }
}
