using System.Collections;
using Engine;
using Game.Tool;
using Games.Kit;
using static Games.CoinBonus.FlowControlTimer;

namespace Games.CoinBonus;

/// <summary>What a round wins: first on its lines, then by its jackpot symbols.</summary>
public partial class NormalView
{
    private const int MostLines = 5;

    private WinRun winRun = null!;

    /// <summary>Symbols celebrate so great a win; whoever looks on may cheer.</summary>
    public Signal<long> WinShown { get; } = new();

    protected virtual IEnumerator Counting()
    {
        Enter(EViewState.Counting);
        yield return Wait.Frames(Tempo.BeforeIcons);
        if (Round.g_lLineScore < 1)
            yield break;
        Celebrate(Round.g_bArrLineAniData, Round.g_lLineScore);
        RunLines(Round.g_listLineData);
        m_soundMgr.PlayAniSound(m_iconAnimation.m_bNeedChangeAlpha);
        yield return Wait.Frames(Tempo.Icons);
        m_soundMgr.PlayGoldGetSound();
        yield return CountUp(Round.g_lLineScore, Tempo);
    }

    private IEnumerator ShowWins()
    {
        yield return Counting();
        if (Round.g_bHasJp)
            yield return Counting_JP();
        m_soundMgr.OnWinsEnd();
    }

    private IEnumerator Counting_JP()
    {
        Enter(EViewState.CountingJp);
        Celebrate(Round.g_bArrJPLocations, Round.g_lJpScore);
        m_soundMgr.PlayJpAniSound();
        yield return Wait.Frames(JackpotTempo.Icons);
        yield return CountUp(Round.g_lJpScore, JackpotTempo);
    }

    private void Celebrate(bool[] cells, long win)
    {
        m_soundMgr.OnWinsStart();
        winRun.Clear();
        playIconAnimation(cells);
        WinShown.Call(win);
    }

    /// <summary>The amount counts up under a shower of coins, and flies to the panel.</summary>
    private IEnumerator CountUp(long win, Rhythm rhythm)
    {
        yield return winRun.Show(win, rhythm.Count);
        Enter(EViewState.No_Action);
        stopIconAnimation();
        Panel.ScoreValue += win;
    }

    private void InitWins()
    {
        m_iconAnimation.init(Shape);
        m_iconAnimation.g_dOnPlayOnceAniEnd = cell => m_reelMgr.EnableSloat(cell);
        Lines.initLines(Shape.Cells, [.. m_gameData.Lines], Shape.CellWidth / 2);
        winRun = new(Kit, AddCoins()) { CountsToEnd = true };
        var loop = Panel.g_loopIconAndLineEffect;
        loop.g_dPlayIconAni = (cells, _) => playIconAnimation(cells);
        (loop.g_dPlayLineAni, loop.g_dStopAllAni) = (PlayLine, stopIconAnimation);
    }

    /// <summary>They fly behind the winning symbols, or a great win would hide its tall wilds.</summary>
    private CoinEffect AddCoins()
    {
        var effect = Kit.AddCoins();
        (effect.m_psCoins.Node.Parent, effect.m_psCoins.Depth) = (Kit.Symbols, 1);
        return effect;
    }

    private void ClearWin()
    {
        stopIconAnimation();
        winRun.Clear();
    }

    /// <summary>Lets the marked symbols celebrate; nothing stands behind them.</summary>
    private void playIconAnimation(bool[] cells)
    {
        StopIcons();
        m_iconAnimation.playAnimation(cells);
        m_reelMgr.DisEnableSloat(m_iconAnimation.GetAniIcon(cells));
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

    /// <summary>A win without features is shown line by line until the next spin.</summary>
    private void initLoopIconAndLineEffect()
    {
        if (Result.Rounds is not [var round])
            return;
        // the loop names the lines by their places among those that win
        LineData[] lines = [.. round.g_listLineData.Select((line, place) => line with { g_iLineIndex = place })];
        var jackpot = round.g_bHasJp ? round.g_bArrJPLocations : null;
        Panel.g_loopIconAndLineEffect.Arm(lines, round.g_bArrLineAniData, jackpot);
    }

    /// <param name="lines">Places among the round's winning lines.</param>
    private void PlayLine(bool playSound, int[] lines)
    {
        RunLines(lines.Select(line => Round.g_listLineData[line]));
        if (playSound && lines is [var only])
            m_soundMgr.PlayLineSound(Round.g_listLineData[only].g_iRepeatIcon);
    }

    /// <summary>With tall wilds dozens of lines win, and nobody would see the symbols under all of them: the best will do.</summary>
    private void RunLines(IEnumerable<LineData> lines) =>
        Lines.runLine([
            .. lines.OrderByDescending(line => line.g_fLineScore).Take(MostLines).Select(line => line.g_iLineIndex),
        ]);
}
