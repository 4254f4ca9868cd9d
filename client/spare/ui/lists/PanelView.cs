using System.Numerics;
using Engine;

/// <summary>What the components that live inside a clipped panel ask about it.</summary>
internal static class PanelView
{
    /// <summary>The middle of what the panel shows, in the space of a node.</summary>
    public static Vector3 Center(this Panel panel, Node space)
    {
        var corners = panel.WorldCorners;
        return (space.ToLocal(corners[0]) + space.ToLocal(corners[2])) * 0.5f;
    }

    /// <summary>Whether a place of this node lies in the panel's view, or not more than a margin outside it.</summary>
    public static bool Sees(this Panel panel, Node space, Vector3 place, float margin, bool horizontal)
    {
        var corners = panel.WorldCorners;
        var (from, to) = (space.ToLocal(corners[0]), space.ToLocal(corners[2]));
        return horizontal
            ? place.X > from.X - margin && place.X < to.X + margin
            : place.Y > from.Y - margin && place.Y < to.Y + margin;
    }
}
