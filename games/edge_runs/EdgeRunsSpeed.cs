using Games.Kit;

namespace EdgeRuns;

/// <summary>The frames in which the reels start and stop, and the speed of their cells in units a frame.</summary>
public abstract class EdgeRunsSpeed : SpeedTable
{
    public int g_iNormalGameMgr_StartSecondSlotBarTick => Of(10, 5);

    public int g_iNormalGameMgr_StartThirdSlotBarTick => Of(20, 10);

    public int g_iNormalGameMgr_State1ChangeToState2Tick => Of(21, 11);

    /// <summary>From the result to the first stop.</summary>
    public int g_iNormalGameMgr_State3ChangeToState4Tick => Of(35, 17);

    public int g_iNormalGameMgr_EndSecondSlotBarTick => Of(10, 5);

    public int g_iNormalGameMgr_EndThirdSlotBarTick => Of(20, 10);

    public int g_iNormalGameMgr_State4ChangeToState5Tick => Of(21, 11);

    public float g_fSlotGridMgr_RollMaxSpeed => 45;

    public float g_fSlotGridMgr_RollAccelerator => Of(4, 6);
}
