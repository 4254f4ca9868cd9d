using Engine;

namespace Lobby;

/// <summary>Covers the pieces of a puzzle.</summary>
public sealed class PuzzleMask : Component
{
    public Component[] Mask { get; set; } = [];

    protected override void OnStart()
    {
        foreach (var mask in Mask)
            mask.Node.Active = true;
    }
}
