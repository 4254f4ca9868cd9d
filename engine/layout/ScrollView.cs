using System.Numerics;

namespace Engine;

public enum Movement
{
    Horizontal,
    Vertical,
    Free,
}

public enum DragEffect
{
    None,

    /// <summary>Runs on after the release, and stops dead at the content's edges.</summary>
    Momentum,

    /// <summary>Runs on, gives way beyond the edges and swings back.</summary>
    MomentumAndSpring,
}

/// <summary>
/// Moves the content of the clipping panel on its node, by drags and wheel that <see cref="DragScroll"/> passes on, by
/// its bars and by calls.
/// </summary>
public sealed class ScrollView : Component
{
    private const float FlingFriction = 3.2f;
    private const float WheelFriction = 14;
    private const float SpringStrength = 13;
    private const float BeyondEdge = 0.35f;

    /// <summary>Units a second that nobody sees any more.</summary>
    private const float Still = 12;

    /// <summary>Units a second at which the player still presses what he has aimed at.</summary>
    private const float Aimable = 60;

    private readonly ScrollBars bars;
    private readonly HandSpeed hand = new();
    private Panel? panel;
    private Rect? bounds;
    private Rect? wholeContent;
    private SpringPanel? interrupted;
    private float friction = FlingFriction;
    private bool moving;
    private bool held;
    private bool thrown;

    public ScrollView() => bars = new(this);

    public Movement Movement { get; set; } = Movement.Vertical;

    public DragEffect DragEffect { get; set; } = DragEffect.MomentumAndSpring;

    /// <summary>Keeps the content's edges from coming inside the panel.</summary>
    public bool RestrictWithinPanel { get; set; } = true;

    /// <summary>The corner or edge where content that is smaller than the panel rests, and where reading begins.</summary>
    public Pivot ContentOrigin { get; set; } = Pivot.TopLeft;

    /// <summary>The part of the panel's length that one notch of the wheel moves.</summary>
    public float WheelFactor { get; set; } = 0.25f;

    public BarVisibility BarVisibility
    {
        get => bars.Visibility;
        set => bars.Visibility = value;
    }

    public bool IsDragging { get; private set; }

    /// <summary>Units a second; fades by itself.</summary>
    public Vector2 Momentum { get; set; }

    /// <summary>The distance that momentum still has before it.</summary>
    public Vector2 Way => Momentum / friction;

    public Panel Panel => panel ??= Node.Need<Panel>();

    public Slider? HorizontalBar
    {
        get => bars.Horizontal;
        set => bars.Horizontal = value;
    }

    public Slider? VerticalBar
    {
        get => bars.Vertical;
        set => bars.Vertical = value;
    }

    /// <summary>The content's whole area when only some of it exists as objects; none measures the objects.</summary>
    public Rect? WholeContent
    {
        get => wholeContent;
        set
        {
            if (wholeContent == value)
                return;
            wholeContent = value;
            UpdateBars(true);
        }
    }

    /// <summary>The content's area in the panel's space, measured when first asked for after a change.</summary>
    public Rect Bounds => bounds ??= WholeContent ?? Extent.OfChildren(Node) ?? Panel.FinalClip;

    public bool CanMoveHorizontally => Direction.X != 0;

    public bool CanMoveVertically => Direction.Y != 0;

    public Signal DragStarted { get; } = new();

    /// <summary>The player let go; momentum and spring may go on.</summary>
    public Signal DragFinished { get; } = new();

    /// <summary>Each frame in which momentum moves the content.</summary>
    public Signal MomentumMove { get; } = new();

    public Signal StoppedMoving { get; } = new();

    /// <summary>Where the content can be seen in full, in the panel's space.</summary>
    internal Rect Window
    {
        get
        {
            var (clip, soft) = (Panel.FinalClip, Panel.Softness);
            return clip.Inset(soft.X, soft.Y, soft.X, soft.Y);
        }
    }

    private Vector2 Direction =>
        Movement switch
        {
            Movement.Horizontal => Vector2.UnitX,
            Movement.Vertical => Vector2.UnitY,
            _ => Vector2.One,
        };

    private bool Springing => Spring != null;

    private SpringPanel? Spring => Node.Get<SpringPanel>() is { Running: true } spring ? spring : null;

    /// <summary>
    /// How fast the content moves by itself, in units a second. 0 while a spring pulls it back from beyond its end: there is
    /// nothing left to stop then, and a press is a click.
    /// </summary>
    private float Speed =>
        Spring is not { } spring ? Momentum.Length()
        : Excess(Window, Bounds) == Vector2.Zero ? spring.Speed
        : 0;

    /// <summary>Measures the content again when it is next needed: call it after adding, removing or resizing content.</summary>
    public void InvalidateBounds() => bounds = null;

    /// <summary>Moves the content's beginning into view.</summary>
    public void ResetPosition()
    {
        InvalidateBounds();
        var start = ContentOrigin.Share();
        SetDragAmount(start.X, 1 - start.Y, false);
        UpdateBars(false);
    }

    /// <summary>Scrolls to a share of the way, 0 being left or top and 1 right or bottom.</summary>
    public void SetDragAmount(float x, float y, bool updateBars)
    {
        DisableSpring();
        Momentum = Vector2.Zero;
        var (window, content) = (Window, Bounds);
        var hidden = new Vector2(content.Width - window.Width, content.Height - window.Height);
        var (left, top) = (content.MinX + x * Math.Max(0, hidden.X), content.MaxY - y * Math.Max(0, hidden.Y));
        var rest = Excess(window, content);
        MoveContent(
            new(
                !CanMoveHorizontally ? 0
                    : hidden.X > 0 ? window.MinX - left
                    : rest.X,
                !CanMoveVertically ? 0
                    : hidden.Y > 0 ? window.MaxY - top
                    : rest.Y
            )
        );
        if (updateBars)
            UpdateBars(false);
    }

    /// <summary>Lets the bars follow the content.</summary>
    public void UpdateBars(bool recalculate)
    {
        if (recalculate)
            InvalidateBounds();
        bars.Follow();
    }

    /// <summary>Lets the content follow the bars.</summary>
    public void MoveToBars() => bars.Lead();

    /// <summary>Moves the content, by a distance in the panel's parent's space.</summary>
    public void MoveRelative(Vector2 by)
    {
        MoveContent(by);
        UpdateBars(false);
    }

    /// <summary>Brings the content's edges back to those of the panel; tells whether they were off.</summary>
    public bool RestrictWithinBounds(bool instant, bool horizontal = true, bool vertical = true)
    {
        var off = Excess(Window, Bounds) * new Vector2(horizontal ? 1 : 0, vertical ? 1 : 0);
        if (off.LengthSquared() < 0.01f)
            return false;
        if (instant || DragEffect != DragEffect.MomentumAndSpring)
        {
            Momentum = Vector2.Zero;
            MoveRelative(off);
        }
        else
        {
            SpringPanel.Begin(Node, Node.LocalPosition + new Vector3(off, 0), SpringStrength);
        }
        return true;
    }

    public void DisableSpring()
    {
        interrupted = null;
        if (Node.Get<SpringPanel>() is { } spring)
            spring.Enabled = false;
    }

    /// <summary>The player takes hold of the content or lets go.</summary>
    public void Press(bool down)
    {
        held = down;
        if (down)
        {
            InvalidateBounds();
            var spring = Spring;
            DisableSpring();
            interrupted = spring;
            Momentum = Vector2.Zero;
            hand.Begin();
            return;
        }
        if (!IsDragging)
        {
            // what was on its way to a place goes on
            if (interrupted != null)
                interrupted.Enabled = true;
            Settle();
            return;
        }
        (IsDragging, thrown) = (false, true);
        friction = FlingFriction;
        if (DragEffect != DragEffect.None)
            Momentum = hand.Now;
        Settle();
        DragFinished.Call();
    }

    /// <summary>
    /// Stops content that a throw still moves, and tells whether it did. Content that is slow enough to aim at moves on: the
    /// press is for what lies under the pointer.
    /// </summary>
    internal bool Catch()
    {
        if (!thrown || Speed <= Aimable)
            return false;
        Press(true);
        Press(false);
        return true;
    }

    /// <summary>The player drags the content by this distance on the canvas.</summary>
    public void Drag(Vector2 delta)
    {
        if (!IsDragging)
        {
            IsDragging = moving = true;
            DragStarted.Call();
        }
        var by = ToParent(delta) * Direction;
        if (RestrictWithinPanel)
            by = HoldBack(by);
        hand.Add(by);
        MoveRelative(by);
    }

    /// <summary>The wheel turned; towards the player shows what comes later.</summary>
    public void Scroll(float notches)
    {
        InvalidateBounds();
        DisableSpring();
        var window = Window;
        var length = CanMoveVertically ? new Vector2(0, -window.Height) : new Vector2(window.Width, 0);
        if (friction != WheelFriction)
            Momentum = Vector2.Zero;
        // fading momentum covers its speed divided by the friction: exactly the notch's way
        (friction, thrown) = (WheelFriction, false);
        Momentum += length * (notches * WheelFactor * WheelFriction);
        moving = true;
    }

    protected override void OnStart()
    {
        // the gaps between the items scroll too
        Node.GetOrAdd<DragScroll>();
        if (RestrictWithinPanel)
            RestrictWithinBounds(true);
        UpdateBars(true);
    }

    protected override void OnDisabled()
    {
        IsDragging = held = thrown = false;
        Momentum = Vector2.Zero;
    }

    protected override void OnLateUpdate()
    {
        if (IsDragging)
            return;
        if (Momentum != Vector2.Zero)
        {
            Glide(Time.UnscaledDelta);
        }
        else if (moving && !held && !Springing)
        {
            moving = thrown = false;
            StoppedMoving.Call();
            UpdateBars(false);
        }
    }

    private void Glide(float seconds)
    {
        var kept = MathF.Exp(-friction * seconds);
        MoveRelative(Momentum * ((1 - kept) / friction));
        Momentum *= kept;
        MomentumMove.Call();
        if (RestrictWithinPanel && Excess(Window, Bounds) is var off && off != Vector2.Zero)
        {
            if (friction == WheelFriction || DragEffect != DragEffect.MomentumAndSpring)
                RestrictWithinBounds(true);
            else
                Momentum *= MathF.Exp(-25 * seconds);
        }
        if (Momentum.Length() > Still)
            return;
        Momentum = Vector2.Zero;
        Settle();
    }

    private void Settle()
    {
        if (RestrictWithinPanel && Momentum.Length() <= Still)
            RestrictWithinBounds(false);
    }

    /// <summary>Beyond its edges the content gives way less and less, or not at all.</summary>
    private Vector2 HoldBack(Vector2 by)
    {
        var (window, content) = (Window, Bounds);
        if (content.Width <= window.Width + 0.5f)
            by.X = 0;
        if (content.Height <= window.Height + 0.5f)
            by.Y = 0;
        var moved = window with { X = window.X - by.X, Y = window.Y - by.Y };
        var off = Excess(moved, content);
        if (DragEffect != DragEffect.MomentumAndSpring)
            return by + off;
        return new(off.X != 0 ? by.X * BeyondEdge : by.X, off.Y != 0 ? by.Y * BeyondEdge : by.Y);
    }

    /// <summary>How far the content must move for its edges to lie on or outside those of the window.</summary>
    private Vector2 Excess(Rect window, Rect content)
    {
        var origin = ContentOrigin.Share();
        return new(
            CanMoveHorizontally ? Excess(window.MinX, window.MaxX, content.MinX, content.MaxX, origin.X) : 0,
            CanMoveVertically ? Excess(window.MinY, window.MaxY, content.MinY, content.MaxY, origin.Y) : 0
        );
    }

    private static float Excess(float viewMin, float viewMax, float min, float max, float origin)
    {
        if (max - min <= viewMax - viewMin)
            return viewMin + (viewMax - viewMin) * origin - (min + (max - min) * origin);
        return min > viewMin ? viewMin - min
            : max < viewMax ? viewMax - max
            : 0;
    }

    private void MoveContent(Vector2 by)
    {
        if (by == Vector2.Zero)
            return;
        Node.LocalPosition += new Vector3(by, 0);
        Panel.ClipOffset -= by;
    }

    private Vector2 ToParent(Vector2 delta)
    {
        if (Node.Parent is not { } parent)
            return delta;
        var moved = parent.ToLocal(new Vector3(delta, 0)) - parent.ToLocal(Vector3.Zero);
        return new(moved.X, moved.Y);
    }
}
