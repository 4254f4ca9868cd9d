/*
 * Turns sound and music numbers into entries of the scene's arrays and hands them to the shared
 * AudioPlayer, which holds the playing state; while there is no player, requests do nothing.
 */
using Engine;

namespace Game.Tool;

/// <summary>A game's sounds and music by number. They end with the game.</summary>
public sealed class SoundMgr : Component
{
    // set by the scene

    public Sound?[] m_adcSound { get; set; } = [];

    public Sound?[] m_adcMusic { get; set; } = [];

    public bool IsPlayingMusic() => AudioPlayer._instance?._bIsMusicPlaying ?? false;

    /// <summary>
    /// Without a player the index is not even evaluated; with one, a number outside the array
    /// throws, while an empty slot is passed on as null.
    /// </summary>
    public void PlaySound(int iTargetSound, bool bNeedLoop = false) =>
        AudioPlayer._instance?.PlaySound(m_adcSound[iTargetSound], bNeedLoop);

    public void StopSound(int iTargetSound, bool bNeedStopOne = false) =>
        AudioPlayer._instance?.StopSound(m_adcSound[iTargetSound], bNeedStopOne);

    /// <param name="bKeepTimeSamples">Goes on where the music before stands.</param>
    public void PlayMusic(int iTargetMusic, bool bLoop = true, bool bNeedFade = false, bool bKeepTimeSamples = false) =>
        AudioPlayer._instance?.PlayMusic(m_adcMusic[iTargetMusic], bLoop, bNeedFade, bKeepTimeSamples);

    public void StopMusic(bool bNeedFade)
    {
        if (bNeedFade)
            AudioPlayer._instance?.FadeOutMusic();
        else
            AudioPlayer._instance?.StopMusic();
    }

    /// <summary>
    /// The player is reached through a static and not owned here, so the music is stopped
    /// explicitly, at once instead of fading.
    /// </summary>
    protected override void OnDestroyed()
    {
        AudioPlayer._instance?.ClearAudios();
        AudioPlayer._instance?.StopMusic();
    }
}
