using System.Numerics;

namespace Engine;

/// <summary>Where the pointer can hit an object. Widgets without one let it through.</summary>
public class HitArea : Component
{
    internal static readonly List<HitArea> All = [];
    private Rect own;

    /// <summary>
    /// Covers the node's widget, whatever size that takes, or else the window of its clipping panel. Setting a place or
    /// size of its own ends it.
    /// </summary>
    public bool FollowWidget { get; set; } = true;

    public Vector2 Center
    {
        get => Area.Center;
        set => (own, FollowWidget) = (Rect.Around(value, own.Size), false);
    }

    public Vector2 Size
    {
        get => Area.Size;
        set => (own, FollowWidget) = (Rect.Around(own.Center, value), false);
    }

    /// <summary>How much a button has swollen in its answer to the pointer: the edges that it answers to stay where they are.</summary>
    internal float Swell { get; set; } = 1;

    private Rect Area =>
        !FollowWidget ? own
        : Node.Get<Widget>() is { } widget ? widget.LocalRect
        : Node.Get<Panel>() is { Clipping: not Clipping.None } panel ? panel.FinalClip
        : default;

    /// <summary>Whether a point of the canvas lies on the area and in the part of it that its panels show.</summary>
    public bool Contains(Vector2 canvas)
    {
        // what is scaled down to nothing has no inside
        if (!Matrix4x4.Invert(Node.World, out var inverse))
            return false;
        var local = Vector2.Transform(canvas, inverse) * Swell;
        return Area is { IsEmpty: false } area && area.Contains(local) && HitTest.InPanels(Node, canvas);
    }

    protected override void OnEnabled() => All.Add(this);

    protected override void OnDisabled() => All.Remove(this);
}
