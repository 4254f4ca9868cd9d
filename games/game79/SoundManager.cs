using Engine;
using Public;

namespace Game79;

/// <summary>The numbers of the sounds, as the table of cards and the server use them.</summary>
public enum ESound
{
    Click = 0,
    Close = 1,
    RunUp = 2,
    Music = 3,
    ScoreFrame = 4,
    SmallResult = 5,
    BigResult = 6,
    Buy = 7,
    CellFrame = 8,
    Scratch = 10,
    ScratchBack = 11,
    Item = 13,
    NewYear = 14,
    Lovers = 15,
    Autumn = 16,
    Christmas = 17,
}

/// <summary>Plays all sounds of the scratch cards.</summary>
public sealed class SoundManager : Component
{
    private static readonly Dictionary<ESound, string> Names = new()
    {
        [ESound.Click] = "click",
        [ESound.Close] = "close",
        [ESound.RunUp] = "count",
        [ESound.Music] = "music",
        [ESound.ScoreFrame] = "frame",
        [ESound.SmallResult] = "small",
        [ESound.BigResult] = "big",
        [ESound.Buy] = "buy",
        [ESound.CellFrame] = "cell",
        [ESound.Scratch] = "scratch_1",
        [ESound.ScratchBack] = "scratch_2",
        [ESound.Item] = "item",
        [ESound.NewYear] = "newyear",
        [ESound.Lovers] = "lovers",
        [ESound.Autumn] = "autumn",
        [ESound.Christmas] = "christmas",
    };

    private ESound? m_iCurrentBGMIndex;
    private ESound scratch = ESound.ScratchBack;

    private static AudioPlayer? Player => AudioPlayer._instance;

    /// <summary>Of the game, or of the shell for its buttons.</summary>
    public static Sound? Find(string name) =>
        AssetMgr.Instance.Bundles.FindSound(name is "click" or "close" ? "ui" : Scene.Art, name);

    private static Sound? Find(ESound sound) => Find(Names[sound]);

    public static void PlayOnce(ESound sound)
    {
        // the shell's sounds may still be on their way
        if (Find(sound) is { } clip)
            Player?.PlaySound(clip);
    }

    public static void PlayLoop(ESound sound) => Player?.PlaySound(Find(sound), _bLoop: true);

    public static void StopSound(ESound sound) => Player?.StopSound(Find(sound));

    public static void SetMusicVolume(float volume) => Player?.SetMusicAudioSourceVolume(volume);

    /// <summary>Music that plays already goes on.</summary>
    public void ChangeBackMusic(ESound music)
    {
        if (music == m_iCurrentBGMIndex)
            return;
        m_iCurrentBGMIndex = music;
        Player?.PlayMusic(Find(music));
    }

    /// <summary>To and fro: each rub is heard to its end before the next one begins.</summary>
    public void playScratchSound()
    {
        if (Player?.GetTargetSound(Find(scratch)) is { IsPlaying: true })
            return;
        scratch = scratch == ESound.Scratch ? ESound.ScratchBack : ESound.Scratch;
        PlayOnce(scratch);
    }

    protected override void OnDestroyed()
    {
        SetMusicVolume(1);
        Player?.ClearAudios();
        Player?.StopMusic();
    }
}
