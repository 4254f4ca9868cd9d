using Engine;
using Games.Kit;

namespace Game21;

public static class Amounts
{
    /// <summary>A number that shrinks rather than grow wider than its field.</summary>
    public static AbstractSpriteNumber AddAmount(
        this SlotScene kit,
        Node parent,
        float x,
        float y,
        int height,
        int width
    ) => kit.AddNumber(parent.AddNode("Amount", x, y).Add<NumberFit>(fit => fit.Width = width).Node, 0, 0, height);
}
