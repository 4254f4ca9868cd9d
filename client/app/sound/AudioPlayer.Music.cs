/*
 * Plays music on one source and hands it to a second one to fade out, so that old and new can
 * overlap. PlayMusic starts or replaces the music, and the pause, loop and volume methods act on
 * the current source. Speech has a source of its own, made when first needed. The music channels
 * are created in OnCreated, so nothing here may be called before that.
 */
using Engine;

/// <summary>The music and the voice.</summary>
public sealed partial class AudioPlayer
{
    private CanFadeAudio m_CurrentMusic = null!;
    private CanFadeAudio m_FadeOutMusic = null!;
    private CanFadeAudio m_FadeOutSound = null!;
    private SoundSource? m_audioVoice;

    public Sound? GetCurrentMusic => m_CurrentMusic.audioSource.Clip;

    public bool _bIsMusicPlaying => m_CurrentMusic.audioSource.IsPlaying;

    public int _iCurrentMusicTimeSamples => m_CurrentMusic.audioSource.SamplePosition;

    public bool _bIsVoicePlaying => m_audioVoice?.IsPlaying ?? false;

    /// <summary>
    /// ClearAudios stops these and empties their clips; the voice is not among them.
    /// </summary>
    private SoundSource[] Channels =>
        [m_CurrentMusic.audioSource, m_FadeOutMusic.audioSource, m_FadeOutSound.audioSource];

    /// <param name="_bKeepTimeSamples">Begins where the music stands that is faded out for it.</param>
    /// <param name="_bStartFromLastPauseTime">Begins where the music channel was paused.</param>
    /// <param name="_iTimeSample">Where to begin otherwise, in samples.</param>
    public void PlayMusic(
        Sound? clip,
        bool _bLoop = true,
        bool _bFade = false,
        bool _bKeepTimeSamples = false,
        bool _bStartFromLastPauseTime = false,
        float _fFadeInTime = 1,
        float _fFadeOutTime = 1,
        float _fVolume = 1,
        int _iTimeSample = 0
    )
    {
        if (clip == null)
        {
            Log.Error("播放音樂失敗，傳入AudioClip不可以為null");
            return;
        }
        var music = m_CurrentMusic.audioSource;
        if (_bFade)
        {
            // The old music must be handed over before the source gets its new clip below. If none
            // is playing, the new music still fades in from 0.
            FadeOutMusic(_fFadeOutTime);
            m_CurrentMusic.Fade(0, _fVolume, _fFadeInTime);
        }
        else
            m_CurrentMusic.SetVolume(_fVolume);
        music.Loop = _bLoop;
        music.Clip = clip;
        // Read before Stop and set after it, so that stopping cannot lose the place. Keeping the
        // old place wins over the pause, and the pause over _iTimeSample. The old place comes from
        // the fade-out channel, which is filled by the fade above.
        var position =
            _bKeepTimeSamples ? m_FadeOutMusic.audioSource.SamplePosition
            : _bStartFromLastPauseTime ? music.SamplePosition
            : _iTimeSample;
        music.Stop();
        music.SamplePosition = position;
        LogNormal($"{(_bKeepTimeSamples ? "從相同進度" : "")}{(_bFade ? "淡進音樂" : "播放音樂")}{clip.Name}");
        music.Play();
    }

    public void FadeOutMusic(float seconds = 1)
    {
        if (_bIsMusicPlaying)
            m_FadeOutMusic.TakeOver(m_CurrentMusic.audioSource, seconds);
    }

    public void StopMusic()
    {
        LogNormal("停止音樂");
        // Both sources have to stop, or music that is still fading out would be heard on.
        m_CurrentMusic.audioSource.Stop();
        m_FadeOutMusic.audioSource.Stop();
    }

    public void PauseMusic() => PauseAudioSource(m_CurrentMusic.audioSource);

    public void UnPauseMusic() => m_CurrentMusic.audioSource.Resume();

    public void SetMusicLoop(bool loop) => m_CurrentMusic.audioSource.Loop = loop;

    public void SetMusicAudioSourceVolume(float volume, bool fade = false, float seconds = 1)
    {
        // Fades from the present volume, not from 0 as PlayMusic does.
        if (fade)
            m_CurrentMusic.Fade(m_CurrentMusic.audioSource.Volume, volume, seconds);
        else
            m_CurrentMusic.SetVolume(volume);
    }

    /// <summary>Speech, to which the music gives way.</summary>
    public void PlayVoice(Sound? clip)
    {
        if (clip == null)
        {
            Log.Error("播放語音失敗，傳入AudioClip不可以為null");
            return;
        }
        // Later calls use the same source again, so a new clip takes the place of the one being
        // spoken. The music's own volume is not touched here.
        m_audioVoice ??= Node.AddNode("Voice").Add<SoundSource>(source => source.Group = MixerGroup.Voice);
        m_audioVoice.Clip = clip;
        LogNormal($"播放語音{clip.Name}，降低音樂音量");
        m_audioVoice.Play();
    }

    public void StopVoice()
    {
        LogNormal("停止語音");
        m_audioVoice?.Stop();
    }
}
