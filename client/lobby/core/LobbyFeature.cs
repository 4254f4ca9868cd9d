namespace Lobby;

/// <summary>
/// Something that the lobby offers, such as the shop or the inbox. Deriving is all it takes: every lobby makes one of each
/// for itself, which others reach by <see cref="Lobby.Feature{T}"/>.
/// </summary>
public abstract class LobbyFeature
{
    /// <summary>When the program starts, on an object of its own: the place for templates and for an event's parsers.</summary>
    public virtual void Register() { }

    /// <summary>The lobby of a login stands: the place to hear its commands and to add steps to its chains.</summary>
    public virtual void Attach(Lobby lobby) { }

    /// <summary>Each frame, for as long as the lobby stands.</summary>
    public virtual void Update() { }

    /// <summary>The lobby is gone, and with it all that <see cref="Attach"/> added to it.</summary>
    public virtual void Detach() { }
}
