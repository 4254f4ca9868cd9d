using Games.Kit;

namespace Jux;

/// <summary>How long and how fast the two windows of game 46 run. Ticks are frames.</summary>
public sealed class GameSpeed_G46 : SpeedTable
{
    /// <summary>From the result until the first reel stops.</summary>
    public int g_iGame46Main_StopSlotBarTick => Of(30, 15);

    public int g_iGame46Main_LinePlayToBonusGameTick => Of(15, 0);

    public int g_iGame46Main_NoLinePlayToBonusGameWaitTick => Of(5, 0);

    public int g_iCBarMachine_BarIntervalBarStopTick => Of(5, 7);

    public int g_iCBarMachine_BarMgrR_DelayStopTick => Of(10, 27);

    public float g_fCBarMachine_BarMgrL_RunSpeed => Of(50, 110);

    public float g_fCBarMachine_BarMgrR_RunSpeed => Of(35, 42);

    /// <summary>Of both windows.</summary>
    public float g_fCBarMachine_SpeedUp => Of(3, 6);

    /// <summary>Of both windows.</summary>
    public bool g_bCBarMachine_UseReboundEffect => Of(false, true);
}
