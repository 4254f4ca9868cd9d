namespace Games.Kit;

/// <summary>For a game whose many parts each play their own sounds: all of them by their names in the theme.</summary>
public sealed class SoundHolder(SlotScene kit) : SoundsByName(kit)
{
    /// <summary>For test panels: no further sound or music begins.</summary>
    public bool IsSilent { get; set; }

    private AudioPlayer? Speaker => IsSilent ? null : Player;

    /// <param name="delay">Seconds.</param>
    public void PlaySound(string name, bool loop = false, float delay = 0, float volume = 1) =>
        Speaker?.PlaySound(Find(name), loop, _fDelay: delay, _fVolume: volume);

    /// <summary>All else is quieter while it sounds.</summary>
    public void PlaySoundWithDuckOtherSound(string name) => Speaker?.PlaySound(Find(name), _bDuckOtherSound: true);

    public bool IsMusicPlaying(string name) =>
        Player is { _bIsMusicPlaying: true } && Player.GetCurrentMusic == Find(name);

    public static void FadeOutMusic(float seconds) => Player?.FadeOutMusic(seconds);

    public void StopSound(string name) => Stop(name);

    /// <summary>A looping sound plays to the end of its present pass.</summary>
    public void EndLoop(string name)
    {
        if (Player?.GetTargetSound(Find(name)) is { } source)
            source.Loop = false;
    }

    public void FadeOutSound(string name) => Player?.FadeOutSound(Find(name));

    public void StopSoundEverywhere(string name) => Player?.StopSound(Find(name), _bStopOnlyOne: false);

    public bool IsPlaying(string name) => Player?.GetTargetSound(Find(name)) is { IsPlaying: true };

    /// <param name="keepPlace">Begins where the music before it stands.</param>
    public void StartMusic(string name, bool fade = false, bool keepPlace = false, bool loop = true) =>
        Speaker?.PlayMusic(Find(name), loop, fade, keepPlace);

    public static void StopMusic(bool fade = false)
    {
        if (fade)
            Player?.FadeOutMusic();
        else
            Player?.StopMusic();
    }

    public static void SetMusicVol(float volume, bool fade = false) => Player?.SetMusicAudioSourceVolume(volume, fade);
}
