using Public;

namespace House;

/// <summary>One bet and all that came of it. Statistics, missions, events and rankings all count these and nothing else.</summary>
/// <param name="Bet">What the bet counts, even where a discount or an extra spin made it cheaper.</param>
/// <param name="Win">With its free games and bonus games.</param>
public sealed record SettledRound(int Game, long Bet, long Win)
{
    /// <summary>What happened in it, by the names that the game's croupier gives, such as "free games".</summary>
    public IReadOnlyList<string> Feats { get; init; } = [];

    public bool IsInTournament { get; init; }

    /// <summary>Bet and win are bills, and not coins.</summary>
    public bool IsInBills { get; init; }

    /// <summary>The highest bet that the player was allowed.</summary>
    public bool IsMaxBet { get; init; }

    /// <summary>At a table the win has the stake in it, and a tie returns no more than that.</summary>
    public bool IsWon => Win > (OtherGames.Tables.Contains(Game) ? Bet : 0);

    public long CoinsBet => IsInBills ? 0 : Bet;

    public long CoinsWon => IsWon && !IsInBills ? Win : 0;

    /// <summary>Games 67 and 61 call them otherwise. Game 82's chests don't count: one round in ten has them.</summary>
    public bool HasFreeGames => Feats.Any(feat => feat is "free games" or "respins" or "super wilds");

    public bool HasBonusGame => Feats.Contains("bonus game");

    /// <summary>From here on the client celebrates.</summary>
    public bool IsBigWin => Win >= 15 * Bet;

    /// <summary>The player saw an event's collector beside it.</summary>
    public bool FeedsEvents => !IsInTournament && !OtherGames.All.Contains(Game);
}
