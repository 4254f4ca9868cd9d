/*
 * Tweens the width of the node's widget.
 */
namespace Engine;

public sealed class TweenWidth : WidgetTween<TweenWidth, float>
{
    protected override float Value
    {
        get => Node.Need<Widget>().Width;
        // Rounding errors don't add up: each step is reckoned from From and To.
        set => Node.Need<Widget>().Width = (int)MathF.Round(value);
    }

    protected override float Between(float share) => float.Lerp(From, To, share);
}
