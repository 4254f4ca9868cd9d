namespace Jux;

/// <summary>How long and how fast the two windows of game 46 run. Ticks are frames.</summary>
public sealed class GameSpeed_G46 : IGameSpeed
{
    private bool isTurbo;

    /// <summary>From the result until the first reel stops.</summary>
    public int g_iGame46Main_StopSlotBarTick => isTurbo ? 15 : 30;

    public int g_iGame46Main_LinePlayToBonusGameTick => isTurbo ? 0 : 15;

    public int g_iGame46Main_NoLinePlayToBonusGameWaitTick => isTurbo ? 0 : 5;

    public int g_iCBarMachine_BarIntervalBarStopTick => isTurbo ? 7 : 5;

    public int g_iCBarMachine_BarMgrR_DelayStopTick => isTurbo ? 27 : 10;

    public float g_fCBarMachine_BarMgrL_RunSpeed => isTurbo ? 110 : 50;

    public float g_fCBarMachine_BarMgrR_RunSpeed => isTurbo ? 42 : 35;

    /// <summary>Of both windows.</summary>
    public float g_fCBarMachine_SpeedUp => isTurbo ? 6 : 3;

    /// <summary>Of both windows.</summary>
    public bool g_bCBarMachine_UseReboundEffect => isTurbo;

    public void SettingSpeedMode(EGameSpeedMode mode) => isTurbo = mode == EGameSpeedMode.X2;
}
