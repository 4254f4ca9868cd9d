namespace Games.Kit;

/// <summary>How much a symbol celebrates its wins.</summary>
public enum SymbolRank
{
    Low,
    High,
    Wild,

    /// <summary>Counts wherever it stands: free games, bonus, jackpot.</summary>
    Scatter,
}
