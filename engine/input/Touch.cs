using System.Numerics;

namespace Engine;

/// <summary>
/// What happens to one object under the pointer. A release is told to the object that got the press, wherever the
/// pointer is by then, and in this order: press ended, drag ended, click.
/// </summary>
public sealed class Touch : Component
{
    public Signal<Node> Click { get; } = new();

    /// <summary>Told after the second click's own notice.</summary>
    public Signal<Node> DoubleClick { get; } = new();

    public Signal<(Node Node, bool Down)> Press { get; } = new();

    public Signal<(Node Node, bool Over)> Hover { get; } = new();

    public Signal<(Node Node, bool Selected)> Select { get; } = new();

    public Signal<Node> DragStart { get; } = new();

    /// <summary>Told with each move; an object that listens here is dragged, and gets no click afterwards.</summary>
    public Signal<(Node Node, Vector2 Delta)> Drag { get; } = new();

    public Signal<Node> DragEnd { get; } = new();

    /// <summary>The wheel. An object without listeners leaves it to the nearest one above it.</summary>
    public Signal<(Node Node, float Notches)> Scroll { get; } = new();

    /// <summary>Whether the last press ended without a release: who acts on a release does nothing then.</summary>
    public bool WasLost { get; internal set; }

    /// <summary>The notices of a node, which can be hit from now on.</summary>
    public static Touch On(Node node)
    {
        node.GetOrAdd<HitArea>();
        return node.GetOrAdd<Touch>();
    }

    protected override void OnDisabled() => PointerRouter.LetGo(this);

    internal void EndPress(bool lost)
    {
        WasLost = lost;
        Press.Call((Node, false));
    }
}
