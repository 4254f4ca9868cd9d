using Engine;
using Public;

namespace Lobby.GameQuest;

/// <summary>The journey's sounds, and its music in place of the hall's or the game's.</summary>
public sealed class SoundMgr
{
    /// <summary>The music of the game under the page.</summary>
    private (Sound? Clip, int Game) replaced;

    /// <summary>In lower case, the names of the sounds in the bar's bundle.</summary>
    public enum AudioSet
    {
        All_Game,
        Done,
        One_Game,
        Open,
        Unlock,
        Whistle,
    }

    private static AudioPlayer? Player => AudioPlayer._instance;

    private static XMain Root => XMain.instance!;

    public static void PlaySound(AudioSet sound) =>
        Player?.PlaySound(
            AssetMgr.Instance.Bundles.FindSound(GameQuestBarMgr.Art, sound.ToString().ToLowerInvariant())
        );

    public void PlayBgm()
    {
        if (Root.IsInGame && Player is { _bIsMusicPlaying: true })
            replaced = (Player.GetCurrentMusic, Root.GameID);
        else if (Root.IsInLobby)
            BackgroundMusicPlayer._instance?.Pause();
        Player?.PlayMusic(AssetMgr.Instance.Bundles.FindSound(GameQuestScene.Art, "map_bg"));
    }

    public void StopBgm()
    {
        Player?.StopMusic();
        if (replaced.Clip != null && Root.IsInGameID(replaced.Game))
            Player?.PlayMusic(replaced.Clip);
        else if (Root.IsInLobby)
            BackgroundMusicPlayer._instance?.UnPause();
    }
}
