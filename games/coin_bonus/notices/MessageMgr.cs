using Games.Kit;

namespace Games.CoinBonus;

/// <summary>The notices before and after the features, and what flashes on the panel's sign.</summary>
public sealed class MessageMgr
{
    public required TimedNotice FreeGameIn { get; init; }

    public required TimedNotice FreeGameMore { get; init; }

    public required TimedNotice FreeGameBack { get; init; }

    public required TimedNotice BonusIn { get; init; }

    public required TimedNotice BonusBack { get; init; }

    /// <summary>Starts the game's effect on the sign anew: a re-spin has brought new coins.</summary>
    public required Action ShowBottomMessageEffect { get; init; }
}
