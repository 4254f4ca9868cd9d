namespace Games.CoinBonus;

/// <summary>How the stops of the reels sound.</summary>
public enum EReelStopType
{
    Normal,

    /// <summary>The player pressed stop: reels that stop together don't all sound.</summary>
    ClickStop,
}
