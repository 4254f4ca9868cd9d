namespace Engine;

/// <summary>
/// What an <see cref="Animator"/> can do: its states, each with a clip, and the ways between them. It holds no running
/// state, so any number of animators share one.
/// </summary>
/// <example>
/// <code>
/// new AnimatorController()
///     .State("hidden")
///     .State("open", opening, trigger: "open", then: "waiting")
///     .State("waiting", breathing)
///     .State("closing", fading, trigger: "close", then: "hidden");
/// </code>
/// </example>
public sealed class AnimatorController
{
    private readonly Dictionary<string, Clip?> states = [];
    private readonly List<Way> ways = [];

    /// <summary>Where an animator begins: the state that was added first.</summary>
    public string First { get; private set; } = "";

    public IReadOnlyCollection<string> States => states.Keys;

    /// <param name="trigger">Leads here from every state.</param>
    /// <param name="then">The state that follows when the clip is over.</param>
    public AnimatorController State(string name, Clip? clip = null, string? trigger = null, string? then = null)
    {
        if (states.Count == 0)
            First = name;
        states[name] = clip;
        if (trigger != null)
            On(trigger, null, name);
        if (then != null)
            ways.Add(new Way(name, then, null, true, true));
        return this;
    }

    /// <summary>Leads to a state when the trigger is set.</summary>
    /// <param name="from">The only state to leave this way; none for every state.</param>
    /// <param name="atEnd">Waits for the end of the clip that plays.</param>
    public AnimatorController On(string trigger, string? from, string to, bool atEnd = false)
    {
        ways.Add(new Way(from, to, trigger, true, atEnd));
        return this;
    }

    /// <summary>Leads to a state for as long as a switch stands on or off; see <see cref="Animator.SetBool"/>.</summary>
    public AnimatorController When(string name, bool value, string? from, string to, bool atEnd = false)
    {
        ways.Add(new Way(from, to, name, value, atEnd) { IsSwitch = true });
        return this;
    }

    internal Clip? ClipOf(string state) => states.GetValueOrDefault(state);

    internal bool Has(string state) => states.ContainsKey(state);

    internal bool Knows(string parameter) => ways.Exists(way => way.Parameter == parameter);

    /// <summary>The first way that is open; the triggers that it takes are used up.</summary>
    internal string? Next(string state, bool over, HashSet<string> set, HashSet<string> switchedOn)
    {
        foreach (var way in ways)
        {
            if ((way.From != null && way.From != state) || (way.AtEnd && !over))
                continue;
            if (way.IsSwitch)
            {
                // a switch that stays on must not start its own state over and over
                if (way.To != state && switchedOn.Contains(way.Parameter!) == way.Value)
                    return way.To;
            }
            else if (way.Parameter == null || set.Remove(way.Parameter))
            {
                return way.To;
            }
        }
        return null;
    }

    private readonly record struct Way(string? From, string To, string? Parameter, bool Value, bool AtEnd)
    {
        public bool IsSwitch { get; init; }
    }
}
