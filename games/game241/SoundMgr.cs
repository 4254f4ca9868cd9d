/*
 * Picks the music for each stage of play and remembers where a piece was broken off. Interrupt
 * notes the place of the current piece and plays another instead; Resume starts a piece from its
 * noted place. The hooks choose between these two, plain playing and a change of volume. The
 * places are kept in m_iBgmTimeSamples under the name of the piece.
 */
using Games.CoinBonus;

namespace Game241;

/// <summary>The shop's music goes on where it stopped, and steps back while toys are being won.</summary>
public sealed class SoundMgr : Games.CoinBonus.SoundMgr
{
    private const float QuietVolume = 0.7f;
    private const float FadeSeconds = 0.5f;

    /// <summary>Where each piece was left, in samples.</summary>
    private readonly Dictionary<string, int> m_iBgmTimeSamples = [];

    protected override string TallWildSound => "claw";

    public override void OnEnter(bool isPending) => PlaySound("welcome");

    public override void OnSpin(bool isAutoPlay)
    {
        StopAllSound();
        // With its place forgotten, the free-game music starts from the beginning the next time,
        // while the normal music keeps its place from spin to spin.
        m_iBgmTimeSamples.Remove(FreeGameMusic);
    }

    public override void OnReelsStart(EGameType type)
    {
        if (!IsPlayingMusic)
            Resume(MusicOf(type), isFading: false);
    }

    public override void OnWinsStart() => SetMusicVolume(QuietVolume);

    public override void OnWinsEnd() => SetMusicVolume(1);

    public override void OnFreeGamesStart() => Interrupt(NormalMusic, "free_in");

    public override void OnMoreFreeGames() => Interrupt(FreeGameMusic, "free_in", isFading: false);

    public override void OnMoreFreeGamesClosed() => Resume(FreeGameMusic, isFading: true);

    public override void OnBonusStart() => Interrupt(NormalMusic, "bonus_in");

    public override void OnFeatureButton(EGameType type) => PlayMusic(MusicOf(type));

    public override void OnFeatureEnd(bool isBonus) => PlayMusic(isBonus ? "bonus_out" : "free_out", isLooping: false);

    public override void OnRoundEnd(bool isAutoPlay)
    {
        if (isAutoPlay || !IsPlayingMusic)
            return;
        // The place has to be read before StopMusic. If another piece is playing, nothing is noted
        // and it is stopped all the same.
        LogTargetMusicTimeSamples(NormalMusic);
        StopMusic();
    }

    private static string MusicOf(EGameType type) =>
        type switch
        {
            EGameType.Bonus => BonusMusic,
            EGameType.FreeGame => FreeGameMusic,
            _ => NormalMusic,
        };

    private static void SetMusicVolume(float volume) =>
        AudioPlayer._instance?.SetMusicAudioSourceVolume(volume, fade: true, FadeSeconds);

    private void Interrupt(string music, string by, bool isFading = true)
    {
        // This must come first: once the other piece plays, music is no longer the current one and
        // its place would not be noted.
        LogTargetMusicTimeSamples(music);
        PlayMusic(by, isFading: isFading);
    }

    /// <summary>
    /// A piece without a noted place starts at sample 0.
    /// </summary>
    private void Resume(string music, bool isFading) =>
        PlayMusic(music, isFading: isFading, from: m_iBgmTimeSamples.GetValueOrDefault(music));

    /// <summary>Only a piece that is playing has a place to come back to.</summary>
    private void LogTargetMusicTimeSamples(string music)
    {
        if (AudioPlayer._instance is { } player && player.GetCurrentMusic == FindSound(music))
            m_iBgmTimeSamples[music] = player._iCurrentMusicTimeSamples;
    }
}
