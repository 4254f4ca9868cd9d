using Engine;

namespace Game223;

/// <summary>Plays a row of pictures once, spread over a number of frames, and stays on the last one.</summary>
public sealed class SingleIconAni : Component
{
    private int tick;
    private int shown;
    private Action? stopped;
    private bool closes;

    // set by the scene

    /// <summary>Shows the picture with this number.</summary>
    public Action<int> changeSprite { get; set; } = _ => { };

    public int spriteMaxCount { get; set; } = 10;

    public int totalFream { get; set; } = 20;

    public bool IsPlaying { get; private set; }

    /// <param name="close">Hides its node at the end.</param>
    public void PlayAnimation(Action? onStop = null, bool close = false) =>
        (tick, shown, stopped, closes, IsPlaying) = (0, -1, onStop, close, true);

    protected override void OnUpdate()
    {
        if (!IsPlaying)
            return;
        var picture = Math.Min(tick++ * spriteMaxCount / totalFream, spriteMaxCount - 1);
        if (picture != shown)
            changeSprite(shown = picture);
        if (picture == spriteMaxCount - 1)
            StopAnimation();
    }

    private void StopAnimation()
    {
        IsPlaying = false;
        stopped?.Invoke();
        if (closes)
            Node.Active = false;
    }
}
