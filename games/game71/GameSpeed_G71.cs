namespace Jux;

/// <summary>How long the reels of game 71 run.</summary>
public sealed class GameSpeed_G71 : ScriptableGameSpeed<GameSpeed_G71.SpeedSetting>
{
    public GameSpeed_G71() => (speedx1, speedx2) = (new(0.75f), new(0.35f));

    /// <param name="waitCanStopSecond">From the result until the reels may be stopped.</param>
    public sealed record SpeedSetting(float waitCanStopSecond);
}
