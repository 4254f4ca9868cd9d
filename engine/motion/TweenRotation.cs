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

    protected override Vector3 Between(float share) => Vector3.Lerp(From, To, share);
}
