using Engine;

namespace Games.CoinBonus;

/// <summary>
/// Knows what sounds at each moment of a round. What most of these games do stands here; the rest is the game's own.
/// </summary>
public abstract class SoundMgr : Component
{
    protected const string NormalMusic = "music";
    protected const string FreeGameMusic = "free";
    protected const string BonusMusic = "bonus";

    /// <summary>The game's sounds that may still be playing.</summary>
    private readonly HashSet<string> heard = [];

    /// <summary>Finds a piece of the game's bundle. Set by the scene.</summary>
    public Func<string, Sound?> FindSound { get; set; } = null!;

    /// <summary>A tall wild comes up.</summary>
    protected virtual string TallWildSound => "expand";

    protected static bool IsPlayingMusic => AudioPlayer._instance?._bIsMusicPlaying ?? false;

    /// <summary>The player sits down at the machine.</summary>
    /// <param name="isPending">A feature is to be played first.</param>
    public virtual void OnEnter(bool isPending) { }

    public virtual void OnSpin(bool isAutoPlay) { }

    public virtual void OnReelsStart(EGameType type) { }

    /// <summary>Also those that are not the game's.</summary>
    public static void StopLoopSound() => AudioPlayer._instance?.StopAllLoopSound();

    /// <param name="coin">How many reels have landed coins before; -1 for one that brings none.</param>
    public void PlayStopReelSound(int coin) => PlaySound(coin < 0 ? "reel_stop" : $"scatter_{coin + 1}");

    /// <summary>Symbols celebrate their lines.</summary>
    /// <param name="isStacked">Tall wilds are among them.</param>
    public void PlayAniSound(bool isStacked)
    {
        PlaySound("line");
        if (isStacked)
            PlaySound(TallWildSound);
    }

    public virtual void PlayJpAniSound() => PlaySound("jackpot");

    /// <summary>The win begins to count up.</summary>
    public virtual void PlayGoldGetSound() { }

    /// <summary>Between spins a single line is shown.</summary>
    /// <param name="icon">What it pays for.</param>
    public virtual void PlayLineSound(int icon) => PlaySound("line");

    /// <summary>A win begins to be shown.</summary>
    public virtual void OnWinsStart() { }

    /// <summary>All wins of a round have been shown.</summary>
    public virtual void OnWinsEnd() { }

    public abstract void OnFreeGamesStart();

    public virtual void OnMoreFreeGames() { }

    public virtual void OnMoreFreeGamesClosed() { }

    public abstract void OnBonusStart();

    /// <summary>The player starts the feature.</summary>
    public virtual void OnFeatureButton(EGameType type) { }

    public void OnNewCoins() => PlaySound("reveal");

    public void OnBonusSpinsOver() => PlaySound("bonus_end");

    public virtual void OnCoinOpened() => PlaySound("collect");

    /// <summary>The player reads what a feature has brought.</summary>
    public abstract void OnFeatureEnd(bool isBonus);

    /// <summary>He has read it.</summary>
    public virtual void OnFeatureOver() => StopMusic();

    public virtual void OnRoundEnd(bool isAutoPlay)
    {
        if (!isAutoPlay)
            StopMusic();
    }

    protected void PlaySound(string name)
    {
        heard.Add(name);
        AudioPlayer._instance?.PlaySound(FindSound(name));
    }

    /// <summary>Those of the game; the panel's own go on.</summary>
    protected void StopAllSound()
    {
        foreach (var name in heard)
            AudioPlayer._instance?.StopSound(FindSound(name), _bStopOnlyOne: false);
        heard.Clear();
    }

    protected void PlayMusic(string name, bool isLooping = true, bool isFading = true, int from = 0) =>
        AudioPlayer._instance?.PlayMusic(FindSound(name), isLooping, isFading, _iTimeSample: from);

    protected static void StopMusic() => AudioPlayer._instance?.FadeOutMusic();

    /// <summary>The music ends with the game.</summary>
    protected override void OnDestroyed()
    {
        AudioPlayer._instance?.ClearAudios();
        AudioPlayer._instance?.StopMusic();
    }
}
