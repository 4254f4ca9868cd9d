using Engine;

/// <summary>The page of an event that is played as a small game, with music of its own.</summary>
public class ActivityGameRoot : CanBackPanel
{
    /// <summary>The music of the game that the page covers.</summary>
    private Sound? originalMusic;

    public delegate void EventCallback();

    // set by the page's scene

    public Node infoPanel { get; set; } = null!;

    public BasicCountDownTimeShower? countDownTimeShower { get; set; }

    public Sound? defaultMusic { get; set; }

    public Sound? clickCloseSound { get; set; }

    public Sound? clickInfoSound { get; set; }

    // set by the event's parser

    /// <summary>Asks the server how the game stands.</summary>
    public EventCallback? OnAskInitialData { get; set; }

    public EventCallback? OnDestroyGame { get; set; }

    /// <summary>The page runs by itself, without the client around it.</summary>
    protected static bool IsOfflineMode => XMain.instance == null;

    protected static AudioPlayer? AudioPlayer => global::AudioPlayer._instance;

    public virtual void Init()
    {
        InitBGM();
        OnAskInitialData?.Invoke();
    }

    public virtual void OnClickInfoButton()
    {
        AddBackEvent(false, false, false, infoPanel, null, CloseInfoPanel);
        infoPanel.Active = true;
        Play(clickInfoSound);
    }

    public virtual void CloseInfoPanel() => infoPanel.Active = false;

    public void OnClickCloseButton()
    {
        DoBackEvent();
        Play(clickCloseSound);
    }

    public void DestroyGame()
    {
        AudioPlayer?.ClearAudios();
        if (!IsOfflineMode && XMain.instance!.IsInLobby)
            BackgroundMusicPlayer._instance?.UnPause();
        else if (originalMusic != null)
            AudioPlayer?.PlayMusic(originalMusic);
        var destroyed = OnDestroyGame;
        (OnAskInitialData, OnDestroyGame) = (null, null);
        destroyed?.Invoke();
        Node.Destroy();
    }

    private void InitBGM()
    {
        BackgroundMusicPlayer._instance?.Pause();
        if (!IsOfflineMode && XMain.instance!.IsInGame && AudioPlayer?._bIsMusicPlaying == true)
            originalMusic = AudioPlayer.GetCurrentMusic;
        if (defaultMusic != null)
            AudioPlayer?.PlayMusic(defaultMusic);
    }

    private static void Play(Sound? sound)
    {
        if (sound != null)
            AudioPlayer?.PlaySound(sound);
    }
}
