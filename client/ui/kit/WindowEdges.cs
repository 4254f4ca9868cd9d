using Engine;

/// <summary>Places that keep their distance to an edge of the window, whatever its shape.</summary>
public static class WindowEdges
{
    public static Node AddEdge(
        this Node parent,
        string name,
        float? left = null,
        float? right = null,
        float? bottom = null,
        float? top = null
    )
    {
        var point = parent.AddNode(name).Add<Sprite>(widget => widget.SetSize(0, 0));
        point.AnchorTo(null, left, right, bottom, top);
        return point.Node;
    }
}
