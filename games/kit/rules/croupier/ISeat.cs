using Engine;

namespace Games.Kit;

/// <summary>A player at a machine, as the croupier sees him: the house implements it once for all games.</summary>
public interface ISeat
{
    /// <summary>The player's coins now.</summary>
    long Money { get; }

    /// <summary>The player may bet so much: any multiple of the game's unit, up to the highest bet of his level.</summary>
    bool MayBet(int totalBet);

    /// <summary>The highest of these bets.</summary>
    int HighestBet { get; }

    /// <summary>False, and nothing charged, when there is not enough.</summary>
    bool TryCharge(long amount);

    void Pay(long amount);

    /// <summary>
    /// A win that the player is being shown and that is not paid yet. The house counts it in when it tells him his money;
    /// it is forgotten with the seat.
    /// </summary>
    long Promised { get; set; }

    /// <summary>Once for each round, as soon as its win is certain.</summary>
    /// <param name="feats">The names of what the round has achieved, such as "free games".</param>
    void Played(long bet, long win, IReadOnlyList<string> feats);

    IClock Clock { get; }

    /// <summary>Where all chance comes from.</summary>
    Random Random { get; }

    /// <summary>The named deal that somebody asked for, once; none leaves it to chance.</summary>
    string? TakeDeal();

    /// <summary>What was kept for this player and game, also across restarts.</summary>
    T? Recall<T>(string name);

    void Keep<T>(string name, T value);

    void Drop(string name);

    /// <summary>
    /// What all players of this game share, such as its pools; it lasts across restarts as JSON. Ask for it each time:
    /// that is how the house knows what to write down.
    /// </summary>
    T Shared<T>()
        where T : class, new();

    void Send(params byte[] payload);
}
