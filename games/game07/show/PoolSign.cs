/*
 * Builds the plaque once in the constructor, and after that Show changes nothing but the number on
 * it.
 */
using Engine;
using Games.Kit;

namespace Game07;

/// <summary>A plaque with the amount of a pool.</summary>
public sealed class PoolSign
{
    private readonly AbstractSpriteNumber amount;

    public PoolSign(Node layer, SlotScene kit, string picture, string name, float x, float y)
    {
        // The picture, the name and the number all hang under this node, so moving or hiding Node
        // takes the whole plaque along.
        Node = layer.AddNode("Pool", x, y);
        Node.AddSprite("pool", atlas: kit.Bundle);
        Node.AddSprite(picture, -88, 30, atlas: kit.Bundle).Node.Swaying(5, 2.4f);
        Node.AddLabel(name, 34, 28, 27, TextStyle.Gold, 156);
        var number = Node.AddNode("Amount", 0, -18);
        amount = kit.AddNumber(number, 0, 0, 38);
        number.Add<NumberFit>(fit => fit.Width = 214);
    }

    public Node Node { get; }

    public void Show(long pool) => amount.SetNumber(pool);
}
