namespace Games.CoinBonus;

/// <summary>Where the reels of the coin-bonus games differ. Higher depths cover their neighbours.</summary>
public sealed record ReelTraits
{
    /// <summary>The jackpot symbol runs by in the re-spins too.</summary>
    public bool JackpotPassesInBonus { get; init; } = true;

    /// <summary>Otherwise a plain symbol lands in its place.</summary>
    public bool JackpotLandsInBonus { get; init; } = true;

    public int JackpotDepth { get; init; }

    /// <summary>Of wilds that land, the lower ones cover the upper ones.</summary>
    public bool RaisesWildTargets { get; init; } = true;

    /// <summary>On a board that is shown at once, the upper rows cover the lower ones.</summary>
    public bool RaisesUpperRows { get; init; }

    /// <summary>Of all symbols that only run by; without it they have the depth of their icon.</summary>
    public int? FillerDepth { get; init; }

    /// <summary>A coin's worth lies just over the coin; otherwise over all symbols.</summary>
    public bool NumberFollowsIcon { get; init; }

    /// <summary>The hidden cells move away from the window when the reel lands.</summary>
    public bool SpreadsInRebound { get; init; } = true;
}
