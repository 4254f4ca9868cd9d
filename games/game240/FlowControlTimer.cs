namespace Game240;

/// <summary>
/// The rhythm of a round, in frames. At 30 a second these numbers make a spin of three seconds, and a player presses
/// again long before; at 60 it takes half of that. Only what must be read or watched is longer than usual: the change to
/// wilds and the notice of more free games.
/// </summary>
public sealed class FlowControlTimer
{
    /// <summary>From the start of the reels to their stop, if the result is there by then.</summary>
    public int g_iReelStartTick { get; set; }

    public int g_iReelSpinDuration { get; set; } = 36;

    /// <summary>When each reel is told to stop.</summary>
    public int[] g_iarrReelStopTick { get; set; } = [0, 9, 18, 27, 36, 45];

    public int g_iIconAnimationStartTick { get; set; } = 2;

    /// <summary>Icons that bring free games, and nothing else, are looked at a little longer.</summary>
    public int m_iFreeGameIconDuration { get; set; } = 20;

    /// <summary>The round brings free games and has won nothing on its lines.</summary>
    public bool g_bHasFreeGame { get; set; }

    public int g_iIconAniamtionDuration { get; set; } = 60;

    public int g_iFreeGameIconToWildStartTick { get; set; }

    public int g_iFreeGameIconToWildEndTick { get; set; } = 90;

    public int g_iDelayGetFreeGameTick { get; set; } = 90;

    public int g_iScoreAnimationStartTick { get; set; } = 5;

    public int g_iScoreDisplayTick { get; set; } = 60;

    public int g_iFinalScoreStartTick { get; set; } = 5;

    public int g_iIconAnimationEndTick =>
        g_iIconAnimationStartTick + g_iIconAniamtionDuration + (g_bHasFreeGame ? m_iFreeGameIconDuration : 0);
}
