/*
 * Chooses music and sounds for game 244 in answer to the shared game's calls. Music depends on the
 * kind of spin and on the feature being entered or left, and the sound of a line depends on its
 * icon.
 */
using Engine;

namespace Game244;

/// <summary>The band plays another tune at each spin, and one long medley in auto play.</summary>
public sealed class SoundMgr : Games.CoinBonus.SoundMgr
{
    /// <summary>
    /// These are icon numbers as PlayLineSound receives them; they have to match the order of the
    /// symbols.
    /// </summary>
    private const int OldMan = 0;
    private const int Drummer = 1;

    private static readonly string[] Tunes = ["music", "music_2", "music_3"];

    /// <summary>
    /// A spin by hand starts a random tune anew, even over one still playing. In auto play music is
    /// started only when none is running, so a tune, or the toast after a feature, plays on across
    /// spins.
    /// </summary>
    public override void OnSpin(bool isAutoPlay)
    {
        if (!isAutoPlay)
            PlayMusic(Maths.RandomOf(Tunes), isLooping: false, isFading: false);
        else if (!IsPlayingMusic)
            PlayMusic("music", isFading: false);
    }

    public override void PlayJpAniSound() => PlaySound("cheers");

    public override void PlayGoldGetSound() => PlaySound("win_medium");

    public override void PlayLineSound(int icon) =>
        PlaySound(
            icon switch
            {
                OldMan => "accordion",
                Drummer => "drum",
                _ => "line",
            }
        );

    public override void OnFreeGamesStart() => PlayMusic(FreeGameMusic);

    public override void OnBonusStart() => PlayMusic(BonusMusic);

    public override void OnCoinOpened() => PlaySound("tap");

    /// <summary>
    /// Free games and bonus end with the same tune, so the flag is not looked at.
    /// </summary>
    public override void OnFeatureEnd(bool isBonus) => PlayMusic("toast");
}
