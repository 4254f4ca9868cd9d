using Engine;
using Public;

namespace Lobby;

/// <summary>The sounds of an event's bundle, and its music in place of the hall's or the game's.</summary>
public sealed class EventSounds(string bundle)
{
    /// <summary>The music of the game under the page.</summary>
    private (Sound? Clip, int Game) originalMusic;
    private bool hasMusic;

    private static AudioPlayer? Player => XMain.instance == null ? null : AudioPlayer._instance;

    public void playSound(string name)
    {
        if (Find(name) is { } sound)
            Player?.PlaySound(sound);
    }

    public void stopSound(string name)
    {
        if (Find(name) is { } sound)
            Player?.StopSound(sound, false);
    }

    /// <summary>Also in place of another piece of the event. On a first start it may not be there yet: what plays goes on.</summary>
    public void playBGM(string name = "music", bool fades = false)
    {
        if (XMain.instance is not { } root || Find(name) is not { } music)
            return;
        if (!root.IsInGame)
            BackgroundMusicPlayer._instance?.Pause();
        else if (!hasMusic && Player is { _bIsMusicPlaying: true })
            originalMusic = (Player.GetCurrentMusic, root.GameID);
        hasMusic = true;
        Player?.PlayMusic(music, _bFade: fades);
    }

    /// <summary>Silence until the next piece: the music that was replaced stays away.</summary>
    public static void HushBGM() => Player?.StopMusic();

    public void stopBGM()
    {
        if (!hasMusic || XMain.instance is not { } root)
            return;
        Player?.StopMusic();
        if (originalMusic.Clip != null && root.IsInGameID(originalMusic.Game))
            Player?.PlayMusic(originalMusic.Clip);
        else if (root.IsInLobby)
            BackgroundMusicPlayer._instance?.UnPause();
        (hasMusic, originalMusic) = (false, default);
    }

    private Sound? Find(string name) => AssetMgr.Instance.Bundles.FindSound(bundle, name);
}
