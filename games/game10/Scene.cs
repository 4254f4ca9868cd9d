using Jux;
using MultiplyingWilds;

namespace Game10;

/// <summary>A raid across the North Sea: runes multiply the lines, and the fjord freezes over for the free spins.</summary>
public sealed class Scene : WildsGame<GameView, GameSpeed_G10>
{
    public override int Number => 10;

    /// <summary>In the fast mode the free spins would begin before the snow flowers have met.</summary>
    protected override EGameSpeedMode SpeedMode => EGameSpeedMode.X1;

    protected override (string Wild, string Bonus, string Jackpot) Names => ("符文", "雪花", "奧丁");
}
