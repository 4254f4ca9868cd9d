/*
 * Runs the course of a spin on the screen. Prepare builds the managers, and Play then takes the
 * rounds in turn: PlayRound spins, stops and shows a win, PrepareNextRound leads over to the next,
 * and EndBaseRounds or EndFreeRounds closes the last before DoRockRestore brings the rocks back. A
 * round's index tells its kind: below BaseRounds it is a base round, from there on a free one.
 * HandOver then sets the frame until which IsInStandByDelay holds.
 */
using System.Collections;
using Engine;
using Games.Kit;
using Jux;
using Public;
using static Game77.GameData;
using static Game77.SoundMgr;

namespace Game77;

/// <summary>Shows a spin: round after round while the rocks break, the free rounds, and the rocks' return.</summary>
public sealed class GameView : RoundView<SpinResult>
{
    private const int WaitRollingTick = 25;
    private const int ScoreStartTick = 20;
    private const int LineEffectTick = 121;
    private const int GreatPrizeBets = 10;

    /// <summary>Taken off the wait at the end of a spin that has no win to show, or has had a great one.</summary>
    private const int QuickStandByTick = 45;

    private GameSpeed_G77 speed = null!;
    private SoundMgr m_SoundMgr = null!;
    private SlotMgr m_SlotMgr = null!;
    private EffectMgr m_EffectMgr = null!;
    private ScoreMgr m_ScoreMgr = null!;
    private TransSceneAnimMgr m_TransSceneAnimMgr = null!;
    /// <summary>
    /// A frame number, not a duration. It is 0 until the first HandOver, so there is no delay
    /// before the first spin.
    /// </summary>
    private long standByAt;

    // set by the scene

    public SlotScene Kit { get; set; } = null!;

    public World Chamber { get; set; } = null!;

    public bool IsInStandByDelay => Time.Frame < standByAt;

    /// <summary>
    /// Needs the result, so the first round may read it only after UntilResult.
    /// </summary>
    private IReadOnlyList<RoundData> Rounds => Result.Data.Rounds;

    private SoundHolder Sounds => m_SoundMgr.Player;

    public void EnterRoom(int[] cells)
    {
        m_SlotMgr.SetSlotIcon(cells);
        m_SoundMgr.PlayMusic(Index_NGBgm1, fade: false);
    }

    /// <summary>Adds nothing to the panel's score.</summary>
    public void ShowTotalScore(long total, ScoreMgr.Exit exit) => Run(m_ScoreMgr.ShowTotal(total, exit));

    /// <summary>
    /// The order matters: Sounds reads m_SoundMgr, and the effects need the reels. Kit and Chamber
    /// must be set before.
    /// </summary>
    protected override void Prepare()
    {
        speed = SpeedOf<GameSpeed_G77>(Scene.Game);
        m_SoundMgr = Node.Add<SoundMgr>(sounds => sounds.Player = new(Kit));
        m_SlotMgr = new(Kit, Sounds, speed);
        m_EffectMgr = new(Kit, m_SlotMgr, Sounds);
        m_ScoreMgr = new(Kit, Sounds);
        m_TransSceneAnimMgr = new(Kit, Chamber, m_SoundMgr);
    }

    protected internal override IEnumerator Play()
    {
        m_SoundMgr.PlayMusic(Index_NGBgm2, keepPlace: true);
        m_EffectMgr.ResetSlotEffect();
        // A spin that ended in the base rounds leaves its gold frame standing, and it closes here.
        // After free rounds the frame has already faded out, so there is no wait.
        if (m_EffectMgr.GoldFrame.IsShown)
        {
            m_EffectMgr.GoldFrame.Close();
            yield return Wait.Frames(GoldFrame.CloseFrames);
        }
        var index = 0;
        yield return PlayRound(index);
        // A base round leads on only if it unlocked its rock; a free round leads on as long as
        // another follows. The count is checked first, so index + 1 is a valid round inside the
        // loop.
        while (index + 1 < Rounds.Count && (index >= BaseRounds || Rounds[index].IsUnlock))
        {
            yield return PrepareNextRound(index);
            yield return PlayRound(++index);
        }
        yield return index < BaseRounds ? EndBaseRounds(index) : EndFreeRounds(Rounds[index]);
        yield return DoRockRestore(index);
    }

    /// <summary>
    /// Reads nothing of Result, as there is none to show.
    /// </summary>
    protected internal override IEnumerator StopWithoutResult()
    {
        Sounds.StopSound(Index_NGRoll);
        return m_SlotMgr.Stop(together: true);
    }

    protected internal override void HandOver()
    {
        var isQuick = Panel.ScoreValue < 1 || Panel.IsNeedShowSuperWin();
        // With a tick of 40, a quick end gives 40 - 45 = -5, so the delay is over at once; with 60
        // it leaves 15 frames.
        standByAt = Time.Frame + speed.m_iGameMain_StandByDelayTick - (isQuick ? QuickStandByTick : 0);
        if (!isQuick)
            Sounds.PlaySound(Index_NGYouWin);
        base.HandOver();
    }

    protected internal override void OnRoundEnd()
    {
        if (!GameControlPanel.IsAutoPlay)
            m_SoundMgr.CalmDownLater();
    }

    /// <summary>Every step of the game takes a frame at least.</summary>
    private static IEnumerator Step(int frames) => Wait.Frames(Math.Max(1, frames));

    private IEnumerator PlayRound(int index)
    {
        // Combo rounds are the base rounds after the first. Only they read Rounds before
        // UntilResult, which works because the result came in during round 0.
        var isCombo = index is > 0 and < BaseRounds;
        yield return m_SlotMgr.Play(isCombo ? Rounds[index].GoldColumn : SlotMgr.NoMask);
        // The latest frame to wait for full speed, so reels that are slow to get there can't hold
        // up the round.
        var patience = Time.Frame + speed.m_iGameMain_StopTick;
        yield return Wait.While(() => !m_SlotMgr.IsAtSpeed && Time.Frame < patience);
        yield return UntilResult();
        var round = Rounds[index];
        m_SlotMgr.SetSlotData(round.Cells);
        // In a combo round MoveWild has already put the frame over its column.
        if (!isCombo)
            StartPlayGoldFrame(index);
        var rolling = Panel.IsTurbo ? speed.m_iGameMain_WaitRollingTickForTurbo : WaitRollingTick;
        // Only the first round uses KeepSpinning, and only there can a pressed stop halt the reels
        // together.
        yield return index == 0 ? KeepSpinning(rolling) : Wait.Frames(rolling);
        yield return m_SlotMgr.Stop(together: index == 0 && IsStopPressed);

        if (!isCombo && round.WildColumns.Length > 0)
        {
            foreach (var (frame, _) in m_EffectMgr.FramesOf(round).Where(gold => round.IsWild(gold.Column)))
                frame.TurnWild();
            Sounds.PlaySound(Index_NGFChange);
            yield return Wait.Frames(GoldFrame.TurnWildFrames);
        }
        // HeadStart can exceed the tick: 15 - 30 is -15, which Step raises to one frame. A free
        // round with a wild gets more time instead: 30 + 15 = 45.
        yield return round.Score > 0 ? ShowWin(index) : Step(speed.m_iGameMain_WaitNextRunTick - HeadStart(index));
    }

    private void StartPlayGoldFrame(int index)
    {
        Sounds.PlaySound(index == 0 ? Index_NGFrame : Index_FGFrame);
        var columns = Rounds[index].GoldColumns;
        if (index == 0)
        {
            m_EffectMgr.GoldFrame.Open(columns[0]);
            return;
        }
        // BreakLastRock has opened the first free frame already, so only the second must be placed
        // before both slide.
        if (index == BaseRounds)
            m_EffectMgr.ShowSecondFreeFrame(columns[0]);
        foreach (var (frame, column) in m_EffectMgr.FramesOf(Rounds[index]))
            frame.SlideTo(column);
    }

    /// <summary>Frames by which the pause after a round without a win is shorter: wilds are given time to be seen.</summary>
    private int HeadStart(int index) =>
        (index, HasWild: Rounds[index].WildColumns.Length > 0) switch
        {
            (>= BaseRounds, true) => -15,
            (>= BaseRounds, _) or (_, true) => 0,
            (0, _) => 30,
            _ => 9,
        };

    private IEnumerator ShowWin(int index)
    {
        var round = Rounds[index];
        yield return Wait.Frames(speed.m_iGameMain_CheckWardTick);
        m_SlotMgr.StartRunLineEffect(round);
        foreach (var (frame, column) in m_EffectMgr.FramesOf(round))
            frame.ShowWin(round.HasWildLine(column));
        // The cast makes the product a long, so a high bet can't overflow it.
        m_SoundMgr.PlayPrize(round.Score >= (long)GreatPrizeBets * Panel.TotalBetValue);
        Kit.Won.Call(round.Score);
        // Taken before the count starts, so that the count runs within the 121 frames. If start
        // and count take 80, Step waits 41 more; if they take longer, just one.
        var endAt = Time.Frame + LineEffectTick;
        yield return Wait.Frames(ScoreStartTick);
        // The combo number starts at 1 for the first base round; 0 is passed for free rounds and
        // for results without combo mode.
        yield return m_ScoreMgr.Show(round.Score, index < BaseRounds && Result.Data.HasComboMode ? index + 1 : 0);
        Panel.ScoreValue += round.Score;
        yield return Step((int)(endAt - Time.Frame));
    }

    /// <summary>
    /// Handles three changes: from one free round to the next, from a rock to the next rock, and
    /// from the last rock into the free rounds.
    /// </summary>
    private IEnumerator PrepareNextRound(int index)
    {
        var (round, last) = (Rounds[index], BaseRounds - 1);
        m_EffectMgr.ResetSlotEffect();
        if (index > last)
        {
            m_EffectMgr.ClearFreeFrames(round, isLast: false);
            // The rounds still to come: with 8 in all and index 4, that is 3.
            yield return m_TransSceneAnimMgr.NextRound(Rounds.Count - index - 1);
            yield break;
        }
        // The deadline runs from before the move. MoveWild alone waits 20 frames before its rock
        // breaks, more than the tick's 15 or 8, so Step then adds one frame.
        var unlockAt = Time.Frame + speed.m_iGameMain_CheckUnLockTick;
        yield return index < last
            ? m_EffectMgr.MoveWild(round.GoldColumn, Rounds[index + 1].GoldColumn)
            : m_EffectMgr.BreakLastRock(round.GoldColumn);
        yield return Step((int)(unlockAt - Time.Frame));
        if (index < last)
            yield break;
        yield return FadeMusic(speed.m_iGameMain_WaitFreeGamekSetBGMTick, speed.m_iGameMain_WaitFreeGamekSetAniTick);
        yield return m_TransSceneAnimMgr.IntoFreeGame(Result.Data.FreeGameCount);
    }

    private IEnumerator EndBaseRounds(int index)
    {
        var round = Rounds[index];
        // After the first round the wild has come along from a broken rock; in the first it is
        // there only if it landed in the gold column.
        var hasPillar = index > 0 || round.IsWild(round.GoldColumn);
        if (hasPillar)
            m_EffectMgr.LeavePillar(m_EffectMgr.GoldFrame, round.GoldColumn);
        if (index > 0)
            m_EffectMgr.GoldFrame.RecoveryColor();
        // With a pillar the wait is 5 frames or, for a tick of 0, one. Without it, 5 - 5 and 0 - 5
        // both end as one frame.
        return Step(speed.m_iGameMain_WaitGameOverDelayTick - (hasPillar ? 0 : 5));
    }

    private IEnumerator EndFreeRounds(RoundData last)
    {
        m_EffectMgr.ResetSlotEffect();
        m_EffectMgr.ClearFreeFrames(last, isLast: true);
        yield return FadeMusic(speed.m_iGameMain_WaitGameOverSetBGMTick, speed.m_iGameMain_WaitGameOverSetAniTick);
        // Sums the free rounds alone; the wins of the base rounds are skipped.
        yield return m_TransSceneAnimMgr.GameOver(Rounds.Skip(BaseRounds).Sum(round => round.Score));
        yield return Step(speed.m_iGameMain_WaitGameOverDelayTick);
    }

    private IEnumerator DoRockRestore(int index)
    {
        var isRestoring = m_EffectMgr.RestoreRocks();
        // Index is still that of the last round. Its wilds fill four rows, so those in rock
        // columns are cut down to make room for the rock.
        if (index >= BaseRounds)
            foreach (var column in Rounds[index].WildColumns.Intersect(RockColumns))
                m_EffectMgr.BreakWild(column);
        if (isRestoring)
        {
            m_EffectMgr.ResetSlotEffect();
            Sounds.PlaySound(Index_NGStoneOff);
        }
        // Lasts at least as long as the rocks take to return, even where the tick is shorter.
        return Step(Math.Max(speed.m_iGameMain_GameOverDelayTick, isRestoring ? Rock.RestoreFrames : 0));
    }

    /// <summary>
    /// frames is the whole length, fade point included: with 15 and 35 the music fades after 15
    /// frames and 20 more follow. So fadeAt must not exceed frames.
    /// </summary>
    private static IEnumerator FadeMusic(int fadeAt, int frames)
    {
        yield return Wait.Frames(fadeAt);
        SoundHolder.StopMusic(fade: true);
        yield return Wait.Frames(frames - fadeAt);
    }
}
