namespace Jux;

/// <summary>The waits of game 78, in frames.</summary>
public sealed class GameSpeed_G78 : IGameSpeed
{
    private bool isDouble;

    public int g_iGameMain_WaitRollTime_Normal => isDouble ? 25 : 30;
    public int g_iGameMain_WaitRollTime_IsTurbo => isDouble ? 25 : 10;
    public int g_iGameMain_RollIn_Delay => isDouble ? 11 : 20;
    public int g_iGameMain_ShowScore_Delay => isDouble ? 10 : 30;
    public int g_iGameMain_FG_OwlAnim_Delay => isDouble ? 15 : 30;
    public int g_iSlotMgr_ThunderAniDelay => isDouble ? 2 : 3;
    public int g_iSlotMgr_ThunderOverDelay => isDouble ? 20 : 40;
    public int g_iEffectMgr_FadeIn => isDouble ? 15 : 30;
    public int g_iEffectMgr_FadeOut => isDouble ? 15 : 30;
    public int g_iFG_RoundAnim_ShowDelay => isDouble ? 15 : 30;
    public int g_iScoreMgr_CoinBackMusicTick => isDouble ? 20 : 40;

    /// <summary>How long the coins of a win fall.</summary>
    public int CloseCoinTick(long win) =>
        (isDouble ? 0 : win) switch
        {
            < 10 => 60,
            < 500 => 70,
            < 5_000 => 85,
            < 20_000 => 95,
            < 100_000 => 110,
            _ => 140,
        };

    public void SettingSpeedMode(EGameSpeedMode mode)
    {
        if (Enum.IsDefined(mode))
            isDouble = mode == EGameSpeedMode.X2;
    }
}
