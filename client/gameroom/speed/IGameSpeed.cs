namespace Jux;

/// <summary>A game's table of steps counted in frames and of speeds per frame.</summary>
public interface IGameSpeed
{
    void SettingSpeedMode(EGameSpeedMode mode);
}
