namespace Engine;

/// <summary>
/// Is in one state at a time and plays its clip. Triggers and switches set from outside lead from state to state at the
/// next frame. Each time its node is shown it begins anew.
/// </summary>
public sealed class Animator : Component
{
    private readonly HashSet<string> triggers = [];
    private readonly HashSet<string> switches = [];
    private AnimatorController? controller;
    private ClipRun? run;

    /// <summary>Another one begins in its first state.</summary>
    public AnimatorController? Controller
    {
        get => controller;
        set
        {
            controller = value;
            if (Running)
                Begin();
        }
    }

    public string CurrentState { get; private set; } = "";

    public float Speed { get; set; } = 1;

    public bool IgnoreTimeScale { get; set; }

    /// <summary>The clip of the state has reached its end.</summary>
    public bool IsOver => run is null or { Over: true };

    public Signal<string> StateEntered { get; } = new();

    public Signal<string> StateExited { get; } = new();

    /// <summary>Hears the texts that lie in the clips.</summary>
    public Signal<string> AniEvent { get; } = new();

    /// <summary>Stays set until a way uses it or it is taken back.</summary>
    public void SetTrigger(string name)
    {
        Check(name);
        triggers.Add(name);
    }

    public void ResetTrigger(string name) => triggers.Remove(name);

    public void SetBool(string name, bool value)
    {
        Check(name);
        if (value)
            switches.Add(name);
        else
            switches.Remove(name);
    }

    /// <summary>Enters a state at once, from its beginning.</summary>
    public void Play(string state)
    {
        if (controller?.Has(state) != true)
        {
            Log.Missing($"The animator of '{Node.Path}' has no state '{state}'");
            return;
        }
        if (run != null)
            run.Stopped = true;
        var left = CurrentState;
        CurrentState = state;
        run = controller.ClipOf(state) is { } clip ? new ClipRun(clip, Node, AniEvent) : null;
        if (left.Length > 0)
            StateExited.Call(left);
        StateEntered.Call(state);
    }

    protected override void OnEnabled() => Begin();

    protected override void OnDisabled()
    {
        triggers.Clear();
        switches.Clear();
        if (run != null)
            run.Stopped = true;
        (run, CurrentState) = (null, "");
    }

    protected override void OnUpdate()
    {
        if (controller?.Next(CurrentState, IsOver, triggers, switches) is { } next)
            Play(next);
        else
            run?.Advance((IgnoreTimeScale ? Time.UnscaledDelta : Time.Delta) * Speed);
    }

    private void Begin()
    {
        if (controller is { First.Length: > 0 })
            Play(controller.First);
    }

    private void Check(string name)
    {
        if (controller?.Knows(name) == false)
            Log.Missing($"Nothing in the animator of '{Node.Path}' waits for '{name}'");
    }
}
