namespace Games.Kit;

/// <summary>What the flow has to know of a result. A game derives from it and adds what its view shows.</summary>
/// <param name="Win">Of the whole round, as the server counts it; none as long as the server has not told.</param>
public abstract record RoundResult(long? Win)
{
    public bool HasBonus { get; init; }

    public bool HasFreeGames { get; init; }
}
