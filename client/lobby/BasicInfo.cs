using Engine;

namespace Lobby;

/// <summary>Who is logged in, as the player bar shows it.</summary>
public sealed class BasicInfo : Component
{
    /// <summary>The player's identifier; empty before the login data has arrived.</summary>
    public static string UserID { get; private set; } = "";

    public static string playerName { get; private set; } = "";

    public static int Level { get; private set; }

    public void Release() => (UserID, playerName) = ("", "");
}
