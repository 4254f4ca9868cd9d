namespace Jux;

/// <summary>The pace of game 14, in frames and in units a frame; an icon is 75 units high.</summary>
public sealed class GameSpeed_G14 : IGameSpeed
{
    private bool isFast;

    public int g_iCSlotMgr_UpdateDelayFinishTick => isFast ? 3 : 6;

    public float g_fCRunSlotUnit_Accelerator => isFast ? 3 : 4;

    /// <summary>While it spins.</summary>
    public float g_fCRunSlotUnit_fStatus1_MaxSpeed => isFast ? 50 : 25;

    /// <summary>While it slows down.</summary>
    public float g_fCRunSlotUnit_fStatus2_MinSpeed { get; } = 5;

    public float g_fCRunSlotUnit_fStatus2_DecresingSpeedArg { get; } = 0.9f;

    /// <summary>While a refill drops in.</summary>
    public float g_fCRunSlotUnit_fStatus4_MaxSpeed => isFast ? 55 : 37;

    public void SettingSpeedMode(EGameSpeedMode mode) => isFast = mode == EGameSpeedMode.X2;
}
