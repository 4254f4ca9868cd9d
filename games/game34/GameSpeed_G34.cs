using Games.Kit;

namespace Jux;

/// <summary>
/// The pace of game 34. A ratio divides the frames of its part. The cells' animations and the change of scene keep their
/// pace.
/// </summary>
public sealed class GameSpeed_G34 : SpeedTable
{
    public int g_iCanStopTick => Of(45, 15);

    /// <summary>From one flame of a bonus snake to the next.</summary>
    public int g_iSnakeFadeDelayRatio => Of(1, 2);

    /// <summary>The bonus snakes' climb.</summary>
    public int g_iCPicPlayerDelayRatio => Of(1, 2);

    /// <summary>The jackpot bar.</summary>
    public int g_iSmallBarMgrSpeedRatio => Of(1, 2);

    /// <summary>The figures on the jackpot bar.</summary>
    public int g_iCAniNumSpeedRatio => Of(1, 2);

    /// <summary>The stops of the reels.</summary>
    public int g_iCBarManagerSpeedRatio => Of(1, 2);

    public int g_iCtitleShowSpeedRatio => Of(1, 2);

    public int g_iCJPLogoSpeedRatio => Of(1, 2);

    public float g_fCBarMachine_BarMgrL_RunSpeed => Of(50, 65);

    public float g_fCBarMachine_BarMgrL_SpeedUp { get; } = 3;
}
