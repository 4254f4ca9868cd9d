using System.Numerics;
using Engine;

/// <summary>Fades a widget and scales its object, each over a number of frames; both may run side by side.</summary>
public class CWidgetTween : Component
{
    /// <summary>Told the object whose tween is over.</summary>
    public delegate void OnTweenEnd(Node tweened);

    private readonly Ramp alpha = new();
    private readonly Ramp scale = new();
    private Widget m_Widget = null!;

    public static void PlayAlpha(Widget widget, float from, float to, int frames, OnTweenEnd? end = null) =>
        widget.Node.GetOrAdd<CWidgetTween>().PlayAlpha(from, to, frames, end);

    public static void PlayScale(Widget widget, float from, float to, int frames, OnTweenEnd? end = null) =>
        widget.Node.GetOrAdd<CWidgetTween>().PlayScale(from, to, frames, end);

    /// <summary>Shows the first value at once. A fade that still runs is replaced, and its end is never told.</summary>
    public void PlayAlpha(float from, float to, int frames, OnTweenEnd? end = null)
    {
        alpha.Begin(from, to, frames, end);
        SetAlpha(from);
    }

    public void PlayScale(float from, float to, int frames, OnTweenEnd? end = null)
    {
        scale.Begin(from, to, frames, end);
        SetScale(from);
    }

    public void SetScale(float size) => Node.LocalScale = new Vector3(size, size, 1);

    protected override void OnCreated() => m_Widget = Node.Get<Widget>() ?? Node.Add<Sprite>();

    protected override void OnUpdate()
    {
        if (alpha.Playing)
            alpha.Step(SetAlpha, Node);
        if (scale.Playing)
            scale.Step(SetScale, Node);
    }

    private void SetAlpha(float value) => (m_Widget ??= Node.Need<Widget>()).Alpha = value;

    /// <summary>One value on its way, counted in frames.</summary>
    private sealed class Ramp
    {
        private float from;
        private float to;
        private int frames;
        private int tick;
        private OnTweenEnd? end;

        public bool Playing { get; private set; }

        public void Begin(float start, float target, int duration, OnTweenEnd? atEnd) =>
            (from, to, frames, tick, end, Playing) = (start, target, duration, 0, atEnd, true);

        public void Step(Action<float> set, Node node)
        {
            tick++;
            set(Maths.Lerp(from, to, (float)tick / frames));
            if (tick < frames)
                return;
            // free before the call, which may start the next one
            Playing = false;
            end?.Invoke(node);
        }
    }
}
