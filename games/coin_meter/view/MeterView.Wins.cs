using System.Collections;
using Engine;
using Games.Kit;

namespace Games.CoinMeter;

/// <summary>The winning icons, their lines, and the amount.</summary>
public abstract partial class MeterView
{
    private const int WinBoxFadeFrames = 5;

    private CWinShowMgr m_winShowMgr = null!;
    private WinRun winRun = null!;
    private bool isOneLineShown;

    protected bool AreWinningIconsShown { get; private set; }

    /// <summary>Shows a win in a box that stays until the line loop closes it. A spin leaves that to the panel.</summary>
    public void ShowFinalScore(long win) =>
        Later(Timer.g_iFinalScoreStartTick, () => m_winShowMgr.FadeIn(WinBoxFadeFrames, win));

    protected override void Prepare()
    {
        (winRun, m_winShowMgr) = (new(Kit), Kit.AddWinBox());
        var loop = Panel.g_loopIconAndLineEffect;
        loop.g_dStopAllAni = ClearBoard;
        loop.g_dCloseWinShow = faded => m_winShowMgr.FadeOut(WinBoxFadeFrames, faded);
        loop.g_dPlayIconAni = (cells, playSound) =>
        {
            if (playSound)
                Sounds.At(Moment.LoopStep);
            Board.PlaceLines(overIcons: false);
            PlayIcons(cells, withFrame: isOneLineShown);
        };
        loop.g_dPlayLineAni = (_, lines) => DrawLines(lines);
    }

    /// <summary>Adds the board's win to the panel's score, after its show if it has winning lines.</summary>
    protected IEnumerator ShowWin(RoundData round)
    {
        if (round.g_listLineData.Length > 0)
        {
            var watch = new Watch();
            Board.PlaceLines(overIcons: true);
            PlayWinningIcons(round);
            yield return watch.Until(Timer.g_iDrawLineDelay);
            DrawLines(round.LineIndexes);
            yield return watch.Until(Timer.g_iRunScoreStartDelay);
            yield return RunScore(round.g_lScore);
        }
        Panel.ScoreValue += round.g_lScore;
    }

    protected virtual void PlayWinningIcons(RoundData round)
    {
        Sounds.At(round.g_iFreeGameCount > 0 ? Moment.WinWithFreeGames : Moment.Win);
        AreWinningIconsShown = true;
        PlayIcons(round.g_bArrAnimatingStatus, withFrame: !DrawsLines);
    }

    protected void ClearBoard()
    {
        AreWinningIconsShown = false;
        Board.Clear();
    }

    private void PlayIcons(bool[] cells, bool withFrame)
    {
        for (var cell = 0; cell < cells.Length; cell++)
            if (cells[cell])
                Board.Celebrate(cell, CurrentRoundData!.g_iArrIcons[cell], withFrame);
    }

    private void DrawLines(int[] lines)
    {
        isOneLineShown = DrawsLines && lines.Length == 1;
        Board.DrawLines(lines);
    }

    private IEnumerator RunScore(long win)
    {
        yield return Wait.Seconds(Timer.g_iScoreAnimationStartTick);
        yield return winRun.Show(win, (int)(Timer.g_iScoreDisplayTick * Time.Rate));
        yield return Wait.Seconds(Timer.g_iCoinCollapseDuration);
        winRun.Clear();
    }

    /// <summary>The lines are shown one by one until the next spin, unless free games take the board away.</summary>
    private void ArmLineLoop()
    {
        if (Result.Rounds is [var round])
            Panel.g_loopIconAndLineEffect.Arm(round.g_listLineData, round.g_bArrAnimatingStatus);
    }
}
