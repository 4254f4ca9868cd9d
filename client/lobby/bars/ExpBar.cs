using Engine;
using Public;

namespace Lobby;

/// <summary>The bar that fills on the way to the next level, with a star at its end and a burst of light when it is full.</summary>
public sealed class ExpBar : ProgressAnimation
{
    private const string normalExpTitleSpriteName = "level_xp";
    private const string doubleExpTitleSpriteName = "level_2xp";
    private const string normalExpSpriteName = "level";
    private const string doubleExpSpriteName = "level_2";

    /// <summary>The burst is seen before the bar begins the new level.</summary>
    private const float BurstSeconds = 0.8f;

    private bool isFull;

    /// <summary>The new level was greeted before the bar had got there.</summary>
    private bool isGreeted;

    // set by the bar's scene

    public Sprite expTitle { get; set; } = null!;

    public Node starEffect { get; set; } = null!;

    public Particles levelUpEffect { get; set; } = null!;

    /// <summary>Where the star stands when the bar is full.</summary>
    public float starEffectEndX { get; set; } = 75;

    public void SetIsDoubleExp(bool on)
    {
        expTitle.SpriteName = on ? doubleExpTitleSpriteName : normalExpTitleSpriteName;
        SetBarSprite(on ? doubleExpSpriteName : normalExpSpriteName);
    }

    /// <param name="progress">Beyond 1 the bar stops when it is full, and waits for the new level's greeting.</param>
    public void Run(float progress)
    {
        (isFull, isGreeted) = (false, false);
        StartProgressAnimationWithPauseOnFull(progress);
    }

    /// <summary>The new level has been greeted.</summary>
    public void GoOn()
    {
        isGreeted = true;
        if (isFull)
            BeginNewLevel();
    }

    public void UpdateStarPosition() =>
        starEffect.LocalPosition = new(starEffectEndX - (1 - currentProgress) * bar.Width, 0, 0);

    public override void OnFull()
    {
        base.OnFull();
        levelUpEffect.Play();
        isFull = true;
        if (isGreeted)
            Later(BurstSeconds, BeginNewLevel);
    }

    protected override void OnCreated()
    {
        base.OnCreated();
        levelUpEffect.Stop();
        UpdateStarPosition();
    }

    protected override void OnUpdate()
    {
        base.OnUpdate();
        UpdateStarPosition();
    }

    private void BeginNewLevel()
    {
        if (!isFull)
            return;
        isFull = false;
        ContinueAnimation();
    }
}
