using Engine;

/// <summary>
/// Plays the sounds of hall and games: effects on a fixed number of sources, a game's music with fades, and one voice. The
/// music of pages (<see cref="PageMusic"/>) and of the hall (<see cref="BackgroundMusicPlayer"/>) is not its own.
/// This part plays the effects.
/// </summary>
public sealed partial class AudioPlayer : Component
{
    /// <summary>Heard hundreds of times in an evening: each time a little higher or lower than the last.</summary>
    private static readonly HashSet<string> Varied = ["reel_stop", "coin", "deal", "card_flip", "chip", "click"];

    /// <summary>A count climbs from the home note to its fourth, fifth and octave, which fit every key.</summary>
    private static readonly float[] Climb = [1, 4 / 3f, 3 / 2f, 2];

    /// <summary>Those that have begun to play in this frame, except loops and delayed sounds.</summary>
    private readonly HashSet<SoundSource> begun = [];

    private long frame;
    private AudioSourceManager m_AudioSourceManager = null!;

    /// <summary>The one effect that goes on when a screen clears the sounds.</summary>
    private SoundSource? m_audioDoNotClearWhilePlayingSound;

    public static AudioPlayer? _instance { get; private set; }

    /// <summary>Writes down every sound.</summary>
    public bool m_bDebug { get; set; }

    /// <summary>
    /// What many things ask for in the same frame, such as the stop of all reels, is heard once: it would only be louder.
    /// </summary>
    /// <param name="_bDoNotClearWhilePlaying">Goes on when a screen clears the sounds.</param>
    /// <param name="_bDuckOtherSound">The others grow quiet meanwhile.</param>
    /// <param name="_fDelay">Seconds.</param>
    public void PlaySound(
        Sound? clip,
        bool _bLoop = false,
        bool _bDoNotClearWhilePlaying = false,
        bool _bDuckOtherSound = false,
        float _fDelay = 0,
        float _fVolume = 1
    )
    {
        if (clip == null)
        {
            Log.Error("播放音效失敗，傳入AudioClip不可以為null");
            return;
        }
        if (frame != Time.Frame)
            begun.Clear();
        frame = Time.Frame;
        var isPlain = !_bLoop && _fDelay <= 0;
        if (isPlain && Playing(clip).Any(begun.Contains))
            return;
        if (m_AudioSourceManager.TryGetAudioSource() is not { } source)
            return;
        if (isPlain)
            begun.Add(source);
        else
            begun.Remove(source);
        if (_bDoNotClearWhilePlaying)
            m_audioDoNotClearWhilePlayingSound = source;
        else if (source == m_audioDoNotClearWhilePlayingSound)
            m_audioDoNotClearWhilePlayingSound = null;
        source.Clip = clip;
        source.Loop = _bLoop;
        source.Volume = _fVolume;
        source.IsHeld = false;
        source.Pitch = Varied.Contains(clip.Name) ? 0.96f + 0.08f * Random.Shared.NextSingle() : 1;
        source.Group = _bDuckOtherSound ? MixerGroup.DuckingSound : MixerGroup.Sound;
        LogNormal(
            $"{(_fDelay > 0 ? $"延遲{_fDelay}秒" : "")}{(_bLoop ? "循環" : "")}播放"
                + $"{(_bDoNotClearWhilePlaying ? "不清除" : "")}{(_bDuckOtherSound ? "獨立" : "")}音效：{clip.Name}"
        );
        source.PlayDelayed(_fDelay);
    }

    public void StopSound(Sound? clip, bool _bStopOnlyOne = true)
    {
        if (clip == null)
        {
            Log.Error("停止音效失敗，傳入AudioClip不可以為null");
            return;
        }
        var playing = Playing(clip).Take(_bStopOnlyOne ? 1 : int.MaxValue).ToArray();
        foreach (var source in playing)
            StopAudioSource(source);
        LogNormal(playing.Length == 0 ? $"沒有找到正在播放的{clip.Name}" : $"共停止{playing.Length}個{clip.Name}");
    }

    public void StopAllSound()
    {
        foreach (var source in m_AudioSourceManager.GetAllUsingAudioSource().Where(IsTheAudioSourcePlaying))
            StopAudioSource(source);
    }

    public void StopAllLoopSound()
    {
        foreach (var source in m_AudioSourceManager.GetAllUsingAudioSource().Where(IsTheAudioSourceLoopAndPlaying))
            StopAudioSource(source);
    }

    public void FadeOutSound(Sound? clip, float seconds = 1)
    {
        if (clip != null && Playing(clip).FirstOrDefault() is { } source)
            m_FadeOutSound.TakeOver(source, seconds);
        else
            LogNormal($"沒有找到正在播放的{clip?.Name}");
    }

    /// <summary>Lets the sound of a running number climb with it.</summary>
    /// <param name="share">How far the number has come, from 0 to 1.</param>
    public void ClimbSound(Sound? clip, float share)
    {
        if (clip != null && Playing(clip).FirstOrDefault() is { } source)
            source.Pitch = Climb[Math.Clamp((int)(share * Climb.Length), 0, Climb.Length - 1)];
    }

    /// <summary>
    /// The same for a number that is quick at first and gentle at its end: it climbs as one digit after the other comes
    /// to rest.
    /// </summary>
    public void ClimbSound(Sound? clip, float rest, float total) =>
        ClimbSound(clip, 1 - MathF.Log(1 + rest) / MathF.Log(1 + total));

    /// <summary>Puts a sound in the place of another one that plays, and goes on at the same moment of it.</summary>
    public void ReplaceSoundWithSameTime(Sound? newClip, Sound? replacedClip, bool loop)
    {
        if (newClip == null || replacedClip == null)
        {
            Log.Error("取代音效失敗，傳入AudioClip不可以為null");
            return;
        }
        if (Playing(replacedClip).FirstOrDefault() is not { } source)
        {
            LogNormal($"沒有找到正在播放的{replacedClip.Name}");
            return;
        }
        source.Clip = newClip;
        source.Loop = loop;
        source.Play();
        LogNormal($"以{newClip.Name}取代{replacedClip.Name}(進度條:{source.SamplePosition})");
    }

    /// <summary>The source that holds this sound, whether it plays or not.</summary>
    public SoundSource? GetTargetSound(Sound? clip) =>
        m_AudioSourceManager.GetAllUsingAudioSource().Find(source => source.Clip == clip);

    /// <summary>Ends all of its sounds, as a screen does that is left; one effect may have asked to be spared.</summary>
    public void ClearAudios()
    {
        foreach (var source in m_AudioSourceManager.GetAllUsingAudioSource())
            if (source != m_audioDoNotClearWhilePlayingSound)
                m_AudioSourceManager.ReturnAudioSource(source);
        foreach (var channel in Channels)
        {
            channel.Stop();
            channel.Clip = null;
        }
        LogNormal("清除所有聲音");
    }

    public static void PauseAudioSource(SoundSource source)
    {
        if (source.IsPlaying)
            source.Pause();
    }

    public void StopAudioSource(SoundSource source)
    {
        LogNormal("停止" + source.Clip?.Name);
        source.Stop();
    }

    public static bool IsTheAudioSourcePlaying(SoundSource source) => source.IsPlaying;

    public static bool IsTheAudioSourceLoopAndPlaying(SoundSource source) => source is { Loop: true, IsPlaying: true };

    protected override void OnCreated()
    {
        _instance = this;
        m_AudioSourceManager = new AudioSourceManager(new AudioSourcePool(Node));
        m_CurrentMusic = new CanFadeAudio(Node, "Music", MixerGroup.Music);
        m_FadeOutMusic = new CanFadeAudio(Node, "FadeOutMusic", MixerGroup.Music);
        m_FadeOutSound = new CanFadeAudio(Node, "FadeOutSound", MixerGroup.Sound);
    }

    protected override void OnDestroyed() => _instance = null;

    private IEnumerable<SoundSource> Playing(Sound clip) =>
        m_AudioSourceManager.GetAllUsingAudioSource().Where(source => source.IsPlaying && source.Clip == clip);

    private void LogNormal(string text)
    {
        if (m_bDebug)
            Log.Info("【Audio】" + text);
    }
}
