namespace Game240;

/// <summary>The rhythm of a round, in frames. Each count begins with its step of the round.</summary>
public sealed class FlowControlTimer
{
    public int g_iReelStartTick { get; set; }

    /// <summary>From the start of the reels to their stop, if the result is there by then.</summary>
    public int g_iReelSpinDuration { get; set; } = 20;

    /// <summary>When each reel is told to stop.</summary>
    public int[] g_iarrReelStopTick { get; set; } = [0, 12, 24, 36, 48, 60];

    public int g_iIconAnimationStartTick { get; set; } = 2;

    /// <summary>Icons that bring free games, and nothing else, are looked at so much longer.</summary>
    public int m_iFreeGameIconDuration { get; set; } = 20;

    public int g_iIconAniamtionDuration { get; set; } = 60;

    public int g_iFreeGameIconToWildStartTick { get; set; }

    public int g_iFreeGameIconToWildEndTick { get; set; } = 30;

    public int g_iDelayGetFreeGameTick { get; set; } = 60;

    public int g_iScoreAnimationStartTick { get; set; } = 5;

    public int g_iScoreDisplayTick { get; set; } = 60;

    public int g_iFinalScoreStartTick { get; set; } = 5;
}
