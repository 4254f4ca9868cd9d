namespace Game231;

/// <summary>The rhythm of a round, in frames. A start counts from its stage's beginning, the others from the step before.</summary>
public static class FlowControlTimer
{
    public const int g_iReelSpinDuration = 20;

    /// <summary>From the stop of one reel to that of the next.</summary>
    public const int m_iReelStopTick = 8;

    /// <summary>A reel behind a chain of scatters waits so much longer.</summary>
    public const int g_iReelDelayStopTick = 15;

    public const int g_iDoubleIconStartTime = 2;
    public const int m_iDoubleIconEndTime = 30;

    public const int g_iFgGetIconStartTime = 2;
    public const int m_iFgGetIconShowRightTokenTime = 30;
    public const int m_iFgGetIconEndTime = 30;

    public const int g_iChangeRightIconStartTime = 2;
    public const int m_iChangeIconStartTime = 30;

    public const int g_iIconAnimationStartTick = 2;
    public const int m_iIconAniamtionDuration = 60;

    public const int g_iScoreAnimationStartTick = 5;
    public const int g_iScoreDisplayTick = 60;
    public const int g_iFinalScoreStartTick = 5;

    /// <summary>When each reel is told to stop.</summary>
    /// <param name="forecast">See <see cref="RoundData.Forecast"/>. A third scatter delays nothing.</param>
    public static int[] ReelStopTicks(int forecast) =>
        [
            .. Enumerable
                .Range(0, GameData.Shape.Columns)
                .Select(reel =>
                    reel * m_iReelStopTick + Math.Clamp(reel - 1, 0, Math.Min(forecast, 2)) * g_iReelDelayStopTick
                ),
        ];
}
