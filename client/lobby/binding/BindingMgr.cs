namespace Lobby;

/// <summary>Binds a guest's account to the social network.</summary>
public sealed class BindingMgr
{
    /// <summary>The server ended the guest's login because the account was bound.</summary>
    public static bool bDisconnect { get; set; }
}
