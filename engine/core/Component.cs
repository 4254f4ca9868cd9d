using System.Collections;
using System.Collections.Concurrent;
using System.Reflection;

namespace Engine;

/// <summary>
/// Behaviour on a node. Its steps come in this order: <see cref="OnCreated"/> once, when the node is first live and
/// active; <see cref="OnEnabled"/>; <see cref="OnStart"/> once, before its first frame; then <see cref="OnUpdate"/>
/// and <see cref="OnLateUpdate"/> each frame. A step that throws is logged and the frame goes on.
/// </summary>
public abstract class Component
{
    private bool enabled = true;
    private bool created;
    private bool running;
    private List<Routine>? routines;

    public Node Node { get; private set; } = null!;

    public bool Alive { get; private set; } = true;

    /// <summary>Switches the component's frames off and on; its routines and delayed calls go on.</summary>
    public bool Enabled
    {
        get => enabled;
        set
        {
            if (enabled == value)
                return;
            enabled = value;
            Refresh();
        }
    }

    /// <summary>Enabled, on an active node of the running scene.</summary>
    public bool Running => running;

    internal bool Started { get; set; }

    internal Steps Has { get; private set; }

    /// <summary>The frame lists of the stage that hold this component.</summary>
    internal Steps Listed { get; set; }

    protected virtual void OnCreated() { }

    protected virtual void OnEnabled() { }

    protected virtual void OnStart() { }

    protected virtual void OnUpdate() { }

    protected virtual void OnLateUpdate() { }

    /// <summary>The device suspends the program (true) or wakes it; a window that only loses focus is no pause.</summary>
    protected virtual void OnPause(bool paused) { }

    protected virtual void OnFocus(bool focused) { }

    protected virtual void OnDisabled() { }

    protected virtual void OnDestroyed() { }

    /// <summary>
    /// Starts a routine; its first step runs inside this call. It may yield null (next frame), a <see cref="Wait"/>,
    /// another <see cref="Routine"/> or a nested enumerator, and ends with its node: hiding the node stops it.
    /// </summary>
    public Routine Run(IEnumerator steps)
    {
        var routine = new Routine(this, steps);
        if (!Alive || !Node.ActiveInTree)
        {
            routine.Stop();
            return routine;
        }
        (routines ??= []).Add(routine);
        Stage.Add(routine);
        routine.Step();
        return routine;
    }

    public void StopRoutines()
    {
        if (routines == null)
            return;
        foreach (var routine in routines.ToArray())
            routine.Stop();
    }

    /// <summary>Calls <paramref name="action"/> after a delay in scaled seconds, and again every <paramref name="every"/> seconds if given.</summary>
    public void Later(float delay, Action action, float every = 0)
    {
        // an answer from outside may come after the end
        if (Alive)
            Stage.Add(new DelayedCall(this, action, delay, every));
    }

    /// <summary>Takes back the delayed calls of this action, or all of this component's.</summary>
    public void CancelLater(Action? action = null) => Stage.CancelCalls(this, action);

    public bool IsDue(Action action) => Stage.HasCall(this, action);

    /// <summary>Removes this component alone.</summary>
    public void Destroy()
    {
        if (!Alive)
            return;
        Enabled = false;
        Perish();
        Node.Forget(this);
    }

    internal void Join(Node node)
    {
        Node = node;
        Has = StepsOf.Type(GetType());
    }

    internal void Create()
    {
        if (created || !Alive || !Node.ActiveInTree)
            return;
        created = true;
        Contain(static self => self.OnCreated());
    }

    internal void Refresh()
    {
        if (Alive && Node.ActiveInTree)
            Create();
        var run = Alive && enabled && Node.ActiveInTree;
        if (!Node.ActiveInTree)
            StopRoutines();
        if (run == running)
            return;
        running = run;
        Stage.TreeChanged();
        if (run)
        {
            Stage.Enlist(this);
            Contain(static self => self.OnEnabled());
        }
        else
        {
            Contain(static self => self.OnDisabled());
        }
    }

    internal void Perish()
    {
        if (!Alive)
            return;
        Alive = false;
        StopRoutines();
        Stage.CancelCalls(this, null);
        Refresh();
        if (created)
            Contain(static self => self.OnDestroyed());
    }

    internal void Ended(Routine routine) => routines?.Remove(routine);

    internal void Start()
    {
        Started = true;
        Contain(static self => self.OnStart());
    }

    internal void Update() => OnUpdate();

    internal void LateUpdate() => OnLateUpdate();

    internal void Pause(bool paused) => OnPause(paused);

    internal void Focus(bool focused) => OnFocus(focused);

    /// <summary>Takes a step; one that throws is logged.</summary>
    internal void Contain(Action<Component> step)
    {
        try
        {
            step(this);
        }
        catch (Exception error)
        {
            Log.Error(error, $"{GetType().Name} on '{Node.Path}'");
        }
    }
}

/// <summary>Which frame steps a component type really has, so that thousands of plain widgets cost no calls.</summary>
[Flags]
internal enum Steps
{
    None = 0,
    Update = 1,
    Late = 2,
    Notices = 4,
}

internal static class StepsOf
{
    private static readonly ConcurrentDictionary<Type, Steps> Known = [];

    public static Steps Type(Type type) =>
        Known.GetOrAdd(
            type,
            static t =>
                (Overrides(t, "OnUpdate") ? Steps.Update : 0)
                | (Overrides(t, "OnLateUpdate") ? Steps.Late : 0)
                | (Overrides(t, "OnPause") || Overrides(t, "OnFocus") ? Steps.Notices : 0)
        );

    private static bool Overrides(Type type, string step) =>
        type.GetMethod(step, BindingFlags.Instance | BindingFlags.NonPublic)!.DeclaringType != typeof(Component);
}
