using System.Numerics;

namespace Engine;

/// <summary>How much room the widgets of a tree take.</summary>
public static class Extent
{
    /// <summary>The rectangle around a node's widgets and all below, in another node's space; none if nothing shows.</summary>
    public static Rect? Of(Node node, Node space)
    {
        Rect? all = null;
        Matrix4x4.Invert(space.World, out var toSpace);
        Add(node, toSpace, ref all);
        return all;
    }

    /// <summary>The same for the children alone.</summary>
    public static Rect? OfChildren(Node node)
    {
        Rect? all = null;
        Matrix4x4.Invert(node.World, out var toSpace);
        foreach (var child in node.Children)
            Add(child, toSpace, ref all);
        return all;
    }

    private static void Add(Node node, in Matrix4x4 toSpace, ref Rect? all)
    {
        if (!node.Active)
            return;
        // what a clipping panel holds takes no more room than its window
        if (node.Get<Panel>() is { Clipping: not Clipping.None } panel)
        {
            Add(panel.FinalClip, node, toSpace, ref all);
            return;
        }
        if (node.Get<Widget>() is { Enabled: true } widget)
        {
            if (widget.Alpha == 0)
                return;
            Add(widget.LocalRect, node, toSpace, ref all);
        }
        foreach (var child in node.Children)
            Add(child, toSpace, ref all);
    }

    private static void Add(Rect rect, Node node, in Matrix4x4 toSpace, ref Rect? all)
    {
        var transform = node.World * toSpace;
        Span<Vector3> corners =
        [
            Vector3.Transform(new(rect.MinX, rect.MinY, 0), transform),
            Vector3.Transform(new(rect.MinX, rect.MaxY, 0), transform),
            Vector3.Transform(new(rect.MaxX, rect.MaxY, 0), transform),
            Vector3.Transform(new(rect.MaxX, rect.MinY, 0), transform),
        ];
        var bounds = Corners.Bounds(corners);
        all = all?.Union(bounds) ?? bounds;
    }
}
