/*
 * Holds the timings of a cascade game as pairs, from which Of picks one by speed mode: the first
 * value is for slow, the second for fast. Each property asks Of again whenever it is read, so a
 * value stored by a caller does not follow a later change of mode. Only the virtual ones can be
 * overridden by another game's table, which CascadeGame takes as its TSpeed and registers under
 * the game's number.
 */
using Games.Kit;

namespace Jux;

/// <summary>The frames and speeds of game 17 and its copy, in the slow and in the fast mode. Durations are seconds.</summary>
public class GameSpeed_G17 : SpeedTable
{
    public int g_iGameRoot_SetData_AutoStopTickForTurbo => Of(30, 6);
    public int g_iGameRoot_RollToRollStopTickForTurbo => Of(8, 7);
    public virtual int g_iGameRoot_StopStep1_ExpectFrameTick => Of(5, 1);
    /// <summary>
    /// Equal values keep a step the same in both modes. The pair is still written out, so that a
    /// subclass can tell them apart.
    /// </summary>
    public virtual int g_iGameRoot_StopStep1_ChangeToStopStep2Tick => Of(30, 30);
    public virtual int g_iGameRoot_BonusStartTick => Of(15, 2);
    public int g_iGameRoot_CountingStep0_SetLine => Of(15, 10);
    public int g_iGameRoot_CountingStep0_ReadyToParticleTick => Of(45, 20);
    public int g_iGameRoot_CountingStep0_ParticleUp20000Tick => Of(105, 80);
    public int g_iGameRoot_CountingStep0_ParticleDown20000Tick => Of(90, 80);
    /// <summary>
    /// The fast value need not be the smaller one: here it is 90 against 60.
    /// </summary>
    public int g_iGameRoot_CountingStep0_ChangeToCountingStep1Tick => Of(60, 90);
    public int g_iGameRoot_CountingStep0_ParticleMoveToTargetTick => Of(10, 10);
    public int g_iGameRoot_CountingStep1_ChangeToCheckBonus => Of(15, 15);
    public int g_iSlotMgr_PlayTick => Of(3, 1);
    public int g_iSlotMgr_StartExplodeDownTick => Of(3, 3);
    /// <summary>
    /// A speed, not a duration, so the fast mode has the larger number.
    /// </summary>
    public float g_iBar_SpeedUp => Of(1.5f, 3);
    public int g_iBar_Down_ReadyExplodeData => Of(10, 4);
    public int g_iBar_Down_SetExplodeData => Of(15, 8);
    public int g_iLine_PlaySpeedTick => Of(20, 10);
    public int g_iBonusGame_Start_ChangeToShow => Of(60, 30);
    public int g_iBonusGame_Show_StartMsgInto => Of(30, 15);
    /// <summary>
    /// The lower end of a range whose upper end is the next property: 120 to 330, or 60 to 164. An
    /// override of one has to keep the two in order.
    /// </summary>
    public virtual int g_iBonusGame_Show_MsgIntoShowTimeMin => Of(120, 60);
    public virtual int g_iBonusGame_Show_MsgIntoShowTimeMax => Of(330, 164);
    public int g_iBonusGame_Show_MsgIntoFadeOut => Of(180, 90);
    /// <summary>
    /// In seconds, unlike the tick counts around it.
    /// </summary>
    public float g_fBonusGame_Show_MsgIntoFadeOutDuartion => Of(2, 1);
    public virtual int g_iBonusGame_Show_StartRoundEffect => Of(240, 120);
    public int g_iBonusGame_Roll_EndRoundEffect => Of(15, 6);
    public int g_iBonusGame_Roll_ChangeToStopSlotTcik => Of(90, 25);
    public int g_iBonusGame_CountingStep1_ReadyToParticleTick => Of(30, 10);
    public int g_iBonusGame_CountingStep1_ParticleUp500Tick => Of(90, 70);
    public int g_iBonusGame_CountingStep1_ParticleDown500Tick => Of(75, 70);
    public int g_iBonusGame_CountingStep1_SetBaseAlphaAniTick => Of(45, 45);
    public int g_iBonusGame_CountingStep1_StopBaseAniTcik => Of(60, 70);
    public int g_iBonusGame_CountingStep1_ParticleMoveToTargetTick => Of(10, 10);
    public int g_iBonusGame_CountingStep2_ChangeToNoActionTick => Of(15, 6);
    public int g_iBonusGame_CountingStep3_ChangeToNextStateTick => Of(30, 14);
    public int g_iBonusGame_CountingStep3_ChangeToRoll => Of(90, 44);
    /// <summary>
    /// Lower and upper end again, 31 to 71 or 14 to 34, but fixed for all tables.
    /// </summary>
    public int g_iBonusGame_Over_MsgGameOverShowMin_1 => Of(31, 14);
    public int g_iBonusGame_Over_MsgGameOverShowMax_1 => Of(71, 34);
    /// <summary>
    /// An amount added per step: a full change of 1 takes 40 steps at 0.025 and 20 at 0.05.
    /// </summary>
    public float g_fBonusGame_Over_BGAlphaAddSpeed => Of(0.025f, 0.05f);
    public int g_iBonusGame_Over_MsgGameOverShowMin_2 => Of(95, 46);
    public int g_iBonusGame_Over_MsgGameOverShowMax_2 => Of(180, 90);
    public int g_iBonusGame_Over_IconsAlphaTick => Of(135, 66);
    /// <summary>
    /// Tied to the tick count above it: a change here alters how many steps the icons need, not
    /// when they begin.
    /// </summary>
    public float g_fBonusGame_Over_IconsAlphaAddSpeed => Of(0.025f, 0.05f);
    public int g_iBonusGame_Over_MsgGameOverFadeOut => Of(120, 60);
    public float g_fBonusGame_Over_MsgGameOverFadeOutDuartion => Of(2, 1);
}
