using Engine;

namespace Lobby;

/// <summary>While this is active, the game has pools, pays or reels in its upper left corner, and collectors keep out of it.</summary>
public sealed class TakenCorner : Component
{
    private static readonly HashSet<TakenCorner> Shown = [];

    public static bool IsShown => Shown.Any(corner => corner.IsAlive());

    /// <summary>A feature covers the whole left edge, the tournament's ranking too.</summary>
    public static bool IsShownByFeature => Shown.Any(corner => corner.IsAlive() && !corner.IsOfGame);

    /// <summary>The game needs it all the time, and leaves the ranking its place in the tournament.</summary>
    public bool IsOfGame { get; set; }

    protected override void OnEnabled() => Shown.Add(this);

    protected override void OnDisabled() => Shown.Remove(this);
}
