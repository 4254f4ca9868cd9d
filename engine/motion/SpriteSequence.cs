namespace Engine;

/// <summary>Flips through pictures on the node's sprite. It runs while it is enabled.</summary>
public sealed class SpriteSequence : Component
{
    private float time;

    /// <summary>The sprites' names in their order; an empty one shows nothing.</summary>
    public IReadOnlyList<string> Names { get; set; } = [];

    public float FramesPerSecond { get; set; } = 30;

    public bool Loop { get; set; } = true;

    public bool IgnoreTimeScale { get; set; }

    /// <summary>Called after the last picture, when the sequence is already off; a loop never ends.</summary>
    public Signal Finished { get; } = new();

    /// <summary>Takes "stem" followed by each number from the first to the last, with at least so many digits.</summary>
    public void SetNames(string stem, int first, int last, int digits = 1) =>
        Names = [
            .. Enumerable
                .Range(first, Math.Max(0, last - first + 1))
                .Select(number => stem + number.ToString("D" + digits)),
        ];

    /// <summary>Starts from the first picture.</summary>
    public void Play()
    {
        Enabled = true;
        time = 0;
        Show(0);
    }

    protected override void OnEnabled() => Play();

    protected override void OnUpdate()
    {
        time += IgnoreTimeScale ? Time.UnscaledDelta : Time.Delta;
        // a frame's length adds up in binary fractions: a thousandth of a picture is never a frame
        var frame = (int)(time * FramesPerSecond + 0.001f);
        if (frame < Names.Count)
        {
            Show(frame);
            return;
        }
        if (Loop)
        {
            if (Names.Count == 0 || FramesPerSecond <= 0)
                return;
            time -= frame / Names.Count * (Names.Count / FramesPerSecond);
            Show(frame % Names.Count);
            return;
        }
        Enabled = false;
        Finished.Call();
    }

    private void Show(int frame)
    {
        if (frame < Names.Count && Node.Get<Sprite>() is { } sprite)
            sprite.SpriteName = Names[frame];
    }
}
