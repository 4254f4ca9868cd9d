using Engine;
using Public;

namespace Lobby.DailyBonus;

/// <summary>The music and the sounds of both wheels.</summary>
public sealed class SoundMgr
{
    /// <summary>The music of the game in which a wheel was bought.</summary>
    private Sound? interrupted;

    /// <summary>In lower case, the names of the sounds in the bundle.</summary>
    public enum Cue
    {
        Music,
        Stop,
        Slide,
        Today,
        Bar,
        Amount,
        Count,
        Collect,
        Tick,
    }

    private static AudioPlayer? Player => AudioPlayer._instance;

    public void playBGM()
    {
        interrupted = Player is { _bIsMusicPlaying: true } ? Player.GetCurrentMusic : null;
        BackgroundMusicPlayer._instance?.Pause();
        if (Find(Cue.Music) is { } music)
            Player?.PlayMusic(music);
    }

    public void playSound(Cue cue, bool loop = false)
    {
        if (Find(cue) is { } sound)
            Player?.PlaySound(sound, loop);
    }

    public void stopSound(Cue cue)
    {
        if (Find(cue) is { } sound)
            Player?.StopSound(sound, _bStopOnlyOne: false);
    }

    public void fadeOutMusic(float seconds) => Player?.FadeOutMusic(seconds);

    /// <summary>Silences the view, and lets what played before go on.</summary>
    public void clearDailyMusic()
    {
        Player?.ClearAudios();
        if (XMain.instance?.IsInGame != true)
            BackgroundMusicPlayer._instance?.UnPause();
        else if (interrupted != null)
            Player?.PlayMusic(interrupted);
    }

    /// <summary>None as long as it is being made for the first time.</summary>
    private static Sound? Find(Cue cue) =>
        AssetMgr.Instance.Bundles.FindSound(DailyScene.Art, cue.ToString().ToLowerInvariant());
}
