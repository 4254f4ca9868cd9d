/*
 * Drives a whole round on screen, from the first spin to the last cascade. Build must come first;
 * then, for a round, Prepare loads the speed table and Play spins, waits for the result, stops the
 * reels on the first board and walks the boards in pairs. For each pair it plays a bonus game if
 * one starts, counts the win and drops the next board in. Most steps start a clock of their own
 * and wait for ticks counted from that start. ShowWin, HandToPanel and ExplodeDown serve base and
 * bonus boards alike.
 */
using System.Collections;
using System.Numerics;
using Engine;
using Games.Kit;
using Jux;

namespace Cascades;

/// <summary>
/// Shows a round: the reels stop, and board after board has its bonus game, is counted and explodes. A game gives its
/// lines, its explosions, and the way into the bonus game and out of it.
/// </summary>
public abstract partial class CascadeView : RoundView<NewGameData>
{
    private const int m_iAutoStopTick = 30;
    private const int m_iRollToRollStopTick = 8;

    /// <summary>Frames from the stop of the reel with the second bonus icon.</summary>
    private const int TeaserDelay = 2;

    private int number;
    private ComboMgr m_Combo = null!;
    private CountedWin m_Score = null!;

    protected SlotScene Kit { get; private set; } = null!;

    protected SoundHolder Sounds { get; private set; } = null!;

    protected SlotMgr m_Slot { get; private set; } = null!;

    protected GameSpeed_G17 Speed { get; private set; } = null!;

    /// <summary>False from <see cref="SetLine"/> until the game has drawn the lines.</summary>
    protected bool m_bIsLineAniFinish { get; set; } = true;

    /// <summary>After which a winning icon celebrates anew.</summary>
    protected virtual int WinFrames => 60;

    /// <summary>Frames for which the bonus icons celebrate before the bonus game takes over.</summary>
    protected virtual int BonusDelay => 1;

    private int AutoStopTick => Panel.IsTurbo ? Speed.g_iGameRoot_SetData_AutoStopTickForTurbo : m_iAutoStopTick;

    private int RollToRollStopTick =>
        Panel.IsTurbo ? Speed.g_iGameRoot_RollToRollStopTickForTurbo : m_iRollToRollStopTick;

    /// <summary>
    /// Dress runs after the kit, sounds and reels are set, since the game builds on them, and
    /// before the combo, score and multiplier nodes are created. Speed is not loaded here; Prepare
    /// does that.
    /// </summary>
    public void Build(SlotScene kit, int game)
    {
        (Kit, number, Sounds, m_Slot) = (kit, game, new(kit), new(kit));
        m_Slot.WinSeconds = WinFrames * Time.Delta;
        m_Slot.Reels.ColumnLanded.Add(_ => Sounds.PlaySound("reel_stop"));
        Dress();
        (m_Combo, m_Score, m_BonusIconBase) = (
            ComboMgr.Create(kit),
            CountedWin.Create(kit, Sounds),
            BonusIconBase.Create(kit)
        );
        AnimationTester.AddIfOffline(Node, m_Slot, SlotMgr.IconTypes, m_Slot.Celebrate);
    }

    public void EnterRoom(Face[] board)
    {
        m_Slot.Show(board);
        Sounds.StartMusic("music");
    }

    public void Close()
    {
        SoundHolder.StopMusic();
        m_Score.Reset();
    }

    /// <summary>Builds the game's worlds, lines, <see cref="m_BonusRound"/> and effects.</summary>
    protected abstract void Dress();

    protected abstract void SetLine(int[] lines);

    protected abstract void ResetLine();

    protected abstract void Explode(Vector3 place, bool inBonus);

    protected virtual void OnTeaserBegins() { }

    protected virtual void OnReelsFramed() { }

    /// <summary>The winning icons of a board begin to celebrate.</summary>
    protected virtual void OnWinAnimation() { }

    protected override void Prepare()
    {
        Speed = SpeedOf<GameSpeed_G17>(number);
        m_Slot.SetSpeed(Speed);
    }

    protected internal override IEnumerator Play()
    {
        StartReelSounds();
        yield return m_Slot.Play();
        yield return UntilResult();
        var boards = Result.m_RoundDataList;
        m_Slot.SetTarget(boards);
        yield return KeepSpinning(AutoStopTick);
        yield return StopOn(boards[0]);
        yield return m_Slot.UntilAtRest();
        m_Slot.Rest();

        var combo = 0;
        // Zip stops short of the last board, which explodes nothing: three boards give the pairs 0
        // and 1, then 1 and 2. A board that starts a bonus game explodes at least its bonus icons,
        // so it is never the last and its bonus game is not passed over.
        foreach (var (board, next) in boards.Zip(boards.Skip(1)))
        {
            yield return Wait.Frames(Speed.g_iGameRoot_BonusStartTick);
            if (board.StartsBonus)
                yield return PlayBonus(board);
            // A board that explodes only through its bonus icons scores 0 and leaves the combo
            // alone: scores of 50, 0 and 20 give combos 1, 1 and 2.
            yield return Count(board, board.m_iScore > 0 ? ++combo : combo);
            yield return ExplodeDown(board, next, Speed.g_iGameRoot_CountingStep1_ChangeToCheckBonus);
        }
        yield return Wait.Frames(Speed.g_iGameRoot_BonusStartTick);
    }

    /// <summary>
    /// Not an iterator: the sound and the reels are stopped by the call itself, and only the wait
    /// for rest is handed back.
    /// </summary>
    protected internal override IEnumerator StopWithoutResult()
    {
        Sounds.StopSound("reel");
        m_Slot.StopAll();
        return m_Slot.UntilAtRest();
    }

    private void StartReelSounds()
    {
        Sounds.PlaySound("spin");
        Sounds.PlaySound("reel", loop: true);
    }

    /// <summary>
    /// A press that has come by now stops all reels together and skips the teaser; it is not looked
    /// at again while the reels stop in turn.
    /// </summary>
    private IEnumerator StopOn(NormalGameData board)
    {
        if (IsStopPressed)
            m_Slot.StopAll();
        else if (board.TeaserColumn is { } column)
            yield return StopWithTeaser(board, column);
        else
            yield return StopInTurn(0, Step.Columns - 1, RollToRollStopTick);
        Sounds.StopSound("reel");
    }

    /// <summary>
    /// TeaserColumn is at most 3, so at least one reel is still to be stopped when the teaser
    /// begins.
    /// </summary>
    private IEnumerator StopWithTeaser(NormalGameData board, int column)
    {
        yield return StopInTurn(0, column, RollToRollStopTick);
        yield return Wait.Frames(TeaserDelay);
        var cheering = Run(AnimateLandedBonusIcons(board));
        OnTeaserBegins();
        // with three icons the bonus game is certain
        if (board.BonusCellsUpTo(column).Count(isBonus => isBonus) < NormalGameData.LeastBonusIcons)
        {
            // Exactly two bonus icons are down here, so the outcome still hangs on the reels to
            // come. With one on reel 0 and two on reel 2 the count is already three, and this wait
            // is skipped.
            var clock = new TickClock();
            yield return clock.Until(Speed.g_iGameRoot_StopStep1_ExpectFrameTick);
            OnReelsFramed();
            Sounds.PlaySound("anticipation", loop: true);
            m_Slot.FrameReels(column + 1);
            yield return clock.Until(Speed.g_iGameRoot_StopStep1_ChangeToStopStep2Tick);
        }
        yield return StopInTurn(column + 1, Step.Columns - 1, RollToRollStopTick);
        cheering.Stop();
        Sounds.StopSound("anticipation");
    }

    private IEnumerator AnimateLandedBonusIcons(NormalGameData board)
    {
        // Reels that have already stopped are passed without a wait, and each call teases all
        // bonus icons down so far, not only those of the new reel.
        for (var reel = 0; reel < Step.Columns; reel++)
        {
            yield return Wait.While(() => !m_Slot.Reels[reel].IsStop);
            m_Slot.Tease(board.BonusCellsUpTo(reel));
        }
    }

    /// <summary>
    /// The wait comes before each reel, the first too: with an interval of 8, five reels are told
    /// to stop after 9, 18, 27, 36 and 45 frames.
    /// </summary>
    private IEnumerator StopInTurn(int first, int last, int interval)
    {
        for (var reel = first; reel <= last; reel++)
        {
            yield return Wait.Frames(interval + 1);
            m_Slot.Reels.StopTargetReel(reel);
            m_Slot.ReelFrames[reel].Active = false;
        }
    }

    private IEnumerator Count(NormalGameData board, int combo)
    {
        var clock = new TickClock();
        yield return clock.Until(1);
        m_Slot.Celebrate(board.m_IsLine);
        OnWinAnimation();
        if (board.m_iScore == 0)
        {
            yield return clock.Until(Speed.g_iGameRoot_CountingStep0_ChangeToCountingStep1Tick);
            yield break;
        }
        yield return clock.Until(Speed.g_iGameRoot_CountingStep0_SetLine);
        Sounds.PlaySound("line");
        // Lowered before SetLine, because a game may finish its drawing within that call. The game
        // has to raise it again, or HandToPanel waits for ever.
        m_bIsLineAniFinish = false;
        SetLine([.. board.m_LineDataList.Select(line => line.g_iLineIndex)]);
        yield return clock.Until(Speed.g_iGameRoot_CountingStep0_ReadyToParticleTick);
        ShowWin(board, combo, "combo");
        yield return clock.Until(
            board.m_iScore > 20_000
                ? Speed.g_iGameRoot_CountingStep0_ParticleUp20000Tick
                : Speed.g_iGameRoot_CountingStep0_ParticleDown20000Tick
        );
        yield return HandToPanel(board, Speed.g_iGameRoot_CountingStep0_ParticleMoveToTargetTick);
        ResetLine();
    }

    private void ShowWin(Step board, int combo, string comboSign)
    {
        Sounds.PlaySound(board.m_iScore > 10L * Panel.TotalBetValue ? "win_large" : "win_small");
        m_Score.Count(board.m_iScore);
        m_Combo.SetNumber(combo, comboSign);
    }

    private IEnumerator HandToPanel(Step board, int coinsAfter)
    {
        yield return null;
        // In a bonus game the flag is still true from the base game, so only the counter is waited
        // for.
        yield return Wait.While(() => !m_Score.IsRunOver_Add() || !m_bIsLineAniFinish);
        m_Combo.SetPlay();
        yield return m_Score.FlyOff(coinsAfter);
        Panel.ScoreValue += board.m_iScore;
    }

    private IEnumerator ExplodeDown(Step board, Step next, int leastFrames)
    {
        var clock = new TickClock();
        yield return clock.Until(1);
        m_Combo.Reset();
        m_Slot.LeaveFrames();
        Sounds.PlaySound("explode");
        yield return m_Slot.ExplodeDown(board, next, Burst);
        // If the drop finishes sooner, the step is stretched to this tick; the extra 1 makes up
        // for the tick waited at the start.
        yield return clock.Until(leastFrames + 1);

        void Burst(int cell)
        {
            m_Slot.RemoveFrame(cell);
            Explode(m_Slot.Shape.Cells[cell], board is BonusGameData);
        }
    }
}
