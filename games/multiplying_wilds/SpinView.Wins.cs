/*
 * Celebrates what a board has won. Count runs once the reels rest: it animates the winners, draws
 * the lines, counts the score up and adds it to the panel. SetLine starts the lines and
 * LineFinish, called back by the board, ends them; they share m_LineList and two flags. The
 * panel's loop is given the same Animate, SetLine and ClearWin to replay the win between spins.
 */
using System.Collections;
using Engine;
using Games.Kit;

namespace MultiplyingWilds;

/// <summary>The win of a board, and its lines between spins.</summary>
public abstract partial class SpinView
{
    private const int CoinRadius = 18;

    private LineMarkers markers = null!;
    private int[] m_LineList = [];
    /// <summary>
    /// Kept from SetLine, because LineFinish is called back without arguments and must know whether
    /// the right-hand markers may sound.
    /// </summary>
    private bool m_bPlayLineSound;
    /// <summary>
    /// Starts as true and returns to true in ClearWin: a win by jackpot alone draws no lines, and
    /// Count would otherwise wait for an end that never comes.
    /// </summary>
    private bool m_bIsLineAniFinish = true;

    /// <summary>The lines of the board that was counted last.</summary>
    private int m_iThisRoundLineCount;

    protected CountedWin Score { get; private set; } = null!;

    /// <summary>The pictures of a winner's celebration, each of which stays for two frames.</summary>
    protected virtual int PictureCount => 15;

    /// <summary>The height of the ground on which the coins come to lie.</summary>
    protected abstract float PlaneY { get; }

    /// <summary>The winning icons of a board are about to celebrate.</summary>
    protected abstract void OnWin(RoundData board);

    /// <summary>These cells begin to celebrate, for whatever reason.</summary>
    protected virtual void OnAnimated(bool[] cells, bool withSound) { }

    protected virtual void OnCountBegins()
    {
        Sounds.PlaySound("coin");
        Sounds.PlaySound("win_small");
    }

    protected virtual string LineSoundOf(int lineCount) =>
        lineCount switch
        {
            <= 2 => "line",
            <= 6 => "line_2",
            <= 10 => "line_3",
            _ => "line_4",
        };

    /// <summary>Throws bits out of those of the cells whose icons are of a kind.</summary>
    protected void Burst(Particles bits, int count, bool[] cells, Func<int, bool> isKind)
    {
        for (var cell = 0; cell < cells.Length; cell++)
            if (cells[cell] && isKind(Board.Icons[cell]))
                bits.EmitAt(Board.Shape.Cells[cell], count);
    }

    private void BuildWins()
    {
        // The paths are added in the order of LineMapData, so that the indices in WinningLines
        // pick the same lines on the board and among the markers.
        markers = new(Kit, RoundData.LineMapData);
        for (var line = 0; line < RoundData.LineMapData.Count; line++)
            Board.Lines.addLine(markers.PathOf(line));
        Board.Lines.onAllLinesEnded.Add(LineFinish);
        Score = CountedWin.Create(Kit, Sounds);
    }

    private void PrepareWins()
    {
        Score.Shower.Ticks = (Speed.g_iParticle_StartTick, Speed.g_iParticle_StopTick);
        Score.Shower.Gravity = Speed.g_fParticle_Gravity;
        // A coin's centre comes to rest its radius above PlaneY, which is restated relative to the
        // board's Y less half the height of the shape.
        Score.Shower.Floor = PlaneY + CoinRadius - (Kit.Board.LocalPosition.Y - Kit.Shape.Size.Y / 2);
        // Two frames a picture at 60 frames a second make 30 pictures a second: 15 pictures last
        // half a second.
        Board.WinSeconds = PictureCount / 30f;
        var loop = Panel.g_loopIconAndLineEffect;
        loop.g_dPlayIconAni = Animate;
        (loop.g_dPlayLineAni, loop.g_dStopAllAni) = (SetLine, ClearWin);
    }

    /// <summary>A result with free spins leaves no lines on the board.</summary>
    private void InitLoopIconAndLineEffect()
    {
        // A single jackpot icon pays 0, so m_iJPBase stays 0 and the loop gets null instead of
        // cells to celebrate.
        var board = Result.m_RoundDataList[0];
        var jackpot = board.m_iJPBase > 0 ? board.m_bIsJp : null;
        if (!Result.HasFreeGames)
            Panel.g_loopIconAndLineEffect.Arm(board.m_LineData, board.m_bIsShowIcon, jackpot);
    }

    private IEnumerator Count(RoundData board)
    {
        m_iThisRoundLineCount = board.m_LineData.Length;
        yield return Wait.Frames(board.IsWinning ? Speed.g_iCountingStep0_IconAniCheckTick - 1 : 1);
        if (!board.IsWinning)
            yield break;
        OnWin(board);
        Animate(board.Winners);
        Sounds.PlaySound("pane");

        // Started after the icons begin, this clock times the lines, the score and the earliest
        // end of the count, at 30, 31 and 90 in the slow mode.
        var clock = new TickClock();
        yield return clock.Until(Speed.g_iCountingStep1_StartSetLineTick);
        if (board.m_LineData.Length > 0)
            SetLine(withSound: true, board.WinningLines);
        yield return clock.Until(Speed.g_iCountingStep1_StartRunScore);
        Score.Count(board.m_lScore, Speed.g_bIsDelayShowScore);
        OnCountBegins();
        yield return clock.Until(Speed.g_iCountingStep1_ReadyToStopScore);
        // The tick is only a minimum: a long count or unfinished lines hold the score back from
        // flying off.
        yield return Wait.While(() => !Score.IsRunOver_Add() || !m_bIsLineAniFinish);
        yield return Score.FlyOff(Speed.g_iCountingStep2_ParticleEffectTick, Speed.g_iCountingStep3_ScoreRunOverTick);
        Panel.ScoreValue += board.m_lScore;
    }

    private void Animate(bool[] cells, bool withSound = true)
    {
        Board.Celebrate(cells);
        OnAnimated(cells, withSound);
    }

    /// <summary>
    /// The fields are set before drawing, since LineFinish reads them later. The sound follows the
    /// line count of the whole board, not the length of the list given.
    /// </summary>
    private void SetLine(bool withSound, int[] lines)
    {
        (m_bPlayLineSound, m_LineList, m_bIsLineAniFinish) = (withSound, lines, false);
        if (withSound)
            Sounds.PlaySound(LineSoundOf(m_iThisRoundLineCount));
        LightMarkers(left: true);
        Board.DrawLines(lines);
    }

    private void LineFinish()
    {
        LightMarkers(left: false);
        m_bIsLineAniFinish = true;
    }

    private void LightMarkers(bool left)
    {
        if (markers.Light(m_LineList, left) && m_bPlayLineSound)
            Sounds.PlaySound("number");
    }

    private void ClearWin()
    {
        Board.Clear();
        markers.Reset();
        (m_LineList, m_bIsLineAniFinish) = ([], true);
    }
}
