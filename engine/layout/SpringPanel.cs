using System.Numerics;

namespace Engine;

/// <summary>Glides a panel's content to a place, its window staying where it is; switched off once there.</summary>
public sealed class SpringPanel : Component
{
    private const float Near = 0.3f;

    public Vector3 Target { get; set; }

    public float Strength { get; set; } = 10;

    /// <summary>The content has arrived; not told when something else takes over on the way.</summary>
    public Signal Finished { get; } = new();

    /// <param name="panel">The node that carries the panel.</param>
    /// <param name="target">Its new local position.</param>
    public static SpringPanel Begin(Node panel, Vector3 target, float strength)
    {
        var spring = panel.GetOrAdd<SpringPanel>();
        (spring.Target, spring.Strength, spring.Enabled) = (target, strength, true);
        return spring;
    }

    /// <summary>Units a second.</summary>
    internal float Speed => Vector3.Distance(Target, Node.LocalPosition) * Strength;

    protected override void OnUpdate()
    {
        var left = Target - Node.LocalPosition;
        var arrived = left.Length() < Near;
        Move(arrived ? left : left * (1 - MathF.Exp(-Strength * Time.UnscaledDelta)));
        if (!arrived)
            return;
        Enabled = false;
        Finished.Call();
    }

    private void Move(Vector3 by)
    {
        var flat = new Vector2(by.X, by.Y);
        if (Node.Get<ScrollView>() is { } view)
        {
            view.MoveRelative(flat);
            return;
        }
        Node.LocalPosition += by;
        if (Node.Get<Panel>() is { } panel)
            panel.ClipOffset -= flat;
    }
}
