using System.Numerics;

namespace Engine;

/// <summary>Where the pointer can hit an object. Widgets without one let it through.</summary>
public class HitArea : Component
{
    internal static readonly List<HitArea> All = [];
    private Vector2 center;
    private Vector2 size;
    private Widget? widget;

    /// <summary>Covers exactly the node's widget, whatever size that takes; setting a size of its own ends it.</summary>
    public bool FollowWidget { get; set; } = true;

    public Vector2 Center
    {
        get => Follows(out var rect) ? new Vector2(rect.CenterX, rect.CenterY) : center;
        set => (center, FollowWidget) = (value, false);
    }

    public Vector2 Size
    {
        get => Follows(out var rect) ? new Vector2(rect.Width, rect.Height) : size;
        set => (size, FollowWidget) = (value, false);
    }

    /// <summary>How much a button has swollen in its answer to the pointer: the edges that it answers to stay where they are.</summary>
    internal float Swell { get; set; } = 1;

    /// <summary>Whether a point of the canvas lies on the area and in the part of it that its panels show.</summary>
    public bool Contains(Vector2 canvas)
    {
        var local = Node.ToLocal(new Vector3(canvas, 0));
        var away = Vector2.Abs(new Vector2(local.X, local.Y) * Swell - Center) * 2;
        return away.X <= Size.X && away.Y <= Size.Y && HitTest.InPanels(Node, canvas);
    }

    protected override void OnEnabled() => All.Add(this);

    protected override void OnDisabled() => All.Remove(this);

    private bool Follows(out Rect rect)
    {
        widget ??= FollowWidget ? Node.Get<Widget>() : null;
        rect = widget?.LocalRect ?? default;
        return FollowWidget && widget != null;
    }
}
