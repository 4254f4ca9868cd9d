/*
 * Recomputes the size and position of its node's widget on each late update, or at once through
 * Apply. Area brings the target or the screen into the parent's space as an upright rectangle.
 * Along then solves each axis by itself from the distances that are set.
 */
using System.Numerics;

namespace Engine;

/// <summary>Keeps the edges of its node's widget at fixed distances from those of a target or of the screen.</summary>
public sealed class Anchor : Component
{
    private readonly Vector3[] corners = new Vector3[4];
    private Widget? widget;

    public Node? Target { get; set; }

    public float? Left { get; set; }

    public float? Right { get; set; }

    public float? Bottom { get; set; }

    public float? Top { get; set; }

    protected override void OnLateUpdate() => Apply();

    public void Apply()
    {
        widget ??= Node.Need<Widget>();
        var area = Area();
        var (x, width) = Along(area.MinX, area.MaxX, Left, Right, widget.Width);
        var (y, height) = Along(area.MinY, area.MaxY, Bottom, Top, widget.Height);
        widget.SetSize((int)MathF.Round(width), (int)MathF.Round(height));
        var place = Node.LocalPosition;
        var share = widget.Pivot.Share();
        // Along yields the lower edge, but the node sits at the pivot: edge 10, width 70 and share
        // 0.5 give 45.
        Node.LocalPosition = place with
        {
            X = x is { } left ? left + share.X * width : place.X,
            Y = y is { } bottom ? bottom + share.Y * height : place.Y,
        };
    }

    /// <summary>
    /// Two distances stretch, one keeps the size, none leaves the position alone. In an area from 0
    /// to 100, 10 and 20 give start 10 and size 70; far 20 alone with size 30 starts at 50.
    /// </summary>
    private static (float? From, float Size) Along(float min, float max, float? from, float? to, float size) =>
        (from, to) switch
        {
            ({ } near, { } far) => (min + near, Math.Max(0, max - min - near - far)),
            ({ } near, null) => (min + near, size),
            (null, { } far) => (max - far - size, size),
            _ => (null, size),
        };

    /// <summary>The target's area in the space of this node's parent.</summary>
    private Rect Area()
    {
        if (Target is { } target)
        {
            var rect = target.Get<Widget>()?.LocalRect ?? target.Get<Panel>()?.FinalClip ?? default;
            rect.ToWorld(target, corners);
        }
        else
        {
            var screen = Screen.Canvas;
            corners[0] = new(screen.MinX, screen.MinY, 0);
            // The array outlives the call and Bounds reads all four slots, so none may keep an old
            // value.
            corners[1] = corners[2] = corners[3] = new(screen.MaxX, screen.MaxY, 0);
        }
        if (Node.Parent is { } parent)
            for (var i = 0; i < corners.Length; i++)
                corners[i] = parent.ToLocal(corners[i]);
        return Corners.Bounds(corners);
    }
}
