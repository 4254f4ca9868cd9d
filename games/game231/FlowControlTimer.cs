using Games.Kit;

namespace Game231;

/// <summary>The times of a round, in frames. A start counts from its stage's beginning, the others from the step before.</summary>
public static class FlowControlTimer
{
    public const int g_iDoubleIconStartTime = 2;
    public const int m_iDoubleIconEndTime = 30;

    public const int g_iFgGetIconStartTime = 2;
    public const int m_iFgGetIconShowRightTokenTime = 30;
    public const int m_iFgGetIconEndTime = 30;

    public const int g_iChangeRightIconStartTime = 2;
    public const int m_iChangeIconStartTime = 30;

    /// <summary>A reel behind a chain of scatters is held back.</summary>
    public static readonly Rhythm Tempo = new() { Hold = 15 };

    /// <summary>When each reel is told to stop.</summary>
    /// <param name="forecast">See <see cref="RoundData.Forecast"/>. A third scatter delays nothing.</param>
    public static int[] ReelStopTicks(int forecast) =>
        Tempo.Stops(GameData.Shape.Columns, Enumerable.Range(2, Math.Min(forecast, 2)));
}
