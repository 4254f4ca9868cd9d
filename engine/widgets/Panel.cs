using System.Numerics;

namespace Engine;

public enum Clipping
{
    None,
    Soft,
}

/// <summary>
/// Holds the widgets below its node together: they are drawn after those of panels of a smaller depth, fade as one and
/// may be clipped. Scrolling by d moves the node by d and <see cref="ClipOffset"/> by -d, so the window stays in place.
/// </summary>
public sealed class Panel : Component, IFades
{
    private readonly Vector3[] corners = new Vector3[4];
    private int depth;
    private Vector2 clipOffset;
    private int aboveVersion = -1;
    private IFades? above;

    public float Alpha { get; set; } = 1;

    public float FinalAlpha
    {
        get
        {
            if (aboveVersion != Stage.TreeVersion)
                (aboveVersion, above) = (Stage.TreeVersion, Fading.Above(Node));
            return above == null ? Alpha : Alpha * above.FinalAlpha;
        }
    }

    public int Depth
    {
        get => depth;
        set
        {
            if (depth == value)
                return;
            depth = value;
            DrawOrder.Changed();
        }
    }

    public Clipping Clipping { get; set; }

    /// <summary>The window onto the content, before <see cref="ClipOffset"/>, in the space of the node.</summary>
    public Rect BaseClip { get; set; } = Rect.Around(Vector2.Zero, new(Screen.DesignWidth, Screen.DesignHeight));

    public Vector2 ClipOffset
    {
        get => clipOffset;
        set
        {
            if (clipOffset == value)
                return;
            clipOffset = value;
            OnClipMove.Call(this);
        }
    }

    /// <summary>How far inwards from each edge the content fades.</summary>
    public Vector2 Softness { get; set; }

    /// <summary>What of the content can be seen, in the space of the node.</summary>
    public Rect FinalClip => BaseClip with { X = BaseClip.X + clipOffset.X, Y = BaseClip.Y + clipOffset.Y };

    public float Width => BaseClip.Width;

    public float Height => BaseClip.Height;

    /// <summary>Of <see cref="FinalClip"/>: bottom left, top left, top right, bottom right. Read them at once.</summary>
    public Vector3[] WorldCorners => FinalClip.ToWorld(Node, corners);

    /// <summary>Called each time the content has moved behind the window, whoever moved it.</summary>
    public Signal<Panel> OnClipMove { get; } = new();

    /// <summary>The window onto the canvas, narrowed by that of the panels above.</summary>
    internal ClipWindow Clip
    {
        get
        {
            var outer = Node.Parent?.GetAbove<Panel>()?.Clip ?? ClipWindow.None;
            return Clipping == Clipping.None ? outer : ClipWindow.Of(FinalClip, Softness, Node.World, outer);
        }
    }

    /// <summary>Whether any of the widget lies inside the clip.</summary>
    public bool Shows(Widget widget)
    {
        if (Clipping == Clipping.None)
            return true;
        return Corners.Bounds(widget.WorldCorners).Overlaps(Corners.Bounds(WorldCorners));
    }
}
