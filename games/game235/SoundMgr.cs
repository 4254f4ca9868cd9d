/*
 * Chooses the sounds and music for the game's events; a bonus first silences the music for its
 * intro, and the feature's own music starts from OnFeatureButton.
 */
using Games.CoinBonus;

namespace Game235;

/// <summary>By hand the band only plays while the reels run; the rest belongs to the fireworks.</summary>
public sealed class SoundMgr : Games.CoinBonus.SoundMgr
{
    protected override string TallWildSound => "firework";

    public override void OnSpin(bool isAutoPlay)
    {
        // A spin by hand restarts the music each time and plays it through once. In auto play it
        // loops, so it is started only when nothing is playing.
        if (!isAutoPlay || !IsPlayingMusic)
            PlayMusic(NormalMusic, isLooping: isAutoPlay, isFading: false);
    }

    public override void PlayJpAniSound() => PlaySound("firecrackers");

    public override void OnFreeGamesStart() => PlaySound("free_intro");

    public override void OnMoreFreeGames() => PlaySound("free_intro");

    public override void OnBonusStart()
    {
        StopMusic();
        PlaySound("bonus_intro");
    }

    public override void OnFeatureButton(EGameType type) =>
        PlayMusic(type == EGameType.Bonus ? BonusMusic : FreeGameMusic);

    public override void OnCoinOpened() => PlaySound("shooting_star");

    public override void OnFeatureEnd(bool isBonus)
    {
        StopMusic();
        PlaySound("win_large");
    }
}
