namespace Lobby;

/// <summary>While an advert is shown everything else is silent, and the connection's watchdog forgives the time away.</summary>
internal static class AdvertBreak
{
    public static void Begin()
    {
        AudioPlayer._instance?.PauseAllAudio();
        AudioPlayer._instance?.PauseMusic();
        BackgroundMusicPlayer._instance?.Pause();
        XMain.instance?.setPassCorrectTime();
    }

    public static void End()
    {
        AudioPlayer._instance?.UnPauseAllAudio();
        AudioPlayer._instance?.UnPauseMusic();
        BackgroundMusicPlayer._instance?.UnPause();
        XMain.instance?.setNotPassCorrectTime();
    }
}
