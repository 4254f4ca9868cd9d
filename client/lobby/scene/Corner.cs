using Engine;

namespace Lobby;

/// <summary>Places that keep their distance to an edge of the window, whatever its shape.</summary>
internal static class Corner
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

    /// <summary>The red point at the corner of a button, with room for a number.</summary>
    public static (Node Point, Label Number) AddRedPoint(this Node button, float x = 24, float y = 20)
    {
        var point = button.AddSprite("badge_red", x, y, 30, 30).Node.Beating();
        return (point, point.AddLabel("", 0, 1, 16, TextStyle.Outlined, 26));
    }
}
