using Games.Kit;
using Public;

namespace Games.CoinBonus;

/// <summary>What a round wins: first on its lines, then by its jackpot symbols.</summary>
public partial class NormalView
{
    private const int MostLines = 10;

    /// <summary>The win that flies to the panel.</summary>
    private long m_lAddScore;

    /// <summary>The win has been counted up.</summary>
    private bool m_bScoreRunEnd;

    /// <summary>Lets the marked symbols celebrate; nothing stands behind them.</summary>
    protected void playIconAnimation(bool[] cells)
    {
        StopIcons();
        m_iconAnimation.playAnimation(cells);
        m_reelMgr.DisEnableSloat(m_iconAnimation.GetAniIcon(cells));
    }

    /// <summary>The round's win has flown to the panel, or there was none.</summary>
    protected void OnScoreTextAniEnd()
    {
        Enter(EViewState.No_Action);
        m_scoreText.reset();
        m_coinEffect.moveToTarget();
        stopIconAnimation();
        m_gameControl.ScoreValue += m_lAddScore;
        m_lAddScore = 0;
        if (m_currentRoundData.g_bHasJp)
        {
            m_scoreText.setScore(m_currentRoundData.g_lJpScore);
            m_currentRoundData.g_bHasJp = false;
            Enter(EViewState.CountingJp);
            return;
        }
        m_soundMgr.OnWinsEnd();
        ReduceFreeGameCount();
        if (IsBonusAhead)
            ShowNewCoins(m_currentRoundData.g_iarrCoinIndex);
        var isFeatureAhead =
            IsBonusAhead || (m_bNeedShowFreeGame && !m_bInFreeGame) || (m_listRoundData.Count == 0 && m_bInFreeGame);
        Enter(isFeatureAhead ? EViewState.Delay_To_Check_Game_End : EViewState.Check_Game_End);
    }

    private void InitAniObject()
    {
        m_iconAnimation.init(Shape);
        m_iconAnimation.g_dOnBonusAniPlay = OnCoinAniPlaying;
        m_iconAnimation.g_dOnBonusAniAllPlay = OnCoinAllStop;
    }

    private void stopIconAnimation()
    {
        StopIcons();
        Lines.stopLine();
    }

    private void StopIcons()
    {
        m_reelMgr.OpenEnable();
        m_iconAnimation.stopAnimation();
    }

    private void OnScoreRunEnd() => m_bScoreRunEnd = true;

    private void Counting()
    {
        var timer = m_flowControlTimer;
        var round = m_currentRoundData;
        if (m_iTick == timer.g_iIconAnimationStartTick)
        {
            m_bScoreRunEnd = false;
            if (round.g_lLineScore < 1)
            {
                OnScoreTextAniEnd();
                return;
            }
            ShowWin(round.g_bArrLineAniData, round.g_lLineScore);
            RunLines(round.g_listLineData);
            m_soundMgr.PlayAniSound(round.g_iarrSpIconIndex.Length > 0);
        }
        if (m_iTick == timer.g_iScoreAnimationStartTick)
        {
            m_scoreText.startShow();
            m_soundMgr.PlayGoldGetSound();
            m_coinEffect.playParticle(round.g_lLineScore);
        }
        if (m_iTick >= timer.g_iScoreDisplayTick && m_bScoreRunEnd)
            LetScoreFly(round.g_lLineScore);
    }

    private void Counting_JP()
    {
        var timer = m_flowControlTimer;
        var round = m_currentRoundData;
        if (m_iTick == timer.g_iJpIconAniStartTick)
        {
            m_bScoreRunEnd = false;
            ShowWin(round.g_bArrJPLocations, round.g_lJpScore);
            m_soundMgr.PlayJpAniSound();
        }
        if (m_iTick == timer.g_iJpIconScoreShowTick)
        {
            m_scoreText.startShow();
            m_coinEffect.playParticle(round.g_lJpScore);
        }
        if (m_iTick >= timer.g_iScoreDisplayTickInJp && m_bScoreRunEnd)
            LetScoreFly(round.g_lJpScore);
    }

    private void ShowWin(bool[] cells, long win)
    {
        m_coinEffect.reset();
        playIconAnimation(cells);
        m_soundMgr.OnWinsStart();
        WinShown.Call(win);
    }

    private void LetScoreFly(long win)
    {
        m_scoreText.setScoreMove();
        m_lAddScore = win;
        Enter(EViewState.No_Action);
    }

    private void initIconLoopAnimation(LoopIconAndLineEffect loop)
    {
        loop.g_dPlayIconAni = (cells, _) => playIconAnimation(cells);
        loop.g_dPlayLineAni = PlayLine;
        loop.g_dStopAllAni = stopIconAnimation;
    }

    /// <summary>A win without features stays on the board until the next spin.</summary>
    private static void initLoopIconAndLineEffect(LoopIconAndLineEffect loop, List<RoundData> rounds)
    {
        loop.SetNeedRun(rounds.Count == 1);
        var round = rounds[0];
        loop.SetLineDataAndOtherIcon(
            [.. round.g_bArrLineAniData],
            round.g_bArrJPLocations,
            round.g_bHasJp,
            [.. Enumerable.Range(0, round.g_listLineData.Count)],
            round
                .g_listLineData.Select((line, index) => (line, index))
                .ToDictionary(entry => entry.index, entry => entry.line.g_iListLinePosition)
        );
    }

    /// <summary>With tall wilds dozens of lines win, and nobody would see the symbols under all of them: the best will do.</summary>
    private void RunLines(IEnumerable<LineData> lines) =>
        Lines.runLine([
            .. lines.OrderByDescending(line => line.g_fLineScore).Take(MostLines).Select(line => line.g_iLineIndex),
        ]);

    /// <param name="lines">Places among the round's winning lines.</param>
    private void PlayLine(bool playSound, int[] lines)
    {
        var winning = m_currentRoundData.g_listLineData;
        RunLines(lines.Select(line => winning[line]));
        if (playSound && lines is [var only])
            m_soundMgr.PlayLineSound(winning[only].g_iRepeatIcon);
    }
}
