/*
 * Lists the reel speeds and waits of game 77 as pairs, from which Of picks a value at each read.
 * GameView subtracts from several of the waits, so a small value here can bring a pause down to a
 * single frame.
 */
using Games.Kit;

namespace Jux;

/// <summary>The reel speeds of game 77, in units a frame, and its waits in frames.</summary>
public sealed class GameSpeed_G77 : SpeedTable
{
    public float g_fSlotBar_RunSpeed => Of(50, 105);
    public float g_fSlotBar_SpeedUp => Of(3, 6);
    public float g_fSlotBar_SpeedSlowDown => Of(0.7f, 0.4f);
    public float g_fSlotBar_PowerDown => Of(0.8f, 2);
    public int g_iSlotMgr_DelayPlay => Of(10, 0);
    public int g_iSlotMgr_DelayEnd => Of(10, 5);
    public int m_iGameMain_StopTick => Of(40, 25);
    public int m_iGameMain_WaitRollingTickForTurbo => Of(22, 11);
    public int m_iGameMain_WaitNextRunTick => Of(30, 15);
    public int m_iGameMain_CheckWardTick => Of(15, 8);
    public int m_iGameMain_CheckUnLockTick => Of(15, 8);
    public int m_iGameMain_WaitFreeGamekSetBGMTick => Of(15, 8);
    /// <summary>
    /// Counts the whole wait, the frames before the music fades included, so it must not be below
    /// m_iGameMain_WaitFreeGamekSetBGMTick.
    /// </summary>
    public int m_iGameMain_WaitFreeGamekSetAniTick => Of(35, 18);
    public int m_iGameMain_WaitGameOverSetBGMTick => Of(10, 5);
    public int m_iGameMain_WaitGameOverSetAniTick => Of(25, 13);
    public int m_iGameMain_WaitGameOverDelayTick => Of(5, 0);
    public int m_iGameMain_GameOverDelayTick => Of(40, 15);
    public int m_iGameMain_StandByDelayTick => Of(40, 60);
}
