namespace Games.MeteorWilds;

/// <summary>How many frames the steps of a round take.</summary>
public static class FlowControlTimer
{
    /// <summary>The result is taken no earlier than this.</summary>
    public const int g_iStopLightUpTick = 10;
    public const int g_iReelSpinDuration = 50;
    public const int g_iIconAnimationStartTick = 2;
    public const int g_iIconAnimationDuration = 60;
    public const int g_iScoreAnimationStartTick = 5;
    public const int g_iScoreDisplayTick = 60;
    public const int g_iFreeGameIconStartTick = 5;

    public const int g_iOpenFreeGameDuration = 60;
    public const int g_iMoreFreeGameNoticeDuration = 60;
    public const int g_iCloseFreeGameDuration = 15;
    public const int g_iAutoClickDelay = 30;

    /// <summary>When each reel is told to stop.</summary>
    public static readonly int[] ReelStopTicks = [0, 9, 18, 27, 36];
    public static readonly int[] ManualStopTicks = [0, 9, 18, 18, 18];
}
