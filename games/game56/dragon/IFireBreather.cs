using Engine;

namespace Game56;

/// <summary>The dragon at one of its ages.</summary>
public interface IFireBreather
{
    Node Node { get; }

    /// <summary>Where its fire comes from.</summary>
    Node Mouth { get; }

    /// <summary>It is breathing fire.</summary>
    bool IsBreathing { get; set; }
}
