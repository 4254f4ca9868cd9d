using System.Collections;
using Engine;
using Game.Tool;

namespace Games.CoinMeter;

/// <summary>The winning icons, their lines, and the amount.</summary>
public abstract partial class MeterView
{
    private const int WinBoxFadeFrames = 5;

    private DrawLine? m_drawLineMgr;
    private CWinShowMgr m_winShowMgr = null!;
    private CoinEffect m_coinEffect = null!;
    private ScoreText m_scoreText = null!;
    private bool hasWinFlownOff;
    private bool isOneLineShown;

    protected bool AreWinningIconsShown { get; private set; }

    /// <summary>Shows a win in a box that stays until the line loop closes it. A spin leaves that to the panel.</summary>
    public void ShowFinalScore(long win) =>
        Later(Timer.g_iFinalScoreStartTick, () => m_winShowMgr.FadeIn(WinBoxFadeFrames, win));

    protected override void Prepare()
    {
        m_scoreText.init(() => hasWinFlownOff = true, null);
        m_coinEffect.init();
        var loop = Panel.g_loopIconAndLineEffect;
        loop.g_dStopAllAni = ClearBoard;
        loop.g_dCloseWinShow = faded => m_winShowMgr.FadeOut(WinBoxFadeFrames, faded);
        loop.g_dPlayIconAni = (cells, playSound) =>
        {
            if (playSound)
                Sounds.At(Moment.LoopStep);
            PlaceLines(overIcons: false);
            PlayIcons(cells, withFrame: isOneLineShown);
        };
        if (m_drawLineMgr != null)
            loop.g_dPlayLineAni = (_, lines) => SetLine(lines);
    }

    /// <summary>Adds the board's win to the panel's score, after its show if it has winning lines.</summary>
    protected IEnumerator ShowWin(RoundData round)
    {
        if (round.g_listLineData.Length > 0)
        {
            var watch = new Watch();
            PlaceLines(overIcons: true);
            PlayWinningIcons(round);
            yield return watch.Until(Timer.g_iDrawLineDelay);
            SetLine(round.LineIndexes);
            yield return watch.Until(Timer.g_iRunScoreStartDelay);
            yield return RunScore(round.g_lScore);
        }
        Panel.ScoreValue += round.g_lScore;
    }

    protected virtual void PlayWinningIcons(RoundData round)
    {
        Sounds.At(round.g_iFreeGameCount > 0 ? Moment.WinWithFreeGames : Moment.Win);
        AreWinningIconsShown = true;
        // without lines, boxes show what has won
        PlayIcons(round.g_bArrAnimatingStatus, withFrame: m_drawLineMgr == null);
    }

    /// <summary>The icon that celebrates on a winning cell.</summary>
    protected virtual int WinningIconOf(int cell) => CurrentRoundData!.g_iArrIcons[cell];

    protected void StopLines() => m_drawLineMgr?.stopLine();

    protected void ClearBoard()
    {
        AreWinningIconsShown = false;
        m_iconAnimation.StopAnimationButWilds();
        StopLines();
    }

    private void PlayIcons(bool[] cells, bool withFrame)
    {
        for (var cell = 0; cell < cells.Length; cell++)
            if (cells[cell])
                m_iconAnimation.Play(cell, WinningIconOf(cell), withFrame);
    }

    /// <summary>Lines lie over the icons while a win is shown, and under them between spins.</summary>
    private void PlaceLines(bool overIcons)
    {
        if (m_drawLineMgr != null)
            m_iconAnimation.PlaceLines(m_drawLineMgr.Node, overIcons);
    }

    private void SetLine(int[] lines)
    {
        isOneLineShown = m_drawLineMgr != null && lines.Length == 1;
        m_drawLineMgr?.runLine([.. lines]);
    }

    private IEnumerator RunScore(long win)
    {
        if (win > 0)
        {
            var watch = new Watch();
            yield return watch.Until(Timer.g_iScoreAnimationStartTick);
            hasWinFlownOff = false;
            m_scoreText.setScore(win);
            m_scoreText.startShow();
            m_coinEffect.playParticle(win);
            yield return watch.Until(Timer.g_iScoreDisplayTick);
            m_scoreText.ShowScoreNumber(win);
            m_scoreText.setScoreMove();
            yield return Wait.While(() => !hasWinFlownOff);
        }
        m_coinEffect.moveToTarget();
        yield return Wait.Seconds(Timer.g_iCoinCollapseDuration);
        m_scoreText.reset();
        m_coinEffect.reset();
    }

    /// <summary>The lines are shown one by one until the next spin, unless free games take the board away.</summary>
    private void ArmLineLoop()
    {
        if (Result.Rounds is [var round])
            Panel.g_loopIconAndLineEffect.Arm(round.g_listLineData, round.g_bArrAnimatingStatus);
    }
}
