using Games.Kit;

namespace Jux;

/// <summary>How many frames the reels of game 70 run.</summary>
public sealed class GameSpeed_G70 : SpeedTable
{
    /// <summary>From the result until the reels may be stopped.</summary>
    public int g_iGameMain_DelayStopTick => Of(45, 25);

    /// <summary>From then until they stop by themselves, in auto play.</summary>
    public int g_iGameMain_StopTickForTurbo => Of(30, 15);
}
