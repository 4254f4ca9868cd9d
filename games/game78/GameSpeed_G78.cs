/*
 * Holds the waits that the view, the totems, the effects and the score display of game 78 read.
 * They are pairs of numbers put through the inherited Of, while CloseCoinTick goes by the size of
 * the win.
 */
using Games.Kit;

namespace Jux;

/// <summary>The waits of game 78, in frames.</summary>
public sealed class GameSpeed_G78 : SpeedTable
{
    public int g_iGameMain_WaitRollTime_Normal => Of(30, 25);
    public int g_iGameMain_WaitRollTime_IsTurbo => Of(10, 25);
    public int g_iGameMain_RollIn_Delay => Of(20, 11);
    public int g_iGameMain_ShowScore_Delay => Of(30, 10);
    public int g_iGameMain_FG_OwlAnim_Delay => Of(30, 15);
    public int g_iSlotMgr_ThunderAniDelay => Of(3, 2);
    public int g_iSlotMgr_ThunderOverDelay => Of(40, 20);
    public int g_iEffectMgr_FadeIn => Of(30, 15);
    public int g_iEffectMgr_FadeOut => Of(30, 15);
    public int g_iFG_RoundAnim_ShowDelay => Of(30, 15);
    /// <summary>
    /// ScoreMgr subtracts this from CloseCoinTick, so it must not exceed the least value there, 60.
    /// </summary>
    public int g_iScoreMgr_CoinBackMusicTick => Of(40, 20);

    /// <summary>How long the coins of a win fall.</summary>
    public int CloseCoinTick(long win) =>
        Of(win, 0) switch
        {
            < 10 => 60,
            < 500 => 70,
            < 5_000 => 85,
            < 20_000 => 95,
            < 100_000 => 110,
            _ => 140,
        };
}
