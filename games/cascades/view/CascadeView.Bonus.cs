/*
 * Plays the bonus rounds that a base board has started, before that board's own win is counted.
 * PlayBonus swaps the bonus icons for spent ones, lets the game enter its bonus world, runs the
 * rounds in turn and leaves with the bonus win alone. A round stops the reels on its first board
 * and then alternates CountBonus and ExplodeDown until its last. The reels, sounds, win counter
 * and speed table are those of the base game, so the base board has to be shown again at the end.
 */
using System.Collections;
using Engine;
using Games.Kit;

namespace Cascades;

/// <summary>The bonus game, which plays by itself.</summary>
public abstract partial class CascadeView
{
    /// <summary>The name of its world and its music in the theme.</summary>
    protected const string Bonus = "bonus";

    /// <summary>What the cells show before the first round.</summary>
    private const int Cover = 100;

    /// <summary>Frames between the stops of its reels.</summary>
    private const int SlotStopTick = 6;

    private BonusIconBase m_BonusIconBase = null!;

    protected static Notice Opening =>
        new("獎金遊戲") { Text = "相鄰同圖即中獎，每中一局再轉一局", Symbols = [0, 0, 0] };

    protected BonusRoundMgr m_BonusRound { get; set; } = null!;

    protected virtual string BonusComboSign => "combo";

    /// <summary>The reels' own multipliers go with the great ones.</summary>
    protected virtual bool HidesMarkers => false;

    /// <summary>From the base board until the first round may start; it announces that round.</summary>
    protected abstract IEnumerator EnterBonus(bool[] bonusCells);

    /// <param name="iconsBack">Lets the base board return, on the same clock.</param>
    protected abstract IEnumerator LeaveBonus(long win, TickClock clock, IEnumerator iconsBack);

    protected virtual void AnnounceRound(int round) => m_BonusRound.SetStart(round);

    protected virtual void OnRoundRolls() { }

    protected void SetIconsBonus()
    {
        m_Slot.Rest();
        m_Slot.Fill(Cover);
    }

    private IEnumerator PlayBonus(NormalGameData board)
    {
        m_Slot.Tease(board.m_IsBonus);
        Sounds.PlaySound("scatter_3");
        yield return Wait.Frames(BonusDelay);
        m_Slot.Symbols.Dim(true);
        // Kept for the whole bonus game, since BringBack shows this same array again: the bonus
        // icons stay spent when the base board returns.
        Face[] m_TempIcons = [.. board.Faces.Select((face, cell) => board.m_IsBonus[cell] ? new(SlotMgr.Spent) : face)];
        m_Slot.Show(m_TempIcons);
        yield return Wait.Frames(Speed.g_iBonusGame_Start_ChangeToShow);
        yield return EnterBonus(board.m_IsBonus);

        foreach (var (index, round) in board.m_Bonus.Index())
        {
            // EnterBonus has already announced round 1, so only later ones are announced here:
            // index 1 is round 2.
            if (index > 0)
            {
                AnnounceRound(index + 1);
                yield return Wait.Frames(Speed.g_iBonusGame_CountingStep3_ChangeToRoll);
            }
            yield return PlayBonusRound(round);
            yield return Wait.Frames(Speed.g_iBonusGame_CountingStep3_ChangeToNextStateTick);
        }

        var clock = new TickClock();
        yield return clock.Until(1);
        SoundHolder.StopMusic();
        Sounds.PlaySound("bonus_end");
        // WinWithBonus includes the base board's own score, which Count adds to the panel later,
        // so it is taken off here.
        yield return LeaveBonus(board.WinWithBonus - board.m_iScore, clock, BringBack(m_TempIcons, clock));
        Sounds.StartMusic("music");
    }

    private IEnumerator PlayBonusRound(List<BonusGameData> round)
    {
        var clock = new TickClock();
        yield return clock.Until(1);
        StartReelSounds();
        m_BonusRound.SetAlphaFadeOut();
        OnRoundRolls();
        m_Slot.SetTarget(round);
        yield return m_Slot.Play(round[0]);
        yield return clock.Until(Speed.g_iBonusGame_Roll_ChangeToStopSlotTcik);
        m_BonusRound.SetEnd();
        yield return StopInTurn(0, Step.Columns - 1, SlotStopTick);
        Sounds.StopSound("reel");
        yield return m_Slot.UntilAtRest();
        // The last board wins nothing and is only the target of a drop. Three boards give combos 1
        // and 2; a round of one board skips the loop, and such a round is the last of the bonus
        // game.
        for (var step = 1; step < round.Count; step++)
        {
            yield return CountBonus(round[step - 1], step);
            yield return ExplodeDown(
                round[step - 1],
                round[step],
                Speed.g_iBonusGame_CountingStep2_ChangeToNoActionTick
            );
        }
    }

    private IEnumerator CountBonus(BonusGameData board, int combo)
    {
        var clock = new TickClock();
        yield return clock.Until(1);
        m_Slot.Celebrate(board.m_IsExplode);
        OnWinAnimation();
        m_BonusIconBase.SetBaseAni(board);
        yield return clock.Until(Speed.g_iBonusGame_CountingStep1_ReadyToParticleTick);
        ShowWin(board, combo, BonusComboSign);
        yield return clock.Until(Speed.g_iBonusGame_CountingStep1_SetBaseAlphaAniTick);
        m_BonusIconBase.SetBaseAlphaAni();
        yield return clock.Until(Speed.g_iBonusGame_CountingStep1_StopBaseAniTcik);
        if (HidesMarkers)
            m_Slot.HideMarkers();
        m_BonusIconBase.StopBaseAni();
        // The two groups of scores wait for different ticks; a score of exactly 500 belongs to the
        // lower one.
        yield return clock.Until(
            board.m_iScore > 500
                ? Speed.g_iBonusGame_CountingStep1_ParticleUp500Tick
                : Speed.g_iBonusGame_CountingStep1_ParticleDown500Tick
        );
        yield return HandToPanel(board, Speed.g_iBonusGame_CountingStep1_ParticleMoveToTargetTick);
    }

    /// <summary>
    /// Runs on the clock that LeaveBonus also gets, so its ticks count from the end of the last
    /// round, not from its own start.
    /// </summary>
    private IEnumerator BringBack(Face[] board, TickClock clock)
    {
        yield return clock.Until(Speed.g_iBonusGame_Over_MsgGameOverShowMax_1);
        m_Slot.Show(board);
        m_Slot.SetAlpha(0);
        yield return clock.Until(Speed.g_iBonusGame_Over_MsgGameOverShowMin_2);
        for (var alpha = 0f; clock.Now < Speed.g_iBonusGame_Over_IconsAlphaTick; )
        {
            m_Slot.SetAlpha(alpha += Speed.g_fBonusGame_Over_IconsAlphaAddSpeed);
            yield return null;
        }
        yield return clock.Until(Speed.g_iBonusGame_Over_MsgGameOverShowMax_2);
        // The steps of the fade need not add up to 1, so the alpha is set to full at the end.
        m_Slot.SetAlpha(1);
    }
}
