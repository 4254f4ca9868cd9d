using System.Collections;

namespace Engine;

/// <summary>What a routine may wait for, beside null (the next frame) and other routines.</summary>
public abstract class Wait
{
    /// <summary>Until the frame has been drawn.</summary>
    public static readonly Wait EndOfFrame = new FrameEnd();

    public static Wait Seconds(float seconds) => new Until(Time.Now + seconds);

    public static Wait For(Func<bool> condition) => new Condition(condition);

    /// <summary>No time passes for a count of 0.</summary>
    public static IEnumerator Frames(int count)
    {
        for (var i = 0; i < count; i++)
            yield return null;
    }

    /// <summary>Unlike with <see cref="For"/>, no frame passes when there is nothing to wait for.</summary>
    public static IEnumerator While(Func<bool> condition)
    {
        while (condition())
            yield return null;
    }

    internal abstract bool Over { get; }

    internal sealed class FrameEnd : Wait
    {
        internal override bool Over => true;
    }

    private sealed class Until(double due) : Wait
    {
        // a frame's length adds up in binary fractions: half a millisecond is never a frame
        internal override bool Over => Time.Now >= due - 0.0005;
    }

    private sealed class Condition(Func<bool> met) : Wait
    {
        internal override bool Over => met();
    }
}

/// <summary>A method that is resumed frame by frame; <see cref="Component.Run"/> starts one.</summary>
public sealed class Routine
{
    private readonly Component owner;
    private readonly Stack<IEnumerator> steps = [];
    private object? waitingFor;
    private long resumed = -1;

    internal Routine(Component owner, IEnumerator steps)
    {
        this.owner = owner;
        this.steps.Push(steps);
    }

    public bool Done { get; private set; }

    internal bool AtFrameEnd => waitingFor is Wait.FrameEnd;

    public void Stop()
    {
        if (Done)
            return;
        Done = true;
        owner.Ended(this);
        while (steps.TryPop(out var step))
            (step as IDisposable)?.Dispose();
    }

    internal void Step()
    {
        try
        {
            // one that was started in this very frame has had its step
            if (waitingFor == null && resumed == Time.Frame)
                return;
            if (waitingFor is Wait { Over: false } or Routine { Done: false })
                return;
            resumed = Time.Frame;
            waitingFor = null;
            while (!Done && steps.TryPeek(out var step))
            {
                if (!step.MoveNext())
                {
                    if (Done)
                        return;
                    steps.Pop();
                    (step as IDisposable)?.Dispose();
                    continue;
                }
                if (step.Current is IEnumerator nested)
                {
                    steps.Push(nested);
                    continue;
                }
                if (step.Current is Routine { Done: true })
                    continue;
                waitingFor = step.Current;
                return;
            }
        }
        catch (Exception error)
        {
            Log.Error(error, $"Routine of {owner.GetType().Name} on '{owner.Node.Path}'");
        }
        Stop();
    }
}

internal sealed class DelayedCall(Component owner, Action action, float delay, float every)
{
    private Wait pause = Wait.Seconds(delay);

    public Component Owner => owner;

    public Action Action => action;

    public bool Over { get; set; }

    public void Step()
    {
        if (Over || !pause.Over)
            return;
        if (every > 0)
            pause = Wait.Seconds(every);
        else
            Over = true;
        try
        {
            action();
        }
        catch (Exception error)
        {
            Log.Error(error, $"Delayed call of {owner.GetType().Name} on '{owner.Node.Path}'");
        }
    }
}
