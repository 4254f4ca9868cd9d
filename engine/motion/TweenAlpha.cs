namespace Engine;

/// <summary>Fades a widget, or the panel where there is no widget.</summary>
public sealed class TweenAlpha : WidgetTween<TweenAlpha, float>
{
    protected override float Value
    {
        get => Node.Get<Widget>()?.Alpha ?? Node.Get<Panel>()?.Alpha ?? 1;
        set
        {
            if (Node.Get<Widget>() is { } widget)
                widget.Alpha = value;
            else if (Node.Get<Panel>() is { } panel)
                panel.Alpha = value;
        }
    }

    protected override float Between(float share) => float.Lerp(From, To, share);
}
