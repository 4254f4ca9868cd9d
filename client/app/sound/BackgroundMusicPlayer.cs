using Engine;
using Utility;

/// <summary>Plays the lobby's music: a list of tracks that are fetched when their turn comes.</summary>
public sealed class BackgroundMusicPlayer : Component
{
    private readonly List<int> m_iListMusicFileID = [];
    private SoundSource m_audioBackgroundMusic = null!;
    private int m_iCurrentMusicIndex;

    /// <summary>The download of the track that is to be heard.</summary>
    private int awaited;
    private bool isPaused;

    /// <summary>The next track follows; otherwise the same one again.</summary>
    private bool _bPlaySequentially;

    public static BackgroundMusicPlayer? _instance { get; private set; }

    /// <summary>Something else is to be heard meanwhile; the track goes on afterwards.</summary>
    public bool IsHeld
    {
        set => m_audioBackgroundMusic.IsHeld = value;
    }

    /// <summary>Reads the list of tracks from the system texts.</summary>
    public void Initial()
    {
        m_iListMusicFileID.Clear();
        foreach (var part in ZibUtility.GetSystemMsg(12183).Split(','))
        {
            if (int.TryParse(part, out var track))
                m_iListMusicFileID.Add(track);
            else
                Log.Error($"解讀音樂編號失敗，無法解讀【{part}】；可能是System文字還沒初始化或初始化失敗");
        }
        if (m_iListMusicFileID.Count == 0)
        {
            Log.Error("音樂清單初始化失敗，無法播放大廳音樂");
            return;
        }
        SetPlaySequentially();
        m_iCurrentMusicIndex = m_iListMusicFileID.Count - 1;
    }

    public void PrepareNextMusic()
    {
        if (m_iListMusicFileID.Count == 0)
            return;
        m_iCurrentMusicIndex = (m_iCurrentMusicIndex + 1) % m_iListMusicFileID.Count;
        AskForMusicClip();
    }

    /// <summary>Plays this entry of the list again and again.</summary>
    public void ChangeMusic(int index)
    {
        if (index >= m_iListMusicFileID.Count)
        {
            Log.Warn("切換音樂失敗，沒有此索引值的音樂");
            return;
        }
        m_iCurrentMusicIndex = index;
        AskForMusicClip();
        _bPlaySequentially = false;
    }

    public void SetPlaySequentially() => _bPlaySequentially = true;

    public void PlayMusic() => m_audioBackgroundMusic.Play();

    /// <summary>Until the next track is asked for.</summary>
    public void Pause()
    {
        m_audioBackgroundMusic.Pause();
        isPaused = true;
        Enabled = false;
    }

    public void SetVolume(float volume) => m_audioBackgroundMusic.Volume = Math.Clamp(volume, 0, 1);

    protected override void OnCreated()
    {
        _instance = this;
        m_audioBackgroundMusic = Node.AddNode("Track").Add<SoundSource>(source => source.Group = MixerGroup.Music);
        Enabled = false;
    }

    protected override void OnUpdate()
    {
        if (m_audioBackgroundMusic.IsPlaying)
            return;
        if (_bPlaySequentially)
            PrepareNextMusic();
        else
            PlayMusic();
    }

    protected override void OnDestroyed() => _instance = null;

    private void AskForMusicClip()
    {
        isPaused = false;
        Enabled = false;
        awaited = Public.AssetMgr.Instance.LoadAudioClip(
            OnRecieveMusicClip,
            $"music{m_iListMusicFileID[m_iCurrentMusicIndex]:00}.ogg"
        );
    }

    private void OnRecieveMusicClip(Sound clip, int completeKey)
    {
        // tracks come side by side, and one of an earlier scene may be the last to arrive
        if (completeKey != awaited)
            return;
        m_audioBackgroundMusic.Clip = clip;
        PlayMusic();
        Enabled = !isPaused;
        // a game with music of its own may have begun while this track was on its way
        if (isPaused)
            m_audioBackgroundMusic.Pause();
    }
}
