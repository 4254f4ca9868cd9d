/*
 * Tweens the height of the node's widget.
 */
namespace Engine;

public sealed class TweenHeight : WidgetTween<TweenHeight, float>
{
    protected override float Value
    {
        get => Node.Need<Widget>().Height;
        // Heights are whole: 10.6 becomes 11, and halves go to the even number.
        set => Node.Need<Widget>().Height = (int)MathF.Round(value);
    }

    protected override float Between(float share) => float.Lerp(From, To, share);
}
