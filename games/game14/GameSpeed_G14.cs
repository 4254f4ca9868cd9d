using Games.Kit;

namespace Jux;

/// <summary>The pace of game 14, in frames and in units a frame; an icon is 75 units high.</summary>
public sealed class GameSpeed_G14 : SpeedTable
{
    public int g_iCSlotMgr_UpdateDelayFinishTick => Of(6, 3);

    public float g_fCRunSlotUnit_Accelerator => Of(4, 3);

    /// <summary>While it spins.</summary>
    public float g_fCRunSlotUnit_fStatus1_MaxSpeed => Of(25, 50);

    /// <summary>While it slows down.</summary>
    public float g_fCRunSlotUnit_fStatus2_MinSpeed { get; } = 5;

    public float g_fCRunSlotUnit_fStatus2_DecresingSpeedArg { get; } = 0.9f;

    /// <summary>While a refill drops in.</summary>
    public float g_fCRunSlotUnit_fStatus4_MaxSpeed => Of(37, 55);
}
