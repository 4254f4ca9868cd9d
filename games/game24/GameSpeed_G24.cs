using Games.Kit;

namespace Game24;

/// <summary>Counts of frames, 30 of them a second.</summary>
public sealed class GameSpeed_G24 : SpeedTable
{
    /// <summary>When each reel stops by itself, from the moment at which its stop is known.</summary>
    public int[] g_iAryGame24RollingMachine_stopSpeed => Of<int[]>([60, 80, 100], [30, 35, 40]);

    public int g_iGame24RollingBar_iChangeState1Tick => Of(10, 5);
}
