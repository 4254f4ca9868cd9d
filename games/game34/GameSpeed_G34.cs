using Games.Kit;

namespace Jux;

/// <summary>The pace of game 34.</summary>
public sealed class GameSpeed_G34 : SpeedTable
{
    public int g_iCanStopTick => Of(45, 15);

    /// <summary>
    /// Divides the frames of the reels' stops, the bonus snakes, the jackpot bar, the titles and the logo. The cells'
    /// animations and the change of scene keep their pace.
    /// </summary>
    public int Ratio => Of(1, 2);

    public float g_fCBarMachine_BarMgrL_RunSpeed => Of(50, 65);

    public float g_fCBarMachine_BarMgrL_SpeedUp { get; } = 3;
}
