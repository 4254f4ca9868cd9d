using Games.Kit;

namespace Games.StayingWilds;

/// <summary>How many frames the steps of a round take.</summary>
public static class FlowControlTimer
{
    public const int g_iFreeGameIconToWildEndTick = 30;
    public const int g_iDelayGetFreeGameTick = 60;

    public static readonly Rhythm Tempo = new() { StopStep = 12 };
}
