using Games.Kit;

namespace Jux;

/// <summary>The frames of game 29's rounds, and the speed of its reels in units a frame.</summary>
public sealed class GameSpeed_G29 : SpeedTable
{
    /// <summary>From the result until the first reels stop.</summary>
    public int g_iMainGame_NormalStopRoolForTurbo => Of(30, 10);
    public int g_iMainGame_FreeGameStopRool => Of(60, 25);

    /// <summary>A near win has been announced, and the middle reel lights up.</summary>
    public int g_iMainGame_Update_EXPECT_Tick02 => Of(5, 3);
    public int g_iMainGame_Update_STOPROOL02_Tick01 => Of(28, 14);

    /// <summary>The winning icons celebrate.</summary>
    public int g_iMainGame_Update_SCORE_ScoreStep00Tick02 => Of(3, 2);

    /// <summary>From there: their lines are drawn, the win is counted, and flies off.</summary>
    public int g_iMainGame_Update_SCORE_ScoreStep01Tick01 => Of(30, 10);
    public int g_iMainGame_Update_SCORE_ScoreStep01Tick02 => Of(31, 20);
    public int g_iMainGame_Update_SCORE_ScoreStep01Tick03 => Of(90, 80);
    public int g_iMainGame_Update_SCORE_ScoreStep02Tick01 => Of(10, 5);
    public int g_iMainGame_Update_SCORE_ScoreStep03Tick01 => Of(10, 5);

    /// <summary>The bonus icons come to rest and the turntable is announced; then it opens.</summary>
    public int g_iMainGame_Update_BONUSGAME_Tick02 => Of(60, 30);
    public int g_iMainGame_Update_BONUSGAME_Tick04 => Of(181, 151);
    public int g_iMainGame_Update_FREEGAMEWAIT_Tick01 => Of(30, 15);

    /// <summary>The coins of a great win stop ringing.</summary>
    public int g_iCParticleEffect_StopTick_Over100000 => Of(70, 50);

    /// <summary>Half of the time between the stops of two pairs of reels.</summary>
    public int g_iMainGame_NormalTick => 5;
    public int g_iMainGame_FreeTick => Of(8, 5);

    /// <summary>Seconds from the opening of the lock until the turntable is back.</summary>
    public float g_fMainGame_ReadyBackBonus_waitForSec02 => Of(2.5f, 1.5f);
    public float g_fCBar_Speed => Of(1.5f, 3);
    public float g_fCBar_MaxSpeed => Of(105, 50);
}
