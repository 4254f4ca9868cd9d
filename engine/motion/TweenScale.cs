/*
 * Tweens the node's local scale, by axis or evenly in x and y.
 */
using System.Numerics;

namespace Engine;

public sealed class TweenScale : WidgetTween<TweenScale, Vector3>
{
    protected override Vector3 Value
    {
        get => Node.LocalScale;
        set => Node.LocalScale = value;
    }

    /// <summary>
    /// z heads for 1 whatever it was: 2 gives (2, 2, 1).
    /// </summary>
    public static TweenScale Begin(Node node, float duration, float to) =>
        Begin(node, duration, new Vector3(to, to, 1));

    protected override Vector3 Between(float share) => Vector3.Lerp(From, To, share);
}
