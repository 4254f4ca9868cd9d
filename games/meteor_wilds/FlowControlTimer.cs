using Games.Kit;

namespace Games.MeteorWilds;

/// <summary>How many frames the steps of a round take.</summary>
public static class FlowControlTimer
{
    /// <summary>The result is taken no earlier than this.</summary>
    public const int g_iStopLightUpTick = 10;
    public const int g_iFreeGameIconStartTick = 5;

    public const int g_iOpenFreeGameDuration = 60;
    public const int g_iMoreFreeGameNoticeDuration = 60;
    public const int g_iCloseFreeGameDuration = 15;
    public const int g_iAutoClickDelay = 30;

    public static readonly Rhythm Tempo = new() { Spin = 50, StopStep = 9 };

    /// <summary>When each reel is told to stop; after a press on stop, the last three together.</summary>
    public static readonly int[] ReelStopTicks = Tempo.Stops(GameData.Columns);
    public static readonly int[] ManualStopTicks = [.. ReelStopTicks[..3], ReelStopTicks[2], ReelStopTicks[2]];
}
