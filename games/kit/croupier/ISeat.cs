namespace Games.Kit;

/// <summary>A player at a machine, as the croupier sees him: the house implements it once for all games.</summary>
public interface ISeat
{
    /// <summary>The player's coins now.</summary>
    long Money { get; }

    /// <summary>The player may bet so much: the game's ladder has it, up to his level.</summary>
    bool MayBet(int totalBet);

    /// <summary>False, and nothing charged, when there is not enough.</summary>
    bool TryCharge(long amount);

    void Pay(long amount);

    /// <summary>Where all chance comes from.</summary>
    Random Random { get; }

    /// <summary>The named deal that somebody asked for, once; none leaves it to chance.</summary>
    string? TakeDeal();

    /// <summary>What was kept for this player and game, also across restarts.</summary>
    T? Recall<T>(string name);

    void Keep<T>(string name, T value);

    void Drop(string name);

    void Send(params byte[] payload);
}
