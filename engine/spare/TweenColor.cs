/*
 * Drives the colour of its node's widget, blending linearly from From to To by the given share.
 */
namespace Engine;

public sealed class TweenColor : WidgetTween<TweenColor, Color>
{
    protected override Color Value
    {
        get => Node.Need<Widget>().Color;
        set => Node.Need<Widget>().Color = value;
    }

    protected override Color Between(float share) => Color.Lerp(From, To, share);
}
