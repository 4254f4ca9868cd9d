using Engine;
using Games.Kit;

namespace Game43;

/// <summary>The bird of one side. It sits on the table's edge and watches the cards, its tail hanging down; a win opens the tail.</summary>
public sealed class Peacock
{
    private const float OpenSeconds = 0.4f;

    private readonly Node perched;
    private readonly Character open;

    /// <param name="garden">Behind the table.</param>
    /// <param name="side">-1 on the left, 1 on the right.</param>
    public Peacock(Node garden, Node rim, string name, int side)
    {
        open = Character.Create(garden, Art.Bundle, $"peacock_{name}", 182, side * 440, 112);
        perched = rim.AddNode("Perched");
        // the tail falls outside of what an event's collector covers
        var tail = perched.AddArt($"train_{name}", side * 538, 59);
        tail.Flip = side > 0 ? Flip.Horizontal : Flip.None;
        tail.Node.Swaying(1.5f, 4);
        Character.Create(perched, Art.Bundle, $"perched_{name}", 164, side * 464, 124).Mirrored = side > 0;
        open.Node.Active = false;
    }

    public void Spread(bool wins)
    {
        if (open.Node.Active == wins)
            return;
        (open.Node.Active, perched.Active) = (wins, !wins);
        if (wins)
            Tween
                .Value(0.3f, 1, OpenSeconds, size => open.Node.LocalScale = new(size, size, 1))
                .Ease(Ease.OutBack)
                .Bind(open);
    }
}
