/*
 * Builds one hidden group of light, star, hat and glints for each locked cell up front; Play and
 * Hide then only switch the groups on and off, so they can be used again for the next bonus game.
 */
using Engine;
using Games.Kit;

namespace Game28;

/// <summary>The stars that stay in the corners through the bonus game: each in a frame of light, under a magician's hat.</summary>
public sealed class Locks
{
    private const float DropSeconds = 0.35f;

    private readonly List<Node> locks = [];

    public Locks(SlotScene kit)
    {
        foreach (var cell in Plate.Locked)
        {
            var place = kit.Shape.CellsByColumns[cell];
            var node = kit.Symbols.AddNode("Lock", place.X, place.Y);
            node.AddLight("glow_ring", 0, 0, 190, "#ffd060b0").Breathing(0.4f, 0.6f);
            node.AddSprite("lock", 0, 0, atlas: kit.Bundle);
            node.AddSprite("hat", 0, 0, 64, 64, kit.Bundle).Node.Swaying(7, 0.8f);
            node.AddGlints(0, 0, 90, 90, rate: 5);
            node.Active = false;
            locks.Add(node);
        }
    }

    public void Play()
    {
        foreach (var node in locks)
        {
            node.Active = true;
            // Counts on the order in the constructor: light 0, star 1, hat 2. Adding a child
            // before the hat would make another one fall.
            var hat = node.Children[2];
            Tween
                .Value(260, 44, DropSeconds, height => hat.LocalPosition = new(-4, height, 0))
                .Ease(Ease.OutBounce)
                .Bind(hat.Need<Sprite>());
        }
    }

    public void Hide() => locks.ForEach(node => node.Active = false);
}
