namespace Jux;

/// <summary>The pace of game 34.</summary>
public sealed class GameSpeed_G34 : IGameSpeed
{
    private bool isFast;

    public int g_iCanStopTick => isFast ? 15 : 45;

    /// <summary>
    /// Divides the frames of the reels' stops, the bonus snakes, the jackpot bar, the titles and the logo. The cells'
    /// animations and the change of scene keep their pace.
    /// </summary>
    public int Ratio => isFast ? 2 : 1;

    public float g_fCBarMachine_BarMgrL_RunSpeed => isFast ? 65 : 50;

    public float g_fCBarMachine_BarMgrL_SpeedUp { get; } = 3;

    public void SettingSpeedMode(EGameSpeedMode mode) => isFast = mode == EGameSpeedMode.X2;
}
