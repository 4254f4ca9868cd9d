namespace Engine;

/// <summary>Plays clips by name, one at a time.</summary>
public sealed class ClipPlayer : Component
{
    private readonly Dictionary<string, Clip> clips = [];
    private ClipRun? run;

    /// <summary>What <see cref="Play()"/> plays; the first clip that is added, unless set.</summary>
    public Clip? Clip { get; set; }

    /// <summary>Plays <see cref="Clip"/> each time the component is switched on.</summary>
    public bool PlayWhenEnabled { get; set; }

    public float Speed { get; set; } = 1;

    public bool IgnoreTimeScale { get; set; }

    public bool IsPlaying => run != null;

    /// <summary>Called when a clip reaches its end; not when it is stopped or another takes its place.</summary>
    public Signal Finished { get; } = new();

    /// <summary>Hears the texts that lie in the clips.</summary>
    public Signal<string> AniEvent { get; } = new();

    public ClipPlayer Add(Clip clip)
    {
        clips[clip.Name] = clip;
        Clip ??= clip;
        return this;
    }

    public void Play()
    {
        if (Clip != null)
            Play(Clip);
    }

    public void Play(string name)
    {
        if (clips.TryGetValue(name, out var clip))
            Play(clip);
        else
            Log.Missing($"'{Node.Path}' has no clip '{name}'");
    }

    /// <summary>Starts the clip from its beginning, whose values are set at once.</summary>
    public void Play(Clip clip)
    {
        Stop();
        run = new ClipRun(clip, Node, AniEvent);
    }

    /// <summary>Ends the clip; everything stays where it is.</summary>
    public void Stop()
    {
        if (run != null)
            run.Stopped = true;
        run = null;
    }

    protected override void OnEnabled()
    {
        if (PlayWhenEnabled)
            Play();
    }

    protected override void OnUpdate()
    {
        if (run is not { } current)
            return;
        current.Advance((IgnoreTimeScale ? Time.UnscaledDelta : Time.Delta) * Speed);
        if (!current.Over || run != current)
            return;
        run = null;
        Finished.Call();
    }
}
