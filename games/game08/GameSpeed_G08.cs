using Games.Kit;

namespace Jux;

/// <summary>The pace of game 8, in frames and in units a frame.</summary>
public sealed class GameSpeed_G08 : SpeedTable
{
    public int g_iMain_WuKongWaitFireTick => Of(256, 150);

    public int g_iMain_CanStopTick => Of(45, 15);

    public float g_fCBarUnit_RunSpeed => Of(95, 50);

    /// <summary>Also what the bounce loses each frame.</summary>
    public float g_fCBarUnit_SpeedUp => Of(1.5f, 3);

    /// <summary>The reels bounce; otherwise they swing along a curve.</summary>
    public bool g_bCBarUnit_NoramlGameSpeed => Of(true, false);

    public int g_iCBarManager_NormalAutoStopTick => Of(90, 25);

    public int g_iCBarManager_NormalAutoStopTickWithTurbo => Of(90, 10);

    public int g_iCBarManager_BonusAutoStopTick => Of(180, 90);

    public int g_iCBarManager_IntervalAutoStopTickWithTurbo => Of(10, 15);
}
