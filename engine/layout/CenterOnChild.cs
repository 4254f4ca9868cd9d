using System.Numerics;

namespace Engine;

/// <summary>Lets its scroll view come to rest only where one of the node's children stands in the middle.</summary>
public sealed class CenterOnChild : Component
{
    private ScrollView? scroll;
    private Vector3 restsAt;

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
        if (NextPageThreshold > 0 && nearest == Centered)
            nearest = Next(children, view);
        CenterOn(nearest);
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
        restsAt = view.Node.LocalPosition + new Vector3(off, 0);
        view.Momentum = Vector2.Zero;
        SpringPanel.Begin(view.Node, restsAt, SpringStrength).Finished.Set(Finished.Call);
        Changed?.Invoke(child);
    }

    protected override void OnStart()
    {
        if (Scroll is not { } view)
            return;
        view.DragFinished.Add(Recenter);
        view.StoppedMoving.Add(OnStopped);
        if (!Centered.IsAlive())
            Recenter();
    }

    protected override void OnDestroyed()
    {
        scroll?.DragFinished.Remove(Recenter);
        scroll?.StoppedMoving.Remove(OnStopped);
    }

    /// <summary>After a drag the content stops where it should; after the wheel it stops anywhere.</summary>
    private void OnStopped()
    {
        if (Vector3.Distance(scroll!.Node.LocalPosition, restsAt) > 1)
            Recenter();
    }

    /// <summary>The neighbour that was pulled towards the middle, if it went far enough.</summary>
    private Node Next(List<Node> children, ScrollView view)
    {
        var pulled = view.Node.LocalPosition - restsAt;
        var along = view.CanMoveHorizontally ? -pulled.X : pulled.Y;
        var index = children.IndexOf(Centered!) + (Math.Abs(along) < NextPageThreshold ? 0 : Math.Sign(along));
        return children[Math.Clamp(index, 0, children.Count - 1)];
    }

    private static Vector2 PlaceOf(Node child, ScrollView view)
    {
        var place = view.Node.ToLocal(child.Position);
        return new(place.X, place.Y);
    }
}
