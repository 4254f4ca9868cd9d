using Engine;

namespace Public;

/// <summary>Marks a node with a text that is meant for a pointer which rests on it. It shows nothing itself.</summary>
public sealed class HoveredString : Component
{
    public string hoveredString { get; set; } = "";

    public int waitSeconds { get; set; } = 1;
}
