/*
 * Names the sounds of this theme for each moment of a round, so that callers pass a constant
 * instead of a bare string. Finding a name's sound and playing it is left to the base class. The
 * methods here choose between a single sound, a looped one and music that fades over.
 */
using Games.Kit;

namespace Game222;

/// <summary>The sounds of the theme for each moment of the game.</summary>
public sealed class SoundMgr(SlotScene kit) : SoundsByName(kit)
{
    public const string ngBGM = "music";
    public const string fgBGM = "free";
    public const string bgBGM = "bonus";

    public const string clickSpin = "spin";
    public const string reelRun = "reel";
    public const string reelStopNgIcon = "reel_stop";
    public const string reelStopFgIcon = "scatter_2";
    public const string readyBoxStart = "ready";
    public const string winIcon = "line";
    public const string winWild = "wild";
    public const string ngGetCoin = "coins_end";
    public const string ngGetFgIcon = "scatter_5";
    public const string fgIn = "free_intro";
    public const string fgOut = "free_end";
    public const string fgCollectCoin = "coin";
    public const string fgChangeBouard = "expand";
    public const string messageBtn = "reveal";
    public const string bgIn = "bonus_intro";
    public const string bgOut = "bonus_end";
    public const string bgCoinTurn = "coin_turn";
    public const string bgCoinCollect = "collect";
    public const string bgSelectBtn = "pick";
    public const string bgMaxWin = "jackpot";

    /// <summary>
    /// Static, so a caller needs no instance; while there is no player, the call does nothing.
    /// </summary>
    public static void StopLoopSound() => Player?.StopAllLoopSound();

    public void PlaySound(string sound, bool loop = false) => Play(sound, loop);

    public void FadeTo(string music) => PlayMusic(music, fade: true);
}
