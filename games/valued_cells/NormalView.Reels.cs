using System.Collections;
using Engine;
using static Games.ValuedCells.FlowControlTimer;
using static Games.ValuedCells.GameData;

namespace Games.ValuedCells;

/// <summary>From the start of the reels until they are at rest.</summary>
public abstract partial class NormalView
{
    private const float m_fSpeedUpRatio = 1.5f;

    private Node[] m_goArrForecastFrames = [];

    /// <summary>
    /// 1 in the games that count a frame before they look at the count: their spin and their first drop end a frame
    /// earlier, and what follows takes that frame.
    /// </summary>
    protected virtual int Lead => 1;

    /// <summary>The rows of a full column in the order in which their values come.</summary>
    protected virtual int[] DropOrder => [3, 2, 1, 0];

    /// <summary>The round's icons, with the halves of tall symbols told apart.</summary>
    private int[] Looks => TallSymbol.Pair(Round.g_iArrIcons, CutsTallSymbols);

    protected internal override IEnumerator StopWithoutResult()
    {
        ShowMask(false);
        return Board.Stop(Tempo);
    }

    protected float XOf(int column) => Rules.Shape.Cells[column].X;

    /// <summary>Darkens the reels.</summary>
    protected void ShowMask(bool isShown) => TweenAlpha.Begin(m_goMask.Node, 0.15f, isShown ? 0.62f : 0);

    /// <summary>Celebrates a column of cash cells while the reels still run.</summary>
    protected abstract void ShowFullColumn(int column, long value);

    /// <summary>The reels are at rest: the shows of full columns and of the forecast end.</summary>
    protected virtual void EndReelShows() => Array.ForEach(m_goArrForecastFrames, frame => frame.Active = false);

    /// <summary>
    /// Two free-game icons will land. Stops all reels. The kit's halos are not used, since one game moves a single frame from
    /// reel to reel, and the other lights all frames at once and speeds the reels up.
    /// </summary>
    protected abstract IEnumerator StopWithForecast(int first);

    /// <summary>The reels that may bring the third icon get frames and run faster.</summary>
    protected void ShowForecastFrames(int first)
    {
        Sounds.Forecast();
        foreach (var column in Enumerable.Range(first, Columns - first).Except(Round.FullColumns))
        {
            m_goArrForecastFrames[column].Active = true;
            Board.SpeedUp(column, m_fSpeedUpRatio);
        }
    }

    /// <summary>A hidden frame of the theme round a column.</summary>
    protected Node AddForecastFrame(int column)
    {
        var frame = Kit.Front.AddNode("Forecast", XOf(column));
        var (width, height) = ((int)Rules.Shape.CellWidth, (int)Rules.Shape.Size.Y);
        frame.AddLight("glow", 0, 0, 0, "#ffd060a0").Breathing(0.3f, 0.25f).SetSize(width * 2, height * 3 / 2);
        frame.AddSprite("forecast", atlas: Kit.Bundle).Node.Beating(1.02f);
        frame.AddGlints(0, 0, width, height, rate: 24);
        frame.Active = false;
        return frame;
    }

    protected void StopReel(int column)
    {
        Sounds.ReelToldToStop(column);
        Board.Reels.StopTargetReel(column);
    }

    /// <summary>Stops the reels before the forecast's first one, the leftmost at once.</summary>
    protected IEnumerator StopReelsBefore(int first)
    {
        for (var column = 0; column < first; column++)
        {
            StopReel(column);
            yield return Wait.Frames(Tempo.StopStep);
        }
    }

    protected IEnumerator StopReelsFrom(int first)
    {
        for (var column = first; column < Columns; column++)
        {
            yield return Wait.Frames(Tempo.StopStep);
            StopReel(column);
        }
    }

    private IEnumerator SpinReels(int index)
    {
        Sounds.ReelsStart();
        ShowMask(false);
        Board.Clear();
        yield return Wait.Frames(g_iReelStartTick);
        Board.Start();
        yield return Wait.Frames(g_iReelStartEndTick + 1 - g_iReelStartTick);
        yield return UntilResult();
        SetData(Result.Rounds[index]);
        yield return KeepSpinning(Tempo.Spin - Lead);
        if (Round.FullColumns.Length > 0)
            yield return FillColumns();
        yield return Wait.Frames(Lead);
        yield return Round.g_iForecastIndex < 0 ? StopReelsFrom(0) : StopWithForecast(Round.g_iForecastIndex);
        yield return Board.UntilAtRest();
        Sounds.ReelsAtRest();
        EndReelShows();
    }

    private void SetData(RoundData round)
    {
        Round = round;
        m_iMockFastCash = ViewData.checkFastCash(round);
        Board.Set(Looks, m_iMockFastCash);
        ArmWinLoop();
        Sounds.ResultTaken(round, InFreeGame);
    }

    private IEnumerator FillColumns()
    {
        yield return Wait.Frames(Lead + g_iWildUpStartTick);
        Sounds.FullColumns();
        ShowMask(true);
        foreach (var column in Round.FullColumns)
            ShowFullColumn(column, m_iMockFastCash);
        foreach (var (drop, row) in DropOrder.Index())
        {
            yield return Wait.Frames(g_iFullWildPopUpTick - (drop == 0 ? Lead : 0));
            if (drop == 0)
                Sounds.FirstDrop();
            foreach (var column in Round.FullColumns)
                Board.addInFastCash(column * Rows + row);
        }
        ShowMask(false);
    }
}
