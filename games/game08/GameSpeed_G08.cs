namespace Jux;

/// <summary>The pace of game 8, in frames and in units a frame.</summary>
public sealed class GameSpeed_G08 : IGameSpeed
{
    private bool isFast;

    public int g_iMain_WuKongWaitFireTick => isFast ? 150 : 256;

    public int g_iMain_CanStopTick => isFast ? 15 : 45;

    public float g_fCBarUnit_RunSpeed => isFast ? 50 : 95;

    /// <summary>Also what the bounce loses each frame.</summary>
    public float g_fCBarUnit_SpeedUp => isFast ? 3 : 1.5f;

    /// <summary>The reels bounce; otherwise they swing along a curve.</summary>
    public bool g_bCBarUnit_NoramlGameSpeed => !isFast;

    public int g_iCBarManager_NormalAutoStopTick => isFast ? 25 : 90;

    public int g_iCBarManager_NormalAutoStopTickWithTurbo => isFast ? 10 : 90;

    public int g_iCBarManager_BonusAutoStopTick => isFast ? 90 : 180;

    public int g_iCBarManager_IntervalAutoStopTickWithTurbo => isFast ? 15 : 10;

    public void SettingSpeedMode(EGameSpeedMode mode) => isFast = mode == EGameSpeedMode.X2;
}
