namespace Games.Kit;

/// <summary>The house's side of a game: answers what one player's client sends, and knows nothing of sockets.</summary>
public abstract class Croupier
{
    /// <summary>Given before anything else happens.</summary>
    public ISeat Seat { get; set; } = null!;

    /// <summary>The deals that can be asked for by name.</summary>
    public abstract IReadOnlyCollection<string> Deals { get; }

    /// <summary>The player has come in.</summary>
    public virtual void Joined() { }

    public abstract void Received(byte[] payload);

    /// <summary>The head of the client's request for a spin.</summary>
    public virtual byte BetHead => 20;

    /// <summary>The player has seen all that his latest bet brought.</summary>
    public virtual void RoundShown() { }
}
