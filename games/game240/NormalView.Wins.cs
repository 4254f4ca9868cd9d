/*
 * Takes a landed board through its wins, driven by m_iTick. Count shows the winning icons and
 * lines, then enters Run_Score; RunScore shows the number and sends it off; OnRunScoreEnded adds
 * it to the total and checks for the end of the round. The line loop repeats the win through the
 * delegates set in InitLineLoop. Ticks are compared for equality, so a step runs only if its exact
 * tick is met.
 */
using Public;

namespace Game240;

/// <summary>What a round wins on its lines.</summary>
public sealed partial class NormalView
{
    private const float LoopSeconds = 3;

    private void InitLineLoop(LoopIconAndLineEffect loop)
    {
        (loop.showSingleSecond, loop.allAniToSingleAniSecond) = (LoopSeconds, LoopSeconds);
        loop.g_dPlayIconAni = (cells, _) => playIconAnimation(cells);
        loop.g_dPlayLineAni = (_, lines) => Lines.runLine([.. lines]);
        loop.g_dStopAllAni = Lines.stopLine;
    }

    /// <summary>The win stays on the board until the next spin.</summary>
    private static void ArmLineLoop(LoopIconAndLineEffect loop, RoundData round)
    {
        loop.SetNeedRun(true);
        // ToDictionary throws on a repeated key, so a line index may occur only once in a round.
        loop.SetLineDataAndOtherIcon(
            [.. round.g_bArrAnimatingStatus],
            new bool[round.g_iArrIcons.Length],
            showOther: false,
            [.. round.g_listLineData.Select(line => line.g_iLineIndex)],
            round.g_listLineData.ToDictionary(line => line.g_iLineIndex, line => line.g_iListLinePosition)
        );
    }

    /// <summary>Icons that move stand over the reels, and nothing behind them.</summary>
    private void playIconAnimation(bool[] cells)
    {
        // The loop calls this with changing cells, so all symbols come back first; otherwise those
        // of the previous call would stay hidden.
        m_reelMgr.EnableAllSloat();
        m_reelMgr.SetSloatDisable(cells);
        m_iconAnimation.playAnimation(cells);
    }

    private void Count()
    {
        var timer = m_flowControlTimer;
        if (m_iTick == timer.g_iIconAnimationStartTick)
        {
            // With nothing to animate, the tick jumps to one before the end, so that the next one
            // enters Run_Score: for an end of 60 it becomes 59.
            if (m_currentRoundData.g_bHasAni)
                ShowWin();
            else
                m_iTick = timer.g_iIconAnimationEndTick - 1;
        }
        else if (m_iTick == timer.g_iIconAnimationEndTick)
        {
            Enter(EViewState.Run_Score);
        }
    }

    private void ShowWin()
    {
        playIconAnimation(m_currentRoundData.g_bArrAnimatingStatus);
        Lines.runLine([.. m_currentRoundData.g_listLineData.Select(line => line.g_iLineIndex)]);
        if (m_currentRoundData.g_lScore >= 1)
            m_soundMgr.PlaySound(m_soundSetting.g_iLineSound);
        else if (m_currentRoundData.g_bHasFreeGame)
            m_soundMgr.PlaySound(m_soundSetting.g_iFgSound);
    }

    private void RunScore()
    {
        var timer = m_flowControlTimer;
        if (m_iTick == timer.g_iScoreAnimationStartTick)
        {
            if (m_currentRoundData.g_lScore < 1)
            {
                OnRunScoreEnded();
                return;
            }
            m_scoreText.startShow();
            m_coinEffect.reset();
            m_coinEffect.playParticle(m_currentRoundData.g_lScore);
        }
        else if (m_iTick == timer.g_iScoreDisplayTick)
        {
            // a long number may not have come to its end
            m_scoreText.ShowScoreNumber(m_currentRoundData.g_lScore);
            m_scoreText.setScoreMove();
        }
    }

    /// <summary>The round's win has flown to the panel, or there was none.</summary>
    private void OnRunScoreEnded()
    {
        m_scoreText.reset();
        m_coinEffect.moveToTarget();
        // Rounds add up here until RunScoreEnded clears the sum: wins of 100 and 50 show on the
        // panel as 100, then 150.
        m_lTotalWins += m_currentRoundData.g_lScore;
        m_gameControl.ScoreValue = m_lTotalWins;
        // Comes before CheckRoundEnd, so that a state entered there is not overwritten.
        Enter(EViewState.No_Action);
        CheckRoundEnd();
    }
}
