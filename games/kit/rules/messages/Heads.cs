namespace Games.Kit;

/// <summary>The first bytes that mean the same in most games. Those of bet, result and refusal are in a <see cref="Protocol"/>.</summary>
public static class Heads
{
    /// <summary>From the client: free games or a bonus begin. A house that answers does it with the player's money.</summary>
    public const byte SpecialGame = 22;

    /// <summary>From the client: the round has been shown.</summary>
    public const byte GameEnd = 23;

    /// <summary>From the house: what stands on the reels, in answer to the machine's login.</summary>
    public const byte Machine = 111;
}
