/*
 * Gives the waits and paces of the game, nearly all as pairs from which Of picks by the speed mode
 * that Game22Center sets at the start of a round. The properties are worked out at each read, so a
 * new mode holds from the next read on.
 */
using Games.Kit;

namespace Jux;

/// <summary>The pace of game 22, in frames, and the speed of a rolling cube in degrees a frame.</summary>
public sealed class GameSpeed_G22 : SpeedTable
{
    public int g_iGame22Center_Updtae_BGReadyPlayTime => Of(30, 15);

    public int g_iGame22Center_Updtae_NGReadyPlayTime => Of(30, 15);

    // the first board

    public int g_iCubesMgr_Update_WaitStartSlotDelay => Of(5, 1);

    public int g_iCubesMgr_Update_SlotOverDelay => Of(10, 5);

    public int g_iCubesMgr_Update_CoverOverDelay => Of(10, 5);

    public int g_iCubesMgr_Update_InSideRotOverDelay => Of(10, 5);

    /// <summary>
    /// The second value is the greater one here, since this is an angle for each frame and not a
    /// wait: 12 degrees turn a cube faster than 7.
    /// </summary>
    public int g_iCubesMgr_SlotTime => Of(7, 12);

    public int g_iCubesMgr_WaitForBoomTime => Of(25, 12);

    public int g_iCubesMgr_CoverMoveTime => Of(5, 2);

    public int g_iCubesMgr_InSideFlyUpTime => Of(8, 4);

    public int g_iCubesMgr_InSideFlyDownTime => Of(5, 2);

    // the second one

    public int g_iCubesBonusMgr_Update_ReadytoBoomDelay => Of(20, 10);

    public int g_iCubesBonusMgr_Update_CubeCoverDelay02 => Of(15, 7);

    /// <summary>
    /// Does not go through Of, so this wait is as long in the fast mode.
    /// </summary>
    public int g_iCubesBonusMgr_Update_HGaStartDelay => 31;

    public int g_iCubesBonusMgr_Update_HGaRollerOverDelay => Of(10, 5);

    public int g_iCubesBonusMgr_Update_HGaTransOverDelay => Of(30, 15);

    public int g_iCubesBonusMgr_Update_BonusGameOverDelay01 => Of(15, 7);

    /// <summary>
    /// Counted from the same moment as the delay before it, so it must not be the smaller of the
    /// two.
    /// </summary>
    public int g_iCubesBonusMgr_Update_BonusGameOverDelay02 => Of(30, 15);

    public int g_iCubesBonusMgr_WaitForBoomTime => Of(25, 12);

    public int g_iCubesBonusMgr_CoverMoveTime => Of(5, 2);

    // the balls of light

    public int g_iCubeIntoBonusMgr_Update_HGStartDelay => Of(30, 15);

    public int g_iCubeIntoBonusMgr_Update_HGShowAnimOverDelay01 => Of(15, 7);

    public int g_iCubeIntoBonusMgr_Update_HGShowAnimOverDelay02 => Of(20, 10);

    public int g_iCubeIntoBonusMgr_Update_HGShowAnimOverDelay03 => Of(300, 150);

    public int g_iCubeIntoBonusMgr_Update_HGShowAnimOverDelaynoBingo04 => Of(450, 225);

    public int g_iCubeIntoBonusMgr_Update_HGShowAnimOverDelayisBingo04 => Of(590, 295);

    public int g_iCubeIntoBonusMgr_AnimTimeStartUp => Of(60, 30);

    public int g_iCubeIntoBonusMgr_AnimTimeRotate => Of(60, 30);
}
