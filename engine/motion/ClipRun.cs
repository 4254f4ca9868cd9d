namespace Engine;

/// <summary>One playing of a clip on a node: where it stands, and the nodes that it moves.</summary>
internal sealed class ClipRun
{
    private readonly Clip clip;
    private readonly Node root;
    private readonly Signal<string> heard;
    private readonly Node?[] targets;
    private float time;
    private int nextEvent;

    public ClipRun(Clip clip, Node root, Signal<string> heard)
    {
        this.clip = clip;
        this.root = root;
        this.heard = heard;
        targets = new Node?[clip.Tracks.Count];
        for (var i = 0; i < targets.Length; i++)
        {
            var path = clip.Tracks[i].Path;
            targets[i] = path.Length == 0 ? root : root.Find(path);
            if (targets[i] == null)
                Log.Missing($"The clip '{clip.Name}' moves '{path}', which '{root.Path}' doesn't have");
        }
        Show();
    }

    /// <summary>Has reached its end; never true for a loop.</summary>
    public bool Over { get; private set; }

    /// <summary>Ended from outside; a call on the way may do so, and then no other follows.</summary>
    public bool Stopped { get; set; }

    public void Advance(float seconds)
    {
        if (Over)
            return;
        time += seconds;
        Call();
        // a loop without length would never get on
        while (time >= clip.Duration && clip is { Loop: true, Duration: > 0 } && !Stopped)
        {
            time -= clip.Duration;
            nextEvent = 0;
            Call();
        }
        if (Stopped)
            return;
        if (time >= clip.Duration && !clip.Loop)
            (time, Over) = (clip.Duration, true);
        Show();
    }

    private void Call()
    {
        while (!Stopped && nextEvent < clip.Events.Count && clip.Events[nextEvent].Time <= time)
        {
            var happening = clip.Events[nextEvent++];
            try
            {
                happening.Call?.Invoke(root);
            }
            catch (Exception error)
            {
                Log.Error(error, $"Clip '{clip.Name}' on '{root.Path}'");
            }
            if (happening.Text is { } text)
                heard.Call(text);
        }
    }

    private void Show()
    {
        for (var i = 0; i < targets.Length; i++)
            if (targets[i] is { Alive: true } target)
                clip.Tracks[i].Set(target, clip.Tracks[i].Curve.At(time));
    }
}
