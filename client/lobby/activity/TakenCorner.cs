using Engine;

namespace Lobby;

/// <summary>While this is active, the game has pools, pays or reels in its upper left corner, and collectors keep out of it.</summary>
public sealed class TakenCorner : Component
{
    private static readonly HashSet<TakenCorner> Shown = [];

    public static bool IsShown => Shown.Any(corner => corner.IsAlive());

    protected override void OnEnabled() => Shown.Add(this);

    protected override void OnDisabled() => Shown.Remove(this);
}
