namespace Engine;

/// <summary>
/// Runs everything, one fixed step at a time: new scene; input and sound; first frames; frames; routines, delayed
/// calls and tweens; late frames; destruction. Drawing follows from outside, then <see cref="EndFrame"/>.
/// </summary>
public static class Stage
{
    private static readonly List<Component> Starting = [];
    private static readonly List<Component> Updating = [];
    private static readonly List<Component> Late = [];
    private static readonly List<Component> Listening = [];
    private static readonly List<Routine> Routines = [];
    private static readonly List<DelayedCall> Calls = [];
    private static readonly List<Tween> Tweens = [];
    private static readonly List<Node> Doomed = [];
    private static readonly HashSet<Node> Roots = [];

    /// <summary>The clock that everything on the stage reads.</summary>
    public static IClock Clock { get; private set; } = new SystemClock();

    /// <summary>What hangs here outlives scenes.</summary>
    public static Node Persistent { get; private set; } = new();

    /// <summary>Counts every change of the tree: who is drawn and in which order is worked out again only then.</summary>
    public static int TreeVersion { get; private set; }

    /// <summary>Comes before the components' frames; input and sound hook in here.</summary>
    public static Signal BeforeFrame { get; } = new();

    /// <summary>The roots in drawing order: the scene, then what persists.</summary>
    public static IEnumerable<Node> DrawnRoots => [Scenes.Current, Persistent];

    /// <summary>Empties the stage and starts over; tests begin here.</summary>
    public static void Begin(IClock? clock = null)
    {
        foreach (var root in Roots.ToArray())
            DropRoot(root);
        Starting.Clear();
        Updating.Clear();
        Late.Clear();
        Listening.Clear();
        Routines.Clear();
        Calls.Clear();
        Tweens.Clear();
        Doomed.Clear();
        Clock = clock ?? new SystemClock();
        Time.Begin();
        Input.Begin();
        Persistent = NewRoot("Persistent");
        Scenes.Begin();
    }

    public static void Step()
    {
        Time.Advance();
        Scenes.Enter();
        BeforeFrame.Call();
        // a component that another one's first frame creates has its own first frame now too
        for (var i = 0; i < Starting.Count; i++)
            if (Starting[i] is { Running: true, Started: false } fresh)
                fresh.Start();
        Starting.Clear();
        Sweep(Updating, Steps.Update, static component => component.Update());
        for (var i = 0; i < Routines.Count; i++)
            if (!Routines[i].AtFrameEnd)
                Routines[i].Step();
        Routines.RemoveAll(static routine => routine.Done);
        for (var i = 0; i < Calls.Count; i++)
            if (Calls[i].Owner.Node.ActiveInTree)
                Calls[i].Step();
        Calls.RemoveAll(static call => call.Over);
        for (var i = 0; i < Tweens.Count; i++)
            Tweens[i].Step();
        Tweens.RemoveAll(static tween => tween.Done);
        Sweep(Late, Steps.Late, static component => component.LateUpdate());
        Scenes.Settle();
        for (var i = 0; i < Doomed.Count; i++)
            Doomed[i].DestroyNow();
        Doomed.Clear();
    }

    /// <summary>After the frame was drawn: resumes the routines that wait for it.</summary>
    public static void EndFrame()
    {
        for (var i = 0; i < Routines.Count; i++)
            if (Routines[i].AtFrameEnd)
                Routines[i].Step();
    }

    public static void SetPaused(bool paused) => Tell(component => component.Pause(paused));

    public static void SetFocused(bool focused) => Tell(component => component.Focus(focused));

    internal static Node NewRoot(string name)
    {
        var root = new Node(name);
        AddRoot(root);
        return root;
    }

    internal static void AddRoot(Node root)
    {
        Roots.Add(root);
        root.MakeRoot();
    }

    internal static void DropRoot(Node root)
    {
        root.DestroyNow();
        Roots.Remove(root);
    }

    internal static bool IsRoot(Node node) => Roots.Contains(node);

    internal static void TreeChanged() => TreeVersion++;

    internal static void Enlist(Component component)
    {
        if (!component.Started)
            Starting.Add(component);
        Join(Updating, component, Steps.Update);
        Join(Late, component, Steps.Late);
        Join(Listening, component, Steps.Notices);
    }

    internal static void Add(Routine routine) => Routines.Add(routine);

    internal static void Add(DelayedCall call) => Calls.Add(call);

    internal static void Add(Tween tween) => Tweens.Add(tween);

    internal static void Doom(Node node) => Doomed.Add(node);

    internal static void CancelCalls(Component owner, Action? action)
    {
        foreach (var call in Calls)
            if (call.Owner == owner && (action == null || call.Action.Equals(action)))
                call.Over = true;
    }

    internal static bool HasCall(Component owner, Action action) =>
        Calls.Exists(call => !call.Over && call.Owner == owner && call.Action.Equals(action));

    private static void Join(List<Component> list, Component component, Steps step)
    {
        if (!component.Has.HasFlag(step) || component.Listed.HasFlag(step))
            return;
        component.Listed |= step;
        list.Add(component);
    }

    private static void Sweep(List<Component> list, Steps kind, Action<Component> step)
    {
        var count = list.Count;
        for (var i = 0; i < count; i++)
        {
            var component = list[i];
            if (component.Running && component.Started)
                component.Contain(step);
        }
        Tidy(list, kind);
    }

    private static void Tidy(List<Component> list, Steps kind)
    {
        var kept = 0;
        for (var i = 0; i < list.Count; i++)
        {
            if (list[i].Running)
                list[kept++] = list[i];
            else
                list[i].Listed &= ~kind;
        }
        list.RemoveRange(kept, list.Count - kept);
    }

    private static void Tell(Action<Component> notice)
    {
        foreach (var component in Listening.ToArray())
            if (component.Running)
                component.Contain(notice);
        Tidy(Listening, Steps.Notices);
    }
}
