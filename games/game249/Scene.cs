using Jux;
using MultiplyingWilds;

namespace Game249;

/// <summary>The mermaid's lagoon under a pink moon: pearls multiply, and a wave brings the prince's ship.</summary>
public sealed class Scene : WildsGame<GameView, GameSpeed_G249>
{
    public override int Number => 249;

    protected override (string Wild, string Bonus, string Jackpot) Names => ("珍珠", "帆船", "魔藥");
}
