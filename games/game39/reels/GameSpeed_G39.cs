using Games.Kit;

namespace Game39;

/// <summary>Frames and speeds of the reels.</summary>
public sealed class GameSpeed_G39 : SpeedTable
{
    /// <summary>Between the starts of two columns.</summary>
    public int g_iSlotMachine_startBufferTime => Of(3, 1);

    /// <summary>Between the stops of two columns.</summary>
    public int g_iSlotMachine_singleLineStopBufferTime => Of(4, 8);
    public int g_iSlotMachine_singleLineStopBufferTimeWithTurbo => Of(4, 2);

    /// <summary>For which the reels run on when the result has come.</summary>
    public int g_iSlotMachine_waitStopTime => Of(15, 30);
    public int g_iSlotMachine_waitStopTimeWithTurbo => Of(15, 7);
    public int g_iSlotMachine_Update_AniType2Count02 => Of(6, 3);
    public float g_fRunSlotUnit_Accelerator => 10;
    public float g_fRunSlotUnit_IsSpeedUp_DefultMaxSpeed => Of(70, 50);

    /// <summary>Of the last column while it keeps the player waiting.</summary>
    public float g_fRunSlotUnit_IsSpeedUp_IsAddMaxSpeed => Of(85, 60);
    public float g_fRunSpecialSlotUnit_speed => Of(1.5f, 3);
    public float g_fRunSpecialSlotUnit_maxSpeed => Of(45, 50);
}
