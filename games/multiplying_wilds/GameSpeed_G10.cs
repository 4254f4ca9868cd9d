/*
 * Gives SpinView its pace. A property hands two values to the inherited Of, the slow mode's first,
 * and is evaluated anew when read. SpinView fetches the table in Prepare; a derived table can
 * override the virtual bonus ticks.
 */
using Games.Kit;

namespace Jux;

/// <summary>The frames and speeds of game 10 and its copies, in the slow and in the fast mode.</summary>
public class GameSpeed_G10 : SpeedTable
{
    public int g_iSlotBar_RollStartEndTick => Of(12, 4);
    public float g_fSlotBar_RollSpeed => Of(1.5f, 3);
    public float g_fSlotBar_MaxSpeed => Of(105, 50);
    public int g_iSlotFrame_ShowExpectTick => Of(2, 2);
    public int g_iSlotBar_AutoStopTickForTurbo => Of(30, 5);
    public int g_iSlotBar_Stop2Tick => Of(30, 30);
    public int g_iSlotBar_RollWhithRollStopTickForTurbo => Of(8, 5);
    public int g_iStop2ChangeToConutingStateTick => Of(28, 0);
    public int g_iCountingStep0_IconAniCheckTick => Of(3, 2);
    public int g_iCountingStep1_StartSetLineTick => Of(30, 10);
    public int g_iCountingStep1_StartRunScore => Of(31, 20);
    public int g_iCountingStep1_ReadyToStopScore => Of(90, 80);
    public int g_iParticle_StartTick => Of(15, 15);
    public int g_iParticle_StopTick => Of(60, 60);
    public float g_fParticle_Gravity => Of(0.8f, 0.8f);
    public bool g_bIsDelayShowScore => Of(true, false);
    public int g_iCountingStep2_ParticleEffectTick => Of(10, 10);
    public int g_iCountingStep3_ScoreRunOverTick => Of(10, 10);
    /// <summary>
    /// EnterBonus waits for the differences between these steps, so they must not decrease: 30, 60,
    /// 60, 90, 135 leave 30, 0, 30 and 45 frames.
    /// </summary>
    public virtual int g_iBonus_Step1Tick => Of(30, 7);
    public virtual int g_iBonus_Step2Tick => Of(60, 15);
    public virtual int g_iBonus_Step2_SetLineTick => Of(60, 15);
    public virtual int g_iBonus_Step3Tick => Of(90, 23);
    public virtual int g_iBonus_Step4Tick => Of(135, 34);
    public virtual int g_iOver_OverBonus_OverTick => Of(2, 2);
    /// <summary>
    /// LeaveBonus closes the total 15 frames earlier, but not before frame 100: at 105 in the slow
    /// mode, at 100 in the fast.
    /// </summary>
    public int g_iOver_OverBonus_Tick => Of(120, 30);
    public int g_iOver_OverBonus_PlayMusicTick => Of(30, 7);
}
