using Jux;

namespace Games.Kit;

/// <summary>
/// A game's frames and speeds, each for the slow mode and the fast one. The scene registers it with the
/// <see cref="GameSpeedFactory"/>, and the view gets it with <c>SpeedOf</c>.
/// </summary>
public abstract class SpeedTable : IGameSpeed
{
    private bool isFast;

    public void SettingSpeedMode(EGameSpeedMode mode)
    {
        if (Enum.IsDefined(mode))
            isFast = mode == EGameSpeedMode.X2;
    }

    protected T Of<T>(T x1, T x2) => isFast ? x2 : x1;
}
