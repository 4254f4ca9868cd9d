using Engine;
using Public;

namespace Lobby;

/// <summary>One half of an event's collector, with the progress towards the next reward.</summary>
public class ActivitySubCollector : Component
{
    // set by the collector's scene

    /// <summary>Slides the half in and out.</summary>
    public TweenPosition tweenPosition { get; set; } = null!;

    /// <summary>Of its emblem: 1 for the big half.</summary>
    public float Scale { get; set; } = 1;

    public ProgressAnimation progressBar { get; set; } = null!;

    /// <summary>Looked up when the bar is full: on a first start they come late.</summary>
    public IEnumerable<Sound> fullSounds { get; set; } = [];

    public bool isShowing { get; set; }

    public float progress { get; set; }

    public void Toggle()
    {
        isShowing = !isShowing;
        tweenPosition.Play(isShowing);
    }

    public virtual void OnBarFull()
    {
        foreach (var sound in fullSounds)
            AudioPlayer._instance?.PlaySound(sound);
    }
}
