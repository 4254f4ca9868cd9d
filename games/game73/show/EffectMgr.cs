using Engine;
using Games.Kit;

namespace Game73;

/// <summary>The sun behind the board, which blazes for a whole board.</summary>
public sealed class EffectMgr
{
    private readonly Node sun;

    /// <summary>Make it before whatever stands in its light.</summary>
    public EffectMgr(SlotScene kit)
    {
        sun = kit.Home.Node.AddNode("Sun", 0, kit.Board.LocalPosition.Y);
        sun.Add<Sprite>().Alpha = 0;
        sun.AddLight("glow", 0, 0, 1300, "#ffb030");
        sun.AddRays(0, 0, 1500, "#ffe070");
    }

    public void SetOverAllEffectAction(bool blazes) => TweenAlpha.Begin(sun, 0.3f, blazes ? 1 : 0);
}
