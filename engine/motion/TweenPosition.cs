/*
 * Tweens the local position, so a moving parent carries the node along.
 */
using System.Numerics;

namespace Engine;

/// <summary>Moves the node within its parent.</summary>
public sealed class TweenPosition : WidgetTween<TweenPosition, Vector3>
{
    protected override Vector3 Value
    {
        get => Node.LocalPosition;
        set => Node.LocalPosition = value;
    }

    /// <summary>
    /// Lerp doesn't clamp: 1.2 between 0 and 10 gives 12.
    /// </summary>
    protected override Vector3 Between(float share) => Vector3.Lerp(From, To, share);
}
