namespace Jux;

/// <summary>How many frames the reels of game 70 run.</summary>
public sealed class GameSpeed_G70 : IGameSpeed
{
    /// <summary>From the result until the reels may be stopped.</summary>
    public int g_iGameMain_DelayStopTick { get; private set; } = 45;

    /// <summary>From then until they stop by themselves, in auto play.</summary>
    public int g_iGameMain_StopTickForTurbo { get; private set; } = 30;

    public void SettingSpeedMode(EGameSpeedMode mode) =>
        (g_iGameMain_DelayStopTick, g_iGameMain_StopTickForTurbo) = mode == EGameSpeedMode.X2 ? (25, 15) : (45, 30);
}
