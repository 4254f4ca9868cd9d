using System.Numerics;

namespace Engine;

/// <summary>Lets its scroll view come to rest only where one of the node's children stands in the middle.</summary>
public sealed class CenterOnChild : Component
{
    private ScrollView? scroll;
    private Vector3 restsAt;

    /// <summary>Where the hand took hold of the content, which may have been on its way.</summary>
    private Vector3 takenAt;

    /// <summary>The child that stands in the middle, or is on its way there.</summary>
    public Node? Centered { get; private set; }

    public float SpringStrength { get; set; } = 9;

    /// <summary>How far the content must be pulled away for the next child's turn, in canvas units; 0 takes whichever is nearest.</summary>
    public float NextPageThreshold { get; set; }

    /// <summary>Told each time a child is called to the middle, the same one again included.</summary>
    public Action<Node>? Changed { get; set; }

    /// <summary>The child has arrived.</summary>
    public Signal Finished { get; } = new();

    private ScrollView? Scroll => scroll ??= Node.GetAbove<ScrollView>();

    /// <summary>Centres the child that is nearest, or next in the direction of the drag.</summary>
    public void Recenter()
    {
        if (Scroll is not { } view)
            return;
        var children = Node.Children.Where(child => child.Active).ToList();
        if (children.Count == 0)
            return;
        // a pager's swipe turns one page, however fast it was
        var rest = view.Panel.FinalClip.Center - (NextPageThreshold > 0 ? Vector2.Zero : view.Way);
        var nearest = children.MinBy(child => Vector2.Distance(PlaceOf(child, view), rest))!;
        CenterOn(NextPageThreshold > 0 && children.Contains(Centered!) ? Next(children, nearest, view) : nearest);
    }

    public void CenterOn(Node child)
    {
        if (Scroll is not { } view)
            return;
        Centered = child;
        var off = view.Panel.FinalClip.Center - PlaceOf(child, view);
        if (!view.CanMoveHorizontally)
            off.X = 0;
        if (!view.CanMoveVertically)
            off.Y = 0;
        restsAt = takenAt = view.Node.LocalPosition + new Vector3(off, 0);
        view.Momentum = Vector2.Zero;
        SpringPanel.Begin(view.Node, restsAt, SpringStrength).Finished.Set(Finished.Call);
        Changed?.Invoke(child);
    }

    protected override void OnStart()
    {
        if (Scroll is not { } view)
            return;
        view.DragStarted.Add(OnTaken);
        view.DragFinished.Add(Recenter);
        view.StoppedMoving.Add(OnStopped);
        if (!Centered.IsAlive())
            Recenter();
    }

    protected override void OnDestroyed()
    {
        scroll?.DragStarted.Remove(OnTaken);
        scroll?.DragFinished.Remove(Recenter);
        scroll?.StoppedMoving.Remove(OnStopped);
    }

    private void OnTaken() => takenAt = scroll!.Node.LocalPosition;

    /// <summary>After a drag the content stops where it should; after the wheel it stops anywhere.</summary>
    private void OnStopped()
    {
        if (Vector3.Distance(scroll!.Node.LocalPosition, restsAt) > 1)
            Recenter();
    }

    /// <summary>The neighbour that was pulled towards the middle, if it went far enough, or one further on that is nearest.</summary>
    private Node Next(List<Node> children, Node nearest, ScrollView view)
    {
        var pulled = view.Node.LocalPosition - takenAt;
        var along = view.CanMoveHorizontally ? -pulled.X : pulled.Y;
        if (Math.Abs(along) < NextPageThreshold)
            return Centered!;
        var (from, near) = (children.IndexOf(Centered!), children.IndexOf(nearest));
        var index = along > 0 ? Math.Max(from + 1, near) : Math.Min(from - 1, near);
        return children[Math.Clamp(index, 0, children.Count - 1)];
    }

    private static Vector2 PlaceOf(Node child, ScrollView view)
    {
        var place = view.Node.ToLocal(child.Position);
        return new(place.X, place.Y);
    }
}
