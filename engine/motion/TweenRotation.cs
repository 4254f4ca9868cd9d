using System.Numerics;

namespace Engine;

/// <summary>Turns the node: degrees about x, y and z. A way of more than 360 turns more than once.</summary>
public sealed class TweenRotation : WidgetTween<TweenRotation, Vector3>
{
    protected override Vector3 Value
    {
        get => Node.LocalAngles;
        set => Node.LocalAngles = value;
    }

    /// <summary>Turns in the plane of the screen.</summary>
    public static TweenRotation Begin(Node node, float duration, float to) =>
        Begin(node, duration, node.LocalAngles with { Z = to });

    protected override Vector3 Between(float share) => Vector3.Lerp(From, To, share);
}
