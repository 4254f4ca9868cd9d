using Engine;

namespace Lobby;

public sealed class BottomBar : Component
{
    public delegate void OpenActivityEvent();

    /// <summary>Told when an event's page covers the game.</summary>
    public OpenActivityEvent? OnOpenActivity { get; set; }
}
