using Engine;

namespace Game70;

/// <summary>The game's sounds, and three channels for those that loop. They end with the game.</summary>
public sealed class SoundMgr : Component
{
    public const int Bgm_Channel = 0;

    private readonly Sound?[] m_LoopSounds = new Sound?[3];

    /// <summary>The first nine are numbered like the wins that they belong to.</summary>
    public enum SoundType
    {
        DOG,
        COW,
        ZEBRA,
        CROCODILE,
        LION,
        VULTURE,
        GIRAFFE,
        LINK_LOW,
        LINK_HIGH,
        COIN_COLLECT,
        COIN_COUNT,
        STOP,
        SPIN,
        BGM,
    }

    /// <summary>By type. Set by the scene.</summary>
    public Sound?[] Sounds { get; set; } = [];

    public static void StopAll()
    {
        AudioPlayer._instance?.ClearAudios();
        AudioPlayer._instance?.StopMusic();
    }

    public void PlaySound(SoundType type) => AudioPlayer._instance?.PlaySound(Sounds[(int)type]);

    public void PlayMusic(SoundType type, int channel)
    {
        var clip = m_LoopSounds[channel] = Sounds[(int)type];
        if (channel == Bgm_Channel)
            AudioPlayer._instance?.PlayMusic(clip, _bLoop: true, _bFade: true);
        else
            AudioPlayer._instance?.PlaySound(clip, _bLoop: true);
    }

    public void StopMusic(int channel)
    {
        if (m_LoopSounds[channel] is not { } clip)
            return;
        m_LoopSounds[channel] = null;
        if (channel == Bgm_Channel)
            AudioPlayer._instance?.FadeOutMusic();
        else
            AudioPlayer._instance?.FadeOutSound(clip);
    }

    protected override void OnDestroyed() => StopAll();
}
