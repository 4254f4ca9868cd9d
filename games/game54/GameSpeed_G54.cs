using Games.Kit;

namespace Jux;

/// <summary>The pace of game 54, in frames and in units a frame.</summary>
public sealed class GameSpeed_G54 : SpeedTable
{
    public float g_fSlotBar_SpeedUp => Of(1.5f, 6);

    public float g_fSlotBar_RunSpeed => Of(90f, 105);

    /// <summary>The reels swing along a curve as they stop, and don't just bounce.</summary>
    public bool g_bSlotBar_ReboundEffect => Of(false, true);

    /// <summary>From the result until the reels know it, and can be stopped.</summary>
    public int g_iGameMain_WaitToSetDataTick => Of(15, 5);

    /// <summary>From the result until the reels stop.</summary>
    public int g_iGameMain_WaitToStopTick => Of(20, 35);
}
