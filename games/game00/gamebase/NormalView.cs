/*
 * Runs a spin as two routines, with the reels' own rest between them. OnClickSpin runs StartReels,
 * which starts the reels, waits for the result and stops them one by one; once all rest,
 * OnAllReelStop runs Counting, which shows the icons, the lines and the count. After that, end
 * signals lead on: the score animation's to OnRunScoreEnded, the panel's to RunScoreEnded.
 * InitViews hooks them up, so it has to run before the first spin.
 */
using System.Collections;
using Engine;
using Game.Tool;
using Public;

namespace GameBase;

/// <summary>Shows a spin as a chain of routines, with the canvas form of the slot panel.</summary>
public sealed class NormalView : BoardView
{
    private long m_iTotalWins;

    // set by the scene

    public GameControlPanelCanvas m_gameControl { get; set; } = null!;

    public CoinParticleMgr m_coinEffect { get; set; } = null!;

    public RunAndMoveScoreAnimation scoreAnimation { get; set; } = null!;

    public FlowControlTimer m_flowControlTimer { get; set; } = new();

    protected override GameControlPanel Panel => m_gameControl;

    public override void InitViews(InitialGameData machine, Action<int> setBetValue)
    {
        base.InitViews(machine, setBetValue);
        m_coinEffect.Init();
        m_gameControl.onBtnSpinEvent.Add(OnClickSpin);
        m_gameControl.onFlashScoreEnd.Add(RunScoreEnded);
        scoreAnimation.onAddScoreEnd.Add(OnRunScoreEnded);
    }

    public void OnClickSpin()
    {
        BeginSpin();
        Run(StartReels());
    }

    protected override void OnAllReelStop() => Run(Counting());

    private IEnumerator StartReels()
    {
        for (var reel = 0; reel < Width; reel++)
        {
            m_reelMgr.StartTargetReel(reel);
            // With the default of 0 nothing is yielded, and all reels start in the same step.
            if (m_flowControlTimer.reelStartBetweenTime > 0)
                yield return Wait.Seconds(m_flowControlTimer.reelStartBetweenTime);
        }
        yield return Wait.Seconds(m_flowControlTimer.reelSpinDuration);
        // Comes on top of the shortest spin and holds the reels if the answer is late, as they
        // have no new targets before it.
        yield return Wait.For(() => HasReceivedData);
        for (var reel = 0; reel < Width; reel++)
        {
            m_reelMgr.StopTargetReel(reel);
            yield return Wait.Seconds(m_flowControlTimer.reelStopBetweenTime);
        }
    }

    private IEnumerator Counting()
    {
        var timer = m_flowControlTimer;
        // The waits add up: with the defaults the icons light at 0.05 s, the lines follow 0.35 s
        // later at 0.4 s, and the count begins another 0.65 + 0.15 s later, at 1.2 s.
        yield return Wait.Seconds(timer.delayToStartIconAnimation);
        PlayIconAnimation();
        yield return Wait.Seconds(timer.LineAniStartTick);
        PlayLines();
        yield return Wait.Seconds(timer.IconAnimationEndTick);
        yield return Wait.Seconds(timer.delayToStartScoreAnimation);
        // A win of 0 takes this way too, because only onAddScoreEnd leads on to the end of the
        // round.
        scoreAnimation.PlayAddScore(Round.g_iScore, 0);
        m_coinEffect.PlayParticle(Round.g_iScore);
    }

    /// <summary>The win has counted up; the panel takes it over.</summary>
    private void OnRunScoreEnded()
    {
        m_coinEffect.MoveToTarget();
        m_iTotalWins += Round.g_iScore;
        m_gameControl.ScoreValue = m_iTotalWins;
        Later(m_flowControlTimer.delayToRunFinalScore, () => m_gameControl.RunScoreAfterFlash());
    }

    private void RunScoreEnded()
    {
        // Reset before the panel hears that the round is over, so that a spin begun from that call
        // would count from 0.
        m_iTotalWins = 0;
        m_gameControl.ScoreRunEndCall(ServerWin, ServerMoney);
    }

    /// <summary>Seconds; each waits for the one before.</summary>
    public sealed class FlowControlTimer
    {
        public float reelStartBetweenTime { get; set; }

        public float reelSpinDuration { get; set; } = 0.85f;

        public float reelStopBetweenTime { get; set; } = 0.15f;

        public float delayToStartIconAnimation { get; set; } = 0.05f;

        public float delayToStartLineAnimation { get; set; } = 0.3f;

        public float iconAniamtionDuration { get; set; } = 0.3f;

        public float delayToStartScoreAnimation { get; set; } = 0.15f;

        public float delayToRunFinalScore { get; set; } = 0.15f;

        public float LineAniStartTick => delayToStartIconAnimation + delayToStartLineAnimation;

        public float IconAnimationEndTick => LineAniStartTick + iconAniamtionDuration;
    }
}
