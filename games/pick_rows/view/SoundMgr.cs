using Engine;
using Games.Kit;

namespace Games.PickRows;

public enum EGameBGM
{
    NG,
    BG,
    FG,
}

/// <summary>The moments that may have a sound. Each game gives one to some of them.</summary>
public enum EGameSound
{
    BG_AllIcon,
    BG_Icon,
    BG_Select,
    BG_YouWin,
    BG_RunScore,
    GameOver,
    NG_Get,
    Laugh,
    Bullet,
    Line,
    ClaimCoin,
    Icon_BG,
    Icon_FG,
    ShowMessage,
    Msg_End,
    BounsIn,
    ClickMsgBtn,
    ReelStart,
    ReelStop,
    ShowFrame,
    Smoke,
}

/// <summary>Plays the game's sounds and its music, a little softer than the lobby's. They end with the game.</summary>
public sealed class SoundMgr : Component
{
    private const float MusicLevel = 0.8f;

    /// <summary>The names in the bundle, in the order of <see cref="EGameBGM"/>.</summary>
    private static readonly string[] Music = ["music", "bonus", "free"];

    private static AudioPlayer? Player => AudioPlayer._instance;

    // set by the scene

    public SlotScene Kit { get; set; } = null!;

    /// <summary>The names in the bundle; any other moment is silent.</summary>
    public IReadOnlyDictionary<EGameSound, string> m_adcSound { get; set; } = null!;

    public void PlaySound(EGameSound sound, bool loop = false)
    {
        if (m_adcSound.TryGetValue(sound, out var name))
            Player?.PlaySound(Kit.FindSound(name), loop);
    }

    public void StopSound(EGameSound sound)
    {
        if (m_adcSound.TryGetValue(sound, out var name))
            Player?.StopSound(Kit.FindSound(name));
    }

    public void PlayMusic(EGameBGM music, bool fade = true) =>
        Player?.PlayMusic(Kit.FindSound(Music[(int)music]), true, fade);

    public void SetVolume() => SetMusicLevel(MusicLevel);

    protected override void OnDestroyed()
    {
        SetMusicLevel(1);
        Player?.ClearAudios();
        Player?.StopMusic();
    }

    /// <param name="share">Of the level that the player has chosen.</param>
    private static void SetMusicLevel(float share) =>
        Player?.SetVolume(AudioPlayer.EVolumeSetting.Music, share * (XMain.instance?.localSetting.MusicVolume ?? 1));
}
