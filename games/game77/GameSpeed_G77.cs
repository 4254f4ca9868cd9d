namespace Jux;

/// <summary>The reel speeds of game 77, in units a frame, and its waits in frames.</summary>
public sealed class GameSpeed_G77 : IGameSpeed
{
    private bool isDouble;

    public float g_fSlotBar_RunSpeed => isDouble ? 105 : 50;
    public float g_fSlotBar_SpeedUp => isDouble ? 6 : 3;
    public float g_fSlotBar_SpeedSlowDown => isDouble ? 0.4f : 0.7f;
    public float g_fSlotBar_PowerDown => isDouble ? 2 : 0.8f;
    public int g_iSlotMgr_DelayPlay => isDouble ? 0 : 10;
    public int g_iSlotMgr_DelayEnd => isDouble ? 5 : 10;
    public int m_iGameMain_StopTick => isDouble ? 25 : 40;
    public int m_iGameMain_WaitRollingTickForTurbo => isDouble ? 11 : 22;
    public int m_iGameMain_WaitNextRunTick => isDouble ? 15 : 30;
    public int m_iGameMain_CheckWardTick => isDouble ? 8 : 15;
    public int m_iGameMain_CheckUnLockTick => isDouble ? 8 : 15;
    public int m_iGameMain_WaitFreeGamekSetBGMTick => isDouble ? 8 : 15;
    public int m_iGameMain_WaitFreeGamekSetAniTick => isDouble ? 18 : 35;
    public int m_iGameMain_WaitGameOverSetBGMTick => isDouble ? 5 : 10;
    public int m_iGameMain_WaitGameOverSetAniTick => isDouble ? 13 : 25;
    public int m_iGameMain_WaitGameOverDelayTick => isDouble ? 0 : 5;
    public int m_iGameMain_GameOverDelayTick => isDouble ? 15 : 40;
    public int m_iGameMain_StandByDelayTick => isDouble ? 60 : 40;

    public void SettingSpeedMode(EGameSpeedMode mode)
    {
        if (Enum.IsDefined(mode))
            isDouble = mode == EGameSpeedMode.X2;
    }
}
