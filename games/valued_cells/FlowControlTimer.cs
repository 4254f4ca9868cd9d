using Games.Kit;

namespace Games.ValuedCells;

/// <summary>How many frames the steps of a round take.</summary>
public static class FlowControlTimer
{
    public const int g_iReelStartTick = 1;

    /// <summary>The result is taken no earlier than after this frame.</summary>
    public const int g_iReelStartEndTick = 8;

    /// <summary>Before the show of full columns, and before that of a great value.</summary>
    public const int g_iWildUpStartTick = 5;
    public const int g_iFullWildPopUpTick = 10;
    public const int g_iForecastTick = 10;
    public const int g_iRainbowArchDuration = 60;
    public const int g_iFastCashIncreaseDuration = 30;
    public const int g_iFastCashAnimationDuration = 40;
    public const int m_iLineAniStartTick = 20;
    public const int g_iIconAnimationDuration = 30;
    public const int g_iFreeGameIconStartTick = 5;
    public const int g_iFreeGameIconDuration = 60;

    public const int g_iStartFreeGameNoticeDuration = 90;
    public const int g_iStartMoreFreeGameNoticeDuration = 60;
    public const int g_iResultBoardFadeInTick = 20;
    public const int g_iResultBoardFadeOutDuration = 15;
    public const int g_iAutoClickWaitTime = 30;

    public static readonly Rhythm Tempo = new() { BeforeIcons = 5, Count = 60 };
}
