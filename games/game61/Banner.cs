/*
 * Builds its ribbon once and keeps it hidden; Open activates the node and scales it up, and Close
 * scales it back down.
 */
using Engine;
using Games.Kit;

namespace Game61;

/// <summary>A few great words on a ribbon between two clouds.</summary>
public sealed class Banner
{
    private const int Frames = 6;

    private readonly Sprite ribbon;

    public Banner(SlotScene kit, Node parent, float y, string text)
    {
        ribbon = parent.AddNode(text, 0, y).Add<Sprite>();
        var node = ribbon.Node;
        node.Active = false;
        node.AddRays(0, 0, 620);
        SlotScene.AddRibbon(node, 0, 0, 700).Height = 120;
        foreach (var side in (int[])[-1, 1])
            node.AddSprite("cloud", side * 340, -16, 230, 104, kit.Bundle);
        kit.AddWord(node, text, 0, 4, 124, 480);
    }

    public void Open()
    {
        ribbon.Node.Active = true;
        CWidgetTween.PlayScale(ribbon, 0, 1, Frames);
    }

    /// <summary>
    /// The node is hidden in the callback, after the shrinking: hidden at once, it would vanish
    /// without it.
    /// </summary>
    public void Close() => CWidgetTween.PlayScale(ribbon, 1, 0, Frames, node => node.Active = false);
}
