using Games.Kit;

namespace Jux;

/// <summary>The pace of game 66, in frames, units a frame and degrees a frame.</summary>
public sealed class GameSpeed_G66 : SpeedTable
{
    /// <summary>From the result until the reels stop in auto play.</summary>
    public int g_iGameRoot_StopSlotTickForTurbo => Of(60, 25);

    public float g_fDeleteTargetAniMgr_RotatingSpeed => Of(6f, 12);

    /// <summary>How long the number of a respin stands.</summary>
    public int g_iRoundAniMgr_StartOuteOnesTick => Of(36, 18);
}
