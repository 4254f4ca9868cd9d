namespace Engine;

/// <summary>
/// Steps that run one after the other: values on their way, pauses, calls. Starts by itself in the frame that makes
/// it, and ends with the component that it is bound to.
/// </summary>
/// <example>
/// <code>
/// Tween.Value(0, win, 3, Show).Ease(Ease.OutSine).OnDone(Close);
/// Tween.Sequence().Call(Open).Wait(2).Then(1, 0, 0.3f, value => panel.Alpha = value).Bind(this);
/// </code>
/// </example>
public sealed class Tween
{
    private readonly List<Part> parts = [];
    private Component? owner;
    private Action? done;
    private bool unscaled;
    private bool begun;
    private int current;
    private float time;

    private Tween() => Stage.Add(this);

    /// <summary>Completed or killed.</summary>
    public bool Done { get; private set; }

    public static Tween Value(float from, float to, float seconds, Action<float> set) =>
        new Tween().Then(from, to, seconds, set);

    public static Tween Sequence() => new();

    /// <summary>Runs a value along, once what was added before is over.</summary>
    public Tween Then(float from, float to, float seconds, Action<float> set) =>
        Append(new Part(MathF.Max(0, seconds), from, to, set, null));

    public Tween Wait(float seconds) => Append(new Part(MathF.Max(0, seconds), 0, 0, null, null));

    public Tween Call(Action action) => Append(new Part(0, 0, 0, null, action));

    /// <summary>Shapes the value added last.</summary>
    public Tween Ease(Ease ease)
    {
        parts[^1] = parts[^1] with { Ease = ease };
        return this;
    }

    /// <summary>Waits before the part added last.</summary>
    public Tween Delay(float seconds)
    {
        parts.Insert(parts.Count - 1, new Part(MathF.Max(0, seconds), 0, 0, null, null));
        return this;
    }

    /// <summary>Called once at the end, also when <see cref="Complete"/> brings it about, but not after <see cref="Kill"/>.</summary>
    public Tween OnDone(Action action)
    {
        done += action;
        return this;
    }

    /// <summary>Kills the tween when this component is destroyed.</summary>
    public Tween Bind(Component component)
    {
        owner = component;
        return this;
    }

    /// <summary>Goes on at its own pace while the game's time is slowed or held.</summary>
    public Tween IgnoreTimeScale()
    {
        unscaled = true;
        return this;
    }

    /// <summary>Runs every part that is left, each exactly once, now. A part may ask for it itself.</summary>
    public void Complete()
    {
        while (!Done && current < parts.Count)
            parts[current++].Finish();
        End();
    }

    /// <summary>Ends here; nothing that is left runs.</summary>
    public void Kill() => Done = true;

    internal void Step()
    {
        if (owner is { Alive: false })
            Kill();
        if (Done)
            return;
        try
        {
            // the first frame shows the first value
            if (begun)
                time += unscaled ? Time.UnscaledDelta : Time.Delta;
            begun = true;
            Advance();
        }
        catch (Exception error)
        {
            Kill();
            Log.Error(error, "Tween");
        }
    }

    private void Advance()
    {
        while (!Done && current < parts.Count)
        {
            var part = parts[current];
            if (time < part.Seconds)
            {
                part.Show(time / part.Seconds);
                return;
            }
            time -= part.Seconds;
            // counted first: a part may complete the tween that it belongs to
            current++;
            part.Finish();
        }
        End();
    }

    private void End()
    {
        if (Done)
            return;
        Done = true;
        done?.Invoke();
    }

    private Tween Append(Part part)
    {
        parts.Add(part);
        return this;
    }

    private readonly record struct Part(float Seconds, float From, float To, Action<float>? Set, Action? Call)
    {
        public Ease Ease { get; init; }

        public void Show(float share) => Set?.Invoke(From + (To - From) * Ease.At(share));

        public void Finish()
        {
            Set?.Invoke(To);
            Call?.Invoke();
        }
    }
}
