using Engine;

namespace Lobby;

/// <summary>The window that shows a player.</summary>
public sealed class JuxPlayerInfoPacketParse
{
    /// <summary>Told when the window has closed.</summary>
    public Signal g_dOnClosePlayInfo { get; } = new();
}
