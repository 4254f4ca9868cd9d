using Games.Kit;

namespace Jux;

/// <summary>The pace of game 23.</summary>
public sealed class GameSpeed_G23 : SpeedTable
{
    /// <summary>Frames from one winning line to the next.</summary>
    public int g_iLineMgr_IntervalTick => Of(3, 1);
}
