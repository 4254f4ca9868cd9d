using Engine;
using Games.Kit;

namespace Game77;

/// <summary>
/// The game's sounds by their names in the theme, and its music: calm while nobody plays, with drums from the first spin
/// on, and lowered while a win sounds. NG is the base game, FG the free rounds.
/// </summary>
public sealed class SoundMgr : Component
{
    public const string Index_NGBgm1 = "calm";
    public const string Index_NGBgm2 = "music";
    public const string Index_FGBgm = "free";
    public const string Index_NGGet = "coin";
    public const string Index_NGGold1 = "coins";
    public const string Index_NGGold2 = "coins_end";
    public const string Index_NGRoll = "roll";
    public const string Index_NGStop = "reel_stop";
    public const string Index_NGPrize01 = "win_small";
    public const string Index_NGPrize02 = "win_large";
    public const string Index_NGYouWin = "collect";
    public const string Index_NGFrame = "frame";
    public const string Index_NGFChange = "expand";
    public const string Index_NGFWild = "wild_flight";
    public const string Index_NGFWildStop = "wild";
    public const string Index_FGFrame = "frames";
    public const string Index_NGStone = "stone";
    public const string Index_NGStoneOff = "stone_back";
    public const string Index_FGInto = "free_intro";
    public const string Index_FGNumber = "number";
    public const string Index_FGGameOver = "free_end";

    private const float WAIT_BMG0_FADEIN_TIME = 30;

    private string? m_adcNowPlayMusic;

    /// <summary>The sound of a win, for as long as the music gives way to it.</summary>
    private string? prize;

    /// <summary>Set by the view.</summary>
    public SoundHolder Player { get; set; } = null!;

    /// <summary>The music that plays already only gets its volume back.</summary>
    public void PlayMusic(string music, bool fade = true, bool keepPlace = false)
    {
        CancelLater(CalmDown);
        if (music == m_adcNowPlayMusic)
            SoundHolder.SetMusicVol(1, fade);
        else
            Player.StartMusic(m_adcNowPlayMusic = music, fade, keepPlace);
    }

    /// <summary>Goes back to the calm music, unless another spin comes first.</summary>
    public void CalmDownLater()
    {
        CancelLater(CalmDown);
        Later(WAIT_BMG0_FADEIN_TIME, CalmDown);
    }

    public void PlayPrize(bool isGreat)
    {
        SoundHolder.SetMusicVol(0.5f);
        Player.PlaySound(prize = isGreat ? Index_NGPrize02 : Index_NGPrize01);
    }

    protected override void OnUpdate()
    {
        if (prize == null || Player.IsPlaying(prize))
            return;
        prize = null;
        SoundHolder.SetMusicVol(1, fade: true);
    }

    private void CalmDown() => PlayMusic(Index_NGBgm1, keepPlace: true);
}
