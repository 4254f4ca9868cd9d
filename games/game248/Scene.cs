using Jux;
using MultiplyingWilds;

namespace Game248;

/// <summary>Bison thunder over the prairie at dusk; the free spins are a starry night by the fire.</summary>
public sealed class Scene : WildsGame<GameView, GameSpeed_G248>
{
    public override int Number => 248;

    protected override (string Wild, string Bonus, string Jackpot) Names => ("百搭", "號角", "捕夢網");
}
