namespace Engine;

public enum TweenStyle
{
    Once,
    Loop,
    PingPong,
}

/// <summary>
/// Moves one value of its node from one end to the other, and back as readily. It runs while it is enabled, so a new
/// one starts by itself; at its end it switches itself off.
/// </summary>
public abstract class WidgetTween : Component
{
    private static readonly Curve Straight = Curve.Of(Ease.Linear);
    private float direction = 1;
    private float waited;

    public float Duration { get; set; } = 1;

    /// <summary>Seconds before it moves, each time it is switched on.</summary>
    public float Delay { get; set; }

    /// <summary>The share of the way (0 is the start, 1 the end, beyond them it overshoots) over the share of the time.</summary>
    public Curve Curve { get; set; } = Straight;

    public TweenStyle Style { get; set; }

    public bool IgnoreTimeScale { get; set; }

    /// <summary>How much of the time has run, from 0 at the start to 1 at the end.</summary>
    public float Factor { get; private set; }

    /// <summary>Called at the end in either direction, when the tween is already off and may be played anew.</summary>
    public Signal Finished { get; } = new();

    public void PlayForward() => Play(true);

    public void PlayReverse() => Play(false);

    /// <summary>Goes on from where it stands.</summary>
    public void Play(bool forward)
    {
        direction = forward ? 1 : -1;
        Enabled = true;
    }

    /// <summary>Puts the value where the present direction starts, at once.</summary>
    public void ResetToBeginning()
    {
        Factor = direction > 0 ? 0 : 1;
        waited = 0;
        Show();
    }

    /// <summary>Sets the value for a share of the way.</summary>
    protected abstract void Apply(float share);

    protected override void OnEnabled() => waited = 0;

    protected override void OnUpdate()
    {
        var delta = IgnoreTimeScale ? Time.UnscaledDelta : Time.Delta;
        if (waited < Delay)
        {
            waited += delta;
            return;
        }
        Factor += Duration > 0 ? direction * delta / Duration : direction;
        if (Factor is > 0 and < 1)
        {
            Show();
            return;
        }
        switch (Style)
        {
            case TweenStyle.Loop:
                Factor -= MathF.Floor(Factor);
                break;
            case TweenStyle.PingPong:
                Factor = Math.Clamp(Factor < 0 ? -Factor : 2 - Factor, 0, 1);
                direction = -direction;
                break;
            default:
                Factor = Math.Clamp(Factor, 0, 1);
                Show();
                Enabled = false;
                Finished.Call();
                return;
        }
        Show();
    }

    protected void Rewind() => (Factor, direction, waited) = (0, 1, 0);

    private void Show() => Apply(Curve.At(Factor));
}

/// <summary>A tween of one kind of value.</summary>
public abstract class WidgetTween<TSelf, TValue> : WidgetTween
    where TSelf : WidgetTween<TSelf, TValue>, new()
    where TValue : struct
{
    public TValue From { get; set; }

    public TValue To { get; set; }

    /// <summary>The value as the node has it now.</summary>
    protected abstract TValue Value { get; set; }

    /// <summary>Sets out from the present value. A tween of this kind that the node has already is used again.</summary>
    public static TSelf Begin(Node node, float duration, TValue to)
    {
        var tween = node.Get<TSelf>() ?? node.Add<TSelf>(fresh => fresh.Enabled = false);
        (tween.Duration, tween.Style) = (duration, TweenStyle.Once);
        (tween.From, tween.To) = (tween.Value, to);
        tween.Rewind();
        tween.PlayForward();
        return tween;
    }

    protected abstract TValue Between(float share);

    protected sealed override void Apply(float share) => Value = Between(share);
}
